/*
 * Checks two small calculations of the kitchen: the smoothed progress of a rolling mat and the
 * text for odds.
 */
namespace Marrowick.Game.Tests;

public sealed class KitchenNumberTests
{
    [Fact]
    public void A_mat_that_is_let_go_unrolls_at_its_own_pace_and_a_finger_at_the_top_finishes_once()
    {
        const float frame = 1 / 30f;
        var mat = new SmoothableProgress();
        // The cast is missing here on purpose of nothing else than starting halfway, so that the
        // fall to 0 takes several frames.
        mat.UpdateSmoothing(0.5f, frame);
        // Each frame takes off 0.1333, which is 4 per second at 30 frames. The last step from 0.1
        // stops at 0 instead of going below.
        Assert.Equal([0.3667f, 0.2333f, 0.1f, 0], Enumerable.Range(0, 4).Select(_ => Show(0)));

        Assert.Equal(1, Show(1));
        Assert.True(mat.FinishedThisUpdate);
        Show(1);
        Assert.False(mat.FinishedThisUpdate);

        float Show(float progress)
        {
            mat.UpdateSmoothing(progress, frame);
            return MathF.Round(mat.AnimatedProgress, 4);
        }
    }

    [Theory]
    [InlineData(1, 4, "25%")]
    [InlineData(1, 8, "12.5%")]
    [InlineData(1, 3, "33.33%")]
    public void Odds_have_decimals_only_where_they_need_them(int weight, int total, string expected) =>
        Assert.Equal(expected, CookStoreOddsInfoDisplay.FormatPercentAmount(weight / (float)total));
}
