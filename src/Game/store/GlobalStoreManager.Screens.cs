namespace Marrowick.Game;

/// <summary>Opens and closes the store and the priority offers.</summary>
public sealed partial class GlobalStoreManager
{
    private GlobalStoreTile[] m_PriorityTiles = [];

    /// <summary>Whether something was bought during this visit.</summary>
    private bool m_DidMakePurchase;

    /// <param name="scrollToId">
    /// Part of the store to scroll to: "coins", "gold", "tickets", "energy", "specialBundle", "gacha" or "package:" and
    /// an id; empty for the beginning.
    /// </param>
    public void OpenGlobalStore(string scrollToId)
    {
        if (GlobalStoreState is StoreState.Opening or StoreState.Open)
            return;
        if (scrollToId == "gold" && !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyDeals))
        {
            // Only the daily deals contain pearls. Before them, everything costs some.
            var unlock = StaticConfigController.Instance.GetFeatureUnlock(FeatureUnlockType.DailyDeals);
            SceneUtils.DisplayGenericMessagePopup(
                StringManager.Instance.GetString("Pearls:Title"),
                StringManager.Instance.GetString(
                    "Pearls:Text", [LevelNames.GetNameInSentence(unlock?.unlockPath ?? LevelPath.Undefined)]));
            return;
        }
        Scenes.ScenePreloadInProgress(true);
        (GlobalStoreState, m_DidMakePurchase, ScrollToId) = (StoreState.Opening, false, scrollToId);
        // The player may have unlocked the package since the catalogue was loaded.
        if (scrollToId.Split(':') is ["package", var id] && int.TryParse(id, out var wanted) && FindPackage(wanted) is null)
            RefreshCooldownTimer.End();
        LoadGlobalStore(canFailSilently: false, StartBuildingGlobalStore, forceRefresh: false);
        LoadAtlas(StartBuildingGlobalStore);
    }

    public void GlobalStoreDoneOpening() => GlobalStoreState = Opened(GlobalStoreState);

    public void GlobalStoreStartClosing() => GlobalStoreState = Closing(GlobalStoreState);

    /// <summary>Called by the screen when it is popped, and again when it is destroyed.</summary>
    public void GlobalStoreDoneClosing()
    {
        if (GlobalStoreState == StoreState.Closed)
            return;
        (GlobalStoreState, PackageToOffer) = (StoreState.Closed, 0);
        if (m_PreviousMusicState is { } previous)
            MusicManager.Instance.PlayMusicState(
                previous == MusicManager.MusicState.NONE ? MusicManager.MusicState.MapMellow : previous);
        m_PreviousMusicState = null;
    }

    /// <summary>Marks the catalogue as outdated after a purchase.</summary>
    public void DidMakePurchase(bool purchased, ItemQuantity[]? itemsBought)
    {
        m_DidMakePurchase = true;
        RefreshCooldownTimer.End();
    }

    /// <summary>Plans to offer a video ad to a player who has bought nothing.</summary>
    public void GlobalStorePopped()
    {
        var ads = VeskaAdsManager.Instance;
        if (m_DidMakePurchase || ScrollToId == "gacha"
            || ads.AdAllowedForPlacement(VeskaAdsManager.AdPlacement.kAdPlacementGlobalStore)
            != VeskaAdsManager.AdPermission.kAdPermission_Allowed
            || StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var rewardId = ScrollToId switch
        {
            "gold" => constants.rewardedAdHcRewardItemRefId,
            "energy" => constants.rewardedAdEnergyRewardItemRefId,
            _ => constants.rewardedAdScRewardItemRefId,
        };
        var item = RewardManager.Instance.GetRewardSync(rewardId) is { contents: [var only] }
            ? only.GetItemQuantity()
            : null;
        MapQContent_ClipOffer.Plan("global_store_no_purchase", item, rewardId);
    }

    /// <param name="priorityOffers">Null for all that the catalogue has.</param>
    /// <param name="onOpeningDone">Called with whether the screen is open.</param>
    public void OpenPriorityOffers(
        IReadOnlyCollection<GlobalStoreTile>? priorityOffers, Action<bool>? onOpeningDone,
        StorePackage? scrollToPackage = null)
    {
        if (POStoreState is StoreState.Opening or StoreState.Open)
        {
            InvokeUtils.ProtectedInvoke(onOpeningDone, false);
            return;
        }
        var offers = new List<GlobalStoreTile>(priorityOffers ?? []);
        if (priorityOffers is null)
            GetPriorityOffers(offers);
        m_PriorityTiles = [.. offers];
        if (offers.Count == 0)
        {
            InvokeUtils.ProtectedInvoke(onOpeningDone, false);
            return;
        }
        POStoreState = StoreState.Opening;
        ScrollToId = scrollToPackage is null ? "" : $"package:{scrollToPackage.id}";
        LoadAtlas(isLoaded =>
        {
            if (isLoaded)
                AStoreView.PushStoreScene(
                    ScenePaths.kPriorityOfferStore, _ => onOpeningDone?.Invoke(true), GiveUp);
            else
                GiveUp();
        });

        void GiveUp()
        {
            (POStoreState, ScrollToId) = (StoreState.Closed, "");
            InvokeUtils.ProtectedInvoke(onOpeningDone, false);
        }
    }

    public void POStoreDoneOpening() => POStoreState = Opened(POStoreState);

    public void POStoreStartClosing() => POStoreState = Closing(POStoreState);

    public void POStoreDoneClosing() => POStoreState = StoreState.Closed;

    private static StoreState Opened(StoreState state) => state == StoreState.Opening ? StoreState.Open : state;

    private static StoreState Closing(StoreState state) =>
        state is StoreState.Opening or StoreState.Open ? StoreState.Closing : state;

    /// <summary>Called for the catalogue and for its atlas. The later call opens the screen.</summary>
    private void StartBuildingGlobalStore(bool success)
    {
        if (GlobalStoreState != StoreState.Opening)
            return;
        if (!success)
        {
            GiveUpGlobalStore();
            return;
        }
        if (m_GlobalStoreAtlas == null || CurrentGlobalStoreResponse is null
            || m_GlobalStoreRequestInProgress is not null || Scenes.IsSceneInStackOrLoading(ScenePaths.kGlobalStore))
            return;
        Scenes.ScenePreloadInProgress(false);
        var music = MusicManager.Instance;
        m_PreviousMusicState ??= music.CurrentMusicState;
        music.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
        AStoreView.PushStoreScene(ScenePaths.kGlobalStore, null, () =>
        {
            CurrentGlobalStoreResponse = null;
            GiveUpGlobalStore();
        });
    }

    private void GiveUpGlobalStore()
    {
        Scenes.ScenePreloadInProgress(false);
        GlobalStoreDoneClosing();
        ScrollToId = "";
    }
}
