namespace Marrowick.Entities;

/// <summary>
/// Scenes author this component as it is. For <c>StarComponent</c> this generates <c>StarComponentView</c>, which adds
/// nothing to the <c>AComponentView&lt;T&gt;</c> of the component's namespace.
/// </summary>
/// <param name="name">Of the view, where it is not that of the class with "View" appended.</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PlainViewAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
