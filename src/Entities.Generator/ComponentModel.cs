namespace Marrowick.Entities.Generator;

/// <param name="Name">The kind's short name: "Quantity" for <c>QuantityComponent</c>.</param>
/// <param name="Fields">What adding and replacing accessors take.</param>
internal sealed record ComponentModel(
    string Name,
    string Type,
    ComponentShape Shape,
    EquatableArray<FieldModel> Fields,
    bool IsUnique = false,
    bool HasCapitalName = false,
    ChangeEvent? Event = null)
{
    public bool HasAccessors => Shape is not (ComponentShape.Broken or ComponentShape.Abstract);

    /// <summary>The property that reads the component, or tells whether the flag is set.</summary>
    public string Reader =>
        Shape == ComponentShape.Flag ? $"is{Name}" : HasCapitalName ? Name : Names.Variable(Name);

    /// <summary>The property that tells whether there is one.</summary>
    public string Test => Shape == ComponentShape.Flag ? Reader : $"has{Name}";

    /// <summary>The names that it takes on the entity.</summary>
    public IEnumerable<string> Members => Shape switch
    {
        ComponentShape.Broken or ComponentShape.Abstract => [],
        ComponentShape.Flag => [Reader, SharedInstance],
        _ => [Reader, Test, $"Add{Name}", $"Replace{Name}", $"Remove{Name}"],
    };

    /// <summary>The object that all entities with the flag carry.</summary>
    public string SharedInstance => $"{Names.Lower(Name)}Component";
}
