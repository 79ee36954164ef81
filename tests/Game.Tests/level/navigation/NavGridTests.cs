/*
 * Tests the grid that walkers move on, the search for ways through it, and the walker that follows
 * a way. Plans are drawn as text for Floor.Lay, where the last row is y = 0 and each letter is one
 * unit wide. The tests call the grid, finder and walker directly, with no systems running.
 * Positions may lie on a node or on the edge between two, and both kinds occur in the expected
 * results.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class NavGridTests : GameTest
{
    private const int All = NavGrid.kAllLayers;

    /// <summary>
    /// With columns at 0, 1 and 4, the border between the last two is 2.5, which already rounds up.
    /// Floor and nearest are clamped to the grid, but the ceiling of 9 is 3, one past the last
    /// column.
    /// </summary>
    [Theory]
    [InlineData(-3, 0, 0, 0)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(2.4f, 1, 2, 1)]
    [InlineData(2.5f, 1, 2, 2)]
    [InlineData(9, 2, 3, 2)]
    public void A_position_is_rounded_to_columns_that_are_unevenly_spaced(float x, int floor, int ceiling, int nearest)
    {
        var grid = Floor.Lay("../..");
        grid.SetLocalPositions([0, 1, 4], [0, 1]);

        Assert.Equal(
            (floor, ceiling, nearest),
            (grid.GetGridCoordForLocalPos(x, 0).col, grid.GetCeilingGridCoordForLocalPos(x, 0).col,
                grid.GetRoundedGridCoordForLocalPos(x, 0).col));
    }

    /// <summary>
    /// The rectangle spans x from 11 to 13 and y up to 0.5, which is 1 to 3 in the grid's own
    /// space. Columns 1 and 2 of the lowest row are blocked, while column 3 lies on the far edge
    /// and stays free. Layer 3 has the mask 4.
    /// </summary>
    [Fact]
    public void A_rectangle_blocks_its_points_for_its_layers_while_those_are_in_force()
    {
        var grid = Floor.Lay("..../....");
        grid.Transform.Position = new Vector3(10, 0, 0);
        var third = NavGrid.GetLayerMaskFromIndex(3);

        grid.BlockLayersForWorldRectArea(third, new Rect(11, -5, 2, 5.5f));

        Assert.Equal([0, 4, 4, 0, 0, 0, 0, 0], grid.CloneGridBlockingMask());
        Assert.True(grid.IsGridPointBlockedForLayers(0, 1, All));
        Assert.False(grid.IsGridPointBlockedForLayers(0, 1, ~third));
        // Disabling a layer lifts its blocks without touching the stored mask.
        grid.SetLayerEnabled(3, false);
        Assert.False(grid.IsGridPointBlockedForLayers(0, 1, All));
        // Column 4 is outside the grid and counts as blocked, even for an empty mask.
        Assert.True(grid.IsGridPointBlockedForLayers(0, 4, 0));
    }

    /// <summary>
    /// The share tells how far along the edge the place lies. In the second row the point at (1, 0)
    /// is blocked, so the edge towards it is ruled out and the place moves to the upward edge
    /// instead. Positions outside the grid end at its border.
    /// </summary>
    [Theory]
    [InlineData("../..", 0.25f, 0.1f, 0.25f, 0, 0.25f)]
    [InlineData("../.#", 0.4f, 0.1f, 0, 0.1f, 0.1f)]
    [InlineData("../..", -7, 9, 0, 1, 0)]
    [InlineData("###./####/####", 1.5f, 0.5f, 3, 2, 0)]
    public void The_nearest_place_to_stand_is_a_free_point_or_lies_between_two(
        string plan, float x, float y, float foundX, float foundY, float share)
    {
        Assert.True(Floor.Lay(plan).GetClosestLocalGridPoint(All, new Vector2(x, y), out var found));

        Assert.Equal((new Vector2(foundX, foundY), share), (found.Position2d, found.positionEdgeTime));
    }

    [Fact]
    public void Of_several_grids_the_one_with_the_nearest_free_point_is_chosen()
    {
        var full = Floor.Lay("##/##");
        // A grid without a free point is still returned when there is no other. Once others exist
        // it loses, although it lies right at the position.
        Assert.Same(full, NavGrid.FindClosestGrid(default));

        var (far, near) = (Floor.Lay("../.."), Floor.Lay("../.."));
        (far.Transform.Position, near.Transform.Position) = (new Vector3(9, 0, 0), new Vector3(5, 0, 0));
        Assert.Same(near, NavGrid.FindClosestGrid(default));
        near.IsEnabled = false;
        Assert.Same(far, NavGrid.FindClosestGrid(default));
    }

    /// <summary>
    /// If only the upper corner point is blocked, the way goes round by 1,0; if the lower one is,
    /// or both are, the diagonal is taken. Starts and ends between nodes must not lead back to the
    /// node behind them. A null way means the search returns false and leaves the path empty.
    /// </summary>
    [Theory]
    [InlineData("#./.#", 0, 1, 1, "0,0 1,1")]
    [InlineData("#./..", 0, 1, 1, "0,0 1,0 1,1")]
    [InlineData("../.#", 0, 1, 1, "0,0 1,1")]
    [InlineData("..../....", 0.25f, 2.75f, 0, "0.25,0 1,0 2,0 2.75,0")]
    [InlineData("../..", 0.125f, 0.25f, 0, "0.125,0 0.25,0")]
    [InlineData(".../.#./.#.", 0, 2, 0, "0,0 0,1 1,2 2,1 2,0")]
    [InlineData(".#./.#.", 0, 2, 0, null)]
    [InlineData("##/##", 0, 1, 0, null)]
    public void A_way_cuts_no_upper_corner_and_never_doubles_back(
        string plan, float startX, float endX, float endY, string? way)
    {
        var finder = new NavGridPathFinder(Floor.Lay(plan));

        // The second search reuses the state of the first.
        for (var i = 0; i < 2; i++)
        {
            var path = new List<NavGridPos>();
            Assert.Equal(way is not null, finder.FindLocalPath(new(startX, 0), new(endX, endY), All, path));
            Assert.Equal(way ?? "", string.Join(' ', path.Select(point => $"{point.position.X},{point.position.Y}")));
        }
    }

    [Fact]
    public void A_slanting_way_turns_once_and_does_not_zigzag()
    {
        var path = new List<NavGridPos>();

        new NavGridPathFinder(Floor.Lay("......../......../......../........"))
            .FindLocalPath(default, new(7, 3), All, path);

        // 3 diagonal and 4 straight steps make 7, hence 8 points. One change of direction means
        // that steps of a kind stay together.
        Assert.Equal(8, path.Count);
        var steps = path.Zip(path.Skip(1), (from, to) => to.position - from.position).ToArray();
        Assert.Single(steps.Zip(steps.Skip(1)), pair => pair.First != pair.Second);
    }

    [Fact]
    public void Of_several_destinations_the_cheapest_to_reach_wins_not_the_nearest()
    {
        // The wall in column 1 is open only in the top row. The goal 2 units to the left therefore
        // costs a long detour, while the one 3 units to the right is a straight walk.
        var grid = Floor.Lay("....../.#..../.#..../.#....");
        grid.Transform.Position = new Vector3(0, 10, 0);
        var path = new List<NavGridPos>();

        Assert.True(new NavGridPathFinder(grid).FindAnyWorldPath(new(2, 10), [new(0, 10), new(5, 10)], All, path));

        Assert.Equal(new Vector2(5, 10), path[^1].Position2d);
    }

    [Fact]
    public void A_walker_carries_the_rest_of_a_step_round_the_corner()
    {
        var walker = new SimpleNavGridPathWalker();
        walker.SetPath([new(new(0, 0), default), new(new(2, 0), default), new(new(2, 2), default)]);

        // 2 of the 3 units reach the corner and the third goes up. The next 9 exceed the 1 unit
        // that is left, so the walker stops at the end.
        walker.WalkPath(3);
        Assert.Equal((new Vector3(2, 1, 0), false), (walker.CurPos, walker.IsFinished));
        walker.WalkPath(9);
        Assert.Equal((new Vector3(2, 2, 0), true), (walker.CurPos, walker.IsFinished));
    }
}
