namespace Marrowick.Entities;

/// <summary>Marks a component without fields that is added and removed like data, instead of being a flag.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DataKindAttribute : Attribute;
