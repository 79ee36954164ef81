using System.Diagnostics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>Measures the time from tapping a button in town to the first frame with its window.</summary>
internal static class Taps
{
    private static readonly string[] s_Buttons =
        ["icon-gear", "icon-shop", "Quests", "icon-guests", "icon-closet", "hall-sign", "PlayButton/Play"];

    /// <returns>False if an error was logged.</returns>
    public static bool Measure()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "all", isLive: true);
        meter.Run.StartInTown();
        // Players look around first, and the game prepares its windows meanwhile.
        meter.Run.Wait(5);
        meter.Run.TryTap("Dock/More");
        Console.WriteLine("Goal: under 150 ms.");
        Console.WriteLine("In brackets: frames, and ms of the game's thread on a core.");
        Console.WriteLine("Guests' book and closet open behind the loading screen, which is then the first picture.");
        Console.WriteLine("| button | window | ms at the first time | later |");
        Console.WriteLine("|---|---|---|---|");
        foreach (var button in s_Buttons)
        {
            var (first, window) = Open(meter, button);
            var (later, other) = Open(meter, button);
            // The town hall moves the camera, so that something may then cover its sign.
            Console.WriteLine($"| {button} | {window} | {first} | {(other == window ? later : "covered")} |");
        }
        return meter.IsWell;
    }

    private static (string Cost, string? Window) Open(MeteredRun meter, string button)
    {
        var run = meter.Run;
        do
        {
            Return(run);
            run.Wait(3);
        }
        while (run.TopScene != ScenePaths.kMap.name);
        var (frames, work, isCovered, cover) = (0, 0d, false, "");
        var watch = new Stopwatch();
        meter.Measured += Take;
        run.Until(
            () =>
            {
                (frames, work) = (0, 0);
                watch.Restart();
                return run.TryTap(button);
            },
            what: $"a chance to tap {button}");
        run.Until(() => run.TopScene is { } top && top != ScenePaths.kMap.name && top != ScenePaths.kCleanup.name);
        var (time, window) = (watch.Elapsed.TotalMilliseconds, run.TopScene);
        meter.Measured -= Take;
        run.Settle();
        Return(run);
        return ($"{cover}{time:0} ({frames}, {work:0})", window);

        void Take(FrameCost cost)
        {
            frames++;
            work += cost.Work;
            // The frame after the request certainly shows it.
            if (isCovered && cover == "")
                cover = $"loading screen {watch.Elapsed.TotalMilliseconds:0} ({frames}, {work:0}), window ";
            isCovered = !SceneTransitionUI.IsComplete;
        }
    }

    // Also closes offers that open by themselves.
    private static void Return(GameRun run)
    {
        while (run.TopScene != ScenePaths.kMap.name)
        {
            run.Press(Key.Escape);
            run.Wait(1);
        }
    }
}
