/*
 * Fills a scroll area with one card per skin collection. Populate sorts the collections, sets the
 * height of the content and resets the layout fields, then passes each card to PositionCard with
 * the place of the card before it. PositionCard returns the new place for the next call, so the
 * cards must be placed in sorted order.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cards of skin collections: active ones first, then complete ones, and the rest below a divider.</summary>
public sealed class CharacterCollectionsSetListView : ACollectionsSetListView
{
    [Authored] internal CanvasTransform m_ScrollViewContent;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal SceneObject m_InactiveDividerPrefab;
    [Authored] internal SceneObject m_CollectionsUnavailableObj;
    [Authored] internal float m_LeftPadding = 26;
    [Authored] internal float m_TopPadding = 20;
    [Authored] internal float m_DividerPadding = 60;
    [Authored] internal float m_BottomPadding = 50;
    [Authored] internal int m_NumColumns = 2;

    private List<Collection> m_CharacterCollections = [];

    /// <summary>Index within the current section.</summary>
    private int m_SlotIndex;

    private bool m_FirstSlotPopulated;
    private bool m_DividerAdded;

    public override void Populate()
    {
        m_CharacterCollections =
            SortCollections(CollectionUtils.GetCollectionsByType(AwardableItemType.CharacterSkin));
        SceneNodeView.SetActive(m_CollectionsUnavailableObj, m_CharacterCollections.Count == 0);
        (m_SlotIndex, m_FirstSlotPopulated, m_DividerAdded) = (0, false, false);
        var height = ((CanvasTransform)m_SlotPrefab.Transform).Size.Y + m_TopPadding;
        // Rounds up: 5 cards in 2 columns give (5 + 1) / 2 = 3 rows.
        var rows = (m_CharacterCollections.Count + m_NumColumns - 1) / m_NumColumns;
        m_ScrollViewContent.SetSize(
            Axis.Vertical, m_DividerPadding + m_TopPadding + height * rows + m_BottomPadding);
        var place = Vector2.Zero;
        foreach (var collection in m_CharacterCollections)
        {
            var card = m_SlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
            place = PositionCard(card, IsInactive(collection), place);
            card.GetComponent<CharacterCollectionsSetListItem>()!.SetData(collection.config!, collection.status!);
            m_SlotIndex++;
        }
    }

    /// <summary>
    /// Complete collections rank 1 whether they are active or not. OrderBy is stable, so
    /// collections of equal rank keep their incoming order.
    /// </summary>
    public static List<Collection> SortCollections(IEnumerable<Collection> collections) =>
        [.. collections.OrderBy(static collection => collection.collectionComplete ? 1 : IsInactive(collection) ? 2 : 0)];

    private static bool IsInactive(Collection collection) =>
        collection is { collectionComplete: false, active: false };

    private Vector2 PositionCard(SceneObject card, bool isInactive, Vector2 last)
    {
        var size = ((CanvasTransform)card.Transform).Size;
        var (x, y) = (last.X, last.Y);
        // Relies on the sorting: after the first inactive card only inactive ones follow, so one
        // divider is enough.
        if (isInactive && !m_DividerAdded)
        {
            y -= m_DividerPadding;
            // Here y is measured from the centre of the last card, so half a card is added to get
            // past its bottom edge. With height 100 and the last centre at -70, the divider lands
            // at -180, 60 below the edge at -120.
            AddDivider(m_FirstSlotPopulated ? y - size.Y / 2 : y);
            (m_SlotIndex, m_DividerAdded) = (0, true);
            y -= m_TopPadding;
        }
        if (m_SlotIndex % m_NumColumns != 0)
        {
            x += size.X + m_LeftPadding;
        }
        else
        {
            // The first row needs only half a card above its centre. With height 100, the first
            // two rows are at -70 and -190.
            y -= m_FirstSlotPopulated ? size.Y + m_TopPadding : size.Y / 2 + m_TopPadding;
            (x, m_FirstSlotPopulated) = (m_LeftPadding + size.X / 2, true);
        }
        card.Transform.LocalPosition = new Vector3(x, y, 0);
        return new Vector2(x, y);
    }

    private void AddDivider(float y)
    {
        var divider = m_InactiveDividerPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
        divider.Transform.LocalPosition = divider.Transform.LocalPosition with { Y = y };
    }
}
