namespace Marrowick.Entities.Generator;

/// <param name="Name">Name without the suffix: "Quantity" for <c>QuantityComponent</c>.</param>
/// <param name="Fields">Parameters of the accessors that add and replace it.</param>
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

    /// <summary>Name of the property that returns the component, or the value of a flag.</summary>
    public string Reader =>
        Shape == ComponentShape.Flag ? $"is{Name}" : HasCapitalName ? Name : Names.Variable(Name);

    /// <summary>Name of the property that tells whether the entity has the component.</summary>
    public string Test => Shape == ComponentShape.Flag ? Reader : $"has{Name}";

    /// <summary>Names of all members that it adds to the entity.</summary>
    public IEnumerable<string> Members => Shape switch
    {
        ComponentShape.Broken or ComponentShape.Abstract => [],
        ComponentShape.Flag => [Reader, SharedInstance],
        _ => [Reader, Test, $"Add{Name}", $"Replace{Name}", $"Remove{Name}"],
    };

    /// <summary>Name of the instance that all entities with the flag share.</summary>
    public string SharedInstance => $"{Names.Lower(Name)}Component";
}
