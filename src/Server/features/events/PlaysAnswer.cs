namespace Marrowick.Server;

/// <summary>How often an event can still be played today.</summary>
/// <param name="ExpireAt">Unix milliseconds: then there are new ones.</param>
/// <param name="RefreshCosts">What those of the day cost once more.</param>
internal sealed record PlaysAnswer(int PerDay, int Remaining, long ExpireAt, ItemQuantity[] RefreshCosts);
