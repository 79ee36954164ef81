namespace Marrowick.Entities;

/// <summary>Excludes a field that the component calculates from others from the generated accessors.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DerivedAttribute : Attribute;
