/*
 * Plays through the weekly run of five levels and checks places, rewards and the count of
 * completed tables. The constructor moves the clock to the start of the next run, and each test
 * advances it from there. All steps go through Take, which runs one call in a turn whose changes
 * the next call sees. Play, Quit and Claim act on a level by its index from 0, and Places and
 * CountTables read back the outcome.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests Mabel's table on a Thursday.</summary>
public sealed class VipTests : IDisposable
{
    /// <summary>
    /// In seconds, as the clock's Advance takes them; turn times are in milliseconds, hence the
    /// factors of 1000 elsewhere.
    /// </summary>
    private const double Day = 24 * 60 * 60;
    private const int Coin = 1, Pearl = 2;

    private readonly TestTurns m_Turns = new(player: "2-2-5");

    public VipTests()
    {
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        var now = m_Turns.Begin().Now;
        m_Turns.Clock.Advance((Calendar.NextRun(RunKind.VipEvent, now).Start - now) / 1000.0);
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_loss_leads_back_to_the_first_level_whose_reward_is_not_paid_again()
    {
        Assert.Throws<RefusedException>(() => Play(1, wins: true));
        Play(0, wins: true);
        Assert.Throws<RefusedException>(() => Claim(1));
        Assert.Equal([new("currency", Coin, 200)], Claim(0));
        Assert.Empty(Claim(0));
        Play(1, wins: true);
        Assert.Equal((2, 1), Places());

        // Losing at index 2 sets the current level to 0 and keeps 2 as the previous one. The
        // reward of level 1, won but not yet collected, can still be claimed afterwards.
        Play(2, wins: false);

        Assert.Equal((0, 2), Places());
        Assert.Equal([new("boost", 1, 1)], Claim(1));
        Play(0, wins: true);
        Assert.Empty(Claim(0));
        // Showing the table with Clean set lets the previous level catch up with the current one,
        // so both are 1. Quitting then counts as a loss and gives 0 and 1.
        Take(turn => VipCalls.Show(turn, new(Clean: true)));
        Assert.Equal((1, 1), Places());
        Quit(1);
        Assert.Equal((0, 1), Places());
    }

    [Fact]
    public void Five_wins_in_a_row_end_it_and_what_was_not_collected_comes_by_letter()
    {
        for (var level = 0; level < 5; level++)
            Play(level, wins: true);
        // Five wins put the current level at 5, one past the last index, so there is nothing left
        // to play.
        Assert.Equal((5, 4), Places());
        Assert.Throws<RefusedException>(() => Play(4, wins: true));

        m_Turns.Clock.Advance(5 * Day);

        Assert.Null(Take(turn => VipCalls.Show(turn, new(Clean: false))).Session);
        // The newest letter is the last in the inbox.
        var letter = Take(turn => turn.State<InboxState>().Letters.ToArray())[^1].Letter;
        Assert.Contains(new ItemQuantity("currency", Coin, 600), letter.Items);
        Assert.Contains(new ItemQuantity("currency", Pearl, 5), letter.Items);
        Assert.Equal((1, 1), CountTables());
        var next = Take(VipCalls.ShowEvent).VipEvent!;
        Assert.True(next.StartDate > m_Turns.Begin().Now);
    }

    [Fact]
    public void No_reward_comes_twice_while_the_last_shifts_still_count()
    {
        Play(0, wins: true);
        Assert.NotEmpty(Claim(0));
        Play(1, wins: false);
        // The run is left 30 seconds after its fourth day, yet the shift below is still accepted.
        // The reward claimed before must stay claimed even then.
        m_Turns.Clock.Advance(4 * Day + 30);

        Play(0, wins: true);

        Assert.Empty(Claim(0));
    }

    [Fact]
    public void A_week_without_a_win_breaks_the_row_of_tables()
    {
        Complete();
        m_Turns.Clock.Advance(7 * Day);
        Complete();
        Assert.Equal((2, 2), CountTables());
        // Tables are completed on days 0, 7 and 21. The week from day 14 goes by without one, so
        // the total rises to 3 while the row starts again at 1.
        m_Turns.Clock.Advance(14 * Day);
        Complete();
        Assert.Equal((3, 1), CountTables());

        void Complete()
        {
            for (var level = 0; level < 5; level++)
                Play(level, wins: true);
        }
    }

    [Fact]
    public void A_shift_that_was_cut_short_leads_nowhere()
    {
        Play(0, wins: true);
        var play = Take(turn => Shifts.Start(turn, LevelAt(turn, 1)).Id);
        m_Turns.Clock.Advance(60);
        // A login later than the shift's start marks the shift as cut short. Quitting it then
        // leaves the places at 1 and 0, where an ordinary quit would send the player back to level
        // 0.
        Take(turn => turn.State<CalendarState>().LoggedInAt = turn.Now);
        Take(turn =>
        {
            Shifts.Quit(turn, LevelPlay.Find(turn, play));
            return true;
        });
        Assert.Equal((1, 0), Places());
    }

    [Fact]
    public void Whoever_has_all_stars_always_finds_a_table()
    {
        Take(turn =>
        {
            var levels = turn.Rules.Get<LevelTable>();
            foreach (var level in levels.LevelsInOrder)
                turn.State<LevelState>().Open(level).Stars = [1, 2, 3];
            return true;
        });
        // By this time the ordinary table is gone, so the session found below is the one given for
        // having all stars. Its negative id tells it apart.
        m_Turns.Clock.Advance(5 * Day);

        var session = Take(turn => VipCalls.Show(turn, new(Clean: false))).Session!;

        Assert.True(session.EventId < 0);
        Assert.Equal(7 * Day * 1000, session.EndDate - session.StartDate);
        Play(0, wins: true);
        m_Turns.Clock.Advance(7 * Day);
        // A week later a new table has begun, and the win from the old one does not carry over.
        Assert.Equal((0, 0), Places());
    }

    private static LevelPath LevelAt(Turn turn, int index) => turn.Rules.Get<VipTable>().VipLevels[index].Server.Level;

    private T Take<T>(Func<Turn, T> call) => m_Turns.Do(call);

    /// <summary>Number of completed runs in total, and in a row.</summary>
    private (long All, int InARow) CountTables() =>
        Take(turn => (Tallies.Count(turn, VipMode.CompletedDeed), turn.State<VipState>().CompletedInARow));

    /// <summary>
    /// Asks with Clean off, so that looking does not change the previous level. A missing table
    /// throws, so it cannot be mistaken for places 0 and 0.
    /// </summary>
    private (int Current, int Previous) Places() =>
        Take(turn => VipCalls.Show(turn, new(Clean: false))).Session is { } session
            ? (session.CurrentLevel, session.PreviousLevel)
            : throw new InvalidOperationException("There is no table.");

    private ItemQuantity[] Claim(int level) => Take(turn => VipCalls.Claim(turn, new(level))).Rewards;

    private void Play(int index, bool wins) => Take(turn =>
    {
        var play = Shifts.Start(turn, LevelAt(turn, index));
        // 5000 in each result is enough to win any level played here, and 0 loses it.
        var much = wins ? 5000 : 0;
        return Shifts.Finish(turn, play, new LevelResult(much, much, much, [], []));
    });

    private void Quit(int index) => Take(turn =>
    {
        Shifts.Quit(turn, Shifts.Start(turn, LevelAt(turn, index)));
        return true;
    });
}
