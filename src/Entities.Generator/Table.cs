namespace Marrowick.Entities.Generator;

/// <summary>What was read from one component table.</summary>
/// <param name="Model">None when the class can't be a context.</param>
/// <param name="Problems">The mistakes that the table shows by itself.</param>
/// <param name="Events">For the check across tables.</param>
internal sealed record Table(ContextModel? Model, EquatableArray<Problem> Problems, EquatableArray<EventEntry> Events);
