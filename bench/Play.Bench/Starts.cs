using System.Diagnostics;
using Marrowick.Desktop;

namespace Marrowick.Play.Bench;

/// <summary>
/// Measures starts of the real program in real time, with a window in memory and without the intro. The first start has
/// no files.
/// </summary>
internal static class Starts
{
    private const int Count = 5;

    /// <summary>Prefixes of the log lines to measure.</summary>
    private static readonly string[] s_Marks = ["First picture", "Ready to play"];

    /// <returns>False if a start has failed.</returns>
    public static bool Measure()
    {
        var folder = Directory.CreateTempSubdirectory("marrowick-");
        try
        {
            Console.WriteLine("Goal: the landing screen in under 1.5 s.");
            Console.WriteLine($"| start | {string.Join(" | ", s_Marks)} | seconds on all cores |");
            Console.WriteLine("|---|---|---|---|");
            return Enumerable.Range(1, Count).All(number => Start(number, folder.FullName));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static bool Start(int number, string folder)
    {
        var program = typeof(StartOptions).Assembly.Location;
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "Main"])
        {
            RedirectStandardOutput = true,
            Environment =
            {
                ["SDL_VIDEO_DRIVER"] = "offscreen",
                ["SDL_AUDIO_DRIVER"] = "dummy",
                ["MARROWICK_FOLDER"] = folder,
            },
        })!;
        var times = new List<string>();
        while (times.Count < s_Marks.Length)
        {
            if (game.StandardOutput.ReadLine() is not { } line)
                return false;
            if (line.StartsWith(s_Marks[times.Count], StringComparison.Ordinal))
                times.Add($"{watch.Elapsed.TotalSeconds:0.00}");
        }
        Console.WriteLine($"| {number} | {string.Join(" | ", times)} | {game.TotalProcessorTime.TotalSeconds:0.00} |");
        game.Kill();
        game.WaitForExit();
        return true;
    }
}
