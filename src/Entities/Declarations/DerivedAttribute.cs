namespace Marrowick.Entities;

/// <summary>The component works this value out from its other fields, so the accessors don't take it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DerivedAttribute : Attribute;
