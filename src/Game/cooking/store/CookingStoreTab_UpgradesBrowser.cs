/*
 * Fills a scroll view with cards in rows, first the active items, then a divider and the inactive
 * ones. Populate rebuilds everything on each call and passes a running y position, which falls
 * from zero downwards, through LayOut for each group. The final position gives the height of the
 * content.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lists everything that can be upgraded in a cooking event, dishes or stations. Items not in use at present are below
/// a divider.
/// </summary>
public sealed partial class CookingStoreTab_UpgradesBrowser : Component
{
    [Authored] internal ListType m_ListType;
    [Authored] internal SceneObject m_SlotPrefab = null!;
    [Authored] internal SceneObject m_InactiveDividerPrefab;
    [Authored] internal ScrollView m_ScrollView = null!;
    [Authored] internal CanvasTransform m_ScrollViewContent = null!;
    [Authored] internal float m_ScrollViewYPadding = 20;

    private Vector2 m_ScrollViewSize;

    public enum ListType
    {
        Supplies = 0,
        Stations = 1,
    }

    private CanvasTransform View => (CanvasTransform)m_ScrollView.Transform;

    public void Populate(ChapterPath chapter)
    {
        // The size is measured once, at the first call that finds it still zero, and then reused
        // for the layout.
        if (m_ScrollViewSize == default)
            m_ScrollViewSize = View.Rect.Size;
        var items = BuildDisplayItemLists(chapter, m_ListType);
        m_ScrollViewContent.SceneObject.DetachAndDestroyChildren();
        var y = LayOut(items.activeItems, -m_ScrollViewYPadding);
        if (items.inactiveItems.Count > 0)
        {
            var divider = (CanvasTransform)Copy(m_InactiveDividerPrefab).Transform;
            divider.AnchoredPosition = new Vector2((m_ScrollViewSize.X - divider.Rect.Width) / 2, y);
            y -= divider.Rect.Height;
            y = LayOut(items.inactiveItems, y);
        }
        // y is negative and already contains the upper padding, so this adds the lower one. With a
        // padding of 20 and an end at -620, the height is 640.
        m_ScrollViewContent.SetSize(Axis.Vertical, m_ScrollViewYPadding - y);
    }

    /// <returns>Y position of the group's end.</returns>
    private float LayOut(List<DisplayItem> items, float y)
    {
        var slots = items.ConvertAll(MakeSlot);
        if (slots.Count == 0)
            return y;
        // The first card sets the size for the whole group, so the cards must be equally large.
        var size = slots[0].Rect.Size;
        var perRow = Math.Max((int)(m_ScrollViewSize.X / size.X), 1);
        // The spare width is shared between the columns and both edges. A view 1000 wide with
        // cards of 300 holds 3 per row, with gaps of 100 / 4 = 25. At least one card is placed per
        // row, even if it is wider than the view.
        var gap = (m_ScrollViewSize.X - perRow * size.X) / (perRow + 1);
        foreach (var (i, slot) in slots.Index())
        {
            // The last row is centred.
            var (row, column) = Math.DivRem(i, perRow);
            // Counts the free places in this row, which is 0 for full rows. With 5 cards and 3 per
            // row, the second row has 1 free place and moves right by half a column.
            var empty = Math.Max((row + 1) * perRow - slots.Count, 0);
            slot.AnchoredPosition = new Vector2(gap + (column + empty / 2f) * (size.X + gap), y - row * size.Y);
        }
        // Rounds the number of rows up: 5 cards at 3 per row give 7 / 3 = 2.
        return y - (slots.Count + perRow - 1) / perRow * size.Y;
    }

    private CanvasTransform MakeSlot(DisplayItem item)
    {
        var made = Copy(m_SlotPrefab);
        made.GetComponent<CookingStoreUpgradeBrowserSlot>()!.Populate(
            View, item.type, item.id, item.active, item.unlocked, isFromStart: item.unlockOrder <= 0);
        return item.display = (CanvasTransform)made.Transform;
    }

    private SceneObject Copy(SceneObject template)
    {
        var copy = template.CopyUnder(m_ScrollViewContent.SceneObject);
        copy.IsActive = true;
        return copy;
    }
}
