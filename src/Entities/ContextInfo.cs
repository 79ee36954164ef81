namespace Marrowick.Entities;

/// <summary>Describes a context; a component's index is its place in both lists.</summary>
public sealed record ContextInfo(string Name, string[] ComponentNames, Type[] ComponentTypes);
