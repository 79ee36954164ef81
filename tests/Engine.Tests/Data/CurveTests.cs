/*
 * Checks that Curve.At blends between keys by their slopes, holds the first and last value outside
 * them, and returns 0 when there are no keys.
 */
namespace Marrowick.Engine.Tests;

public sealed class CurveTests
{
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 4)]
    [InlineData(3, 3.5f)]
    [InlineData(4, 3)]
    [InlineData(9, 3)]
    public void A_curve_follows_its_keys_and_slopes(float time, float value)
    {
        // From time 2 to 4 the slopes at both ends are 0, so time 3 lies halfway between 4 and 3,
        // at 3.5.
        var curve = new Curve(new CurveKey(0, 2, 0, 1), new CurveKey(2, 4, 1, 0), new CurveKey(4, 3));

        Assert.Equal(value, curve.At(time), 5);
    }

    [Fact]
    public void A_curve_without_keys_is_zero() => Assert.Equal(0, new Curve().At(1));
}
