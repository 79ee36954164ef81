/*
 * Checks when local reminders appear, using a clock that the tests move by hand. Most of the tests
 * build a town with reminder rows, leave the game so that the rows are scheduled, and skip some
 * hours. The listener added in the constructor then writes a line such as "13:00 4" for each
 * reminder the host shows. Build has to come before Leave, because scheduling works from the rows,
 * constants and permission that Build sets.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class NotificationSchedulerTests : GameTest
{
    private readonly DrivenTime m_Time = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly List<string> m_Shown = [];

    public NotificationSchedulerTests()
    {
        Host.Reminders.Shown += reminder => m_Shown.Add($"{Host.Clock.UtcDate:HH:mm} {reminder.Id}");
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step(3);
        SessionManager.Instance.StartSession("p", "s", Host.Clock.LocalDate.DateTime, new SessionData(default, null, false));
    }

    /// <summary>
    /// Field initialisers run before the base constructor, so m_Time exists even if the base class
    /// asks for these options while it is being built.
    /// </summary>
    protected override HostOptions Options() => new()
    {
        Time = m_Time,
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
    };

    [Fact]
    public void No_two_reminders_come_in_the_same_hour()
    {
        // The result for one time depends on those handed out before it, so the test starts from a
        // clean record.
        AScheduleNotification.ResetTriggerTimeData();
        // 5400 and 3600 lie half an hour apart and stay. 7000 comes less than half an hour after
        // 5400 and is moved to 10800.
        Assert.Equal(
            [5400, 3600, 10_800], new[] { 5400, 3600, 7000 }.Select(AScheduleNotification.AdjustTriggerTime));
    }

    /// <summary>
    /// Both ends count as quiet: 22:00 and 08:00 are quiet, 21:59 and 08:01 are not. The first row
    /// runs over midnight, the second does not, and in the third a missing start switches the quiet
    /// time off.
    /// </summary>
    [Theory]
    [InlineData("22:00", "08:00", "23:30 07:00 22:00 08:00", "21:59 08:01")]
    [InlineData("01:00", "05:00", "03:00", "06:00 00:59")]
    [InlineData("", "08:00", "", "07:00")]
    public void Nights_are_quiet(string start, string end, string quiet, string loud)
    {
        Build($"{{'id':'localNotifQuietTimeStart', 'stringValue':'{start}'}}, "
            + $"{{'id':'localNotifQuietTimeEnd', 'stringValue':'{end}'}}");
        var noon = new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);
        m_Time.SetDate(noon);
        foreach (var time in quiet.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Assert.True(IsQuiet(time), time);
        foreach (var time in loud.Split(' '))
            Assert.False(IsQuiet(time), time);

        // Turns a time on the next day into seconds after noon, the moment the clock was set to:
        // 07:00 is 19 hours away, so 68400.
        bool IsQuiet(string time) => LocalNotifications.EnergyFull.IsSchedulingDuringLocalQuietTime(
            (long)(DateTimeOffset.Parse($"2026-06-02T{time}Z") - noon).TotalSeconds);
    }

    /// <summary>
    /// From noon, row 4 falls due at 00:00 and row 3 at 02:00, both in the quiet time. Row 4 may
    /// queue and moves to 08:00; row 3 has no such flag and is dropped.
    /// </summary>
    [Fact]
    public void What_would_come_at_night_waits_for_the_morning_if_it_may()
    {
        Build(
            "{'id':'localNotifQuietTimeStart', 'stringValue':'22:00'}, "
                + "{'id':'localNotifQuietTimeEnd', 'stringValue':'08:00'}",
            Row(4, delay: 12 * 3600, data: "'queueAfterQuietTime':1"),
            Row(3, delay: 14 * 3600, data: "'min':0"));
        Leave();
        Skip(hours: 24);
        Assert.Equal(["08:00 4"], m_Shown);
    }

    [Fact]
    public void Those_that_have_waited_for_the_morning_come_one_after_the_other()
    {
        const string waits = "'min':0, 'queueAfterQuietTime':1";
        Build(
            "{'id':'localNotifQuietTimeStart', 'stringValue':'22:00'}, "
                + "{'id':'localNotifQuietTimeEnd', 'stringValue':'08:00'}",
            Row(4, delay: 12 * 3600, data: waits),
            Row(3, delay: 14 * 3600, data: waits));
        Leave();
        Skip(hours: 24);
        // Both wait for the same morning. The second is seen one half-hour step later instead of
        // together with the first.
        Assert.Equal(["08:00 4", "08:30 3"], m_Shown);
    }

    [Fact]
    public void Leaving_again_and_again_uses_up_no_limit_but_a_reminder_of_an_earlier_start_does()
    {
        Build("", Row(4, delay: 3600));
        // Each round returns after half an hour, before the hour's delay is over, so nothing is
        // shown. The last Leave is at 13:30, which puts the reminder at 14:30.
        for (var i = 0; i < 3; i++)
        {
            Leave();
            Skip(0.5);
            Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
            Step();
        }
        Assert.Empty(m_Shown);
        Leave();
        Skip(2);
        Assert.Equal(["14:30 4"], m_Shown);

        // The game was closed for a while.
        SessionManager.Instance.StartSession("p", "s", Host.Clock.LocalDate.DateTime, new SessionData(default, null, false));
        Leave();
        Skip(5);
        // The reminder shown at 14:30 still counts after the new session start, so this Leave
        // brings no second one. Leaving again after twelve more hours does.
        Assert.Single(m_Shown);
        Skip(12);
        Leave();
        Skip(5);
        Assert.Equal(2, m_Shown.Count);
    }

    [Fact]
    public void What_a_closed_game_cannot_show_does_not_count()
    {
        Build("", Row(4, delay: 3600));
        Leave();
        Assert.NotNull(PlayerPrefUtils.GetHeadData("TS_PlayerReengagement"));
        NotificationScheduler.ForgetPending();
        Assert.Null(PlayerPrefUtils.GetHeadData("TS_PlayerReengagement"));
    }

    [Fact]
    public void A_bad_row_keeps_no_other_away_and_a_player_who_wants_none_gets_none()
    {
        // The text in 'min' makes row 3 throw while it is handled. The error is reported and row 4
        // still comes on time.
        ExpectError("uncaught exception");
        Build("", Row(3, delay: 3600, data: "'min':'many'"), Row(4, delay: 3600), Row(0), Row(99));
        Leave();
        Skip(3);
        Assert.Equal(["13:00 4"], m_Shown);

        NotificationManager.Instance.SetNotificationsEnabled(false);
        Leave();
        Skip(24);
        Assert.Single(m_Shown);
    }

    /// <summary>
    /// The doubled braces are literal ones, and data fills the inner object without braces of its
    /// own. The delay is in seconds.
    /// </summary>
    private static string Row(int id, int delay = 0, string data = "") =>
        $"{{'id':{id}, 'group':'Energy', 'locIdTitle':'', 'locIdMessage':'', 'delay':{delay}, 'delayLimit':1, 'frequency':0, "
        + $"'data':{{{data}}}}}";

    private void Build(string constants, params string[] rows)
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1", $"'localNotifications':[{string.Join(',', rows)}]");
        // The overrides are set before play begins. Without constants the step is left out.
        if (constants.Length > 0)
            StaticConfigController.Instance.SetOverrides(
                Rows.Read(StaticConfig.ParseOverrides, $"{{'constants':[{constants}]}}"));
        Town.Play("");
        NotificationManager.Instance.SetNotificationsEnabled(true);
    }

    /// <summary>
    /// The step lets the host handle the lost focus before scheduling is called directly.
    /// </summary>
    private void Leave()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        Step();
        NotificationScheduler.ScheduleAllNotifications();
    }

    /// <summary>
    /// Moves in half hours with one step after each, so a reminder is recorded at the first half
    /// hour at or after its due time. Other lengths are rounded up.
    /// </summary>
    private void Skip(double hours)
    {
        for (var minutes = 0; minutes < hours * 60; minutes += 30)
        {
            m_Time.Advance(30 * 60);
            Step();
        }
    }
}
