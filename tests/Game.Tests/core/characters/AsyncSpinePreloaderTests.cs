/*
 * Checks that callbacks waiting for skeleton data are called in every outcome: no data, data that
 * is ready, data read later and data that cannot be read.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class AsyncSpinePreloaderTests : GameTest
{
    [Fact]
    public void Whoever_waits_for_a_figure_hears_when_it_is_read_and_when_it_cannot_be()
    {
        var row = new List<string>();
        var slow = SkeletonData.FromText("{}", [], 1);
        var broken = SkeletonData.FromText("[]", [], 1);
        foreach (var (name, data) in new[] { ("none", null), ("there", new()), ("slow", slow), ("broken", broken) })
            AsyncSpinePreloader.Instance.PreloadSkeletonData(data, () => row.Add(name));
        Step(2);
        Assert.Equal(["none", "there"], row);
        ExpectError("cannot be read");
        // The test does the reading itself, broken before slow. The callbacks follow that order,
        // although slow was requested first, and a failed reading also ends the wait.
        Assert.False(broken.Read());
        Step();
        Assert.True(slow.Read());
        Step(2);
        Assert.Equal(["none", "there", "broken", "slow"], row);
    }
}
