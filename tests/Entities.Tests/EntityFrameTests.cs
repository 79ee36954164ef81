using Marrowick.Entities.Bench;

namespace Marrowick.Entities.Tests;

/// <summary>All implementations of the measured workload must have the same result.</summary>
public class EntityFrameTests
{
    [Fact]
    public void The_busy_frames_add_up()
    {
        var script = new FrameScript();
        Assert.Equal(0xd0e32032, SumAfterAllFrames(new ListedFrame(script)));
        Assert.Equal(0xd0e32032, SumAfterAllFrames(new EntityFrame(script)));
    }

    private static uint SumAfterAllFrames(IFrameRunner runner)
    {
        for (int frame = 0; frame < FrameScript.FrameCount; frame++) runner.Run(frame);
        return FrameScript.Checksum(runner.Sums);
    }
}
