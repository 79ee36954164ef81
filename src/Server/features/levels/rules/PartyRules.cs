namespace Marrowick.Server;

/// <param name="ShiftsPerLoot">Number of shifts between two with loot; one party then leaves it.</param>
internal sealed record PartyRules(
    int OrderDelayInMilliseconds, int ProcessingTimeInMilliseconds, int ShiftsPerLoot, ItemQuantity[] Loot);
