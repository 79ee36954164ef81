using Marrowick.Entities.Bench;

var script = new FrameScript();
var entities = new EntityFrame(script);
FrameMeasure[] measures =
[
    FrameMeasure.Take("plain arrays, work at the write", new PlainFrame(script)),
    FrameMeasure.Take("plain arrays, lists of changed", new ListedFrame(script)),
    FrameMeasure.Take("entities", entities),
];

Console.WriteLine($"{"busy frame",-34}{"median µs",10}{"ratio",8}{"p99 µs",10}{"bytes",10}  checksum");
foreach (var measure in measures)
{
    double ratio = measure.Median / measures[0].Median;
    Console.WriteLine($"{measure.Name,-34}{measure.Median,10:F1}{ratio,8:F1}{measure.P99,10:F1}"
        + $"{measure.BytesPerFrame,10:F0}  {measure.Checksum:x8}");
}
