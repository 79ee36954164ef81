/*
 * Checks which reminders reach a player who is away for days, and at what local hour. A test
 * prepares the game, then LeaveFor takes the focus away and moves a driven clock on in quarters of
 * an hour, writing each reminder into m_Reminders. The helpers for picnic, regatta and basket
 * start something that reminds later, and each expects the town on top and leaves it there.
 */
using System.Globalization;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests desktop notifications while the window is open in the background.</summary>
public sealed class ReminderTests : PlayTest
{
    private const int Picnic = 901;

    /// <summary>
    /// Each entry has the form "Tue 08|7|text": local day and hour, id, text. The tests cut the
    /// entries at these places.
    /// </summary>
    private readonly List<string> m_Reminders = [];

    /// <summary>Nearly everything begins and ends at midnight UTC.</summary>
    /// <param name="zone">Offset of the player's time zone from UTC in hours.</param>
    /// <param name="expected">Kinds of reminders by local hour.</param>
    [Theory]
    [InlineData(-7, "Mon 17: 7 8, Mon 18: 9 11, Mon 19: 21, Wed 17: 18, Thu 08: 17, Thu 17: 13, Sun 08: 16 20")]
    [InlineData(0, "Tue 08: 7 8, Tue 09: 9 11, Tue 10: 21, Thu 08: 18, Thu 12: 17, Fri 08: 13, Sun 12: 16 20")]
    [InlineData(2, "Tue 08: 7 8, Tue 09: 9 11, Tue 10: 21, Thu 08: 18, Thu 14: 17, Fri 08: 13, Sun 14: 16 20")]
    [InlineData(5.5, "Tue 08: 7 8, Tue 09: 9 11, Tue 10: 21, Thu 08: 18, Thu 17: 17, Fri 08: 13, Sun 17: 16, Sun 18: 20")]
    [InlineData(11, "Tue 11: 7 8, Tue 12: 9 11, Tue 13: 21, Thu 11: 18, Fri 08: 17, Fri 11: 13, Mon 08: 16 20")]
    public void A_week_away_brings_every_reminder_by_day_wherever_the_player_lives(double zone, string expected)
    {
        // It is a Monday, 09:00 UTC. The next midnight UTC is Monday 17:00 at offset -7 and
        // Tuesday 11:00 at offset 11, where the first reminders are expected. At offsets 0, 2 and
        // 5.5 it falls in the night, and they are expected at 08.
        var lastWeekOfSeason = new DateTimeOffset(2026, 6, 22, 9, 0, 0, TimeSpan.Zero);
        Options = Options with
        {
            Player = "3-1-6", Time = new DrivenTime(lastWeekOfSeason) { ZoneOffset = TimeSpan.FromHours(zone) },
        };
        Run.StartInTown();
        BeginPicnic();
        PlayRegatta();
        BuyBasket();

        LeaveFor(days: 7);

        // The first six characters are day and hour, and the part after the first bar is the id.
        // "Tue 08|7|…" and "Tue 08|8|…" become "Tue 08: 7 8". Groups keep the order of their first
        // entry, so the result runs in time.
        Assert.Equal(expected, string.Join(", ", m_Reminders
            .GroupBy(static line => line[..6])
            .Select(static hour => $"{hour.Key}: {string.Join(' ', hour.Select(static line => line.Split('|')[1]))}")));
        Assert.DoesNotContain(m_Reminders, static line => line.Contains('['));
    }

    [Fact]
    public void A_letter_with_a_gift_is_remembered_before_it_expires()
    {
        Options = Options with { Player = "1-4-5", Time = new DrivenTime(new(2026, 6, 22, 9, 0, 0, TimeSpan.Zero)) };
        Run.StartInTown();
        LeaveFor(days: 7);
        // Only hour and id are fixed here, and the wording is left open.
        Assert.Contains(m_Reminders, static line => line.StartsWith("Sun 12|14|", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_has_opened_the_jar_hears_when_the_next_one_comes()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        Run.TapInColumn("HudJarButton");
        Run.AwaitScene("PackAndSaveModal");
        Run.Settle();
        Run.Tap("PackAndSaveModal/Begin");
        Run.AwaitScene("Map");
        Run.ReachLevel(new LevelPath(3, 1, 9));
        Run.Restart();
        Run.StartInTown();
        Run.TapInColumn("HudJarButton");
        Run.AwaitScene("PackAndSaveModal");
        Run.Settle();
        Run.Tap("Progress/Open it");
        Run.AwaitScene("PigOpenModal");
        // The number of taps that open the jar is not assumed; tapping goes on until the scene has
        // gone.
        while (Run.TopScene == "PigOpenModal")
        {
            Run.Tap("PigOpenModal");
            Run.Wait(1);
        }
        Run.AwaitScene("Map");

        LeaveFor(days: 8);

        Assert.Contains("Mon 08|15|The pearl jar is on the table.", m_Reminders);
    }

    /// <summary>
    /// Starts the quest through its controller instead of the map, then waits up to 60 seconds,
    /// because the state changes only after the intro has run.
    /// </summary>
    private void BeginPicnic()
    {
        QuestIntroOutroController.Instance.TryStartOrFinishQuest(
            QuestManager.Instance.GetQuestById(Picnic), null, ignoreLTQChecks: true);
        Run.Until(static () => QuestManager.Instance.GetQuestById(Picnic).State == QuestState.Started, 60);
    }

    private void PlayRegatta()
    {
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    private void BuyBasket()
    {
        Run.TapInColumn("HudBasketButton");
        Run.AwaitScene("DailyDripBellmoorModal");
        Run.Settle();
        Run.Tap("DailyDripBellmoorModal/Buy");
        Run.Tap("GenericConfirmation/Yes");
        // The purchase needs time to arrive, hence the longer limit.
        Run.Tap("Days/Take", 30);
        Run.Tap("RewardsModal/Collect");
        Run.Wait(3);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    /// <summary>
    /// Call it once per test: each call attaches another listener, and a second would enter every
    /// reminder twice.
    /// </summary>
    private void LeaveFor(int days)
    {
        // The invariant culture keeps the names of the days English on every machine, as the
        // expected texts need.
        Run.Host.Reminders.Shown += reminder => m_Reminders.Add(string.Create(
            CultureInfo.InvariantCulture, $"{Run.Host.Clock.LocalDate:ddd HH}|{reminder.Id}|{reminder.Text}"));
        Run.RegainFocus();
        Run.LoseFocus();
        // Seven days make 672 steps. They are short because a reminder is entered with the hour
        // the clock shows when it appears, and one long jump would blur that.
        for (var quarter = 0; quarter < days * 24 * 4; quarter++)
            Run.Skip(15 * 60);
    }
}
