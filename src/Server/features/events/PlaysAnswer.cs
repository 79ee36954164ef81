namespace Marrowick.Server;

/// <summary>Remaining plays of an event today.</summary>
/// <param name="ExpireAt">Unix milliseconds at which the plays are renewed.</param>
/// <param name="RefreshCosts">Price of renewing today's plays.</param>
internal sealed record PlaysAnswer(int PerDay, int Remaining, long ExpireAt, ItemQuantity[] RefreshCosts);
