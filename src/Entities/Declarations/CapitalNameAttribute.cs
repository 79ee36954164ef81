namespace Marrowick.Entities;

/// <summary>
/// Keeps the capital letter in the name of the generated accessor: <c>entity.SupplyOutputStation</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class CapitalNameAttribute : Attribute;
