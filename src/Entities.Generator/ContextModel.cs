namespace Marrowick.Entities.Generator;

/// <summary>Everything that the generated code of one context depends on, and nothing else.</summary>
/// <param name="Name">The context's name: "Game" for <c>GameContext</c>.</param>
/// <param name="HasConstructor">Whether the class has a constructor written by hand.</param>
/// <param name="Usings">The directives under which the type names in this model are right.</param>
/// <param name="Components">One for each place in the table.</param>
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
