namespace Marrowick.Entities.Generator;

/// <summary>Result of reading a component table.</summary>
/// <param name="Model">Null when the class cannot be a context.</param>
/// <param name="Problems">Errors within the table.</param>
/// <param name="Events">Used to check several tables against each other.</param>
internal sealed record Table(ContextModel? Model, EquatableArray<Problem> Problems, EquatableArray<EventEntry> Events);
