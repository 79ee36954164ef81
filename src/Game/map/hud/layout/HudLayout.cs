/*
 * Positions, shows and hides the items of a row. DoLayout sorts and measures the items, puts those
 * that should show into groups, makes them fit or sizes the scroll content, places the groups and
 * only then applies positions and visibility. A fixed row can use all three groups and drops items
 * that do not fit, whereas a scrollable one uses a single group and hides items by their visible
 * share. UpdateItemVisibilityForScrollableLayout repeats only that last check, with the positions
 * from the latest layout.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Arranges the items of a row in up to three groups: at its start, middle and end.</summary>
public static class HudLayout
{
    public static void DoLayout(List<HudItem> items, HudItemContainer container)
    {
        var content = container.ContentRect;
        var (axis, runs) = ((int)container.LayoutAxis, GameState.Of<Runs>());
        var isFixed = container.LayoutType == HudLayoutType.Fixed;
        var isBackward = isFixed
            ? container.LayoutAxis == HudLayoutAxis.Y
            : container.ScrollableLayoutDir == HudScrollableLayoutDir.MaxToMin;

        Sort(items, container.ItemSortMode);
        foreach (var item in items)
        {
            item.LayoutSize = Measure(item.Root, axis);
            // The alignment's number is the index into All, so both must keep the same order. An
            // item that should not show joins no group, which later makes Apply hide it.
            if (item.ShouldShow)
                (isFixed ? runs.All[(int)item.FixedLayoutAlignment] : isBackward ? runs.Max : runs.Min).Add(item);
        }
        if (isFixed)
            Truncate(runs, content.Size[axis]);
        else if (container.ScrollRect != null)
            SizeScrollContent(container.ScrollRect, content, axis, runs.Size);
        // The size is read again here, as SizeScrollContent may just have changed it.
        PlaceRuns(runs, content.Size[axis], container.MedianAlignmentMode);
        foreach (var run in runs.All)
            run.PlaceItems(isBackward);
        foreach (var item in items)
            Apply(item, container);
        // The groups are reused, so leftovers would turn up in the next layout. Clearing comes
        // last because Apply still reads LayoutGroup.
        foreach (var run in runs.All)
            run.Clear();
    }

    public static void UpdateItemVisibilityForScrollableLayout(List<HudItem> items, HudItemContainer container)
    {
        if (ViewportOf(container) == null)
            return;
        foreach (var item in items)
        {
            if (item.ShouldShow && item.Root != null)
                Show(item, item.Root, container);
        }
    }

    /// <summary>
    /// Returns the visible share of an item: 1 inside the viewport, falling to 0 at the given maximum outside.
    /// </summary>
    public static float ComputeItemPercentVisible(
        CanvasTransform viewport, CanvasTransform itemRect, HudLayoutAxis layoutAxis, float maxItemOutOfBoundsPercent)
    {
        var (view, item) = (SpanOf(viewport, (int)layoutAxis), SpanOf(itemRect, (int)layoutAxis));
        var length = item.Max - item.Min;
        var inside = Math.Max(Math.Min(view.Max, item.Max) - Math.Max(view.Min, item.Min), 0);
        // An item of length 100 with 80 inside and a maximum of 0.5 gives 1 - 0.2 / 0.5 = 0.6;
        // with 50 inside it gives 0. The first test also returns 1 for a length of 0, which avoids
        // dividing by it.
        return inside >= length ? 1 : Math.Clamp(1 - (1 - inside / length) / maxItemOutOfBoundsPercent, 0, 1);
    }

    /// <summary>Returns the second item if both have the same priority.</summary>
    public static HudItem? LowestPriorityItem(HudItem? a, HudItem? b) =>
        b is null || a?.FixedLayoutPriority < b.FixedLayoutPriority ? a : b;

    private static void Sort(List<HudItem> items, HudItemSortMode mode)
    {
        if (mode == HudItemSortMode.Ascending)
            items.Sort(static (a, b) => a.SortOrder.CompareTo(b.SortOrder));
        else if (mode == HudItemSortMode.Descending)
            items.Sort(static (a, b) => b.SortOrder.CompareTo(a.SortOrder));
    }

    /// <summary>Anchors the item to the start of the row and returns its size.</summary>
    private static float Measure(CanvasTransform? root, int axis)
    {
        if (root == null)
            return 0;
        // With anchors and pivot at 0, the position that Apply sets is the distance from the row's
        // start to the item's start.
        root.AnchorMin = root.AnchorMin.WithElement(axis, 0);
        root.AnchorMax = root.AnchorMax.WithElement(axis, 0);
        root.Pivot = root.Pivot.WithElement(axis, 0);
        return root.Size[axis];
    }

    /// <summary>Hides items that do not fit, always from the ends of a group.</summary>
    private static void Truncate(Runs runs, float extent)
    {
        // Only group ends compete. In one group with sizes 40, 40, 40, priorities 2, 1, 3 and an
        // extent of 100, the first item goes, as 2 is the lower end; 80 fits, so the middle one
        // stays.
        while (runs.Size > extent)
        {
            HudItem? least = null;
            // On a tie the later candidate goes, so with equal priorities Max loses items before
            // Median and Min.
            foreach (var run in runs.All)
                least = LowestPriorityItem(LowestPriorityItem(least, run.Head), run.Tail);
            if (least is null)
                return;
            least.LayoutGroup!.Remove(least);
        }
    }

    private static void SizeScrollContent(ScrollView scroller, CanvasTransform content, int axis, float total)
    {
        content.SetSize((Axis)axis, total);
        if (scroller.Viewport == null)
            return;
        var isVertical = axis == (int)HudLayoutAxis.Y;
        var scrolls = total > scroller.Viewport.Size[axis];
        ref var moves = ref isVertical ? ref scroller.MovesVertically : ref scroller.MovesHorizontally;
        // The scroll position is reset only when scrolling becomes possible or impossible, so an
        // ordinary layout does not set it.
        if (moves == scrolls)
            return;
        moves = scrolls;
        scroller.SetPosition((Axis)axis, isVertical ? 1 : 0);
    }

    private static void PlaceRuns(Runs runs, float extent, HudMedianAlignmentMode mode)
    {
        var (min, median, max) = (runs.Min, runs.Median, runs.Max);
        max.Pos = extent - max.Size;
        // For an extent of 100 and sizes 20, 30 and 10, TryCenterInContainer puts the middle group
        // at 35. If the first group grows to 40, they would overlap, so the middle group goes
        // halfway into the gap from 40 to 90, at 50.
        var centred = (extent - median.Size) / 2;
        var staysCentred = mode == HudMedianAlignmentMode.TryCenterInContainer
            && centred >= min.Size && centred + median.Size <= max.Pos;
        median.Pos = staysCentred ? centred : (max.Pos + min.Size - median.Size) / 2;
    }

    private static void Apply(HudItem item, HudItemContainer container)
    {
        var root = item.Root;
        if (root == null)
            return;
        if (item.LayoutGroup is null)
        {
            SceneNodeView.SetActive(root, false);
            return;
        }
        // The position has to be set first, since Show measures the item where it now stands.
        root.AnchoredPosition = root.AnchoredPosition.WithElement((int)container.LayoutAxis, item.LayoutPos);
        Show(item, root, container);
    }

    /// <summary>Shows the item unless it is scrolled out of view.</summary>
    private static void Show(HudItem item, CanvasTransform root, HudItemContainer container)
    {
        var viewport = ViewportOf(container);
        var share = viewport == null
            ? 1
            : ComputeItemPercentVisible(viewport, root, container.LayoutAxis, container.MaxItemOutOfBoundsPercent);
        SceneNodeView.SetActive(root, share > 0);
        if (viewport != null && share > 0)
            item.View.GetComponent<IHudItemPercentVisibleReactor>()?.OnHudItemPercentVisible(share);
    }

    private static CanvasTransform? ViewportOf(HudItemContainer container) =>
        container.LayoutType == HudLayoutType.Scrollable && container.ScrollRect != null
            ? container.ScrollRect.Viewport
            : null;

    private static (float Min, float Max) SpanOf(CanvasTransform place, int axis)
    {
        // World space makes the viewport and the item comparable.
        var box = new Box(new Vector3(place.Rect.Min, 0), new Vector3(place.Rect.Max, 0)).Transform(place.LocalToWorld);
        return (box.Min[axis], box.Max[axis]);
    }

    /// <summary>Groups of items; empty between two layouts.</summary>
    private sealed class Runs
    {
        public readonly HudLayoutGroup[] All = [new(), new(), new()];

        public HudLayoutGroup Min => All[0];

        public HudLayoutGroup Median => All[1];

        public HudLayoutGroup Max => All[2];

        public float Size => Min.Size + Median.Size + Max.Size;
    }
}
