namespace Marrowick.Entities;

/// <summary>
/// Marks a component that one entity of a context carries at most. The context itself gets accessors for it,
/// which create that entity and destroy it.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UniqueAttribute : Attribute;
