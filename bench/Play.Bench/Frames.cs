/*
 * Collects the FrameCost of single frames and prints them as rows of a Markdown table. Measure and
 * MeasureTown each open a MeteredRun, start in town and subscribe a list to its Measured event
 * just for the stretch that counts. Row then condenses that list into percentiles and hitches,
 * under the head printed by WriteHead.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Measures frames of a running level, in the first shift of a process, which initializes everything, and in later
/// ones.
/// </summary>
internal static class Frames
{
    private const int Shifts = 2;
    private const int MostQuietBytes = 8 * 1024;
    private const int HitchesShown = 5;
    private const int VanId = 10;

    /// <returns>False if an error was logged.</returns>
    public static bool Measure(LevelPath level, bool isDrawn)
    {
        // Otherwise the player would have to buy the recipes first.
        var trial = level.venueId == VanId ? "van" : null;
        using var meter = new MeteredRun(isDrawn, player: Goals.PlayerFor(level), trial: trial);
        meter.Run.StartInTown();
        WriteHead("shift");
        try
        {
            for (var shift = 1; shift <= Shifts; shift++)
                Console.WriteLine($"| {shift} | {Row(Play(meter, level))} |");
        }
        catch (StuckException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return false;
        }
        return meter.IsWell;
    }

    /// <summary>Measures the town with all its inhabitants.</summary>
    public static bool MeasureTown(bool isDrawn)
    {
        const int minutes = 3;
        using var meter = new MeteredRun(isDrawn, player: "all");
        meter.Run.StartInTown();
        WriteHead("minute");
        for (var minute = 1; minute <= minutes; minute++)
        {
            var frames = new List<FrameCost>();
            // A list's Add gives equal delegates each time, so the same expression removes it
            // below. Without that removal, the lists of earlier minutes would go on growing.
            meter.Measured += frames.Add;
            meter.Run.Wait(60);
            meter.Measured -= frames.Add;
            Console.WriteLine($"| {minute} | {Row(frames)} |");
        }
        return meter.IsWell;
    }

    /// <summary>
    /// Row fills eight of these nine columns and the caller the first, so head, separator and Row
    /// have to change together. The limit of 8 KB is written out here and has to follow
    /// MostQuietBytes.
    /// </summary>
    public static void WriteHead(string part)
    {
        Console.WriteLine(
            "Goals: under 4 ms at 99 %, and no more than 8 KB in a quiet frame. In brackets: ms on a core.");
        Console.WriteLine(
            $"| {part} | frames | median | 99 % | longest "
            + "| bytes: median | 90 % | frames over 8 KB | hitches: ms on a core at second |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|");
    }

    /// <summary>
    /// Needs at least one frame, since ElementAt throws on an empty list.
    /// </summary>
    public static string Row(List<FrameCost> frames)
    {
        // Ranked by CPU time, so that a frame delayed by other programs does not pass for a hitch.
        // The second is the position in the list times the frame length; frames that were not
        // collected, such as those of a pause, do not advance it.
        var hitches = frames.Index().OrderByDescending(static frame => frame.Item.Work).Take(HitchesShown)
            .Select(static frame => $"{frame.Item.Work:0.0} at {frame.Index * Clock.FrameLength:0.0}");
        return $"{frames.Count} | {Time(0.5)} | {Time(0.99)} | {Time(1)} | {Bytes(0.5)} | {Bytes(0.9)} "
            + $"| {frames.Count(static frame => frame.Bytes > MostQuietBytes)} | {string.Join(", ", hitches)}";

        // Real time and CPU time are sorted separately, so the two numbers may come from different
        // frames.
        string Time(double share) =>
            $"{At(share, static frame => frame.Time):0.00} ({At(share, static frame => frame.Work):0.00})";

        double Bytes(double share) => At(share, static frame => frame.Bytes);

        // The index is cut off, not rounded: of 1000 frames, 0.99 takes index 989 (from 989.01),
        // and 1 takes index 999, the longest.
        double At(double share, Func<FrameCost, double> cost) =>
            frames.Select(cost).Order().ElementAt((int)(share * (frames.Count - 1)));
    }

    /// <summary>
    /// Subscribes after the level is entered and unsubscribes before the outro, which keeps both
    /// out of the figures. The outro is still played to its end, as the next shift enters the level
    /// from there.
    /// </summary>
    private static List<FrameCost> Play(MeteredRun meter, LevelPath level)
    {
        var frames = new List<FrameCost>();
        meter.Run.EnterLevel(level);
        meter.Measured += Take;
        ShiftPlayer.For(meter.Run, Pace.Quick).PlayShift();
        meter.Measured -= Take;
        meter.Run.GoThroughOutro();
        meter.Run.Settle();
        return frames;

        void Take(FrameCost frame)
        {
            // Frames before the level has started and frames of a pause would pull the median
            // towards idle screens.
            if (Contexts.sharedInstance.game is { isLevelStarted: true, isPaused: false })
                frames.Add(frame);
        }
    }
}
