/*
 * Plays through the changes between places and prints a table row for each. Every Measure method
 * starts a run of its own, brings the game to the place before the change, and hands Go the action
 * that leaves it. Go collects the frames from then until the awaited scene is there, and tells
 * those behind the loading screen from the others. Whatever a method does between two calls of Go,
 * such as waiting or ending a shift, is not in the table.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Measures how long the player waits between two places, without animations: the time of the closed loading screen,
/// and the delays of all other frames.
/// </summary>
internal static class Ways
{
    private const double FrameLength = Clock.FrameLength * 1000;

    /// <returns>False if an error was logged.</returns>
    public static bool Measure()
    {
        Console.WriteLine("Goal: under 1000 ms each.");
        Console.WriteLine(
            "| way | waited | of these, for OpenGL | the game's thread on a core | frames behind the loading screen "
            + "| longest frame: ms on a core | with animations |");
        Console.WriteLine("|---|---|---|---|---|---|---|");
        // The single & keeps going after a way that logged an error, so that the table still gets
        // its other rows.
        return MeasureStart() & MeasureNextShift() & MeasureVisits() & MeasureVan() & MeasureClub() & MeasureMiniGame();
    }

    /// <summary>
    /// Both ways share one run, and the second starts where the first has ended. Opening the
    /// level's intro in between is not measured.
    /// </summary>
    private static bool MeasureStart()
    {
        using var meter = new MeteredRun(isDrawn: true, isLive: true);
        var run = meter.Run;
        run.Start();
        // Players look at the title first, and the game loads the town meanwhile.
        run.Wait(1);
        Go(meter, "landing to town", "Play", "Map");
        run.Tap("PlayButton/Play");
        run.AwaitScene("LevelIntro");
        Go(meter, "town to diner", "LevelIntro/Play", "Venue_1");
        return meter.IsWell;
    }

    /// <summary>Not in real time, in which a shift cannot be cut short.</summary>
    private static bool MeasureNextShift()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "1-1-4");
        var run = meter.Run;
        run.StartInTown();
        run.EnterLevel(4);
        run.EndShift(stars: 1);
        // The way on does not show at once after a shift, so the middle of the screen is tapped
        // until the button is there.
        while (!run.Sees("Way on/Next"))
            run.Tap(run.Host.Display.SafeArea.Size / 2);
        run.Wait(1);
        run.Tap("Way on/Next");
        run.AwaitScene("LevelIntro");
        Go(meter, "result to next level", "LevelIntro/Play", "Venue_1");
        return meter.IsWell;
    }

    /// <summary>From town into a small place and back.</summary>
    private static bool MeasureVisits()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "diner", isLive: true);
        var run = meter.Run;
        run.StartInTown();
        run.Wait(2);
        foreach (var (button, scene, way) in new[]
        {
            ("icon-guests", "CharacterLibrary", "guests' book"), ("Closet/icon-closet", "AvatarUI", "closet"),
        })
        {
            // Each visit must end in town again, because the next button is looked for in the dock
            // there.
            Go(meter, $"town to {way}", () => run.TapInDock(button), scene);
            run.Wait(2);
            Go(meter, $"{way} to town", "icon-close", "Map");
            run.Wait(2);
        }
        return meter.IsWell;
    }

    private static bool MeasureVan()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "2-1-7");
        var run = meter.Run;
        Stop.Find("CookingLevelIntro")!.Open(run);
        Go(meter, "town to fish van", "CookingLevelIntro/Play", "Venue_Cooking_2");
        run.EndShift(stars: 0);
        run.GoThroughOutro();
        run.AwaitScene("CookingLevelIntro");
        Go(meter, "fish van to next shift", "CookingLevelIntro/Play", "Venue_Cooking_2");
        return meter.IsWell;
    }

    private static bool MeasureClub()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "all");
        var run = meter.Run;
        Stop.Find("VVEEventLevelSelectModal")!.Open(run);
        Go(meter, "supper club to shift", "Level/Play", "Venue_1");
        run.EndShift(stars: 0);
        run.Wait(2);
        // Here going through the outro is itself the way that is measured, while the fish van does
        // it before the measurement starts.
        Go(meter, "shift to supper club", () => run.GoThroughOutro(), "VVEEventLevelSelectModal");
        return meter.IsWell;
    }

    private static bool MeasureMiniGame()
    {
        using var meter = new MeteredRun(isDrawn: true, player: "2-1-4", trial: "arcade");
        Stop.Find("MiniGameOutro")!.Open(meter.Run);
        Go(meter, "mini-game to its list", "MiniGameOutro/Continue", "ProgressModal");
        return meter.IsWell;
    }

    private static void Go(MeteredRun meter, string way, string button, string scene) =>
        Go(meter, way, () => meter.Run.Tap(button), scene);

    /// <summary>
    /// Prints one row for the way that leave begins. It returns only once the previous base scene
    /// has been unloaded and the awaited scene has come.
    /// </summary>
    private static void Go(MeteredRun meter, string way, Action leave, string scene)
    {
        var (all, waited, drawing, work, longest, covered) = (0d, 0d, 0d, 0d, 0d, 0);
        var hasLeft = false;
        // Has to be set before leave is called, or an unloading during that call would be missed
        // and the wait for hasLeft would not end.
        SceneManager.Instance.AfterPreviousBaseSceneUnloaded += () => hasLeft = true;
        leave();
        // Added after leave, so that frames which the tap itself takes are not counted.
        meter.Measured += Take;
        meter.Run.Until(() => hasLeft);
        meter.Run.AwaitScene(scene);
        meter.Measured -= Take;
        Console.WriteLine($"| {way} | {waited:0} | {drawing:0} | {work:0} | {covered} | {longest:0} | {all:0} |");

        void Take(FrameCost cost)
        {
            // Taken from all frames, covered or not, unlike the sums for drawing and work below.
            longest = Math.Max(longest, cost.Work);
            var isCovered = hasLeft && !SceneTransitionUI.IsComplete;
            // An uncovered frame lasts at least FrameLength, and only what exceeds it is waiting;
            // a covered one is waiting as a whole. If FrameLength were 16, an uncovered frame of
            // 20 ms would add 20 to all and 4 to waited, one of 5 ms would add 16 and 0, and a
            // covered one of 20 ms would add 20 to both.
            all += isCovered ? cost.Time + cost.Drawing : Math.Max(cost.Time + cost.Drawing, FrameLength);
            waited += Math.Max(0, cost.Time + cost.Drawing - (isCovered ? 0 : FrameLength));
            if (!isCovered)
                return;
            covered++;
            drawing += cost.Drawing;
            work += cost.Work;
        }
    }
}
