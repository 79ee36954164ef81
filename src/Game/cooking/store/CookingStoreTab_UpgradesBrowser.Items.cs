/*
 * Builds the two lists that the browser shows, items in use in the chapter and the rest.
 * BuildDisplayItemLists first collects the venue's upgradable supplies or stations, then goes
 * through the chapter's recipe unlocks to mark what is active, owned and from which order on. Ids
 * from the unlocks are swapped for their temporary replacements before they are looked up.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Contents and order of the list.</remarks>
public sealed partial class CookingStoreTab_UpgradesBrowser
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    public static DisplayItems BuildDisplayItemLists(ChapterPath chapter, ListType listType)
    {
        var isSupplies = listType == ListType.Supplies;
        var ids = isSupplies
            ? Config.Config!.supplies.Values.Where(supply => ShouldDisplaySupply(supply, chapter)).Select(static s => s.id)
            : Config.Config!.stations.Values.Where(station => ShouldDisplayStation(station, chapter)).Select(static s => s.id);
        var type = isSupplies ? CookingStoreUpgradeBrowserSlot.Type.Supply : CookingStoreUpgradeBrowserSlot.Type.Station;
        var items = ids.ToDictionary(static id => id, id => new DisplayItem(id, type));
        foreach (var unlock in CookingStoreUtils.GetUnlocks(chapter))
        {
            var main = CookingStoreUtils.SwapSupply(chapter, unlock.key.supplyId);
            // An order of 0 or less counts as owned from the start. Otherwise the level of the
            // recipe's main dish decides, also for its ingredients and stations.
            var isUnlocked = unlock.order <= 0 || PlayerDataController.Instance.GetSupplyLevel(main, inVenue: chapter.venueId) >= 1;
            var named = isSupplies
                ? unlock.otherSupplyIds.Select(id => CookingStoreUtils.SwapSupply(chapter, id)).Prepend(main)
                : unlock.stationIds.Select(id => CookingStoreUtils.SwapStation(chapter, id));
            // Unlocks can name items that the filters above left out. Their lookup gives null,
            // which OfType drops.
            foreach (var item in named.Select(id => items.GetValueOrDefault(id)).OfType<DisplayItem>())
            {
                (item.active, item.unlockOrder) = (true, Math.Min(item.unlockOrder, unlock.order));
                // An item shared by several recipes is owned as soon as one of them is, and keeps
                // the lowest order. With an owned recipe of order 2 and a locked one of order 5,
                // it ends with order 2 and unlocked.
                item.unlocked |= isUnlocked;
            }
        }
        // Sorted before the split, and the lookup keeps that order in both groups. A group without
        // items gives an empty list.
        var all = items.Values.Order().ToLookup(static item => item.active);
        return new DisplayItems([.. all[true]], [.. all[false]]);
    }

    /// <summary>Hides composite dishes, which improve with their ingredients.</summary>
    public static bool ShouldDisplaySupply(Supply supply, ChapterPath chapter) =>
        supply.GetFirstLevel() is not null && supply.venueId == chapter.venueId && supply.GetMaxLevel()!.level >= 2
        && supply.composition.Length == 0 && Config.GetVenueById(supply.venueId) is { } venue
        && SupplyUtils.SupplyAppearsInAnyChapter(supply.id, venue, includingSwaps: true);

    /// <summary>
    /// An item with a single level has nothing to upgrade and is left out. The test for a first
    /// level comes first because GetMaxLevel is used without a null check.
    /// </summary>
    public static bool ShouldDisplayStation(Station station, ChapterPath chapter) =>
        station.GetFirstLevel() is not null && station.venueId == chapter.venueId && station.GetMaxLevel()!.level > 1
        && Config.GetVenueById(station.venueId) is { } venue
        && StationUtils.StationAppearsInAnyChapter(station.id, venue, includingSwaps: true);

    public sealed record DisplayItems(List<DisplayItem> activeItems, List<DisplayItem> inactiveItems);

    public sealed class DisplayItem(int id, CookingStoreUpgradeBrowserSlot.Type type) : IComparable<DisplayItem>
    {
        public readonly int id = id;
        public readonly CookingStoreUpgradeBrowserSlot.Type type = type;
        /// <summary>
        /// Stays at the maximum for items that no unlock of the chapter names, so these are sorted
        /// by id alone.
        /// </summary>
        public int unlockOrder = int.MaxValue;

        /// <summary>In use in the current chapter.</summary>
        public bool active;

        /// <summary>Owned by the player.</summary>
        public bool unlocked;

        public CanvasTransform? display;

        public int CompareTo(DisplayItem? other) =>
            other is null ? 1 : (unlockOrder, id).CompareTo((other.unlockOrder, other.id));
    }
}
