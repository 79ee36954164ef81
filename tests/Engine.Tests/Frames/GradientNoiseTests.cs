/*
 * Samples noise along a slanted line through negative and positive points and checks its range,
 * mean and smoothness.
 */
namespace Marrowick.Engine.Tests;

public class GradientNoiseTests
{
    [Fact]
    public void Noise_goes_up_and_down_between_0_and_1_without_jumps()
    {
        var values = Enumerable.Range(-5000, 10000).Select(i => GradientNoise.At(i * 0.01f, i * 0.003f)).ToList();
        Assert.InRange(values.Min(), 0, 0.3f);
        Assert.InRange(values.Max(), 0.7f, 1);
        Assert.InRange(values.Average(), 0.45f, 0.55f);
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.Equal(pair.First, pair.Second, 0.05f));
        // Whole-numbered points give exactly the middle value.
        Assert.Equal(0.5f, GradientNoise.At(-3, 8));
    }
}
