/*
 * Fills the pools for a shift and chooses the scene in which it is played. SetupVenuePools clears
 * the atlases and stops if the scene is not a venue. Otherwise it limits the pooler to one request
 * per tick and then makes its requests: the fixed templates, the expected guests, the rules of the
 * shift, and what is needed later. The pooler queues them in the order in which they arrive, so
 * the order of the calls decides what is ready first. Assets from the tables pass through
 * PoolIfShipped, which leaves out those that are not in the bundles.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

// Objects that a shift will need are cloned in advance, one per frame.
public static partial class EntityAssetPoolerUtils
{
    private const int UsualClones = 4;

    /// <summary>Templates used in every shift, with the number of clones to keep ready.</summary>
    private static readonly (AssetPath Path, int Clones)[] s_VenuePools =
    [
        .. Shared(UsualClones, "StationLockedIndicator"),
        (AssetInBundle.kStationTimer, UsualClones),
        .. Shared(UsualClones, AssetInBundle.kCustomerPartyNames),
        .. Shared(UsualClones, "customer_selection_collider", "ActionDeniedIndicator", "OrderCombineAnim"),
        .. Shared(
            UsualClones, "color_match_character_anim_red", "color_match_character_anim_green",
            "color_match_character_anim_blue", "color_match_heart_meter_anim"),
        .. Shared(UsualClones, "hearts_gain_anim", "hearts_lose_anim"),
        .. Shared(UsualClones, "ColorMatchTextAnim", "FastServiceTextAnim", "ChainBonusAnim"),
        .. Shared(UsualClones, "flying_brisko_points", "flying_path_brisko"),
        .. Shared(24, "Supply", "SupplyWithPlate"),
        (AssetInBundle.kTicketRequest, 6),
    ];

    /// <summary>Pool what the rules of this shift will show. Each receives the usual number of clones.</summary>
    private static readonly Action<int>[] s_RulePools =
    [
        SupplyDequeueSystem.PoolSupplies,
        SupplyUtils.PoolBindToCustomerStationSupplies,
        SupplyUtils.PoolCustomSupplyPreparedPrefabs,
        GenerateCustomerPlacementBonusSystem.PoolCustomerStationBonusPrefabs,
        DestinationUtils.Preload,
        FlameTrailSystem.PoolFlameTrails,
    ];

    /// <summary>Pool what an ability will show. Called for each ability of each expected guest.</summary>
    private static readonly Action<CharacterAbility>[] s_AbilityPools =
    [
        AutoOccupyAbilitySystem.PoolAutoOccupyParticle,
        BoostVisibleHappinessOnAreaOfEffectSystem.PoolProjectile,
        CoinMeterFillSystem.TryPoolCoinMeterForSelectedVenue,
        RefillFlinger.PoolRefillProjectile,
    ];

    /// <summary>Templates that are needed later than those of the level's rules.</summary>
    private static readonly (AssetPath Path, int Clones)[] s_LaterPools =
    [
        .. Shared(UsualClones, "customer_leaves_angry"),
        (AssetInBundle.kParticleBurstEnterExitPath, UsualClones),
        (AssetInBundle.kParticleBurstLostPath, UsualClones),
        (AssetInBundle.kParticleOrderLostPath, UsualClones),
        (AssetInBundle.kIncreaseHappinessArea, UsualClones),
    ];

    /// <summary>Raised while the pools are filled. Receives the usual number of clones.</summary>
    [PerGame]
    public static partial event Action<int> OnSetupVenuePools;

    /// <returns>Whether the scene is a venue.</returns>
    public static bool SetupVenuePools(string sceneName)
    {
        Setup();
        if (!VenueSceneUtils.IsVenue(sceneName))
        {
            // The pooler's TearDown keeps atlases, so they have to be released here when the next
            // scene has no use for them.
            Pooler.Atlases.Clear();
            GlobalStoreManager.Instance.ClearAtlas();
            return false;
        }
        // Removed before it is added, so that a boost is not pooled twice per event after several
        // shifts.
        PurchasableComponentView.OnSetup -= PoolBoosts;
        PurchasableComponentView.OnSetup += PoolBoosts;
        // The delay makes the requests below wait in the queue until the pooler's next update.
        // From then on, the limit of 1 starts one of them per tick, which spreads the cost of
        // cloning.
        Pooler.DelayPoolByTicks(1);
        Pooler.MaxRequestsPerTick = 1;
        // Set before the first request, as clones for the requests below are meant for this scene.
        Pooler.Prefabs.SetInstantiateInScene(sceneName);
        // Comes first because this method also creates a meter at once, while the other templates
        // can wait in the queue.
        PoolHappinessMeter(6);
        PoolAll(s_VenuePools);
        PoolIfShipped(AssetInBundle.CustomerRequestList, 1);
        PoolCharacterAssetsForCurrentLevel();
        foreach (var pool in s_RulePools)
            InvokeUtils.ProtectedInvoke(pool, UsualClones);
        InvokeUtils.ProtectedInvoke(OnSetupVenuePoolsListeners, UsualClones);
        PoolAll(s_LaterPools);
        PoolInGameNotifications();
        PoolHelperInstantSupplyStationAnims();
        PoolLootCollected(UsualClones);
        // Stickers, flying coins and trashcan widgets are requested only for cooking levels, so
        // other levels do not spend ticks and memory on them.
        if (CookingUtils.IsInCookingLevel())
        {
            SupplySpriteComposerUtils.PoolIngredientSticker(Pooler);
            FlyToUIManager.PoolFlyingTruckBuck(Pooler);
            PoolTrashcanWidgets(UsualClones);
        }
        // Runs last, so that the collection also covers what the steps above have left behind.
        CacheExpensiveVenueInstances();
        return true;
    }

    /// <summary>Returns the scene of the selected level. Episodes can have their own.</summary>
    public static AssetPath GetSelectedVenue()
    {
        // Tries three sources in turn: a scene among the episode's own assets, the scene of the
        // selected venue, and the scene of venue 1. An episode without a scene of its own
        // continues with its venue.
        if (LevelSelectionController.Instance.SelectedChapter is { type: ChapterType.Episode } episode
            && episode.assets.FirstOrDefault(IsVenueScene) is { } own)
            return own.Path;
        var id = LevelSelectionController.Instance.GetSelectedVenueId();
        if (VenueSceneUtils.SceneOf(id) is { } path)
            return path;
        // Venue 1 must have a scene, since taking the value of a missing one throws.
        var first = VenueSceneUtils.SceneOf(1)!.Value;
        DebugUtils.LogError($"EntityAssetPooler.GetSelectedVenue: Unsupported venue ID {id}. Defaulting to {first}");
        return first;
    }

    /// <summary>
    /// Both tags are required, so a scene of another kind or a venue asset that is not a scene does
    /// not match.
    /// </summary>
    private static bool IsVenueScene(AssetInfo asset) =>
        asset.assetTypeTagsList.Contains("scene") && asset.assetTypeTagsList.Contains("venue");

    /// <summary>Pools the objects that fly when the player uses the boost.</summary>
    private static void PoolBoosts(ItemQuantity item)
    {
        // The event passes items of other kinds too, which have no boost and need no pool.
        if (item.GetBoost() is not { } boost)
            return;
        // The effects are checked independently, because a boost with both needs both pairs of
        // objects.
        if (boost.HasEffect(BoostEffect.Type.SetHappinessPercent))
        {
            TryPoolAsync(AssetInBundle.kHappinessMicroboostProjectilePath, 1);
            TryPoolAsync(AssetInBundle.kHappinessMicroboostEffectPath, 1);
        }
        if (boost.HasEffect(BoostEffect.Type.SetAutoLeaveTime))
        {
            TryPoolAsync(VenueClientConfigManager.Instance.GetJetpackEffectAssetPath(), 1);
            TryPoolAsync(VenueClientConfigManager.Instance.GetJetpackProjectileAssetPath(), 1);
        }
    }

    private static void PoolCharacterAssetsForCurrentLevel()
    {
        // Without a response for the level the guests are unknown, so no characters are pooled in
        // advance.
        if (LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse() is not { } parties)
            return;
        var looks = CharacterAssetResolutionSelector.Instance;
        looks.SetNumUniqueCharactersInMemory(parties);
        var guests = parties.SelectMany(party => party.PartyData.members);
        // Counts guests across all parties. If character 7 appears twice in one party and once in
        // another, this gives one request for 3 clones, and its abilities are handled once.
        foreach (var (id, count) in guests.CountBy(guest => guest.characterId))
        {
            // Skips the abilities as well, as a character without an asset is left out altogether.
            if (looks.GetVenueAssetForCharacter(id) is not { } asset)
                continue;
            PoolIfShipped(asset.Path, count);
            PoolCharacterAbilities(id);
        }
    }

    private static void PoolCharacterAbilities(int characterId)
    {
        // Each ability is offered to each method in the table, so 2 abilities lead to 2 * 4 = 8
        // calls.
        foreach (var ability in CharacterDataUtils.GetCharacterAbilities(characterId))
        {
            foreach (var pool in s_AbilityPools)
                InvokeUtils.ProtectedInvoke(pool, ability);
        }
    }

    /// <summary>Creates one immediately, as the first guest needs it at once.</summary>
    private static void PoolHappinessMeter(int minClones)
    {
        var path = VenueClientConfigManager.Instance.GetCustomerHappinessMeterPath();
        // Checked here instead of in PoolIfShipped, because the entity below must not be created
        // either when the asset is missing.
        if (!DLCController.Instance.BundleQueue.Contains(path))
            return;
        Pooler.PoolAsync(path, minClones);
        // The entity exists only to have the view created, and is removed straight afterwards.
        var meter = Context.CreateEntity();
        View(meter, path);
        Remove(meter);
    }

    private static void PoolInGameNotifications()
    {
        PoolIfShipped(BriskoModeUtils.GetBriskoModeActivatedPath(), 1);
        PoolAll(Shared(1, "HandsFull", "HandsFullTextAnim", "OutOfCoffee", "ComesNext"));
    }

    /// <summary>Pools the animations for supplies that the cook prepares instantly in brisko mode.</summary>
    private static void PoolHelperInstantSupplyStationAnims()
    {
        // Brisko mode depends on this feature, so the animations cannot be needed while it is
        // locked.
        if (!FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter))
            return;
        PoolIfShipped(new("bundle_in_game_ui", "SupplySpawnAnim"), 1);
        PoolIfShipped(new("bundle_in_game_ui", "SupplySpawnAnimBrisko"), 1);
    }

    private static void PoolLootCollected(int minClones)
    {
        PoolAll(Shared(minClones, "Loot", "HeartLoot", "CustomerTokenLoot"));
        PoolIfShipped(new("bundle_common_ui", "FlyingCoin"), minClones);
        PoolAll(Shared(minClones, "flying_heart", "flying_customer_icon"));
        PoolAll(Shared(minClones, "flying_path_coin", "flying_path_heart", "flying_path_customer"));
        PoolAll(Shared(minClones, "customer_leaves_happy", "customer_leaves_delighted"));
        PoolIfShipped(new("bundle_common_ui", "DropGem"), 1);
        PoolAll(AssetInBundle.kLootCollectedPaths.Select(path => (path, minClones)));
        // Project points are collected only in levels with this goal.
        if (CustomerLootUtils.Goal == Level.WinConditionType.ProjectPoints)
            FlyToUIManager.PoolProjectPoints(minClones);
    }

    private static void PoolTrashcanWidgets(int minClones) =>
        TryPoolAsync(VenueClientConfigManager.Instance.GetCustomTrashcanWidgetPath(), minClones);

    /// <summary>Creates expensive objects behind the loading screen, to avoid delays during the shift.</summary>
    private static void CacheExpensiveVenueInstances()
    {
        SpeechBubbleConfigManager.CreateIfNeeded();
        // Collecting now, while the loading screen hides the pause, makes one during the shift
        // less likely.
        Runtime.CollectGarbage();
    }

    private static void PoolAll(IEnumerable<(AssetPath Path, int Clones)> pools)
    {
        foreach (var (path, clones) in pools)
            PoolIfShipped(path, clones);
    }

    /// <summary>Skips assets that are not in the venue's bundles, which are already open.</summary>
    private static void PoolIfShipped(AssetPath path, int clones)
    {
        // A missing asset would otherwise be queued, use up the only request of a tick and then
        // fail.
        if (DLCController.Instance.BundleQueue.Contains(path))
            Pooler.PoolAsync(path, clones);
    }

    /// <summary>
    /// Pairs each name with the same number of clones: Shared(4, "hearts_gain_anim",
    /// "hearts_lose_anim") gives two entries with 4 clones each, ready to be spread into a table or
    /// passed to PoolAll.
    /// </summary>
    private static IEnumerable<(AssetPath, int)> Shared(int clones, params string[] names) =>
        names.Select(name => (AssetInBundle.InGame(name), clones));
}
