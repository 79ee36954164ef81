/*
 * Builds small canvases, runs a Step and compares where the layouts put their parts. It covers
 * rows, grids and columns, changes that must trigger a new layout, sizes needed within the same
 * call, and a layout that starts another update while it is running. PartsOf writes each part as
 * left, bottom, width and height within its group. Text and Eager are components whose size or
 * arranging depends on the layout itself.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class LayoutTests : CanvasTest
{
    private readonly Canvas m_Canvas;

    /// <summary>
    /// xUnit makes a new instance for each test case, so no two cases share a canvas.
    /// </summary>
    public LayoutTests() => m_Canvas = AddCanvas();

    /// <summary>
    /// Row of height 100 with two parts: one of 50 by 20 that prefers 60 by 30, and one of 100 by 40.
    /// </summary>
    [Theory]
    [InlineData(400, "", "0 80 50 20 | 50 60 100 40")]
    [InlineData(400, "spacing", "0 80 50 20 | 60 60 100 40")]
    [InlineData(400, "padding", "10 60 50 20 | 60 40 100 40")]
    [InlineData(400, "middle", "125 40 50 20 | 175 30 100 40")]
    [InlineData(400, "expands", "0 80 50 20 | 175 60 100 40")]
    [InlineData(400, "controls", "0 70 60 30 | 60 60 100 40")]
    [InlineData(400, "controls expands", "0 70 180 30 | 180 60 220 40")]
    [InlineData(80, "controls", "0 70 30 30 | 30 60 50 40")]
    public void A_row_places_its_parts(float width, string settings, string expected)
    {
        var row = AddBox(m_Canvas, "row", width: width).SceneObject.AddComponent<RowLayout>();
        row.Spacing = settings.Contains("spacing") ? 10 : 0;
        row.Padding = settings.Contains("padding") ? new Edges(10, 0, 0, 20) : default;
        // Without middle, 0 1 is the upper left, and since y counts upwards a part 20 high then
        // has its lower edge at 80. With 0.5 the free width of 400 - 150 is halved, which gives
        // 125.
        row.ChildAlignment = settings.Contains("middle") ? new Vector2(0.5f) : new Vector2(0, 1);
        row.ExpandsWidth = settings.Contains("expands");
        // Controlled parts get their preferred size. With expands the 240 left over from 400 - 160
        // are split evenly, 60 + 120 and 100 + 120; at a width of 80 both shrink to half, 30 and
        // 50.
        row.ControlsWidth = row.ControlsHeight = settings.Contains("controls");
        AddBox(row, "first", width: 50, height: 20)
            .SceneObject.AddComponent<LayoutInputs>().Preferred = new Vector2(60, 30);
        AddBox(row, "second", height: 40).SceneObject.AddComponent<LayoutInputs>().Preferred = new Vector2(100, 40);

        Step();

        Assert.Equal(expected, PartsOf(row));
    }

    [Fact]
    public void A_grid_fills_its_rows()
    {
        var grid = AddBox(m_Canvas, "grid", width: 250).SceneObject.AddComponent<GridLayout>();
        grid.CellSize = new Vector2(70, 30);
        grid.Spacing = new Vector2(20, 5);
        for (var i = 0; i < 4; i++)
            AddBox(grid, "part");

        Step();

        // Three cells and two gaps fill the width exactly, 3 * 70 + 2 * 20 = 250, so the fourth
        // starts a row that is 30 + 5 lower.
        Assert.Equal("0 70 70 30 | 90 70 70 30 | 180 70 70 30 | 0 35 70 30", PartsOf(grid));
    }

    [Fact]
    public void A_part_that_fits_itself_to_its_content_lies_right_at_once()
    {
        var row = AddBox(m_Canvas, "row", width: 400).SceneObject.AddComponent<RowLayout>();
        row.ChildAlignment = new Vector2(0.5f);
        var part = AddBox(row, "part", width: 10);
        // An off-centre pivot moves both edges when the part grows from 10 to 200, so the row has
        // to place it by its final width. One Step must do: (400 - 200) / 2 = 100.
        part.Transform.Pivot = new Vector2(0.3f, 0.5f);
        part.SceneObject.AddComponent<LayoutInputs>().Preferred = new Vector2(200, 0);
        part.SceneObject.AddComponent<ContentFitter>().FitsWidth = true;

        Step();

        Assert.Equal("100 0 200 100", PartsOf(row));
    }

    [Fact]
    public void Whatever_matters_to_a_layout_is_laid_out_before_the_next_picture()
    {
        var column = AddBox(m_Canvas, "column").SceneObject.AddComponent<ColumnLayout>();
        var (first, second, third) = (AddBox(column, "first"), AddBox(column, "second"), AddBox(column, "third"));
        Step();

        first.Transform.SetSize(Axis.Vertical, 10);
        AssertTops("0 10 110");
        second.SceneObject.IsActive = false;
        AssertTops("0 - 10");
        third.SceneObject.SiblingIndex = 0;
        AssertTops("0 100 -");
        third.SceneObject.Destroy();
        AssertTops("0 -");
        second.SceneObject.IsActive = true;
        AssertTops("0 10");
        // An ignored part keeps its place at 0 and takes no room, so the second part moves up to
        // 0.
        first.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        AssertTops("0 0");
        column.Spacing = 5;
        column.Padding = new Edges(0, 0, 0, 7);
        AssertTops("0 7");
        second.SceneObject.SetParent(null);
        AddBox(column, "fourth");
        AssertTops("0 7");

        column.IsEnabled = false;
        // With the column disabled the new part stays where it was put: lower edge at -1000,
        // height 100, so its top is 900 down.
        AddBox(column, "fifth", y: -1000);
        AssertTops("0 7 900");

        void AssertTops(string tops)
        {
            Step();
            // Subtracting from 0 keeps a top of zero from being printed as -0, as negating it
            // would.
            Assert.Equal(tops, string.Join(' ', column.SceneObject.Children.Select(part =>
                part.IsActive ? $"{0 - part.GetComponent<Image>()!.Transform.OffsetMax.Y}" : "-")));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Sizes_are_final_in_the_same_call_when_asked_for(bool onlyThis)
    {
        // Circular: the text's height depends on its width, its width on the window, and the window's height on the
        // text.
        var window = AddBox(m_Canvas, "window", width: 200).SceneObject.AddComponent<ColumnLayout>();
        window.ControlsWidth = window.ExpandsWidth = window.ControlsHeight = true;
        window.SceneObject.AddComponent<ContentFitter>().FitsHeight = true;
        var text = AddBox(window, "text").SceneObject.AddComponent<Text>();
        Step();
        Assert.Equal(new Vector2(200, 10), text.Transform.Size);

        // 100 characters at 10 each need five lines of 200, so 50 in height; the old height stays
        // until a layout is asked for. At a width of 500 two lines are enough.
        text.Length = 100;
        Assert.Equal(new Vector2(200, 10), window.Transform.Size);
        if (onlyThis)
            window.Transform.LayOutNow();
        else
            Host.Canvases.UpdateNow();
        Assert.Equal(new Vector2(200, 50), window.Transform.Size);

        window.Transform.SetSize(Axis.Horizontal, 500);
        Step();
        Assert.Equal(new Vector2(500, 20), text.Transform.Size);
    }

    [Fact]
    public void A_layout_may_ask_for_the_others_while_it_is_at_work()
    {
        var row = AddBox(m_Canvas, "row").SceneObject.AddComponent<RowLayout>();
        var eager = AddBox(row, "eager").SceneObject.AddComponent<Eager>();
        eager.Other = AddBox(row, "other", width: 10).Transform;
        Step(2);
        Assert.Equal("0 0 100 100 | 100 0 20 100", PartsOf(row));
    }

    private static string PartsOf(LayoutGroup group) => string.Join(" | ", group.SceneObject.Children.Select(part =>
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        var place = (CanvasTransform)part.Transform;
        place.GetCorners(corners, group.Transform);
        return $"{corners[0].X} {corners[0].Y} {place.Size.X} {place.Size.Y}";
    }));

    private sealed class Eager : LayoutController
    {
        public CanvasTransform? Other { get; set; }

        protected internal override void Arrange(Axis axis)
        {
            // Changes a sibling and asks for a full update in the middle of the running one; this
            // must neither recurse without end nor lose the new width of 20.
            Other!.SetSize(Axis.Horizontal, 20);
            Other.MarkLayout();
            SceneObject.Host.Canvases.UpdateNow();
        }
    }

    /// <summary>Text with characters of 10 by 10.</summary>
    private sealed class Text : Component, ILayoutItem
    {
        private int m_Length = 20;

        public new CanvasTransform Transform => (CanvasTransform)base.Transform;

        public int Length
        {
            set
            {
                m_Length = value;
                // A changed length is not seen by the layout unless the transform is marked.
                Transform.MarkLayout();
            }
        }

        public LayoutSize GetLayoutSize(Axis axis) => axis == Axis.Horizontal
            ? new LayoutSize(0, m_Length * 10)
            : new LayoutSize(0, MathF.Ceiling(m_Length * 10 / Transform.Size.X) * 10);
    }
}
