using System.Diagnostics;
using System.Text.Json.Nodes;
using Marrowick.Server.Tests;

namespace Marrowick.Server.Bench;

/// <summary>Measures calls in a loop of start, play and report, and whether memory or files grow.</summary>
internal static class Cycles
{
    private const int Count = 2000;

    /// <summary>Number of initial rounds that are not measured, because the runtime still compiles the code.</summary>
    private const int WarmUp = 500;

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("marrowick-").FullName;
        try
        {
            await Run(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static async Task Run(string folder)
    {
        var clock = new ManualClock();
        using var server = LocalServer.Start(new ServerOptions { Folder = folder, Time = clock });
        using var client = new TestClient(() => server.EndPoint);
        await client.LogIn();
        var (starts, reports, flushes) = (new List<double>(), new List<double>(), new List<double>());
        using var scratch = new FileStream(Path.Combine(folder, "scratch"), FileMode.Create);
        var open = 1;
        for (var i = 1 - WarmUp; i <= Count; i++)
        {
            // Ten minutes regenerate the energy of a shift.
            clock.Advance(600);
            var request = client.Write("game/venue/level/start", new { Level = TestClient.Level(Math.Abs(i) % open + 1) });
            var start = await Measure(client, request, i > 0 ? starts : []);
            clock.Advance(121);
            var all = start["parties"]!.AsArray().Count;
            request = client.WriteReport(start, PlayedShift.Of(start, all, seconds: 121));
            var end = await Measure(client, request, i > 0 ? reports : []);
            open = (int)end["venueChapterProgress"]![0]!["furthestLevelIdUnlocked"]!;
            Flush(scratch, flushes);
            if (i is Count / 10 or Count)
                Console.WriteLine($"after {i,4} shifts {GC.GetTotalMemory(forceFullCollection: true) / 1e6:F2} MB");
        }
        Print("start", starts);
        Print("finish", reports);
        // Each call waits for one flush.
        Print("disk", flushes);
    }

    private static async Task<JsonObject> Measure(TestClient client, SignedRequest request, List<double> times)
    {
        var begin = Stopwatch.GetTimestamp();
        await client.Send(request);
        times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        // Repeats the call, which must return the same answer.
        return await client.Ask(request);
    }

    /// <summary>Measures the disk alone, with as many bytes as a call saves.</summary>
    private static void Flush(FileStream file, List<double> times)
    {
        file.Position = 0;
        file.Write(new byte[40_000]);
        var begin = Stopwatch.GetTimestamp();
        file.Flush(flushToDisk: true);
        times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
    }

    private static void Print(string name, List<double> times)
    {
        times.Sort();
        var (half, most) = (times[times.Count / 2], times[times.Count * 99 / 100]);
        Console.WriteLine($"{name,-6} p50 {half:F2} ms, p99 {most:F2} ms, worst {times[^1]:F1} ms");
    }
}
