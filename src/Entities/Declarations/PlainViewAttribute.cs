namespace Marrowick.Entities;

/// <summary>
/// Generates the view class through which scenes author this component. For <c>StarComponent</c> this is
/// <c>StarComponentView</c>, derived from the <c>AComponentView&lt;T&gt;</c> in the component's namespace.
/// </summary>
/// <param name="name">Name of the view class. The default is the component's name with "View" appended.</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PlainViewAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
