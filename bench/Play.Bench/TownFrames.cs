/*
 * Runs the same tour of the town twice, without and with drawing, and prints a table row for each.
 * Every group of the map is first set to its last item, and only the frames of the drags are
 * collected.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>Measures frames while the player drags the fully built town from end to end.</summary>
internal static class TownFrames
{
    private const int Rounds = 3, DragsToEnd = 6;

    /// <returns>False if an error was logged.</returns>
    public static bool Measure()
    {
        Frames.WriteHead("frames of");
        // The single & runs the second measurement even if the first has logged an error.
        return Measure("logic", isDrawn: false) & Measure("logic and drawing", isDrawn: true);
    }

    private static bool Measure(string name, bool isDrawn)
    {
        using var meter = new MeteredRun(isDrawn, player: "all");
        var run = meter.Run;
        run.StartInTown();
        foreach (var place in StaticConfigController.Instance.Config!.mapItemGroups.Values)
        {
            MapSceneManager.Instance.SetGroupState(
                place.name, place.mapItems.Values.Last().name, GroupTransition.TransitionSpeed.Instant);
        }
        run.Wait(2);
        var frames = new List<FrameCost>();
        meter.Measured += frames.Add;
        var middle = new Vector2(Runtime.Display.Size.Width, Runtime.Display.Size.Height) / 2;
        for (var round = 0; round < Rounds; round++)
        {
            // The four ways add up to zero, so a round drags back as far as it drags forth. Six
            // drags of 500 make 3000 across for each way, and three rounds make 72 drags.
            foreach (var way in new Vector2[] { new(500, 120), new(-500, 160), new(-500, -160), new(500, -120) })
            {
                for (var i = 0; i < DragsToEnd; i++)
                    run.Drag(middle - way / 2, middle + way / 2, seconds: 0.4);
            }
        }
        meter.Measured -= frames.Add;
        Console.WriteLine($"| {name} | {Frames.Row(frames)} |");
        return meter.IsWell;
    }
}
