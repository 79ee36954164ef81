namespace Marrowick.Game;

/// <summary>Loads the catalogue and knows which packages are new.</summary>
public sealed partial class GlobalStoreManager
{
    private readonly List<Action<bool>> m_GlobalStoreCallbacks = [];
    private GlobalStoreRequest? m_GlobalStoreRequestInProgress;

    /// <summary>End date of the newest daily deals seen; 0 before first use.</summary>
    private long m_DailyDealsEndDate;

    /// <summary>Last loaded catalogue. Kept when a request fails.</summary>
    public GlobalStoreResponse? CurrentGlobalStoreResponse { get; private set; }

    /// <summary>The catalogue counts as fresh while it runs.</summary>
    public LocalCooldownTimer RefreshCooldownTimer { get; } = new(TimeSpan.FromMinutes(10));

    /// <summary>Loads the catalogue unless it is fresh.</summary>
    /// <param name="onStoreRequestComplete">
    /// Called with whether there is a catalogue; at once when no request is needed.
    /// </param>
    /// <returns>Whether a request was sent.</returns>
    public bool LoadGlobalStore(bool canFailSilently, Action<bool>? onStoreRequestComplete, bool forceRefresh)
    {
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
        {
            InvokeUtils.ProtectedInvoke(onStoreRequestComplete, false);
            return false;
        }
        if (m_DailyDealsEndDate == 0)
        {
            m_DailyDealsEndDate = LocalSaveManager.Instance.LastDailyDealsEndDate;
            RefreshAfter(m_DailyDealsEndDate);
        }
        RefreshCooldownTimer.SetDuration(TimeSpan.FromSeconds(constants.globalStoreApiCooldown));
        if (!forceRefresh && CurrentGlobalStoreResponse?.HasExpiredElements(Now) == false
            && !RefreshCooldownTimer.IsEnded())
        {
            InvokeUtils.ProtectedInvoke(onStoreRequestComplete, true);
            return false;
        }
        RefreshCooldownTimer.Restart();
        GetGlobalStoreInfo(canFailSilently, onStoreRequestComplete);
        return true;
    }

    /// <summary>
    /// Calls back as soon as no catalogue is being loaded. Players don't see that it is loaded again after a purchase, so their
    /// clicks wait for it.
    /// </summary>
    internal void WhenLoaded(Action then)
    {
        if (m_GlobalStoreRequestInProgress is null)
            then();
        else
            m_GlobalStoreCallbacks.Add(_ => then());
    }

    public void RefreshGlobalStoreAllowingSilentFailures() =>
        LoadGlobalStore(canFailSilently: true, null, forceRefresh: true);

    /// <summary>Loads the catalogue again if the game has one, because its offers depend on the player's progress.</summary>
    public void RefreshIfLoaded()
    {
        if (CurrentGlobalStoreResponse is not null)
            RefreshGlobalStoreAllowingSilentFailures();
    }

    public bool HasPriorityOffers(long nowTimeMS) =>
        CurrentGlobalStoreResponse?.Tiles.Any(tile => tile.packages.Any(offer => IsPriorityOffer(offer, nowTimeMS)))
        == true;

    /// <summary>Groups the offers by tile, sorted by descending end date.</summary>
    public void GetPriorityOffers(List<GlobalStoreTile> offersOut)
    {
        var now = Now;
        foreach (var tile in CurrentGlobalStoreResponse?.Tiles ?? [])
        {
            var offers = tile.packages
                .Where(offer => IsPriorityOffer(offer, now))
                .OrderByDescending(static offer => offer.endDate)
                .ToArray();
            if (offers.Length > 0)
                offersOut.Add(new GlobalStoreTile(tile.id, tile.name, tile.locIdTitle, offers, tile.order));
        }
        offersOut.Sort(static (a, b) =>
            (b.packages.FirstOrDefault()?.endDate ?? 0).CompareTo(a.packages.FirstOrDefault()?.endDate ?? 0));
    }

    public bool DoesStoreTileNeedPOStore(GlobalStoreTile storeTile) =>
        storeTile.packages.Any(static offer => offer.GetPrefab("priority") is not null);

    /// <summary>Offer shown on the store's button in town.</summary>
    public StorePackage? GetTopOfferForGlobalStore()
    {
        var now = Now;
        // The date of a chest is that from which it can be bought again.
        var tiles = (CurrentGlobalStoreResponse?.Tiles ?? [])
            .Where(static tile => tile.name is not (DailyDeals or "gacha")).ToArray();
        var offers = tiles.FirstOrDefault(static tile => tile is { name: "hero", packages.Length: > 0 })?.packages
            ?? tiles.SelectMany(static tile => tile.packages).Where(offer => offer.endDate > now);
        return offers.MaxBy(static offer => offer.endDate);
    }

