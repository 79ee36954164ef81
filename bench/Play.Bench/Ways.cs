using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// How long the player waits between two places, animations aside: all frames behind the closed loading screen, and
/// that by which others are late. On driven time a frame also does the work of the workers, so that a real one waits
/// less.
/// </summary>
internal static class Ways
{
    private const double FrameLength = Clock.FrameLength * 1000;

    /// <returns>Whether all went without an error.</returns>
    public static bool Measure()
    {
        using var meter = new MeteredRun(isDrawn: true);
        var run = meter.Run;
        run.Start();
        Console.WriteLine("Goal: under 1000 ms each. In brackets: by the time on a core.");
        Console.WriteLine("| way | waited | frames behind the loading screen | longest frame |");
        Console.WriteLine("|---|---|---|---|");
        Go(meter, "landing to town", "Play", "Map");
        run.Tap("PlayButton/Play");
        run.AwaitScene("LevelIntro");
        Go(meter, "town to diner", "LevelIntro/Play", "Venue_1");
        return meter.IsWell;
    }

    private static void Go(MeteredRun meter, string way, string button, string scene)
    {
        var frames = new List<(FrameCost Cost, bool IsLoading)>();
        var hasLeft = false;
        SceneManager.Instance.AfterPreviousBaseSceneUnloaded += () => hasLeft = true;
        meter.Run.Tap(button);
        meter.Measured += Take;
        meter.Run.AwaitScene(scene);
        meter.Measured -= Take;
        Console.WriteLine(
            $"| {way} | {Waited(static cost => cost.Time):0} ({Waited(static cost => cost.Work):0}) "
            + $"| {frames.Count(static frame => frame.IsLoading)} "
            + $"| {frames.Max(static frame => frame.Cost.Time):0} ({frames.Max(static frame => frame.Cost.Work):0}) |");

        void Take(FrameCost cost) => frames.Add((cost, hasLeft && !SceneTransitionUI.IsComplete));

        double Waited(Func<FrameCost, double> length) =>
            frames.Sum(frame => Math.Max(length(frame.Cost), FrameLength) - (frame.IsLoading ? 0 : FrameLength));
    }
}
