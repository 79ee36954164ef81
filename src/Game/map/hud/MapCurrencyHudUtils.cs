/*
 * Chooses which counters of a currency bar are shown by turning rewards into item names. HideAll
 * and SetDisplayedItemsForQuantities both end in ShowOnly, which sets ShouldShow on each item of
 * the bar, so a call replaces the previous selection instead of adding to it.
 */
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

public static class MapCurrencyHudUtils
{
    public static void HideAll(CurrencyHudBase? hud) => ShowOnly(hud, []);

    /// <summary>Shows only the counters of the given rewards.</summary>
    public static void SetDisplayedItemsForQuantities(CurrencyHudBase? hud, IReadOnlyList<ItemQuantity>? itemQuantities)
    {
        var items = itemQuantities ?? [];
        // Currencies for which CounterOf returns null drop out at OfType.
        var names = items
            .Where(static item => item.type == AwardableItemType.Currency)
            .Select(static item => CounterOf((CurrencyType)item.refId))
            .OfType<string>()
            .ToList();
        // Only the last energy reward counts, and only if its refId is the type displayed now.
        // Without one, the comparison with null is false.
        var energy = items.LastOrDefault(static item => item.type == AwardableItemType.Energy);
        if (energy?.refId == (int)TopHud_Energy.DisplayedEnergyType)
            names.Add(StaticCurrencyHud.Energy);
        ShowOnly(hud, names);
    }

    public static void ShowOnly(CurrencyHudBase? hud, IReadOnlyCollection<string> names)
    {
        if (hud == null)
            return;
        foreach (var item in hud.Items)
            item.ShouldShow = names.Contains(item.Name);
    }

    /// <summary>Returns null for a currency without a counter of its own.</summary>
    internal static string? CounterOf(CurrencyType currency) => currency switch
    {
        CurrencyType.kCoins => StaticCurrencyHud.Coins,
        CurrencyType.kGold => StaticCurrencyHud.Gems,
        CurrencyType.kNeighborhood1Star or CurrencyType.kNeighborhood2Star
            or CurrencyType.kNeighborhood3Star or CurrencyType.kNeighborhood4Star => StaticCurrencyHud.Stars,
        CurrencyType.kTickets2 => "keys",
        CurrencyType.TruckBucks => "truck_bucks",
        _ => null,
    };
}
