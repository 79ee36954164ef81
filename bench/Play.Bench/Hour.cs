using System.Diagnostics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Measures the memory of the process, including server, sound and OpenGL, over an hour of town, menus, shifts and
/// outros.
/// </summary>
internal static class Hour
{
    private const double Megabyte = 1024 * 1024;

    /// <summary>Only every nth frame is drawn; otherwise the measurement would take an hour.</summary>
    private const int FramesPerPicture = 100;

    /// <param name="minutes">Minutes of game time.</param>
    /// <returns>False if an error was logged.</returns>
    public static bool Measure(int levels, int minutes)
    {
        var ear = new SoundRecorder();
        using var meter = new MeteredRun(isDrawn: true, ear);
        var (run, frames) = (meter.Run, 0);
        // OpenGL releases the textures of the last scene only when it draws something else: the loading screen.
        run.Stepping += () =>
            run.Host.Drawing.IsSuspended = frames++ % FramesPerPicture != 0 && SceneTransitionUI.IsComplete;
        run.Stepped += ear.Clear;
        run.StartInTown();
        Console.WriteLine("Goal: under 500 MB.");
        Console.WriteLine("| minute | MB of the process | of these, objects and garbage "
            + "| MB at the end of the shift | most so far |");
        Console.WriteLine("|---|---|---|---|---|");
        for (var shift = 0; Minute() < minutes; shift++)
        {
            // After the last level, the menu opens at the next chapter.
            if (shift < levels)
                GoThroughMenus(run, shift + 1);
            else
                run.EnterLevel(shift % levels + 1);
            new Waiter(run, Pace.Quick).PlayShift();
            var inDiner = Environment.WorkingSet;
            run.GoThroughOutro();
            run.AwaitScene("Map");
            using var process = Process.GetCurrentProcess();
            Console.WriteLine(
                $"| {Minute():0} | {Environment.WorkingSet / Megabyte:0} | {GC.GetTotalMemory(false) / Megabyte:0} "
                + $"| {inDiner / Megabyte:0} | {process.PeakWorkingSet64 / Megabyte:0} |");
            // Lets the energy regenerate.
            run.Skip(TimeSpan.FromMinutes(10).TotalSeconds);
        }
        return meter.IsWell;

        double Minute() => frames * Clock.FrameLength / 60;
    }

    private static void GoThroughMenus(GameRun run, int level)
    {
        foreach (var button in new[] { "Venue 1", $"LevelButton_1_{level}/Number", "LevelIntro/Play" })
        {
            run.Step(FramesPerPicture);
            run.Tap(button);
        }
        run.AwaitScene("Venue_1");
    }
}
