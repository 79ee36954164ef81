/*
 * Owns the items of one HUD row and decides when HudLayout arranges them. Adding, removing or
 * changing an item only sets LayoutDirty, and LateFrame does one layout for the changes gathered
 * so far. Scrolling takes a lighter path: the handler sets m_ItemVisibilityDirty and the next
 * Frame updates only which items are visible. HudLayout works directly on m_Items and may reorder
 * it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of counters or buttons. It is laid out at most once per frame, at the end.</summary>
public class HudItemContainer : Component
{
    [Authored] internal HudLayoutAxis m_LayoutAxis;
    [Authored] internal HudLayoutType m_LayoutType;
    [Authored] internal HudItemSortMode m_ItemSortMode;
    [Authored] internal HudMedianAlignmentMode m_MedianAlignmentMode;
    [Authored] internal HudScrollableLayoutDir m_ScrollableLayoutDir;
    [Authored] internal CanvasTransform m_ContentRect;
    [Authored] internal ScrollView? m_ScrollRect;

    /// <summary>Share of an item outside the viewport at which it is hidden.</summary>
    [Authored] internal float m_MaxItemOutOfBoundsPercent;

    private readonly List<HudItem> m_Items = [];
    private bool m_ItemVisibilityDirty;
    /// <summary>
    /// Size of a fixed row at the last LateFrame. It stays zero for scrollable rows, whose content
    /// size is set by the layout itself.
    /// </summary>
    private Vector2 m_Room;

    public HudLayoutAxis LayoutAxis => m_LayoutAxis;

    public HudLayoutType LayoutType => m_LayoutType;

    public HudItemSortMode ItemSortMode => m_ItemSortMode;

    public HudMedianAlignmentMode MedianAlignmentMode => m_MedianAlignmentMode;

    public HudScrollableLayoutDir ScrollableLayoutDir => m_ScrollableLayoutDir;

    public CanvasTransform ContentRect => m_ContentRect;

    public ScrollView? ScrollRect => m_ScrollRect;

    public float MaxItemOutOfBoundsPercent => m_MaxItemOutOfBoundsPercent;

    public IReadOnlyList<HudItem> Items => m_Items;

    public bool LayoutDirty { get; private set; }

    public HudItem? AddItem(
        HudItemView? itemView, string? name, bool shouldShow, long sortOrder,
        HudItemFixedAlignment fixedLayoutAlignment, int fixedLayoutPriority, int insertionIndex = int.MaxValue)
    {
        if (itemView == null)
            return null;
        var item = new HudItem(itemView, this, name)
        {
            ShouldShow = shouldShow,
            SortOrder = sortOrder,
            FixedLayoutAlignment = fixedLayoutAlignment,
            FixedLayoutPriority = fixedLayoutPriority,
        };
        // The index is clamped: with 3 items, the default gives 3, the end, and -1 gives 0. It
        // lasts only in sort mode None, as otherwise the next layout sorts the list.
        m_Items.Insert(Math.Clamp(insertionIndex, 0, m_Items.Count), item);
        if (itemView.SceneObject.Parent != m_ContentRect.SceneObject)
            itemView.SceneObject.SetParent(m_ContentRect.SceneObject, keepWorld: false);
        MarkLayoutDirty();
        return item;
    }

    /// <param name="destroyView">True to destroy the view, even if the item is not in this container.</param>
    public bool RemoveItem(HudItem? item, bool destroyView)
    {
        if (item is null)
            return false;
        if (destroyView && item.View != null)
            item.View.SceneObject.Destroy();
        var wasThere = m_Items.Remove(item);
        LayoutDirty |= wasThere;
        return wasThere;
    }

    public HudItem? FindItem(string name) => FindItem(item => item.Name == name);

    /// <summary>
    /// Without a predicate the first item is returned, or null from an empty row.
    /// </summary>
    public HudItem? FindItem(Predicate<HudItem>? predicate) => m_Items.Find(predicate ?? (static _ => true));

    public T? FindItemView<T>(Predicate<T>? predicate = null) where T : class =>
        m_Items.Select(static item => item.View).OfType<T>().FirstOrDefault(view => predicate?.Invoke(view) ?? true);

    public void MarkLayoutDirty() => LayoutDirty = true;

    public void Layout()
    {
        // Cleared before the work, so that a change made during the layout, for example by a view
        // reacting to its visibility, marks the row for another one.
        LayoutDirty = false;
        HudLayout.DoLayout(m_Items, this);
    }

    public void EnableInputForAllItems(bool enable)
    {
        foreach (var item in m_Items)
        {
            // Caught per item, so one failing view does not keep the rest from being switched.
            try
            {
                var view = item.View as IHudItemInputEnableDisable;
                if (Live.Exists(view))
                    view.EnableInput(enable);
            }
            catch (Exception fault)
            {
                DebugUtils.LogError(
                    "Uncaught exception while enabling or disabling hud item input!", forwardedException: fault);
            }
        }
    }

    public void UpdateScrollableLayoutItemVisibility()
    {
        if (!m_ItemVisibilityDirty)
            return;
        m_ItemVisibilityDirty = false;
        HudLayout.UpdateItemVisibilityForScrollableLayout(m_Items, this);
    }

    protected override void Created()
    {
        if (m_ScrollRect != null)
            m_ScrollRect.Moved.Add(OnScrollerValueChanged);
    }

    protected override void Frame() => UpdateScrollableLayoutItemVisibility();

    protected override void LateFrame()
    {
        // The window may have been resized.
        var room = m_LayoutType == HudLayoutType.Fixed ? m_ContentRect.Size : default;
        // Either reason is enough: a changed item or, in a fixed row, a new size, which alters how
        // many items fit and where they go.
        if (LayoutDirty || room != m_Room)
            Layout();
        m_Room = room;
    }

    protected override void Destroyed()
    {
        if (m_ScrollRect != null)
            m_ScrollRect.Moved.Remove(OnScrollerValueChanged);
    }

    private void OnScrollerValueChanged(Vector2 position) => m_ItemVisibilityDirty = true;
}
