/*
 * Checks what the game records or sends out and when: usage events in the log, reminders while the
 * window has no focus, and the limits for children. Listeners on the log or on the host's
 * reminders collect texts in a list, which is compared after the game was played or its clock
 * moved on. Several tests restart the game to see that a choice is kept.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class PrivacyTests : PlayTest
{
    [Fact]
    public void Nothing_of_what_the_player_does_is_in_the_log_until_he_allows_it()
    {
        // The listener is attached before the game starts, so lines written during the start count
        // too.
        var events = new List<string>();
        Log.Book.Written += (_, text) =>
        {
            // The && binds before the ||: a line counts if it starts with "Event " but not with
            // "Event ID", or if it starts with "Sample ".
            if (text.StartsWith("Event ") && !text.StartsWith("Event ID") || text.StartsWith("Sample "))
                events.Add(text);
        };
        Run.StartInTown();
        Run.EnterLevel(1);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        Assert.Empty(events);

        OpenHarbour();
        Run.Tap("SettingsMenu/Privacy");
        Run.AwaitScene("GDPRAgeGateMenu");
        Assert.Equal(["Off", "Off", "Off"], Statuses());
        Run.Tap("Usage/Change");
        Run.Tap("Marketing/Change");
        // A switch is named after its present state, so tapping Off turns it on.
        Run.Tap("ConsentForm/Off");
        Run.Tap("Save");
        Run.AwaitScene("GDPRAgeGateMenu");
        Run.Wait(0.2);
        // The order is that of Statuses: marketing, in-game, usage. Only the middle one was left
        // alone.
        Assert.Equal(["On", "Off", "On"], Statuses());

        Run.Restart();
        Run.StartInTown();
        Run.EnterLevel(2);
        Assert.NotEmpty(events);
        Assert.True(VeskaCentralServicesManager.Instance.IsPersonalizationAccepted);

        // The texts are read anew at each call, so one function serves before and after the
        // change.
        IEnumerable<string> Statuses() => new[] { "Marketing", "InGame", "Usage" }.Select(row => Run.Text($"{row}/Status"));
    }

    [Fact]
    public void Help_has_a_badge_until_it_was_opened()
    {
        Run.StartInTown();
        OpenHarbour();
        Run.Await("Corner/Badge");
        Run.Tap("SettingsMenu/Help");
        Run.AwaitScene("Help");
        Run.Tap("Help/icon-close");
        Run.AwaitScene("SettingsMenu");
        Assert.False(Run.Sees("Corner/Badge"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_the_window_hears_once_when_all_energy_is_back_if_he_wants_to(bool wantsTo)
    {
        var reminders = new List<string>();
        Run.Host.Reminders.Shown += reminder => reminders.Add(reminder.Text);
        Run.StartInTown();
        Run.SpendEnergy(levels: 2);
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        // Both cases first turn the reminders on. The second turns them off again, which also
        // covers a choice that was taken back.
        Run.Tap("Reminders/Off");
        if (!wantsTo)
        {
            Run.Tap("Reminders/On");
            Run.Tap("GenericMessage/OK");
            Run.AwaitScene("SettingsMenu");
            Assert.True(Run.Sees("Reminders/Off"));
        }

        Run.RegainFocus();
        Run.LoseFocus();
        // Nine minutes are too short for the energy to return. The loop then adds an hour in steps
        // of ten minutes, and the exact comparison of the list shows that the reminder comes once
        // and not at every step.
        Run.Skip(9 * 60);
        Assert.Empty(reminders);
        for (var i = 0; i < 6; i++)
            Run.Skip(10 * 60);

        Assert.Equal(wantsTo ? ["Your energy is full again. The kitchen is waiting!"] : [], reminders);
    }

    [Fact]
    public void Reminders_are_on_for_players_who_have_come_so_far()
    {
        Options = Options with { Player = "1-3-1" };
        // The second round shows that the setting is still on after a restart.
        for (var start = 0; start < 2; start++)
        {
            Run.StartInTown();
            Assert.True(NotificationManager.Instance.NotificationsAllowedAndEnabled);
            Run.Restart();
        }
    }

    [Fact]
    public void The_trial_reminds_of_stars_and_of_the_town_in_different_hours()
    {
        Options = Options with { Player = "1-3-1", Trial = "allReminders" };
        var reminders = new List<string>();
        // Two digits of the UTC hour and a space come first, so the id starts at index 3: "10 3"
        // gives "3".
        Run.Host.Reminders.Shown += reminder => reminders.Add($"{Run.Host.Clock.UtcDate:HH} {reminder.Id}");
        Run.StartInTown();
        Run.RegainFocus();
        Run.LoseFocus();
        // Sixteen quarters of an hour make four hours.
        for (var i = 0; i < 16; i++)
            Run.Skip(15 * 60);
        Assert.Equal(["10 3", "11 4"], reminders.Where(static line => line[3..] is "3" or "4"));
    }

    [Fact]
    public void Where_a_law_asks_for_it_nobody_plays_without_the_notice_and_children_are_left_alone()
    {
        Options = Options with { Trial = "ageGate" };
        // StartInTown is not used, since the age gate stands between the start and the town.
        Run.Start();
        Run.AwaitScene("AgeGateForm");
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericMessage");
        Assert.Contains("You are ineligible to play.", Run.Texts());

        Run.Restart();
        Run.Start();
        Run.AwaitScene("AgeGateForm");
        Run.Tap("Accept");
        // Accepting with an empty field must leave the form open, so the game gets a second in
        // which it could wrongly go on.
        Run.Wait(1);
        Assert.Equal("AgeGateForm", Run.TopScene);
        Run.Tap("AgeGateForm/Field");
        Run.Do("type 2015");
        Run.Tap("Accept");
        Run.Until(() => VeskaCentralServicesManager.Instance.IsUnderage);
        Run.Tap("Play");
        Run.AwaitScene("Map");
        OpenHarbour();
        Run.Tap("SettingsMenu/Privacy");
        Run.AwaitScene("GDPRAgeGateMenu");
        Picture("privacy-child");
        Assert.False(Run.Sees("Marketing/Change"));
        Run.Tap("InGame/Change");
        // Even a tap on the in-game row must not turn on targeted advertising for a child.
        Assert.False(VeskaAnalyticsManager.Instance.GetCustomProperties("internalTargetedAds"));

        Run.Restart();
        Run.StartInTown();
        Assert.True(VeskaCentralServicesManager.Instance.IsUnderage);
    }

    /// <summary>
    /// Goes from the town to the community tab of the settings, where the rows for privacy and help
    /// are found. The town must be on top.
    /// </summary>
    private void OpenHarbour()
    {
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        Run.Tap("communityTab");
    }
}
