namespace Marrowick.Entities;

/// <summary>
/// Generates the accessors of a data component for one without fields, which would be a flag otherwise.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DataKindAttribute : Attribute;
