namespace Marrowick.Entities;

/// <summary>
/// Lists the components of a context such as <c>GameContext</c>, a partial class. The position in the list is the
/// component's index. Entity, accessors, matchers, listeners and event systems are generated from the list, and so is a
/// parameterless constructor if the class has none.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ComponentTableAttribute(params Type[] components) : Attribute
{
    public Type[] Components { get; } = components;
}
