/*
 * Checks that MapHudAutoScroller moves a column by pages, comes to rest at the edge of a button
 * and switches its two page buttons to match. The test joins a ScrollView, a scrollable
 * HudItemContainer and the scroller by hand, then alternates scroll calls with enough frames for
 * the movement to end. Positions are normalized, with 1 at the top and 0 at the bottom.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class HudScrollerTests : GameTest
{
    [Fact]
    public void A_column_moves_by_pages_and_rests_where_a_button_begins()
    {
        var place = new CanvasTransform { SizeDelta = new Vector2(100) };
        var view = SceneObject.Create("View", null, place).AddComponent<ScrollView>();
        var content = new CanvasTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, Pivot = Vector2.Zero };
        SceneObject.Create("Content", view.SceneObject, content);
        (view.Viewport, view.Content) = (place, content);
        var column = SceneObject.Create("Column").AddComponent<HudItemContainer>();
        (column.m_LayoutAxis, column.m_LayoutType) = (HudLayoutAxis.Y, HudLayoutType.Scrollable);
        (column.m_ContentRect, column.m_ScrollRect, column.m_MaxItemOutOfBoundsPercent) = (content, view, 1);
        // Seven buttons of 40 units make 280, which leaves 180 units to scroll.
        for (var i = 0; i < 7; i++)
            Add(column);
        var scroller = view.SceneObject.AddComponent<MapHudAutoScroller>();
        (scroller.m_ScrollRect, scroller.m_ItemContainer) = (view, column);
        (scroller.m_NextPageButton, scroller.m_PrevPageButton) = (SceneObject.Create("Up"), SceneObject.Create("Down"));
        Step(1);
        // The step before lays out the column, so the content has its height when the position is
        // set.
        view.SetPosition(Axis.Vertical, 1);
        Step(2);
        Assert.Equal((false, true, 1), Seen());

        // 280 units are visible through 100.
        scroller.ScrollToPrevPage();
        Step(60);
        // A page of 100 units leads from offset 180 to 80, where a button begins: 80 / 180 =
        // 0.444.
        Assert.Equal((true, true, 0.444f), Seen());

        // The upper edge is then nearer to the end of a button than the lower one. The remainder is not a page.
        scroller.AutoScrollDistance(-15, 0.2f);
        Step(60);
        // The move ends at offset 65, with the upper edge at 165. That edge is 5 from 160, while
        // the lower one is 15 from 80, so the column rests at offset 60: 60 / 180 = 0.333.
        Assert.Equal((true, false, 0.333f), Seen());

        scroller.ScrollToPrevPage();
        Step(60);
        Assert.Equal((true, false, 0), Seen());

        (bool Up, bool Down, float Position) Seen() =>
            (scroller.m_NextPageButton.IsActive, scroller.m_PrevPageButton.IsActive,
                MathF.Round(scroller.GetNormalizedScrollPosition(), 3));
    }

    private static void Add(HudItemContainer column)
    {
        var place = new CanvasTransform { SizeDelta = new Vector2(40) };
        var view = SceneObject.Create("Item", null, place).AddComponent<HudItemView>();
        view.m_RootRect = place;
        column.AddItem(view, null, true, 0, default, 0);
    }
}
