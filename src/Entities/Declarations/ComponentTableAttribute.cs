namespace Marrowick.Entities;

/// <summary>
/// Makes a partial class like <c>GameContext</c> hold these components, each with its place in the list as index.
/// Entity, accessors, matchers, listeners and event systems are generated from the list. The class gets a constructor
/// without parameters, unless it has one of its own.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ComponentTableAttribute(params Type[] components) : Attribute
{
    public Type[] Components { get; } = components;
}
