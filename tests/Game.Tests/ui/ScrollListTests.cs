/*
 * Checks scrolling lists: which rows get a cell, how a view glides to a row, how children change
 * places and which late picture a cell accepts. MakeView drafts a view of 390 over a content of
 * 1000, so there are 610 to scroll, and both view tests reckon with that. Drafted objects come to
 * life with m_Canvas.Enter, after which Step moves time on. Callbacks write to m_Told, which keeps
 * their order.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>View of 390 over ten rows of 100.</summary>
public sealed class ScrollListTests : GameTest
{
    private readonly SceneObject m_Canvas = CanvasDraft.Make("Screen");
    private readonly List<string> m_Told = [];

    [Fact]
    public void Only_places_in_view_have_a_cell_and_a_new_setup_takes_them_back()
    {
        var list = MakeView<PooledScrollRect>();
        var cell = SceneObject.Draft("Cell", null, new CanvasTransform { Pivot = new Vector2(0, 1) });
        m_Canvas.Enter();
        Begin();
        Step();
        Assert.Equal([0, 1, 2, 3], list.ActiveCells.Keys);
        Assert.Equal(100, list.GetCellHeight());

        // Zero is the lower end: the view then covers 610 to 1000, and row 6, from 600 to 700,
        // still shows its last 90.
        list.Position = Vector2.Zero;
        Step();
        Assert.Equal([6, 7, 8, 9], list.ActiveCells.Keys.Order());
        Assert.Equal(["+0", "+1", "+2", "+3", "-0", "-1", "-2", "-3", "+6", "+7", "+8", "+9"], m_Told);

        m_Told.Clear();
        list.Position = Vector2.One;
        Begin();
        // Sorted, since only the set matters here; in ordinal order plus comes before minus.
        Assert.Equal(["+0", "+1", "+2", "+3", "-6", "-7", "-8", "-9"], m_Told.Order(StringComparer.Ordinal));

        void Begin()
        {
            list.Setup(
                cell, list.Content!.SceneObject, 5, (key, _) => m_Told.Add($"+{key}"), (key, _) => m_Told.Add($"-{key}"));
            for (var row = 0; row < 10; row++)
                list.AddCellPlaceholder(list.Content.ToWorld(new Vector3(0, -100 * row, 0)));
            list.RefreshOnSetupDone();
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 355)]
    [InlineData(9, 610)]
    public void A_view_glides_until_a_row_lies_in_its_middle_as_far_as_it_can(int row, float end)
    {
        var list = MakeView<ScrollView>();
        // The middle of a row lies 50 + 100 * row below the top and that of the view 195, so row 5
        // needs 550 - 195 = 355. Row 0 would need -145 and stays at 0, row 9 would need 755 and
        // stops at 610.
        var target = CanvasDraft.Box(list.Content!.SceneObject, "Target", y: 450 - 100 * row);
        m_Canvas.Enter();
        ScrollView? found = null;
        // False means that there is nothing to move, yet the view is found and kept in the ref
        // argument even then.
        Assert.Equal(end > 0, ScrollRectUtils.TryTweenParentToAnchor(ref found, target.Transform, target));
        Assert.Equal(list, found);
        Step(16);
        Assert.Equal(end, list.Content.AnchoredPosition.Y, 0.01f);
        Assert.False(ScrollRectUtils.TryTweenParentToAnchor(ref found, target.Transform, target));
    }

    [Fact]
    public void A_child_overtakes_others_and_they_make_room()
    {
        var list = SceneObject.Draft("List", m_Canvas, new CanvasTransform());
        for (var i = 0; i < 5; i++)
            CanvasDraft.Box(list, $"{i}", y: -100 * i);
        var tweener = list.AddComponent<ChildIndexTweener>();
        (tweener.m_Swap.swappersParent, tweener.m_Swap.changeSiblingIndex) = (list.Transform, true);
        tweener.m_SharedTweenParams.duration = 0.2f;
        tweener.OnSwapInProgressChanged += isInProgress => m_Told.Add(isInProgress ? "begins" : "ends");
        m_Canvas.Enter();

        tweener.SwapChildIndexes(4, 1);
        // While it moves, the child is kept last among its siblings; it has index 1 only after the
        // steps below.
        Assert.Equal("4", list.Children[^1].Name);
        Step(10);
        Assert.Equal(["0", "4", "1", "2", "3"], list.Children.Select(child => child.Name));
        Assert.Equal([0, -100, -200, -300, -400], list.Children.Select(child => child.Transform.LocalPosition.Y));

        // Index 7 lies beyond the five children. The swap must still report its end, or a listener
        // would wait for it.
        tweener.SwapChildIndexes(1, 7);
        Step();
        Assert.False(tweener.SwapInProgress);
        Assert.Equal(["begins", "ends", "begins", "ends"], m_Told);
    }

    [Fact]
    public void A_picture_that_comes_late_is_not_shown_for_another_entry()
    {
        var cell = SceneObject.Create("Cell", null, new CanvasTransform()).AddComponent<ImageReusableCell>();
        cell.m_Image = cell.SceneObject.AddComponent<Image>();
        var texture = new Texture(2, 1, new PackedColour[2]);
        // The cell still expects the default path, so a texture for another path is dropped. The
        // matching one is taken, and a null after it leaves the sprite in place.
        cell.OnIconLoaded(new AssetPath("bundle_icons", "before"), texture);
        Assert.True(cell.m_Image.Sprite == null);
        cell.OnIconLoaded(default, texture);
        cell.OnIconLoaded(default, null);
        Assert.Equal((texture, true), (cell.m_Image.Sprite!.Texture, cell.m_Image.KeepsAspect));
    }

    private T MakeView<T>() where T : ScrollView, new()
    {
        var view = CanvasDraft.Box(m_Canvas, "View", size: 390).AddComponent<T>();
        var content = CanvasDraft.Box(view.SceneObject, "Content", size: 1000);
        view.Content = (CanvasTransform)content.Transform;
        view.Content.AnchorMin = view.Content.AnchorMax = view.Content.Pivot = new Vector2(0, 1);
        // With anchors and pivot in the upper left corner, Y is the distance scrolled down.
        view.Content.AnchoredPosition = Vector2.Zero;
        return view;
    }
}
