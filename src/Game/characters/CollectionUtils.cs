namespace Marrowick.Game;

/// <summary>There are no collections yet.</summary>
[Unbuilt("collections")]
public static class CollectionUtils
{
    public static void ExternCollectionsUpdated(CollectionStatus[] statuses) { }

    /// <summary>Whether the store's button in town shows the collection that can be rolled for now.</summary>
    public static bool ShowHudIconForActiveCollection() => false;
}
