namespace Marrowick.Game;

/// <summary>There are no collections yet.</summary>
[Unbuilt("collections")]
public static class CollectionUtils
{
    /// <summary>How far the player is with it. Null for one that nobody knows.</summary>
    public static CollectionStatus? GetCollectionById(int id) => null;

    /// <summary>What the player has collected is known.</summary>
    public static bool DoesCollectionDataExist() => true;

    /// <param name="onDone">Whether there was an answer.</param>
    public static void RequestCollections(Action<bool> onDone) => onDone(true);

    /// <summary>Whether a collection with that skin can be rolled for now.</summary>
    public static bool HasCharacterSkinCollectionAvailable(int skinId) => false;

    public static bool DoesPlayerOwnItemInCollection(int collectionId, int itemId) => false;

    /// <param name="respectCooldown">Asks only now and then.</param>
    public static void SilentlySyncCollectionsData(bool respectCooldown) { }

    public static void ExternCollectionsUpdated(CollectionStatus[] statuses) { }

    /// <summary>Whether the store's button in town shows the collection that can be rolled for now.</summary>
    public static bool ShowHudIconForActiveCollection() => false;
}
