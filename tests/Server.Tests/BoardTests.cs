/*
 * Puts leaderboards, streaks, prizes and profiles to the test through turns of single players. The
 * constructor saves two players and moves the clock to the start of a map event, and xUnit builds
 * a new instance for each test. Tests act through Do, which runs a function in a turn of the named
 * player, and Week builds the contest from that turn's time. Moving the clock is how they reach
 * later days, the end of a run or the next one.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests a contest of two levels over a week that begins on Monday, like the tests' clock.</summary>
public sealed class BoardTests : IDisposable
{
    private const double Day = 24 * 60 * 60;
    private const string First = "1-201-1", Second = "1-201-2";

    private readonly TestTurns m_Turns = new(player: "diner");

    public BoardTests()
    {
        foreach (var player in new[] { "anna", "ben" })
            m_Turns.Save(m_Turns.BeginAsNewPlayer(player));
        // Run times are in milliseconds but the clock advances by seconds, hence the division. The
        // next run starts later than now, so each test begins at the first moment of a run.
        var now = m_Turns.Begin().Now;
        m_Turns.Clock.Advance((Calendar.NextRun(RunKind.MapEvent, now).Start - now) / 1000.0);
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void The_best_scores_of_players_stand_among_ten_rivals_once_they_have_a_name()
    {
        Do("anna", turn => Name(turn, "Anna"));
        // The best score of each level counts, and the levels are added up: 1900 + 50 = 1950,
        // while 500 is dropped. Ben has 1950 too but no name yet, so 11 rows are ten rivals and
        // Anna.
        Score("anna", First, 1900);
        Score("anna", First, 500);
        Score("anna", Second, 50);
        Score("ben", First, 1950);

        var rows = Do("anna", turn => Leaderboards.Read(turn, Week(turn)));
        Assert.Equal(11, rows.Length);
        Assert.Equal(Enumerable.Range(1, 11), rows.Select(row => row.Rank));
        Assert.Equal((1950, "anna", "Anna"), Describe(rows.Single(row => row.IsOwn)));

        Do("ben", turn => Name(turn, "Ben"));
        rows = Do("anna", turn => Leaderboards.Read(turn, Week(turn)));
        // Earlier scores win ties, and the ids of other players are not sent.
        Assert.Equal([(1950, "anna", "Anna"), (1950, "Ben", "Ben")], rows.Take(2).Select(Describe));
        // On the first level alone Ben's 1950 beats Anna's 1900, although she leads the whole
        // board.
        Assert.Equal(2, Do("anna", turn => Leaderboards.FindRank(turn, Week(turn), First)));

        static (int, string, string) Describe(BoardRow row) => (row.Score, row.Player.Id, row.Player.DisplayName);
    }

    [Fact]
    public void Everybody_sees_who_has_the_premium_pass_until_its_season_ends()
    {
        foreach (var player in new[] { "anna", "ben" })
            Do(player, turn => Name(turn, player));
        Do("ben", static turn =>
        {
            Profiles.ShowPass(turn, Calendar.FindRun(RunKind.Episode, turn.Now)!.Value.Id);
            return true;
        });
        Score("ben", First, 1900);

        Assert.Equal([DatedTags.Season], FindTags());
        // 28 days are four whole weeks, so the clock lands in a later map event. Ben must score
        // again there, or Single would find no row of his.
        m_Turns.Clock.Advance(28 * Day);
        Score("ben", First, 1900);
        Assert.Empty(FindTags());

        string[] FindTags() => Do(
            "anna", turn => Leaderboards.Read(turn, Week(turn)).Single(row => row.Player.DisplayName == "ben").Player.SmpTag);
    }

    [Fact]
    public void Rivals_get_better_by_the_day_and_the_last_place_is_kept_for_the_prize()
    {
        Score("anna", First, 700);
        var before = Do("anna", turn => Leaderboards.FindRank(turn, Week(turn)));
        m_Turns.Clock.Advance(3 * Day);
        var later = Do("anna", turn => Leaderboards.FindRank(turn, Week(turn)));
        Assert.True(later > before, $"{before} and then {later}");

        // Kept in a variable because Week follows the clock. A map event lasts four days; five
        // days after its start the rank stands still and the late 99999 is ignored.
        var week = Do("anna", Week);
        m_Turns.Clock.Advance(2 * Day);
        Assert.Equal(later, Do("anna", turn => Leaderboards.FindRank(turn, week)));
        Do("anna", turn => Report(turn, week, First, 99999));
        Assert.Equal(700, Do("anna", turn => Leaderboards.FindScore(turn, week)));

        m_Turns.Clock.Advance(300 * Day);
        Assert.Equal(0, Do("anna", turn => Leaderboards.FindRank(turn, week)));
    }

    [Fact]
    public void A_streak_grows_with_each_run_up_to_three_and_ends_with_a_missed_one()
    {
        var streaks = new List<int>();
        foreach (var points in new[] { 1000, 1000, 999, 1000, 1000, 1000, 1000, 0 })
        {
            // Counted before this week's score, so each number tells of earlier runs only: the 999
            // of the third week shows as 0 in the fourth. The final 0 points show only after the
            // loop.
            streaks.Add(Do("anna", turn => Streaks.Count(turn, Week(turn).Run)));
            Score("anna", First, points);
            m_Turns.Clock.Advance(7 * Day);
        }
        Assert.Equal([0, 1, 2, 0, 1, 2, 3, 3], streaks);
        Assert.Equal(0, Do("anna", turn => Streaks.Count(turn, Week(turn).Run)));
    }

    [Theory]
    [InlineData(1, 15), InlineData(3, 10), InlineData(6, 6), InlineData(0, 0)]
    public void Places_win_pearls(int rank, int pearls) => Assert.Equal(
        pearls,
        Do("anna", turn =>
        {
            turn.Grant(Prizes.Find(turn, Week(turn), rank));
            return turn.Granted.Sum(item => item.Quantity);
        }));

    /// <summary>
    /// Status 403 answers a name of unfit form, 410 one that is already in use. Case makes no
    /// difference: "BEN" collides with Ben.
    /// </summary>
    [Theory]
    [InlineData("<b>Anna</b>", 403), InlineData("Al", 403), InlineData("  ", 403), InlineData("A name that is too long", 403)]
    [InlineData("BEN", 410), InlineData("otis", 410)]
    public void Such_names_are_refused(string name, int status)
    {
        Do("ben", turn => Name(turn, "Ben"));
        Assert.Equal(status, Assert.Throws<RefusedException>(() => Do("anna", turn => Name(turn, name))).Status);
    }

    [Fact]
    public void The_first_name_is_free_and_a_deleted_player_leaves_his_to_others()
    {
        Assert.Empty(Do("anna", turn => Name(turn, " Anna ")));
        // Free because it equals the name already held once the spaces around that are ignored;
        // the first real change costs a gem.
        Assert.Empty(Do("anna", turn => Name(turn, "Anna")));
        Assert.Equal([ItemQuantity.Gems(1)], Do("anna", turn => Name(turn, "Anna B")));
        Do("anna", turn => Report(turn, Week(turn), First, 900));
        Do("anna", turn =>
        {
            turn.Tell(new PlayerDeleted());
            return true;
        });
        Assert.Empty(Do("ben", turn => Name(turn, "Anna B")));
        // Ten rows are the rivals alone: Ben has not scored, and Anna's 900 went with her.
        Assert.Equal(10, Do("ben", turn => Leaderboards.Read(turn, Week(turn))).Length);
    }

    [Fact]
    public void Only_earned_mementos_stand_beside_a_name()
    {
        Assert.Throws<RefusedException>(() => Do("anna", turn => Show(turn, 3018)));
        Do("anna", turn => turn.State<MementoState>().Earned.TryAdd(3018, turn.Now));
        Do("anna", turn => Show(turn, 3018));
        Assert.Equal(3018, Do("anna", turn => Profiles.Find(turn, "anna").MementoId));

        static bool Show(Turn turn, int memento)
        {
            Profiles.SetPicture(turn, new(memento));
            return true;
        }
    }

    private static Contest Week(Turn turn) => new(
        Calendar.RunAround(RunKind.MapEvent, turn.Now), new Dictionary<string, int> { [First] = 1000, [Second] = 1000 });

    private static ItemQuantity[] Name(Turn turn, string name) => Profiles.SetName(turn, new(name)).Costs;

    private static bool Report(Turn turn, Contest contest, string level, int points)
    {
        Leaderboards.Report(turn, contest, level, points);
        return true;
    }

    private void Score(string player, string level, int points) =>
        Do(player, turn => Report(turn, Week(turn), level, points));

    private T Do<T>(string player, Func<Turn, T> act) => m_Turns.Do(act, player);
}
