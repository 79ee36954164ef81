/*
 * Checks that a long list gets by with a few items, which are bound to new entries as the content
 * moves. Make builds a list with one of the three layouts, and Bind writes the entry's index into
 * the item's name, so the tests can read from the names which entry an item got last. An item in
 * slot i shows an index that leaves i when divided by the number of slots, which explains the
 * rotated orders expected below.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Items of length 100 in a view of 500.</summary>
public sealed class WrappedScrollRectTests : GameTest
{
    private readonly List<int> m_Bound = [];

    [Fact]
    public void Rows_that_leave_at_the_top_come_in_again_below()
    {
        var list = Make<WrappedVerticalLayoutGroup>(isRow: false);
        list.Initialize(Bind, null, 1000);
        Step();
        // Five items fill the view, and a sixth covers the one that is partly scrolled in.
        Assert.Equal(["0", "1", "2", "3", "4", "5"], NamesOf(list));
        Assert.Equal(100_000, list.Content!.Size.Y);

        m_Bound.Clear();
        list.MoveContentTo(new Vector2(40, 250));
        // At 250 the first entry in view is 250 / 100 = 2, so the slots of 0 and 1 take 6 and 7
        // and the others stay as they are.
        Assert.Equal(["6", "7", "2", "3", "4", "5"], NamesOf(list));
        // An item's centre lies at −(index × 100 + 50), so entry 6 is at −650.
        Assert.Equal([-650, -750, -250, -350, -450, -550], ItemsOf(list).Select(item => item.LocalPosition.Y));
        // The 40 sideways is dropped, as this list moves only vertically.
        Assert.Equal([0, 250], [list.Content.AnchoredPosition.X, list.Content.AnchoredPosition.Y]);

        m_Bound.Clear();
        // At 299 the first entry is still 2, so nothing is bound, neither by the move nor by its
        // repetition.
        list.MoveContentTo(new Vector2(0, 299));
        list.MoveContentTo(new Vector2(0, 299));
        Assert.Empty(m_Bound);
        // A position above the start shows the first entries and no negative index.
        list.MoveContentTo(new Vector2(0, -80));
        Assert.Equal(["0", "1", "2", "3", "4", "5"], NamesOf(list));
    }

    [Fact]
    public void Items_without_an_entry_are_hidden_and_the_list_can_begin_anew()
    {
        var list = Make<WrappedVerticalLayoutGroup>(isRow: false);
        list.Initialize(Bind, null, 3);
        // Initialize binds at once, without a step, and only the slots that have an entry.
        Assert.Equal([0, 1, 2], m_Bound);
        Assert.Equal([true, true, true, false, false, false], VisibleOf(list));
        list.SetDataCount(0);
        Assert.DoesNotContain(true, VisibleOf(list));

        list.Shutdown();
        Step();
        // No active child is left, the template included.
        Assert.Empty(ItemsOf(list));
        list.Initialize(Bind, null, 1000);
        list.ScrollToIndex(995);
        // The scroll position is kept when entries change.
        list.SetDataCount(997);
        // 995 leaves 5 when divided by 6, so it sits in the last slot and 996 to 1000 in the first
        // five. The indices come from the layout, since a hidden item is not bound and keeps an
        // old name.
        Assert.Equal(["996", "997", "998", "999", "1000", "995"], NamesOf(list, withHidden: true));
        // Of 997 entries the last is 996, so only 995 and 996 are shown.
        Assert.Equal(2, VisibleOf(list).Count(isVisible => isVisible));
    }

    [Fact]
    public void A_row_moves_sideways_by_whole_items()
    {
        var list = Make<WrappedHorizontalLayoutGroup>(isRow: true);
        list.Initialize(Bind, null, 20);
        list.ScrollToIndex(4);
        // Content moves to the left to show later entries, hence the negative sign.
        Assert.Equal(-400, list.Content!.AnchoredPosition.X);
        Assert.Equal(["6", "7", "8", "9", "4", "5"], NamesOf(list));
    }

    [Theory]
    [InlineData(WrappedGridLayoutGroup.Corner.UpperLeft, 50, 150)]
    [InlineData(WrappedGridLayoutGroup.Corner.UpperRight, 450, 350)]
    public void A_grid_wraps_whole_rows(WrappedGridLayoutGroup.Corner corner, float firstX, float secondX)
    {
        var list = Make<WrappedGridLayoutGroup>(isRow: false);
        var grid = list.Content!.GetComponent<WrappedGridLayoutGroup>()!;
        (grid.StartCorner, grid.ConstraintCount) = (corner, -3);
        // A count below one is raised to one.
        Assert.Equal(1, grid.ConstraintCount);
        list.Initialize(Bind, null, 1000);
        Step();
        // Six rows of five items, as five of 100 fit into the width of 500.
        Assert.Equal(30, ItemsOf(list).Count);
        Assert.Equal(200 * 100, list.Content.Size.Y);
        // The index counts rows here: row 0 leaves, and its five slots become row 6, which begins
        // with entry 30.
        list.ScrollToIndex(1);
        Assert.Equal(["30", "31"], NamesOf(list).Take(2));
        Assert.Equal(
            [new Vector2(firstX, -650), new Vector2(secondX, -650), new Vector2(firstX, -150)],
            new[] { 0, 1, 5 }.Select(i => ItemsOf(list)[i].LocalPosition.AsVector2()));
    }

    /// <summary>
    /// Hidden items are included, since they stay active and only their IsVisible is false.
    /// </summary>
    private static List<CanvasTransform> ItemsOf(WrappedScrollRect list) =>
        [.. list.Content!.SceneObject.Children.Where(item => item.IsActive).Select(item => (CanvasTransform)item.Transform)];

    private static List<bool> VisibleOf(WrappedScrollRect list) =>
        [.. ItemsOf(list).Select(item => item.GetComponent<WrappedScrollRectListItem>()!.IsVisible)];

    private static List<string> NamesOf(WrappedScrollRect list, bool withHidden = false)
    {
        var layout = list.Content!.GetComponent<AWrappedLayoutGroup>()!;
        return withHidden
            ? [.. ItemsOf(list).Select((_, i) => $"{layout.GetWrappedIndex(i)}")]
            : [.. ItemsOf(list).Select(item => item.SceneObject.Name)];
    }

    /// <summary>
    /// The direction must fit the layout type. Content, layout and template are in place before the
    /// canvas enters.
    /// </summary>
    private static WrappedScrollRect Make<TLayout>(bool isRow) where TLayout : AWrappedLayoutGroup, new()
    {
        var canvas = CanvasDraft.Make("Screen");
        var list = CanvasDraft.Box(canvas, "List", size: 500).AddComponent<WrappedScrollRect>();
        // Anchors and pivot in the upper left corner make the anchored position zero at the start
        // of the list.
        var corner = new Vector2(0, 1);
        var content = CanvasDraft.Box(list.SceneObject, "Content", size: 500);
        list.Content = (CanvasTransform)content.Transform;
        (list.Content.AnchorMin, list.Content.AnchorMax, list.Content.Pivot) = (corner, corner, corner);
        (list.MovesHorizontally, list.MovesVertically) = (isRow, !isRow);
        content.AddComponent<TLayout>();
        var item = CanvasDraft.Box(content, "Item");
        item.AddComponent<CanvasGroup>();
        list.m_ListItem = item.AddComponent<WrappedScrollRectListItem>();
        canvas.Enter();
        return list;
    }

    private void Bind(WrappedScrollRectListItem item, int index)
    {
        m_Bound.Add(index);
        item.SceneObject.Name = $"{index}";
    }
}