    internal StorePackage? FindPackage(int id) => ObjectWithIntIdUtils.FindOrNull(
        id, CurrentGlobalStoreResponse?.Tiles.SelectMany(static tile => tile.packages));

    /// <summary>Returns the first package on sale that contains the item.</summary>
    internal StorePackage? FindPackageWith(AwardableItemType type, int refId) =>
        (CurrentGlobalStoreResponse?.Tiles ?? [])
            .SelectMany(static tile => tile.packages)
            .FirstOrDefault(package => package.id > 0
                && package.reward?.contents.Any(item => item.type == type && item.refId == refId) == true);

    /// <summary>Returns a package that may contain the item by chance.</summary>
    internal StorePackage? FindChestWith(AwardableItemType type, int refId) =>
        (CurrentGlobalStoreResponse?.Tiles ?? [])
            .SelectMany(static tile => tile.packages)
            .FirstOrDefault(package => package.reward?.contents.Any(draw =>
                draw.nestedReward?.contents.Any(item => item.type == type && item.refId == refId) == true) == true);

    private static bool IsPriorityOffer(StorePackage offer, long now) =>
        offer.isPriorityOffer && (offer.endDate == 0 || now < offer.endDate);

    private void GetGlobalStoreInfo(bool canFailSilently, Action<bool>? callback)
    {
        if (callback is not null)
            m_GlobalStoreCallbacks.Add(callback);
        if (m_GlobalStoreRequestInProgress is { } running)
        {
            running.CanFailSilently &= canFailSilently;
            return;
        }
        m_GlobalStoreRequestInProgress = new GlobalStoreRequest(
            canFailSilently,
            HttpUtils.IfSuccessful<GlobalStoreResponse>((_, response) =>
            {
                CurrentGlobalStoreResponse = response;
                // Forgets offers that were bought or have ended, and learns the new dates of the others.
                MapQGenerator_IAPModal.FindIapModalPackagesFromStoreTiles(response.Tiles, clearLists: true);
                OpenPictures(response);
                GlobalStoreResponseReceived(true);
            }),
            (_, _, _) => GlobalStoreResponseReceived(false));
        SessionManager.Instance.ApiRequest(m_GlobalStoreRequestInProgress);
    }

    /// <summary>Packages are also sold in other places, which need their pictures at once.</summary>
    private static void OpenPictures(GlobalStoreResponse response)
    {
        var assets = response.Tiles.SelectMany(static tile => tile.packages).SelectMany(static package => package.assets);
        foreach (var bundle in assets.Select(static asset => asset.bundle).Distinct())
            DLCController.Instance.BundleQueue.QueueForOpenIfNotQueued(bundle, BundleQueue.kLoadPriorityBackground);
    }

    private void GlobalStoreResponseReceived(bool success)
    {
        m_GlobalStoreRequestInProgress = null;
        RecalculateNewItemCount();
        var callbacks = m_GlobalStoreCallbacks.ToArray();
        m_GlobalStoreCallbacks.Clear();
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, success);
        GlobalStoreResponseReceivedEvent.Post();
    }

    /// <summary>Ignores tiles that no store shows.</summary>
    private void RecalculateNewItemCount()
    {
        m_NewPackages.Clear();
        foreach (var tile in CurrentGlobalStoreResponse?.Tiles ?? [])
        {
            if (tile.name == DailyDeals)
                CountNewDeals(tile);
            else if (tile.name is Bundles or "specialBundle")
                m_NewPackages.UnionWith(tile.packages
                    .Select(static offer => offer.id)
                    .Where(static id => !LocalSaveManager.Instance.IsStorePackageViewed(id)));
        }
    }

    /// <summary>Counts the daily deals as one new item each time they change.</summary>
    private void CountNewDeals(GlobalStoreTile tile)
    {
        if (tile.packages is not [var first, ..] || first.endDate <= m_DailyDealsEndDate
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyDeals))
            return;
        LocalSaveManager.Instance.LastDailyDealsEndDate = m_DailyDealsEndDate = first.endDate;
        m_NewPackages.Add(first.id);
        RefreshAfter(first.endDate);
    }

    private void RefreshAfter(long endDate)
    {
        var wait = endDate + 1 - Now;
        if (wait > 0)
            DelayedCallbackExecutor.Instance.Add(
                RefreshGlobalStoreAllowingSilentFailures, TimeSpan.FromMilliseconds(wait));
    }
}
