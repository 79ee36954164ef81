namespace Marrowick.Entities.Generator;

/// <param name="Name">Name as it must be written, with keywords escaped.</param>
internal sealed record FieldModel(string Name, string Type)
{
    public string Declaration => $"{Type} {Name}";

    /// <summary>Parameter for the value: "newAmount" for <c>amount</c>.</summary>
    public string Parameter => $"new{Names.Capital(Name.TrimStart('@'))}";
}
