/*
 * Prints a table of frame times for three runners that play the same script, then the memory
 * growth of a long run with a fresh runner, and last the nanoseconds of single operations.
 */
using Marrowick.Entities.Bench;

var script = new FrameScript();
FrameMeasure[] measures =
[
    FrameMeasure.Take("plain arrays, work at the write", new PlainFrame(script)),
    FrameMeasure.Take("plain arrays, lists of changed", new ListedFrame(script)),
    FrameMeasure.Take("entities", new EntityFrame(script)),
];

Console.WriteLine($"{"busy frame",-34}{"median µs",10}{"ratio",8}{"p99 µs",10}{"bytes",10}  checksum");
foreach (var measure in measures)
{
    // The first measure is the base of all ratios, so the plain arrays have to stay first in the
    // array.
    double ratio = measure.Median / measures[0].Median;
    Console.WriteLine($"{measure.Name,-34}{measure.Median,10:F1}{ratio,8:F1}{measure.P99,10:F1}"
        + $"{measure.BytesPerFrame,10:F0}  {measure.Checksum:x8}");
}

Console.WriteLine($"memory grown by {GrowthAfter(100_000):N0} bytes after 100,000 frames of entities");

Console.WriteLine();
Console.WriteLine($"{"operation",-34}{"ns",10}");
foreach (var (name, nanoseconds) in OperationMeasure.Take()) Console.WriteLine($"{name,-34}{nanoseconds,10:F0}");

long GrowthAfter(int frames)
{
    var runner = new EntityFrame(script);
    // Runs one round of frames before the baseline, so that memory taken on first use is not
    // counted as growth.
    for (int frame = 0; frame < FrameScript.FrameCount; frame++) runner.Run(frame);
    long before = MemoryInUse();
    for (int frame = 0; frame < frames; frame++) runner.Run(frame);
    long growth = MemoryInUse() - before;
    // Keeps the runner reachable during the second reading; otherwise its memory could be
    // collected and hide growth.
    GC.KeepAlive(runner);
    return growth;
}

static long MemoryInUse()
{
    GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    return GC.GetTotalMemory(forceFullCollection: false);
}
