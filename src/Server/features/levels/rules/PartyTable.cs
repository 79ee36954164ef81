namespace Marrowick.Server;

/// <summary>Guests, supplies and rules from which parties are created.</summary>
internal sealed record PartyTable(
    GuestRules[] Characters, SupplyRules[] Supplies, StationRules[] Stations, PartyRules Parties)
{
    /// <summary>Returns whether the dish is the supply or contains it.</summary>
    public bool Contains(int dishId, int supplyId) => dishId == supplyId
        || Array.Find(Supplies, supply => supply.Id == dishId) is { } dish
        && Array.Exists(dish.Composition, part => Contains(part, supplyId));

    /// <summary>Counts a dish in what was served, with those of the same name in other restaurants, such as coffee.</summary>
    public int CountServed(IEnumerable<KeyValuePair<int, int>> served, int dishId)
    {
        var first = FindFirst(dishId);
        return served.Where(dish => FindFirst(dish.Key) == first).Sum(dish => dish.Value);
    }

    private int FindFirst(int dishId) =>
        Array.Find(Supplies, supply => supply.Id == dishId) is { SameAs: not 0 and var first } ? first : dishId;
}
