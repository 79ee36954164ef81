namespace Marrowick.Entities;

/// <summary>The accessor that reads this component begins with a capital: <c>entity.SupplyOutputStation</c>.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class CapitalNameAttribute : Attribute;
