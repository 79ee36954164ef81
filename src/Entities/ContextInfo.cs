namespace Marrowick.Entities;

/// <summary>Describes a context. The index of a component is its position in both lists.</summary>
public sealed record ContextInfo(string Name, string[] ComponentNames, Type[] ComponentTypes);
