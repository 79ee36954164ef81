namespace Marrowick.Server;

/// <summary>Guests, supplies and rules from which parties are created.</summary>
internal sealed record PartyTable(
    GuestRules[] Characters, SupplyRules[] Supplies, StationRules[] Stations, PartyRules Parties)
{
    /// <summary>Returns whether the dish is the supply or contains it.</summary>
    public bool Contains(int dishId, int supplyId) => dishId == supplyId
        || Array.Find(Supplies, supply => supply.Id == dishId) is { } dish
        && Array.Exists(dish.Composition, part => Contains(part, supplyId));

    /// <summary>Returns whether players know both dishes by the same name, such as the coffee of two restaurants.</summary>
    public bool AreSame(int dishId, int otherId) => dishId == otherId || FindFirst(dishId) == FindFirst(otherId);

    private int FindFirst(int dishId) =>
        Array.Find(Supplies, supply => supply.Id == dishId) is { SameAs: not 0 and var first } ? first : dishId;
}
