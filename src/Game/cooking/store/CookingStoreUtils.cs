/*
 * Sends the store's requests and answers which supplies and stations the recipes of a chapter
 * bring. The purchase methods report through a callback, with a failure given as false, and a
 * random upgrade is applied to the player's data before its callback runs. The queries start from
 * GetUnlocks, which filters the config by chapter, and pass ids through SwapSupply or SwapStation
 * so that temporary replacements apply. Callers that compare ids with those of the config's
 * unlocks have to swap them in the same way.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Server requests of the cooking event's store.</summary>
public static class CookingStoreUtils
{
    /// <param name="callback">Receives null on failure.</param>
    public static void RequestStore(LevelPath storeLevel, Action<CookingStoreResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new CookingStoreRequest(
            storeLevel,
            HttpUtils.IfSuccessful<CookingStoreResponse>((_, offer) => InvokeUtils.ProtectedInvoke(callback, offer)),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, null)));

    /// <param name="callback">Receives whether the purchase succeeded, and the supply id.</param>
    public static void PurchaseSupplyUnlock(LevelPath storeLevel, int supplyId, Action<bool, int>? callback) =>
        PlayerDataController.Instance.PurchaseSupplyUnlock(
            supplyId, storeLevel.chapterPath,
            answer => InvokeUtils.ProtectedInvoke(callback, answer is not null, supplyId));

    public static void PurchaseRandomSupplyUpgrade(LevelPath storeLevel, Action<bool, int>? callback) =>
        PurchaseVenueChapterRandomUpgrade(VenueChapterRandomUpgradeRequest.Type.Supply, storeLevel, callback);

    public static void PurchaseRandomStationUpgrade(LevelPath storeLevel, Action<bool, int>? callback) =>
        PurchaseVenueChapterRandomUpgrade(VenueChapterRandomUpgradeRequest.Type.Station, storeLevel, callback);

    /// <param name="callback">Receives whether anything was upgraded, and its id.</param>
    public static void PurchaseVenueChapterRandomUpgrade(
        VenueChapterRandomUpgradeRequest.Type type, LevelPath storeLevel, Action<bool, int>? callback) =>
        SessionManager.Instance.ApiRequest(new VenueChapterRandomUpgradeRequest(
            type, storeLevel.chapterPath,
            HttpUtils.IfSuccessful<VenueChapterRandomUpgradeResponse>((_, answer) =>
            {
                // Supplies and stations have separate counters of upgrades the player has not
                // looked at yet.
                var key = type == VenueChapterRandomUpgradeRequest.Type.Supply
                    ? CookingStore.kPlayerHasUnviewedSupplyUpgrade
                    : CookingStore.kPlayerHasUnviewedStationUpgrade;
                // Adds to the stored number instead of setting a flag, so two upgrades in a row
                // raise it from 0 to 2. A failed request does not get here.
                Runtime.Preferences.SetInteger(key, Runtime.Preferences.GetInteger(key) + 1);
                // Done before the callback, so that the caller already finds the new level in the
                // player's data.
                PlayerDataController.Instance.HandleVenueUpgradeResponse(answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer.RefId);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, 0)));

    /// <summary>
    /// Visits the recipes that the player does not own as well; the visitor has to check that
    /// itself.
    /// </summary>
    public static void VisitCookingSupplyUnlocksForChapter(ChapterPath chapter, Action<CookingSupplyUnlock> visitor)
    {
        foreach (var unlock in GetUnlocks(chapter))
            visitor(unlock);
    }

    /// <summary>Returns each dish and ingredient that the player can use in the chapter once.</summary>
    public static List<Supply> GetUnlockedSuppliesForChapter(ChapterPath chapter)
    {
        var config = StaticConfigController.Instance;
        // Keyed by id, so an ingredient shared by two recipes is listed once. Writing it again
        // keeps its first position, and the list follows the order of the unlocks.
        var found = new OrderedDictionary<int, Supply>();
        VisitCookingSupplyUnlocksForChapter(chapter, unlock =>
        {
            var main = SwapSupply(chapter, unlock.key.supplyId);
            // The main dish decides for the whole recipe: below level 1, its ingredients are
            // skipped too, unless another owned recipe brings them.
            if (PlayerDataController.Instance.GetSupplyLevel(main, inVenue: chapter.venueId) < 1)
                return;
            foreach (var id in unlock.otherSupplyIds.Select(id => SwapSupply(chapter, id)).Prepend(main))
            {
                // An id that the config does not know is left out rather than added as null.
                if (config.GetSupplyById(id) is { } supply)
                    found[id] = supply;
            }
        });
        return [.. found.Values];
    }

    /// <summary>Returns the machines that come with a recipe. What only holds food is none.</summary>
    public static IEnumerable<Station> GetMachinesOf(int supplyId, ChapterPath chapter) =>
        GetUnlocks(chapter)
            .Where(unlock => unlock.key.supplyId == supplyId || SwapSupply(chapter, unlock.key.supplyId) == supplyId)
            .SelectMany(static unlock => unlock.stationIds)
            .Select(id => StaticConfigController.Instance.GetStationById(SwapStation(chapter, id)))
            .OfType<Station>().Where(static station => station.GetLevel(Station.FIRST_LEVEL + 1) is not null);

    /// <summary>Returns the temporary replacement of the supply, or its own id.</summary>
    public static int SwapSupply(ChapterPath chapter, int id) =>
        Find(chapter) is { } record && LimitedTimeIdSwapUtils.GetActiveSwappedSupplyId(record, id) is var swap and not -1
            ? swap
            : id;

    /// <inheritdoc cref="SwapSupply"/>
    public static int SwapStation(ChapterPath chapter, int id) =>
        Find(chapter) is { } record && LimitedTimeIdSwapUtils.GetActiveSwappedStationId(record, id) is var swap and not -1
            ? swap
            : id;

    /// <summary>
    /// Empty while no config is loaded, so callers need no check of their own. The filter runs anew
    /// each time the result is enumerated.
    /// </summary>
    internal static IEnumerable<CookingSupplyUnlock> GetUnlocks(ChapterPath chapter) =>
        (StaticConfigController.Instance.Config?.cookingSupplyUnlocks.Values ?? Enumerable.Empty<CookingSupplyUnlock>())
            .Where(unlock => unlock.key.chapter == chapter);

    /// <summary>
    /// If the chapter is unknown, this gives null and the swap methods return the id they were
    /// given.
    /// </summary>
    private static Chapter? Find(ChapterPath chapter) =>
        StaticConfigController.Instance.GetChapterByIds(chapter.venueId, chapter.chapterId);
}
