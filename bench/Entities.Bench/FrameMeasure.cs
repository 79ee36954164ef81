/*
 * Warms a runner up, then times 5,000 frames one by one and keeps the median, the 99th percentile
 * and the memory allocated per frame. The runner carries its state through all rounds, so Take
 * expects a fresh one if checksums are to be compared.
 */
using System.Diagnostics;

namespace Marrowick.Entities.Bench;

/// <summary>Measures single frames of a runner.</summary>
internal sealed class FrameMeasure
{
    private const int WarmUpRounds = 4;
    private const int TimedFrames = 5000;

    private FrameMeasure(string name, double[] sortedTimes, double bytesPerFrame, uint checksum)
    {
        Name = name;
        // Both percentiles rely on ascending order. With 5,000 times they are at index 2,500 and
        // 4,950, which leaves 49 slower frames above the second.
        Median = sortedTimes[sortedTimes.Length / 2];
        P99 = sortedTimes[sortedTimes.Length * 99 / 100];
        BytesPerFrame = bytesPerFrame;
        Checksum = checksum;
    }

    public string Name { get; }

    /// <summary>Microseconds.</summary>
    public double Median { get; }

    /// <summary>Microseconds.</summary>
    public double P99 { get; }

    public double BytesPerFrame { get; }

    /// <summary>Checksum after the first 1,000 frames.</summary>
    public uint Checksum { get; }

    public static FrameMeasure Take(string name, IFrameRunner runner)
    {
        uint checksum = 0;
        for (int round = 0; round < WarmUpRounds; round++)
        {
            for (int frame = 0; frame < FrameScript.FrameCount; frame++) runner.Run(frame);
            // The sums keep growing, so the checksum is taken after the first round, when each
            // frame of the script has run once.
            if (round == 0) checksum = FrameScript.Checksum(runner.Sums);
            // Gives the background compiler time to install optimized code.
            Thread.Sleep(200);
        }

        // Clears the garbage of the warm-up, so that it does not cause collections in the timed
        // frames.
        GC.Collect();
        double[] times = new double[TimedFrames];
        // Read after the array of times is created, which keeps that array out of the result. Only
        // allocations of this thread count.
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < TimedFrames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            // Numbers from 1,000 on wrap round in the script, so each prepared frame is timed five
            // times.
            runner.Run(frame);
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }

        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(times);
        return new FrameMeasure(name, times, (double)allocated / TimedFrames, checksum);
    }
}
