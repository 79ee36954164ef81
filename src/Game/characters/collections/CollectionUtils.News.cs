using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>New collections, and their display on the buttons in town.</remarks>
public static partial class CollectionUtils
{
    public const string FreeAvatarRollsKey = "FreeAvatarCollectionRolls";
    public const string FreeCharacterRollsKey = "FreeCharacterCollectionRolls";
    public const string NewAvatarCollectionsKey = "NewAvatarCollections";
    public const string NewCharacterCollectionsKey = "NewCharacterCollections";

    /// <summary>Followed by the collection's id. For the server, one is new until the player has drawn from it.</summary>
    private const string SeenKey = "CollectionSeen";

    /// <summary>Whether a collection with clothes for Nell is free to play.</summary>
    public static bool HasFreeAvatarRolls => Runtime.Preferences.GetInteger(FreeAvatarRollsKey) > 0;

    /// <summary>Refreshes the collections without showing errors.</summary>
    /// <param name="abideCooldownPeriod">
    /// Skips the request when the last response is recent. A response without collections is ignored, because some may
    /// have opened since.
    /// </param>
    public static void SilentlySyncCollectionsData(bool abideCooldownPeriod)
    {
        if (StaticConfigController.Instance.Config?.constants is not { } constants)
            return;
        var lastTime = Current.m_LastSyncTime;
        if (abideCooldownPeriod && lastTime > 0 && DoesCollectionDataExist()
            && Runtime.Clock.RealTime - lastTime < constants.collectionsAPIRefreshCooldownSeconds)
        {
            CollectionsHUDUpdate.Post();
            return;
        }
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnSilentCollectionsSyncFinished);
    }

    public static void OnSilentCollectionsSyncFinished(
        bool succeeded, CollectionsGetResponse? response, string? message)
    {
        if (!succeeded)
            return;
        var collections = CollectionsWithStatuses(response?.collections);
        foreach (var collection in collections)
        {
            if (!IsNewCollection(collection.id))
                AddIfNew(collection);
            else if (collection.collectionComplete)
                RemoveCollectionFromNewStatusIfApplicable(collection.id, true);
        }
        CountNew(collections);
        ShowFreeRolls(collections);
    }

    public static bool IsNewCollection(int collectionId) =>
        Current.m_NewCollections.Exists(entry => entry.collectionId == collectionId);

    public static void AddCollectionToNewCollectionsList(Collection collection)
    {
        if (collection is { Valid: true, collectionComplete: false } && !IsNewCollection(collection.id))
            Current.m_NewCollections.Add(new NewCollection(collection.id, false, false));
    }

    public static bool ShouldShowNewBadge(int collectionId) =>
        Current.m_NewCollections.Exists(entry => entry.collectionId == collectionId && !entry.newBadgeShown);

    /// <param name="isModalFlag">Whether the player has seen its introduction, not only the badge.</param>
    public static void ConsumeNewFlagForNewCollection(int collectionId, bool isModalFlag)
    {
        foreach (var entry in Current.m_NewCollections.Where(entry => entry.collectionId == collectionId))
        {
            if (isModalFlag)
                entry.newModalShown = true;
            else
                entry.newBadgeShown = true;
        }
        RemoveCollectionFromNewStatusIfApplicable(collectionId, false);
        if (isModalFlag)
            return;
        Runtime.Preferences.SetInteger(SeenKey + collectionId, 1);
        CountNew(Current.m_CollectionsData);
        CollectionsHUDUpdate.Post();
    }

    /// <param name="force">Removes it even when the player has not seen both badge and introduction.</param>
    public static void RemoveCollectionFromNewStatusIfApplicable(int collectionId, bool force) =>
        Current.m_NewCollections.RemoveAll(entry =>
            entry.collectionId == collectionId && (force || entry is { newBadgeShown: true, newModalShown: true }));

    /// <summary>Notes for the buttons in town whether there are collections that the player has not seen.</summary>
    private static void CountNew(List<Collection> collections)
    {
        var unseen = collections.FindAll(static collection => ShouldShowNewBadge(collection.id));
        var (preferences, isAvatarNew) = (Runtime.Preferences, unseen.Exists(IsAvatarCollection));
        preferences.SetInteger(NewAvatarCollectionsKey, isAvatarNew ? 1 : 0);
        var isCharacterNew = unseen.Exists(
            static collection => !IsAvatarCollection(collection) && IsCharacterCollection(collection));
        preferences.SetInteger(NewCharacterCollectionsKey, isCharacterNew ? 1 : 0);
    }

    /// <summary>Updates the buttons in town.</summary>
    internal static void ShowFreeRolls() => ShowFreeRolls(Current.m_CollectionsData);

    private static void ShowFreeRolls(List<Collection> collections)
    {
        var avatarRolls = collections.Where(IsAvatarCollection).Sum(CountFreeRolls);
        var characterRolls = collections
            .Where(static collection => IsCharacterCollection(collection) && !IsAvatarCollection(collection))
            .Sum(CountFreeRolls);
        Runtime.Preferences.SetInteger(FreeAvatarRollsKey, avatarRolls);
        Runtime.Preferences.SetInteger(FreeCharacterRollsKey, characterRolls);
        CollectionsHUDUpdate.Post();
    }

    private static int CountFreeRolls(Collection collection) =>
        PlayerDataUtils.GetOwnedAmount(AwardableItemType.CollectionRoll, collection.id);

    private static void AddIfNew(Collection collection)
    {
        if (collection.newlyUnlocked && Runtime.Preferences.GetInteger(SeenKey + collection.id) == 0)
            AddCollectionToNewCollectionsList(collection);
    }
}
