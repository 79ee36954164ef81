using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows the collections as the server has last told them.</summary>
public static partial class CollectionUtils
{
    private static State Current => GameState.Of<State>();

    /// <summary>Once; later calls do nothing.</summary>
    public static void Init()
    {
        if (Current.m_Initialized)
            return;
        Current.m_Initialized = true;
        CollectionsHttpController.OnCollectionsUpdated += OnCollectionsUpdatedResponseFunc;
        CollectionsHttpController.OnCollectionsRolled += OnCollectionsRollResponseFunc;
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
    }

    public static void OnCollectionsUpdatedResponseFunc(CollectionsGetResponse response) =>
        ExternCollectionsUpdated(response.collections);

    /// <summary>Another answer has brought them along.</summary>
    public static void ExternCollectionsUpdated(CollectionStatus[] statuses) =>
        Current.m_CollectionsData = CollectionsWithStatuses(statuses);

    /// <summary>The player gets what was drawn.</summary>
    public static void OnCollectionsRollResponseFunc(CollectionsRollResponse response)
    {
        var all = Current.m_CollectionsData;
        if (all.FindIndex(collection => collection.id == response.collection?.id) is >= 0 and var place)
            all[place] = CollectionWithStatus(response.collection);
        var player = PlayerDataController.Instance;
        player.PayCosts(response.costs);
        if (response.rewards.Length > 0)
            player.AddRewardsToInventory(response.rewards);
        if (response.ActiveTotems.Length > 0)
            player.ReplaceActiveTotemBoosts(response.ActiveTotems);
        player.AddUpdatedMementos(response.UpdatedMementos);
        ShowFreeRolls(all);
    }

    public static void UpdateLastSyncTime() => Current.m_LastSyncTime = Runtime.Clock.RealTime;

    /// <summary>None: the invalid one.</summary>
    public static Collection CollectionWithStatus(CollectionStatus? status) => status is null
        ? Collection.Invalid
        : new Collection(
            StaticConfigController.Instance.GetCollectionById(status.id) ?? new CollectionConfig(status.id), status);

    public static List<Collection> CollectionsWithStatuses(IEnumerable<CollectionStatus>? statuses) =>
        [.. (statuses ?? []).Select(CollectionWithStatus)];

    /// <summary>What the player has collected is known.</summary>
    public static bool DoesCollectionDataExist() => Current.m_CollectionsData.Count > 0;

    /// <summary>The invalid one when nobody knows it.</summary>
    public static Collection GetCollectionById(int collectionId) =>
        Current.m_CollectionsData.Find(collection => collection.id == collectionId);

    /// <summary>Those with something of that type, which is a skin, an avatar item or a look in town.</summary>
    public static List<Collection> GetCollectionsByType(AwardableItemType awardableItemType) => awardableItemType
        is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem or AwardableItemType.MapItem
        ? Current.m_CollectionsData.FindAll(collection => Has(collection, awardableItemType))
        : [];

    public static bool HasCharacterSkinCollectionAvailable(int skinId) => Current.m_CollectionsData.Exists(
        collection => collection.items.Any(entry =>
            entry.item is { type: AwardableItemType.CharacterSkin } skin && skin.refId == skinId));

    public static bool DoesPlayerOwnItemInCollection(int collectionId, int itemId) =>
        GetCollectionById(collectionId).ownedItemIds.Contains(itemId);

    /// <summary>Whether the store's button in town shows the collection that can be rolled for now.</summary>
    public static bool ShowHudIconForActiveCollection() => Current.m_CollectionsData.Exists(
        static collection => collection is { active: true, showHudIcon: true, collectionComplete: false });

    /// <summary>By the answer alone.</summary>
    public static bool IsCollectionStillValidAndPlayable(
        int collectionId, CollectionsGetResponse? latestCollectionsResponse) =>
        latestCollectionsResponse is not null
        && Array.Exists(latestCollectionsResponse.collections, status =>
            status.id == collectionId && !status.collectionComplete);

    /// <summary>Another player may log in.</summary>
    private static void OnGameRestarted(GameEvent gameEvent) =>
        (Current.m_LastSyncTime, Current.m_CollectionsData, Current.m_NewCollections) = (-1, [], []);

    private sealed class State
    {
        public bool m_Initialized;

        /// <summary>Seconds since the start of the game; below 0 before the first answer.</summary>
        public double m_LastSyncTime = -1;

        /// <summary>In the order of the server.</summary>
        public List<Collection> m_CollectionsData = [];

        public List<NewCollection> m_NewCollections = [];
    }
}
