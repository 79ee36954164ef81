/*
 * Plays evenings of the supper club on TestTurns, with a player who has everything and a clock set
 * to a Saturday. Find returns the current evening, whose id the other helpers need to start
 * levels, win them or unlock the milestone. Each helper runs in a saved turn of its own. Tests of
 * the waiting time call MakeMilestonesWait first, because it replaces the player and the save.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

public sealed class SupperClubTests : IDisposable
{
    private const int Gems = 2, Spoons = 21;

    private static readonly DateTimeOffset s_Saturday = new(2026, 6, 6, 12, 0, 0, TimeSpan.Zero);

    private static readonly LevelPath s_First = new(1, 4, 201), s_Second = new(1, 4, 202), s_Milestone = new(1, 4, 203),
        s_NextUnit = new(2, 2, 201);

    /// <summary>
    /// Not readonly, since MakeMilestonesWait puts turns with other rules in its place.
    /// </summary>
    private TestTurns m_Turns = Begin();

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_milestone_opens_with_the_levels_before_it()
    {
        var run = Find();
        Win(run.Id, s_First);
        Assert.Throws<RefusedException>(() => Start(s_Milestone, run.Id));
        // The milestone opens once both levels before it are won, and the next unit follows it.
        Win(run.Id, s_Second, s_Milestone, s_NextUnit);
        Assert.True(Count(Spoons) > 0);
    }

    [Fact]
    public void A_milestone_can_make_players_wait()
    {
        MakeMilestonesWait();
        var run = Find();
        Win(run.Id, s_First, s_Second);

        Assert.Throws<RefusedException>(() => Start(s_Milestone, run.Id));
        var opensAt = Find().Levels.Single(level => level.Id == s_Milestone).UnlockTimeForMilestoneLevel;
        // The clock has not moved since the levels were won, so the full wait of 20 seconds is
        // left. Advancing by 46 seconds passes it, and unlocking costs nothing.
        Assert.Equal(20_000, opensAt - m_Turns.Clock.Date.ToUnixTimeMilliseconds());
        m_Turns.Clock.Advance(46);

        Assert.Empty(Unlock(run.Id).Costs);
        Win(run.Id, s_Milestone);
    }

    [Fact]
    public void Pearls_open_it_at_once_and_are_paid_once()
    {
        MakeMilestonesWait();
        var run = Find();
        // Gems cannot replace the levels before the milestone, just the wait after them.
        Assert.Throws<RefusedException>(() => Unlock(run.Id));
        Win(run.Id, s_First, s_Second);
        var gems = Count(Gems);

        Assert.Equal([new ItemQuantity("currency", Gems, 2)], Unlock(run.Id).Costs);
        // Unlocking again is accepted without a charge, so the balance below falls by 2 and not by
        // 4.
        Assert.Empty(Unlock(run.Id).Costs);

        Assert.Equal(gems - 2, Count(Gems));
        Start(s_Milestone, run.Id);
    }

    [Fact]
    public void Who_plays_well_is_first_after_the_last_table_and_not_before()
    {
        var run = Find().Id;
        Win(run, s_First, s_Second);
        Win(run, s_Milestone, s_NextUnit);
        // Four of the six levels are not enough for the first rank; the last two bring it.
        Assert.NotEqual(1, FindRank());

        Win(run, new LevelPath(2, 2, 202), new LevelPath(2, 2, 203));
        Assert.Equal(1, FindRank());

        int FindRank() => Do(turn => Leaderboards.FindRank(turn, Events.Find(turn, run)!.Contest));
    }

    [Fact]
    public void The_game_always_knows_of_one_evening_of_the_club()
    {
        for (var day = 0; day < 7; day++)
        {
            // Find itself fails unless exactly one evening is shown, here on seven days in a row.
            Find();
            m_Turns.Clock.Advance(24 * 60 * 60);
        }
    }

    private static TestTurns Begin(Action<JsonObject>? change = null)
    {
        var turns = new TestTurns(change, player: "all");
        // The clock is set before the first login, so that the player begins on the Saturday too.
        turns.Clock.Advance((s_Saturday - turns.Clock.Date).TotalSeconds);
        turns.Save(turns.BeginAsNewPlayer());
        return turns;
    }

    private void MakeMilestonesWait()
    {
        m_Turns.Dispose();
        // TestTurns runs without a trial, so the trial's changes are applied to the tables
        // directly.
        var trial = Trial.Find(new ServerOptions
        {
            Folder = "", Trial = "milestoneWait", FeatureAssemblies = [typeof(LocalServer).Assembly],
        })!;
        m_Turns = Begin(tables => trial.Change(tables));
    }

    private EventAnswer Find() => Assert.Single(Do(EventCalls.Show).Events, answer => answer.TemplateId == 3);

    private Milestones.UnlockAnswer Unlock(int run) => Do(turn => Milestones.Unlock(turn, new(run, s_Milestone)));

    private int Count(int currency) => Do(turn => Inventory.Count(turn, "currency", currency));

    private string Start(LevelPath level, int run) => Do(turn => Shifts.Start(turn, level, eventId: run).Id);

    private void Win(int run, params LevelPath[] levels)
    {
        foreach (var level in levels)
        {
            // Starting and finishing are separate turns, so the play has to be found again by its
            // id in the save.
            var play = Start(level, run);
            Do(turn => Shifts.Finish(turn, LevelPlay.Find(turn, play), new LevelResult(2000, 0, 0, [], [])));
        }
    }

    private T Do<T>(Func<Turn, T> action) => m_Turns.Do(action);
}
