namespace Marrowick.Entities.Generator;

/// <param name="Name">As it must be written, keywords escaped.</param>
internal sealed record FieldModel(string Name, string Type)
{
    public string Declaration => $"{Type} {Name}";

    /// <summary>The parameter that carries the value: "newAmount" for <c>amount</c>.</summary>
    public string Parameter => $"new{Names.Capital(Name.TrimStart('@'))}";
}
