/*
 * Compares points on the curves of ValueTween.Get with expected values, within 0.002.
 */
namespace Marrowick.Game.Tests;

public sealed class ValueTweenTests
{
    /// <summary>
    /// Quad in and out gives 2 × 0.25² = 0.125, Hexic out gives 1 − 0.5⁶ = 0.984375, and Back out
    /// mirrors Back in: 1 + 0.0877. A type that is not defined, here 99, returns the time itself.
    /// </summary>
    [Theory]
    [InlineData(ValueTween.Type.Quad_EaseInOut, 0.25, 0.125)]
    [InlineData(ValueTween.Type.Quad_EaseInOut, 0.75, 0.875)]
    [InlineData(ValueTween.Type.Back_EaseIn, 0.5, -0.0877)]
    [InlineData(ValueTween.Type.Back_EaseOut, 0.5, 1.0877)]
    [InlineData(ValueTween.Type.Back50_EaseInOut, 0.25, -0.24375)]
    [InlineData(ValueTween.Type.Bounce20_EaseIn, 0.5, 0.2)]
    [InlineData(ValueTween.Type.Hexic_EaseOut, 0.5, 0.984375)]
    [InlineData(ValueTween.Type.Punch10, 0.1, 1)]
    [InlineData(ValueTween.Type.Punch33, 1 / 3.0, 1)]
    [InlineData(ValueTween.Type.Punch50, 0.5, 1)]
    [InlineData((ValueTween.Type)99, 0.3, 0.3)]
    public void Each_way_has_its_own_swing(ValueTween.Type type, double time, double value) =>
        Assert.Equal(value, ValueTween.Get((float)time, type), 0.002);
}
