/*
 * Checks a label that counts down to a point in server time. The constructor sets the server's
 * clock, loads the time formats and puts a timer on a canvas. The tests give the timer an end
 * through PopulateEndDateMS, let frames pass and compare the shown text with the number of expiry
 * events.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class MarrowickUITimerTests : GameTest
{
    private readonly MarrowickUITimer m_Timer;
    private int m_Expired;

    public MarrowickUITimerTests()
    {
        ServerTimeController.Instance.SetServerTime(1_780_000_000_000);
        // ${TIME} in "Ends" takes the formatted time, so one minute reads "1m left".
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "Util:TimeFormat:Secs=[1]s\nUtil:TimeFormat:Mins=[1]m\nUtil:TimeFormat:HoursMins=[1]h [2]m\nEnds=${TIME} left",
            reset: false);
        var scene = Load(new Engine.Tests.TestScene("Offer", () =>
        {
            var canvas = CanvasDraft.Make("Canvas");
            var timer = canvas.AddComponent<MarrowickUITimer>();
            timer.m_TimerContainer = SceneObject.Draft("Time", canvas, new CanvasTransform());
            timer.m_TimerLabel = timer.m_TimerContainer.AddComponent<Label>();
            return [canvas];
        }));
        m_Timer = scene.Find<MarrowickUITimer>()!;
        m_Timer.OnTimerExpiredEvent += () => m_Expired++;
    }

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>
    /// Null stands for a hidden container, whatever text the label still holds.
    /// </summary>
    private string? Shown => m_Timer.m_TimerContainer.IsActive ? m_Timer.m_TimerLabel.Text : null;

    [Fact]
    public void It_counts_down_and_tells_once_that_the_time_is_up()
    {
        m_Timer.m_TimerStringKey = "Ends";
        // An end of 0 means that there is no time to show, and does not count as expired.
        m_Timer.PopulateEndDateMS(0);
        Assert.Null(Shown);

        m_Timer.PopulateEndDateMS(Now + 60_000);
        Assert.Equal("1m left", Shown);
        Step();
        // Seconds are rounded down, so a single frame turns 1m into 59s.
        Assert.Equal("59s left", Shown);
        // Hides only the display. The timer runs on and still reports its end, once, within the 61
        // seconds that follow.
        m_Timer.Hide();
        Step(61 * Clock.FrameRate);
        Assert.Equal((null, 1, false), (Shown, m_Expired, m_Timer.IsRunning));
    }

    [Fact]
    public void A_listener_may_set_the_next_time()
    {
        // The end is already past, so this runs inside the call below. The new time, 3,900,000 ms
        // or 1h 5m, must survive the handling of the expiry.
        m_Timer.OnTimerExpiredEvent += () => m_Timer.PopulateEndDateMS(Now + 3_900_000);

        m_Timer.PopulateEndDateMS(Now - 1);

        Assert.Equal(("1h 5m", 1, true), (Shown, m_Expired, m_Timer.IsRunning));
    }

    [Fact]
    public void A_tutorial_holds_it_and_then_no_time_below_zero_shows()
    {
        // While this is set, an end five seconds ago shows as 0s and raises no event.
        TutorialState.SetStateVariableValue(TutorialState.PauseGlobalStoreTimer, true);
        m_Timer.PopulateEndDateMS(Now - 5_000);
        Assert.Equal(("0s", 0), (Shown, m_Expired));

        // Shown in place of the real remaining time, in milliseconds: 60,000 gives 1m.
        TutorialState.SetStateVariableValue(TutorialState.GlobalStoreTimerExpiration, 60_000L);
        Step();
        Assert.Equal("1m", Shown);

        // Ends the hold, so the next frame finds the old end passed, raises the event and shows
        // the end text.
        TutorialState.Reset();
        m_Timer.SetTimerEndString("Over");
        Step();
        Assert.Equal(("Over", 1), (Shown, m_Expired));
    }
}
