/*
 * Checks the faults that WindowShapes reports for named rectangles, given as left, top, width and
 * height, in windows of several widths.
 */
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public sealed class WindowShapeTests
{
    private static readonly (string, Rect) s_Wall = ("wall", new Rect(-400, -200, 2400, 1400));

    /// <summary>
    /// The numbers fit windows centred on x = 800. One 1778 wide then ends at 1689 and shows 29 of
    /// the 100 units of a plant at 1660, whereas a plant at 1740 is wholly outside it.
    /// </summary>
    [Theory]
    [InlineData(1500, 100, null)]
    [InlineData(1740, 100, null)]
    [InlineData(1660, 100, "1778")]
    [InlineData(-460, 120, "2333")]
    [InlineData(-60, 100, "1600")]
    public void Drawings_may_be_hidden_by_the_edge_of_a_window_but_not_look_in(float left, float width, string? window)
    {
        var faults = WindowShapes.FindFaults([s_Wall, ("plant", new Rect(left, 300, width, 200))]);
        if (window is null)
            Assert.Empty(faults);
        else
            Assert.Contains($"a window {window} wide shows only a sliver of plant", faults);
    }

    [Fact]
    public void Walls_and_floors_reach_the_edge_of_the_widest_window()
    {
        (string, Rect) floor = ("floor", new Rect(-400, 500, 2000, 600)), wall = ("wall", new Rect(-400, -200, 2400, 700));
        // The wall ends at a height of 500, so only the floor covers 510, and it ends at -400 +
        // 2000 = 1600.
        Assert.Equal(["at a height of 510, nothing is drawn right of 1600"], WindowShapes.FindFaults([wall, floor]));
    }
}
