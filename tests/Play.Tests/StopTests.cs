/*
 * Checks the list of stops and the way to them: StopTour must find no fault at any of them, and
 * Stop.Open must set out from the scene that is visible now.
 */
using Marrowick.Driver;

namespace Marrowick.Play.Tests;

public sealed class StopTests
{
    /// <summary>Opens each stop, checks its texts and leaves it with the back key, in each language.</summary>
    [Fact]
    public void Every_screen_opens_filled_can_be_read_and_is_left_by_the_back_key()
    {
        var faults = StopTour.FindFaults(Stop.All, PlayTest.Pictures);

        // The faults are gathered first, so one failure shows them together, one per line.
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
    [Fact]
    public void The_way_to_a_stop_begins_at_the_visible_scene_if_that_is_on_it()
    {
        var goals = Stop.Find("ProgressModal.Goals")!;
        using var run = new GameRun(new RunOptions { Player = goals.Player });
        run.StartInTown();

        goals.Open(run);

        Assert.True(run.Sees("DailyGoalsSlot"));
        // ProgressModal is not on the way to the settings, so Open gets stuck there, and the
        // message has to name that scene.
        var fault = Assert.Throws<StuckException>(() => Stop.Find("SettingsMenu")!.Open(run));
        Assert.Contains("ProgressModal", fault.Message);
    }
}
