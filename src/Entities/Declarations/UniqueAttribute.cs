namespace Marrowick.Entities;

/// <summary>
/// Marks a component that only one entity of a context can have. The context gets accessors for it, which create and
/// destroy that entity.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UniqueAttribute : Attribute;
