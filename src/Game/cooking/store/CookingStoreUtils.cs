using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the store of a cooking event asks the server for.</summary>
public static class CookingStoreUtils
{
    /// <param name="callback">Gets null when it has failed.</param>
    public static void RequestStore(LevelPath storeLevel, Action<CookingStoreResponse?>? callback) =>
        SessionManager.Instance.ApiRequest(new CookingStoreRequest(
            storeLevel,
            HttpUtils.IfSuccessful<CookingStoreResponse>((_, offer) => InvokeUtils.ProtectedInvoke(callback, offer)),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, null)));

    /// <param name="callback">Whether it was bought, and its id.</param>
    public static void PurchaseSupplyUnlock(LevelPath storeLevel, int supplyId, Action<bool, int>? callback) =>
        PlayerDataController.Instance.PurchaseSupplyUnlock(
            supplyId, storeLevel.chapterPath,
            answer => InvokeUtils.ProtectedInvoke(callback, answer is not null, supplyId));

    public static void PurchaseRandomSupplyUpgrade(LevelPath storeLevel, Action<bool, int>? callback) =>
        PurchaseVenueChapterRandomUpgrade(VenueChapterRandomUpgradeRequest.Type.Supply, storeLevel, callback);

    public static void PurchaseRandomStationUpgrade(LevelPath storeLevel, Action<bool, int>? callback) =>
        PurchaseVenueChapterRandomUpgrade(VenueChapterRandomUpgradeRequest.Type.Station, storeLevel, callback);

    /// <param name="callback">Whether something has got better, and its id.</param>
    public static void PurchaseVenueChapterRandomUpgrade(
        VenueChapterRandomUpgradeRequest.Type type, LevelPath storeLevel, Action<bool, int>? callback) =>
        SessionManager.Instance.ApiRequest(new VenueChapterRandomUpgradeRequest(
            type, storeLevel.chapterPath,
            HttpUtils.IfSuccessful<VenueChapterRandomUpgradeResponse>((_, answer) =>
            {
                var key = type == VenueChapterRandomUpgradeRequest.Type.Supply
                    ? CookingStore.kPlayerHasUnviewedSupplyUpgrade
                    : CookingStore.kPlayerHasUnviewedStationUpgrade;
                Runtime.Preferences.SetInteger(key, Runtime.Preferences.GetInteger(key) + 1);
                PlayerDataController.Instance.HandleVenueUpgradeResponse(answer);
                InvokeUtils.ProtectedInvoke(callback, true, answer.RefId);
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false, 0)));

    public static void VisitCookingSupplyUnlocksForChapter(ChapterPath chapter, Action<CookingSupplyUnlock> visitor)
    {
        foreach (var unlock in GetUnlocks(chapter))
            visitor(unlock);
    }

    /// <summary>All that the player can cook there, each once.</summary>
    public static List<Supply> GetUnlockedSuppliesForChapter(ChapterPath chapter)
    {
        var config = StaticConfigController.Instance;
        var found = new OrderedDictionary<int, Supply>();
        VisitCookingSupplyUnlocksForChapter(chapter, unlock =>
        {
            var main = SwapSupply(chapter, unlock.key.supplyId);
            if (PlayerDataController.Instance.GetSupplyLevel(main, inVenue: chapter.venueId) < 1)
                return;
            foreach (var id in unlock.otherSupplyIds.Select(id => SwapSupply(chapter, id)).Prepend(main))
            {
                if (config.GetSupplyById(id) is { } supply)
                    found[id] = supply;
            }
        });
        return [.. found.Values];
    }

    /// <summary>What takes the supply's place for a time, else the supply itself.</summary>
    public static int SwapSupply(ChapterPath chapter, int id) =>
        Find(chapter) is { } record && LimitedTimeIdSwapUtils.GetActiveSwappedSupplyId(record, id) is var swap and not -1
            ? swap
            : id;

    /// <inheritdoc cref="SwapSupply"/>
    public static int SwapStation(ChapterPath chapter, int id) =>
        Find(chapter) is { } record && LimitedTimeIdSwapUtils.GetActiveSwappedStationId(record, id) is var swap and not -1
            ? swap
            : id;

    internal static IEnumerable<CookingSupplyUnlock> GetUnlocks(ChapterPath chapter) =>
        (StaticConfigController.Instance.Config?.cookingSupplyUnlocks.Values ?? Enumerable.Empty<CookingSupplyUnlock>())
            .Where(unlock => unlock.key.chapter == chapter);

    private static Chapter? Find(ChapterPath chapter) =>
        StaticConfigController.Instance.GetChapterByIds(chapter.venueId, chapter.chapterId);
}
