namespace Marrowick.Game;

/// <remarks>Opens Nell's wardrobe and collections.</remarks>
public static partial class DeepLinkHelper
{
    /// <summary>Seconds until the collection cards have loaded.</summary>
    private const float SecondsForCards = 0.2f;

    /// <param name="isAvatarItem">Opens the tab of that category.</param>
    public static void NavigateToAvatarUI(
        Action<bool>? onNavigationCompleted = null,
        bool isAvatarItem = false,
        AvatarItem.CategoryType avatarItemCategory = default) =>
        TryToChangeScene(
            ScenePaths.kAvatarUIModal,
            () =>
            {
                if (isAvatarItem)
                    OpenClosetTab(avatarItemCategory == AvatarItem.CategoryType.Accessory ? "accessoriesTab" : "clothingTab");
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, true);
            },
            () => Refuse(onNavigationCompleted));

    /// <summary>Opens a collection. Skin collections for guests are in the guest library.</summary>
    /// <param name="collectionId">Below 1 for no particular collection.</param>
    public static void NavigateToCollection(int collectionId, Action<bool>? onNavigationCompleted = null)
    {
        if (collectionId >= 1 && CollectionUtils.IsCharacterCollection(CollectionUtils.GetCollectionById(collectionId)))
        {
            NavigateFromMapToCharacterLibraryUI(hasArrived =>
            {
                if (hasArrived)
                    CharacterLibraryViewAllEnabledEvent.Post(true, "CollectionsTab");
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);
            });
            return;
        }
        NavigateToAvatarUI(hasArrived =>
        {
            if (hasArrived)
                OpenClosetTab("collectionsTab");
            if (hasArrived && collectionId >= 1)
                CollectionsHttpController.Instance.IssueCollectionsUpdateRequest((_, _, _) =>
                    DelayedCallbackExecutor.Instance.Add(() => PlayCollection(collectionId), SecondsForCards));
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);
        });
    }

    /// <summary>
    /// Shows what the button in town has announced: a free try at a surprise, or the reward for a set. The first time, a
    /// lesson shows the way to the surprises.
    /// </summary>
    internal static void OpenClosetTabWithGift()
    {
        if (CollectionUtils.HasFreeAvatarRolls)
        {
            if (TutorialManager.Instance.GetTutorialTrigger(TutorialUtils.TutorialName_Collections) == TutorialTrigger.Empty)
                OpenClosetTab("collectionsTab");
        }
        else if (AvatarDataUtils.HasSetReward())
        {
            OpenClosetTab("setsTab");
        }
    }

    private static void OpenClosetTab(string name)
    {
        var tabs = SceneUtils.GetComponentInScene<UITabGroup>(Scenes.GetTopLoadedScene());
        if (tabs != null)
            tabs.SetActiveTab(name);
    }

    /// <summary>Does nothing for a completed collection.</summary>
    private static void PlayCollection(int collectionId)
    {
        var card = Scenes.GetTopLoadedScene()?.FindAll<AvatarCollectionsSetListItem>()
            .Find(card => card.Collection.id == collectionId);
        if (card != null)
            card.HandleDeepLink();
    }
}
