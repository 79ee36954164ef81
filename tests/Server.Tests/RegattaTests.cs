/*
 * Follows timed event runs from the first shift to the prizes, on a clock that the tests move
 * themselves. The constructor sets the clock before it saves the player, so each test begins at
 * the same moment of a run. Start, Finish and Claim each run in a turn of their own through Do, so
 * a shift is passed on by its id. List is more than a look: after prizes are collected, its first
 * answer still shows the run and the next one does not.
 */
namespace Marrowick.Server.Tests;

public sealed class RegattaTests : IDisposable
{
    private const int Coins = 1, Gems = 2, Pennants = 9, Rosettes = 11;
    private const double Day = 24 * 60 * 60;

    private static readonly DateTimeOffset s_Thursday = new(2026, 6, 4, 12, 0, 0, TimeSpan.Zero);
    /// <summary>
    /// The first level is open from the start, the second only after a win in the first.
    /// </summary>
    private static readonly LevelPath s_First = new(1, 201, 1), s_Second = new(1, 201, 2);

    private readonly TestTurns m_Turns = new(player: "all");

    public RegattaTests()
    {
        // Moves the clock on from its own start to a fixed noon, so that the same run is open in
        // each test.
        m_Turns.Clock.Advance((s_Thursday - m_Turns.Clock.Date).TotalSeconds);
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_shift_takes_event_energy_and_counts_with_its_best_score()
    {
        var run = List()[0];
        Assert.Equal([s_First], OpenLevels(run.Id));
        Assert.Throws<RefusedException>(() => Start(s_Second, run.Id));
        var energy = Do(turn => Energy.Read(turn).Energy);
        var stars = Do(turn => VenueProgress.Read(turn)[0].TotalStarsEarned);

        var answer = Play(s_First, run.Id, coins: 950);
        Assert.Equal((run.Id, 950, 950), (answer.EventId, answer.BaseScore, answer.Score));
        Assert.Contains(answer.EventLeaderboard!, row => row is { IsOwn: true, Score: 950 });
        Assert.Contains(answer.LevelLeaderboard!, row => row is { IsOwn: true, Score: 950 });
        // A weaker second shift still pays its pennants, 950 + 300 = 1250, but the level keeps its
        // best score of 950.
        Play(s_First, run.Id, coins: 300);

        // Both shifts were paid with event energy, so the ordinary energy is unchanged.
        Assert.Equal((energy, 20), (Do(turn => Energy.Read(turn).Energy), Do(turn => (int)Energy.Read(turn, EnergyKind.Event).Energy)));
        Assert.Equal(stars, Do(turn => VenueProgress.Read(turn)[0].TotalStarsEarned));
        Assert.Equal(1250, Count(Pennants));
        Assert.Equal((950, 2), (List()[0].Levels[0].Score, List()[0].Levels[0].WinConditionsMet.Length));
        Assert.Equal([s_First, s_Second], OpenLevels(run.Id));
    }

    [Fact]
    public void Goals_and_places_are_paid_once_and_the_place_only_after_the_end()
    {
        var run = List()[0];
        Assert.Throws<RefusedException>(() => Do(turn => EventCalls.ClaimLevel(turn, new(run.Id, s_First))));
        var coins = Count(Coins);
        Play(s_First, run.Id, coins: 950);
        // A score of 950 reaches two of three goals. Their rewards are paid with the shift, so
        // claiming them afterwards brings nothing.
        Assert.Equal([true, true, false], List()[0].Levels[0].RewardsClaimed);
        Assert.Empty(Do(turn => EventCalls.ClaimLevel(turn, new(run.Id, s_First))).Rewards);
        // The player gets the 950 coins of the shift and 250 more as rewards.
        Assert.Equal((coins + 950 + 250, 2), (Count(Coins), Count(Rosettes)));
        Play(s_First, run.Id, coins: 9000);
        // The prize for the place has to wait until the run is over.
        Assert.Throws<RefusedException>(() => Do(turn => EventCalls.Claim(turn, new(run.Id))));

        m_Turns.Clock.Advance(Day);
        Assert.Throws<RefusedException>(() => Start(s_First, run.Id));
        var rank = Do(turn => Leaderboards.FindRank(turn, Events.Find(turn, run.Id)!.Contest));
        var gems = Count(Gems);
        Do(turn => EventCalls.Claim(turn, new(run.Id)));
        Assert.Equal(1, rank);
        Assert.Equal(gems + 15, Count(Gems));

        Assert.Empty(Do(turn => EventCalls.Claim(turn, new(run.Id))).Rewards);
        // The calls from here on depend on their order. The first list shows the run as collected,
        // the second drops it, and from then on a claim is refused and no longer answered with
        // nothing.
        Assert.True(Assert.Single(List(), answer => answer.Id == run.Id).IsCollected);
        Assert.DoesNotContain(List(), answer => answer.Id == run.Id);
        Assert.Throws<RefusedException>(() => Do(turn => EventCalls.Claim(turn, new(run.Id))));
    }

    [Fact]
    public void An_event_that_ends_in_mid_shift_pays_the_shift()
    {
        var run = List()[0];
        var play = Start(s_First, run.Id);
        m_Turns.Clock.Advance(Day);

        // The shift began in time, so it counts although the run ended meanwhile.
        Assert.Equal(500, Finish(play, 500).BaseScore);

        Assert.Equal(500, Count(Pennants));
        Assert.DoesNotContain(List(), answer => answer.Id == run.Id);
    }

    [Fact]
    public void Whoever_does_not_come_back_in_time_gets_his_prizes_by_letter_and_begins_anew()
    {
        var run = List()[0];
        Play(s_First, run.Id, coins: 1400);

        m_Turns.Clock.Advance(5 * Day);
        var next = List()[0];
        Assert.Equal(1, next.LeaderboardStreak);
        Assert.All(next.Levels, level => Assert.Equal(0, level.Score));
        // Five days later a new run leads the list, but the old one is still there to be claimed.
        // After four more days it is gone and its prizes are in a letter.
        Assert.Contains(List(), answer => answer.Id == run.Id);
        m_Turns.Clock.Advance(4 * Day);

        Assert.DoesNotContain(List(), answer => answer.Id == run.Id);
        Assert.Contains(
            Do(turn => turn.State<InboxState>().Letters),
            entry => entry.Letter.Items.Contains(new ItemQuantity("currency", Coins, 500)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shift_reported_after_the_prizes_were_collected_wins_them_no_second_time(bool isAfterAll)
    {
        var run = List()[0];
        Play(s_First, run.Id, coins: 9000);
        // Both times are in milliseconds. The clock stops 60 seconds before the end, and the 90
        // seconds after the start put the report 30 seconds past it.
        m_Turns.Clock.Advance((run.EndDate - Do(turn => turn.Now)) / 1000.0 - 60);
        var late = Start(s_First, run.Id);
        m_Turns.Clock.Advance(90);
        Do(turn => EventCalls.Claim(turn, new(run.Id)));
        // This first list uses up the one that still shows the collected run.
        List();
        Assert.DoesNotContain(List(), answer => answer.Id == run.Id);
        if (isAfterAll)
            m_Turns.Clock.Advance(7.5 * Day);
        var rosettes = Count(Rosettes);

        Finish(late, 9000);
        if (!isAfterAll)
        {
            Play(s_First, run.Id, coins: 9000);
            Assert.Empty(Do(turn => EventCalls.ClaimLevel(turn, new(run.Id, s_First))).Rewards);
        }

        // Nine days are enough for unclaimed prizes to come by letter, as in the test above, so a
        // second payment would show here.
        m_Turns.Clock.Advance(9 * Day);
        Assert.DoesNotContain(
            Do(turn => turn.State<InboxState>().Letters),
            entry => Array.Exists(entry.Letter.Items, item => item is { Type: "currency", RefId: Gems or Rosettes }));
        Assert.Equal(rosettes, Count(Rosettes));
    }

    [Fact]
    public void The_mast_costs_rosettes_and_makes_a_pennant_a_minute()
    {
        var run = List()[0];
        var mast = new MapCalls.ItemRequest(5003, 500301);
        Assert.Throws<RefusedException>(() => Do(turn => MapCalls.Change(turn, mast)));
        Play(s_First, run.Id, coins: 3000);
        // Together with those from the shift this is just the price of the mast, as none are left
        // in the end.
        Do(turn => GiveRosettes(turn, 7));
        Do(turn => MapCalls.Change(turn, mast));
        var (coins, pennants) = (Count(Coins), Count(Pennants));

        // Activating costs 100 coins, after which half an hour makes 30 pennants.
        Do(turn => PointGenerators.Activate(turn, mast));
        m_Turns.Clock.Advance(30 * 60);
        Do(turn => PointGenerators.Collect(turn, mast));
        Assert.Equal((coins - 100, pennants + 30, 0), (Count(Coins), Count(Pennants), Count(Rosettes)));
        m_Turns.Clock.Advance(Day / 4);
        Do(turn => PointGenerators.Collect(turn, mast));
        // Six hours would make 360 more, but only 90 come, so the mast stops at 120 for one
        // activation.
        Assert.Equal(pennants + 120, Count(Pennants));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-103)]
    [InlineData(2060599)]
    public void A_run_that_cannot_be_is_none(int id) => Assert.Null(Do(turn => Events.Find(turn, id)));

    /// <summary>
    /// Returns a value only because Do needs a function with a result.
    /// </summary>
    private static bool GiveRosettes(Turn turn, int count)
    {
        turn.Grant(new ItemQuantity("currency", Rosettes, count));
        return true;
    }

    private EventAnswer[] List() => Do(EventCalls.Show).Events;

    /// <summary>
    /// Gives an empty array if there is no such run.
    /// </summary>
    private LevelPath[] OpenLevels(int run) =>
        Do(turn => Events.Find(turn, run) is { } found ? Array.FindAll(found.Levels, found.IsLevelOpen) : []);

    private int Count(int currency) => Do(turn => Inventory.Count(turn, "currency", currency));

    private string Start(LevelPath level, int run) => Do(turn => Shifts.Start(turn, level, eventId: run).Id);

    private EndAnswer Play(LevelPath level, int run, int coins) => Finish(Start(level, run), coins);

    private EndAnswer Finish(string play, int coins) => Do(turn =>
    {
        var found = LevelPlay.Find(turn, play);
        var result = Shifts.Finish(turn, found, new LevelResult(coins, 0, 0, [], []));
        // Passes the nearly empty answer through Complete, as the tests read the event's scores
        // and leaderboards from what it returns.
        return ModeQuestion.Ask(turn, found).Complete(new EndAnswer(
            found.Level, [], [], [], result.ProjectPoints, 0, 0, 0, [], 0, 0, 0, 0, [], []));
    });

    private T Do<T>(Func<Turn, T> act) => m_Turns.Do(act);
}
