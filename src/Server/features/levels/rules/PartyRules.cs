namespace Marrowick.Server;

/// <param name="ShiftsPerLoot">One party of every so many-th shift leaves loot on the table.</param>
internal sealed record PartyRules(
    int OrderDelayInMilliseconds, int ProcessingTimeInMilliseconds, int ShiftsPerLoot, ItemQuantity[] Loot);
