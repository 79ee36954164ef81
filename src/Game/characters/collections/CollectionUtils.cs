using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Collections, as last sent by the server.</summary>
public static partial class CollectionUtils
{
    private static State Current => GameState.Of<State>();

    /// <summary>Later calls have no effect.</summary>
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

    /// <summary>Applies collections that came with another response.</summary>
    public static void ExternCollectionsUpdated(CollectionStatus[] statuses) =>
        Current.m_CollectionsData = CollectionsWithStatuses(statuses);

    /// <summary>Adds the drawn item to the inventory.</summary>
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
        ShowFreeRolls();
    }

    public static void UpdateLastSyncTime() => Current.m_LastSyncTime = Runtime.Clock.RealTime;

    /// <summary>Returns the invalid collection for null.</summary>
    public static Collection CollectionWithStatus(CollectionStatus? status) => status is null
        ? Collection.Invalid
        : new Collection(
            StaticConfigController.Instance.GetCollectionById(status.id) ?? new CollectionConfig(status.id), status);

    public static List<Collection> CollectionsWithStatuses(IEnumerable<CollectionStatus>? statuses) =>
        [.. (statuses ?? []).Select(CollectionWithStatus)];

    /// <summary>Returns true once the player's progress has been loaded.</summary>
    public static bool DoesCollectionDataExist() => Current.m_CollectionsData.Count > 0;

    /// <summary>Returns the invalid collection for an unknown id.</summary>
    public static Collection GetCollectionById(int collectionId) =>
        Current.m_CollectionsData.Find(collection => collection.id == collectionId);

    /// <summary>Returns collections that contain an item of this type: skins, clothes or looks for the town.</summary>
    public static List<Collection> GetCollectionsByType(AwardableItemType awardableItemType) => awardableItemType
        is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem or AwardableItemType.MapItem
        ? Current.m_CollectionsData.FindAll(collection => Has(collection, awardableItemType))
        : [];

    public static bool HasCharacterSkinCollectionAvailable(int skinId) => Current.m_CollectionsData.Exists(
        collection => collection.items.Any(entry =>
            entry.item is { type: AwardableItemType.CharacterSkin } skin && skin.refId == skinId));

    public static bool DoesPlayerOwnItemInCollection(int collectionId, int itemId) =>
        GetCollectionById(collectionId).ownedItemIds.Contains(itemId);

    /// <summary>Returns whether the store's button in town shows the current collection.</summary>
    public static bool ShowHudIconForActiveCollection() => Current.m_CollectionsData.Exists(
        static collection => collection is { active: true, showHudIcon: true, collectionComplete: false });

    /// <summary>Checks only the response.</summary>
    public static bool IsCollectionStillValidAndPlayable(
        int collectionId, CollectionsGetResponse? latestCollectionsResponse) =>
        latestCollectionsResponse is not null
        && Array.Exists(latestCollectionsResponse.collections, status =>
            status.id == collectionId && !status.collectionComplete);

    /// <summary>Called when another player may log in.</summary>
    private static void OnGameRestarted(GameEvent gameEvent) =>
        (Current.m_LastSyncTime, Current.m_CollectionsData, Current.m_NewCollections) = (-1, [], []);

    private sealed class State
    {
        public bool m_Initialized;

        /// <summary>Seconds since startup; negative before the first response.</summary>
        public double m_LastSyncTime = -1;

        /// <summary>In server order.</summary>
        public List<Collection> m_CollectionsData = [];

        public List<NewCollection> m_NewCollections = [];
    }
}
