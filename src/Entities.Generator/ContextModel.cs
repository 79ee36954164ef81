namespace Marrowick.Entities.Generator;

/// <summary>All input for the generated code of one context, and nothing else, so that it can be cached.</summary>
/// <param name="Name">Name without the suffix: "Game" for <c>GameContext</c>.</param>
/// <param name="HasConstructor">True when the class has a hand-written constructor.</param>
/// <param name="Usings">Using directives that the type names in this model need.</param>
/// <param name="Components">One for each entry of the table.</param>
internal sealed record ContextModel(
    string Name,
    string Namespace,
    string Accessibility,
    bool HasConstructor,
    EquatableArray<string> Usings,
    EquatableArray<ComponentModel> Components)
{
    public string Context => $"{Name}Context";

    public string Entity => $"{Name}Entity";

    public string Matcher => $"{Name}Matcher";

    public string Lookup => $"{Name}ComponentsLookup";
}
