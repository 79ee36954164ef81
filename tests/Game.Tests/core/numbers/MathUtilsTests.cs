/*
 * Checks the pure number helpers of MathUtils on worked values, with the borders where rounding,
 * clamping or division by zero would show. The methods share no state, so each case stands alone.
 */
using System.Numerics;

namespace Marrowick.Game.Tests;

public sealed class MathUtilsTests
{
    /// <summary>
    /// 0.375 / 0.25 is 1.5, which rounds to 2 steps, or 0.5. A step of zero leaves the value as it
    /// is instead of dividing by it.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.25f, 0.25f)]
    [InlineData(0.375f, 0.25f, 0.5f)]
    [InlineData(-7.4f, 5, -5)]
    [InlineData(0.3f, 0, 0.3f)]
    public void A_value_snaps_to_the_grid(float value, float step, float expected) =>
        Assert.Equal(expected, MathUtils.Snap(value, step));

    /// <summary>
    /// Closeness is measured by plain distance: 2.9 is 0.9 from 2 and 1.1 from 4, so it gives 2.
    /// Very small values fall to 0, and 8 is the upper limit.
    /// </summary>
    [Theory]
    [InlineData(0.04f, 0)]
    [InlineData(0.3f, 1 / 4f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(1, 1)]
    [InlineData(2.9f, 2)]
    [InlineData(7.5f, 8)]
    [InlineData(100, 8)]
    public void A_time_scale_is_a_power_of_two(float value, float expected) =>
        Assert.Equal(expected, MathUtils.ClosestPowerOfTwoClamped(value, 8));

    /// <summary>
    /// A limit of -1 is no limit. In the second case the minimum height asks for a scale of 4 but
    /// the maximum width allows 3, and the maximum wins. A width of zero gives 0, as no scale could
    /// reach the minimum.
    /// </summary>
    [Theory]
    [InlineData(10, 10, 20, -1, 50, 50, 2)]
    [InlineData(10, 10, 20, 40, 30, 50, 3)]
    [InlineData(100, 10, -1, -1, 50, 50, 0.5f)]
    [InlineData(0, 10, 20, -1, -1, -1, 0)]
    public void A_picture_is_scaled_between_its_limits(
        float width, float height, float minWidth, float minHeight, float maxWidth, float maxHeight, float expected) =>
        Assert.Equal(expected, MathUtils.ConstrainSizeWithUniformScaling(
            new Vector2(width, height), new Vector2(minWidth, minHeight), new Vector2(maxWidth, maxHeight)));

    /// <summary>
    /// The segment runs from (0, 0) to (4, 0), and the place is a share of it held between 0 and 1.
    /// For (9, 0) it stops at 1, leaving a distance of 5.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 0, 1.4142135f)]
    [InlineData(2, 1, 0.5f, 1)]
    [InlineData(9, 0, 1, 5)]
    public void The_way_to_a_segment_is_the_shortest(float x, float y, float expectedPlace, float expectedDistance)
    {
        var distance = MathUtils.DistanceToSegment(default, new Vector2(4, 0), new Vector2(x, y), out var place);
        Assert.Equal((expectedPlace, expectedDistance), (place, distance));
    }

    [Fact]
    public void A_point_that_moves_arrives_and_stays()
    {
        var end = new Vector2(3, 4);
        Assert.Equal(new Vector2(0.6f, 0.8f), MathUtils.MoveTowards(default, end, 1));
        Assert.Equal(end, MathUtils.MoveTowards(default, end, 5));
        // Start and end are equal here, so there is no direction to normalize.
        Assert.Equal(end, MathUtils.MoveTowards(end, end, 0));
    }

    /// <summary>
    /// The result is not wrapped: halfway from 350 to 10 is 360, not 0. A half turn, as from -90 to
    /// 90, goes upwards.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 360)]
    [InlineData(10, 350, 0)]
    [InlineData(-90, 90, 0)]
    public void An_angle_turns_the_shorter_way(float from, float to, float half) =>
        Assert.Equal(half, MathUtils.LerpAngleUnclamped(from, to, 0.5f));
}
