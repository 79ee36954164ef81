/*
 * Checks that MarrowickApplicationController turns the host's focus and close events into pause
 * and quit notices, both as a GameEventManager event and through its own static events.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class ApplicationReportTests : GameTest
{
    [Fact]
    public void The_game_hears_that_the_player_goes_and_comes_and_that_it_ends()
    {
        var row = new List<string>();
        SceneObject.Create("application").AddComponent<MarrowickApplicationController>();
        GameEventManager.AddObserver<OnApplicationPauseEvent>(
            e => row.Add($"event {((OnApplicationPauseEvent)e).IsPaused}"));
        // It is added first and throws on each change, yet the listener after it hears both: the
        // exception is logged and does not reach the sender.
        MarrowickApplicationController.OnApplicationPaused += _ => throw new InvalidOperationException("bad listener");
        MarrowickApplicationController.OnApplicationPaused += isPaused => row.Add($"{isPaused}");
        MarrowickApplicationController.OnApplicationQuitting += () => row.Add("quit");
        ExpectError("bad listener");

        // The first FocusGained adds nothing to the row, since the game was not paused. Only the
        // loss and the return after it are reported.
        PlatformEventKind[] events =
        [
            PlatformEventKind.FocusGained, PlatformEventKind.FocusLost, PlatformEventKind.FocusGained,
            PlatformEventKind.CloseAsked,
        ];
        foreach (var happened in events)
        {
            Host.Send(new PlatformEvent(happened));
            Step();
        }
        Assert.Equal(["event True", "True", "event False", "False", "quit"], row);
    }
}
