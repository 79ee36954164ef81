/*
 * Fills the scrolling list of clothes collections. Populate fetches the collections, sorts them
 * with CollectionsSortFunction, sizes the scroll area and places one copied card per collection in
 * a grid. When the rolls scene closes, the cards are destroyed and built again, and their pictures
 * are carried over by collection id. That event is observed only while the view is enabled, and
 * disabling the view also stops the cards' rendering.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cards of all clothes collections that can be played, or have been.</summary>
public sealed class AvatarCollectionsSetListView : ACollectionsSetListView
{
    [Authored] internal CanvasTransform m_ScrollViewContent;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal Label m_FeatureLockedText;
    [Authored] internal Label m_NonAvailableText;
    [Authored] internal float leftPadding = 8;
    [Authored] internal float topPadding = 10;
    [Authored] internal float bottomPadding = 20;
    /// <summary>
    /// Must be at least 1, since Populate divides by it.
    /// </summary>
    [Authored] internal int numColumns = 3;

    private static bool IsFeatureUnlocked =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.Collections);

    /// <summary>
    /// Searched for afresh on each use, so it reflects the cards that are below the content at that
    /// moment.
    /// </summary>
    private List<AvatarCollectionsSetListItem> Cards =>
        m_ScrollViewContent.SceneObject.FindAllBelow<AvatarCollectionsSetListItem>(withInactive: true);

    /// <summary>
    /// Sorts active collections first and complete ones last, the others by progress and then by end date. Ties keep
    /// the server's order.
    /// </summary>
    public static int CollectionsSortFunction(Collection a, Collection b)
    {
        // Comparing b with a puts true before false, so collections that are not valid go to the
        // end.
        if (!a.Valid || !b.Valid)
            return b.Valid.CompareTo(a.Valid);
        var now = ServerTimeController.Instance.GetServerDateTime();
        var (isRunning, isOtherRunning) = (IsTagActive(a), IsTagActive(b));
        if (isRunning || isOtherRunning)
            return isRunning == isOtherRunning ? a.order.CompareTo(b.order) : isOtherRunning.CompareTo(isRunning);
        var (isComplete, isOtherComplete) =
            (CollectionUtils.AreAllSpecialItemsOwned(a), CollectionUtils.AreAllSpecialItemsOwned(b));
        // Here a is compared with b, the reverse of the running check above, so the complete
        // collection goes last.
        if (isComplete || isOtherComplete)
            return isComplete == isOtherComplete ? a.order.CompareTo(b.order) : isComplete.CompareTo(isOtherComplete);
        // More owned items come first: with 3 for a and 1 for b, 1.CompareTo(3) is negative and a
        // leads.
        var owned = b.ownedItemIds.Length.CompareTo(a.ownedItemIds.Length);
        if (owned != 0)
            return owned;
        var (hasDates, hasOtherDates) = (HasDates(a), HasDates(b));
        // Both counts are equal by now, so a 0 for a means 0 for b too. Dates matter only for such
        // unstarted collections: dated ones precede undated ones, and the earlier end wins.
        if (a.ownedItemIds.Length == 0 && hasDates != hasOtherDates)
            return hasDates ? -1 : 1;
        var end = a.ownedItemIds.Length == 0 && hasDates ? a.endDate.CompareTo(b.endDate) : 0;
        return end != 0 ? end : a.order.CompareTo(b.order);

        bool IsTagActive(Collection collection) =>
            collection.HasActiveTag() && TagUtils.AreAnyTagsActive(collection.activeTag, now);

        static bool HasDates(Collection collection) => collection is { startDate: not 0, endDate: not 0 };
    }

    /// <summary>Rebuilds the cards. They show their old pictures until the new ones are ready.</summary>
    public void OnResetAvatarCollectionsListView(GameEvent? closed)
    {
        // Taken from the cards before they are destroyed. Collection ids must be unique, because
        // ToDictionary throws on a repeated key.
        var pictures = Cards.ToDictionary(static card => card.Collection.id, static card => card.ReleasePicture());
        // Detaching matters as well as destroying: the search for cards below must find only the
        // new ones.
        m_ScrollViewContent.SceneObject.DetachAndDestroyChildren();
        Populate();
        foreach (var card in Cards)
        {
            // Remove also takes the entry out of the dictionary, so what remains afterwards
            // belongs to collections that no longer have a card.
            if (pictures.Remove(card.Collection.id, out var picture) && picture != null)
                card.ShowPicture(picture);
        }
        // Nobody else takes over these leftover pictures, so they are destroyed here.
        foreach (var picture in pictures.Values)
        {
            if (picture != null)
                picture.Destroy();
        }
    }

    public override void Populate()
    {
        var collections = CollectionUtils.GetCollectionsByType(AwardableItemType.AvatarItem);
        collections.Sort(CollectionsSortFunction);
        // While the feature is locked, m_FeatureLockedText explains the empty list instead.
        SceneNodeView.SetActive(m_NonAvailableText, collections.Count == 0 && IsFeatureUnlocked);
        if (collections.Count == 0)
            return;
        var size = ((CanvasTransform)m_SlotPrefab.Transform).Size;
        // Rounds up: 7 cards in 3 columns give 6 / 3 + 1 = 3 rows. An empty list has already
        // returned.
        var rows = (collections.Count - 1) / numColumns + 1;
        m_ScrollViewContent.SetSize(Axis.Vertical, (size.Y + topPadding) * rows + bottomPadding);
        // A single card is centred.
        var columns = Math.Min(collections.Count, numColumns);
        // Centres the columns actually used, but never closer to the edge than leftPadding. With a
        // width of 400, cards of 100, a padding of 8 and 3 columns, (408 - 324) / 2 leaves 42 on
        // either side.
        var left = Math.Max((m_ScrollViewContent.Rect.Width + leftPadding - columns * (size.X + leftPadding)) / 2, leftPadding);
        foreach (var (i, collection) in collections.Index())
        {
            // Cards fill row by row: with 3 columns, index 4 lands in row 1, column 1. The
            // position below is the card's centre, and y falls as rows go down.
            var (row, column) = (i / numColumns, i % numColumns);
            var card = m_SlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
            card.Transform.LocalPosition = new Vector3(
                left + size.X / 2 + column * (size.X + leftPadding),
                -topPadding - size.Y / 2 - row * (size.Y + topPadding),
                0);
            card.GetComponent<AvatarCollectionsSetListItem>()!.SetData(collection.config!, collection.status!);
        }
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CollectionsLoaded);
    }

    /// <summary>
    /// The flag is static and outlives a view, so each new view resets it.
    /// </summary>
    protected override void Created() => AvatarCollectionsSetListItem.Shared.s_ClosetClosing = false;

    protected override void Enabled()
    {
        base.Enabled();
        GameEventManager.AddObserver<CollectionSceneClosed>(OnResetAvatarCollectionsListView);
        DisableAvatarSlideoutEvent.Post();
        SceneNodeView.SetActive(m_FeatureLockedText, !IsFeatureUnlocked);
        SceneNodeView.SetActive(m_NonAvailableText, false);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CollectionSceneClosed>(OnResetAvatarCollectionsListView);
        AvatarCollectionsSetListItem.StopRendering();
    }
}
