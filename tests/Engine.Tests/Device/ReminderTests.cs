/*
 * Checks when reminders are shown, using a clock that moves when told to and a notifier that
 * writes down its calls. Plan sets a time relative to the host's clock, Skip moves the clock and
 * runs one step, and TakeCalls returns what happened since it was last asked. The focus events
 * decide whether the player counts as away.
 */
using static Marrowick.Engine.PlatformEventKind;

namespace Marrowick.Engine.Tests;

public sealed class ReminderTests : EngineTest
{
    private readonly DrivenTime m_Time = new();
    private readonly TestNotifier m_Notifier = new();

    protected override HostOptions Options() => new() { Time = m_Time, Notifier = m_Notifier };

    [Fact]
    public void They_come_at_their_time_and_only_while_the_player_is_away()
    {
        Plan(1, seconds: 10);
        Plan(2, seconds: 100);
        Plan(3, seconds: 40, interval: 100);
        Plan(4, seconds: 40);
        Host.Reminders.Cancel(4);
        // Replaces the earlier one.
        Plan(2, seconds: 50);
        Host.Send(new PlatformEvent(FocusGained));
        // Reminder 1 falls due at 10 while the player is there; it is dropped and does not turn up
        // later.
        Skip(20);
        Assert.Equal("", m_Notifier.TakeCalls());

        Host.Send(new PlatformEvent(FocusLost));
        // The clock is at 45, past reminder 3 at 40. Reminder 4 had the same time but was
        // cancelled.
        Skip(25);
        Assert.Equal("show 3", m_Notifier.TakeCalls());
        Skip(10);
        Assert.Equal("show 2", m_Notifier.TakeCalls());
        // From 55 to 150: reminder 3 repeats at 40 + 100 = 140, and nothing comes at 100, the
        // replaced time of reminder 2.
        Skip(95);
        Assert.Equal("show 3", m_Notifier.TakeCalls());

        Host.Reminders.CancelAll();
        // Cancelling also takes back what is already on display.
        Assert.Equal("hide 2 hide 3", m_Notifier.TakeCalls());
        Skip(1000);
        Assert.Equal("", m_Notifier.TakeCalls());
    }

    [Fact]
    public void A_desktop_that_shows_none_gets_none()
    {
        m_Notifier.IsAvailable = false;
        Assert.False(Host.Reminders.AreAllowed);
        Plan(1, seconds: 10);
        Host.Send(new PlatformEvent(FocusGained));
        Host.Send(new PlatformEvent(FocusLost));
        Skip(20);
        Assert.Equal("", m_Notifier.TakeCalls());
    }

    private void Plan(int id, double seconds, double? interval = null) => Host.Reminders.Plan(new Reminder(
        id, "", "", Host.Clock.UtcDate.UtcDateTime.AddSeconds(seconds),
        interval is { } length ? TimeSpan.FromSeconds(length) : null, ""));

    private void Skip(double seconds)
    {
        m_Time.Advance(seconds);
        Step();
    }

    private sealed class TestNotifier : INotifier
    {
        private readonly List<string> m_Calls = [];

        public bool IsAvailable { get; set; } = true;

        public void Show(int id, string title, string text) => m_Calls.Add($"show {id}");

        public void Hide(int id) => m_Calls.Add($"hide {id}");

        public bool TakeChoice() => false;

        public string TakeCalls()
        {
            // Sorted, so the checks do not depend on the order of calls within a step.
            var calls = string.Join(' ', m_Calls.Order());
            m_Calls.Clear();
            return calls;
        }
    }
}
