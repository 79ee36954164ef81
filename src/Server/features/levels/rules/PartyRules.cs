namespace Marrowick.Server;

/// <param name="ShiftsPerLoot">One party leaves loot in every nth shift.</param>
internal sealed record PartyRules(
    int OrderDelayInMilliseconds, int ProcessingTimeInMilliseconds, int ShiftsPerLoot, ItemQuantity[] Loot);
