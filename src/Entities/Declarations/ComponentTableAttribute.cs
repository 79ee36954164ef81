namespace Marrowick.Entities;

/// <summary>
/// Makes a partial class <c>…Context</c> a context that holds these kinds of component. Their order gives each its index.
/// Entity, accessors, matchers, listeners and event systems are generated from the list.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ComponentTableAttribute(params Type[] components) : Attribute
{
    public Type[] Components { get; } = components;
}
