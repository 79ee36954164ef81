namespace Marrowick.Server;

/// <param name="Loot">What one party of each shift leaves on the table, from a level of the first chapter on.</param>
internal sealed record PartyRules(
    int OrderDelayInMilliseconds, int ProcessingTimeInMilliseconds, int LootFromLevel, ItemQuantity[] Loot);
