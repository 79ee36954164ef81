namespace Marrowick.Server;

/// <summary>What the guests of a shift are made of.</summary>
internal sealed record PartyTable(
    GuestRules[] Characters, SupplyRules[] Supplies, StationRules[] Stations, PartyRules Parties)
{
    /// <summary>Whether a dish is that supply, or is put together of it.</summary>
    public bool Contains(int dishId, int supplyId) => dishId == supplyId
        || Array.Find(Supplies, supply => supply.Id == dishId) is { } dish
        && Array.Exists(dish.Composition, part => Contains(part, supplyId));
}
