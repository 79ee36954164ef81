/*
 * Takes the first mini-game of a week through starting, finishing, going on after a loss,
 * claiming, buying further plays and the leaderboard. The constructor saves a new player, moves
 * the clock to the next opening and keeps that game in m_First, which the helpers use. Each helper
 * runs its call as a separate turn through Do, so steps share only the saved player and the clock.
 * A win counts after Start, enough time on the clock and a sufficient score, which is the order
 * that Win follows.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests the first mini-game of a week, on its Monday.</summary>
public sealed class MiniGameTests : IDisposable
{
    private const double Day = 24 * 60 * 60;
    private const int Coin = 1;

    private readonly TestTurns m_Turns = new(player: "2-1-4");
    private readonly MiniGameWeek.Opening m_First;

    public MiniGameTests()
    {
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        var now = m_Turns.Begin().Now;
        // Calendar and Now count milliseconds while the clock advances by seconds, hence the
        // division by 1000.
        m_Turns.Clock.Advance((Calendar.NextRun(RunKind.MiniGames, now).Start - now) / 1000.0);
        m_First = Do(turn => MiniGameWeek.Find(turn, turn.Now)[0]);
    }

    private int Target => m_First.Game.Targets[^1];

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_result_counts_once_and_only_after_a_start_and_enough_time()
    {
        Assert.Throws<RefusedException>(() => Finish(Target, win: true));
        Start();
        Finish(Target, win: true);
        Assert.Equal(0, Wins());
        // A win reported without any waiting is accepted as a play, but its score is cut to at
        // most half the target.
        Assert.InRange(Do(MiniGames.FindAll).PlayerData.CumulativeScores.Single().Score, 0, Target / 2);

        Start();
        Wait();
        // This time the clock is right but the score is 0, so the reported win is still not
        // believed.
        Finish(0, win: true);
        Assert.Equal(0, Wins());

        Win();
        // The finished play is used up, so a repeated report is refused and the count stays at 1.
        Assert.Throws<RefusedException>(() => Finish(Target, win: true));
        Assert.Equal(1, Wins());
    }

    /// <summary>Somebody reaches the target, and loses the last life before the time is up.</summary>
    [Fact]
    public void A_win_may_be_reported_before_the_time_is_up()
    {
        Start();
        // Four fifths of the full length is enough time for a win to count.
        m_Turns.Clock.Advance(m_First.Game.Length * 0.8);
        Finish(Target, win: true);
        Assert.Equal(1, Wins());
    }

    [Fact]
    public void Every_win_is_worth_more_on_the_board_than_any_loss()
    {
        Start();
        Wait();
        // Even twice the target brings a loser at most 50 points, while a win at exactly the
        // target stands on the board with 100.
        Assert.InRange(Finish(Target * 2, win: false).Points, 1, 50);
        Start();
        Wait();
        // Points tell only what a play adds to the best one so far, so a score of 1 after the
        // better play above gives 0.
        Assert.Equal(0, Finish(1, win: false).Points);
        // The first target must be at least half of the last: 60 and 100 would pass since 120 >=
        // 100, but 40 and 100 would fail.
        Assert.All(
            Do(static turn => turn.Rules.Get<MiniGameTable>().MiniGames),
            static game => Assert.True(game.Targets[0] * 2 >= game.Targets[^1]));
    }

    /// <summary>An equal or worse play adds nothing, since only the best one counts.</summary>
    [Fact]
    public void Each_play_reports_what_it_adds_to_the_total()
    {
        var total = 0;
        // The second play equals the first and adds nothing; the third scores half as much again
        // and does.
        foreach (var (score, adds) in new[] { (Target, true), (Target, false), (Target * 3 / 2, true) })
        {
            Start();
            Wait();
            var answer = Finish(score, win: true);
            Assert.Equal(adds, answer.Points > 0);
            // The first play adds points but has nothing to beat, so it is no record; only a later
            // improvement is.
            Assert.Equal(adds && total > 0, answer.IsRecord);
            total += answer.Points;
        }
        var tag = Assert.Single(Do(MiniGames.FindAll).TagsNotClaimed);
        // What the plays added must sum up to the player's own row, or the game would show another
        // total than the board.
        Assert.Equal(total, Do(turn => MiniGameBoard.Show(turn, new(tag))).Leaderboard.Single(row => row.IsOwn).Score);
    }

    /// <summary>The week's last game is not open yet.</summary>
    [Fact]
    public void Calls_about_games_that_are_not_open_are_refused()
    {
        var last = Do(turn => MiniGameWeek.Find(turn, turn.Now)[^1]).Id;
        // Besides the unopened game, the ids cover zero, a negative one, the neighbour of the open
        // game and both ends of the int range, where arithmetic on an id could overflow.
        foreach (var id in (int[])[last, 0, -1, m_First.Id + 1, int.MinValue, int.MaxValue])
        {
            Assert.Throws<RefusedException>(() => Do(turn => MiniGames.Start(turn, new(id))));
            Assert.Throws<RefusedException>(() => Do(turn => MiniGames.Buy(turn, new(id))));
            Assert.Throws<RefusedException>(() => Do(turn => MiniGames.Finish(turn, new(id, Target, true))));
            Assert.Throws<RefusedException>(() => Do(turn => MiniGames.Claim(turn, new(id))));
            Assert.Throws<RefusedException>(() => Do(turn => MiniGameBoard.Show(turn, new($"{id}"))));
        }
    }

    [Fact]
    public void A_lost_play_goes_on_once_for_a_clip()
    {
        Start();
        Finish(0, win: false);
        // Without a levelContinue item the call is not refused, but it unlocks nothing.
        Continue();
        Assert.False(IsUnlocked());

        Take(new ItemQuantity("levelContinue", 3, 1));
        Continue();
        Assert.True(IsUnlocked());
        // This starts the second part of the same play. When that is lost too, a new item does not
        // help, since a play can go on only once.
        Start();
        Finish(1, win: false);
        Take(new ItemQuantity("levelContinue", 3, 1));
        Continue();
        Assert.False(IsUnlocked());
    }

    [Fact]
    public void A_play_that_went_on_reports_the_points_of_all_its_parts()
    {
        Start();
        Wait();
        // One point short of the target after the full time, so this is a loss that still earns
        // points.
        var before = Finish(Target - 1, win: false).Points;
        Assert.True(before > 0);
        Take(new ItemQuantity("levelContinue", 3, 1));
        Continue();
        Start();
        // The clock has not moved since the first part ended, so the time played there has to
        // serve for this win. The answer holds the points of the whole play, not just the increase
        // over the first part.
        var points = Finish(Target, win: true).Points;
        var tag = Assert.Single(Do(MiniGames.FindAll).TagsNotClaimed);
        Assert.Equal(points, Do(turn => MiniGameBoard.Show(turn, new(tag))).Leaderboard.Single(row => row.IsOwn).Score);
        Assert.True(points > before);
    }

    [Fact]
    public void The_prize_comes_after_three_wins_and_further_plays_cost()
    {
        Win();
        Win();
        Assert.Throws<RefusedException>(Claim);
        Win();
        // The third win closes the game for further plays until one is bought.
        Assert.Throws<RefusedException>(Start);
        Assert.Contains(new ItemQuantity("currency", Coin, 200), Claim());
        // A repeated claim gets an empty answer instead of a refusal, so a client may safely ask
        // twice without being paid twice.
        Assert.Empty(Claim());

        Assert.Equal([new("currency", Coin, 50)], Buy());
        // The play just bought is still unused, so buying again costs nothing.
        Assert.Empty(Buy());
        Start();
        Assert.False(IsUnlocked());
    }

    [Fact]
    public void What_nobody_has_taken_comes_by_letter()
    {
        for (var win = 0; win < 3; win++)
            Win();
        // The clock stood at the opening, so eight days later the game is over and Start is
        // refused below.
        m_Turns.Clock.Advance(8 * Day);
        var prize = FindGift();
        Assert.Contains(new ItemQuantity("currency", Coin, 200), prize);
        Assert.Throws<RefusedException>(Start);

        // Adds the reward for the player's rank.
        m_Turns.Clock.Advance(7 * Day);
        Assert.True(FindGift().Sum(item => item.Quantity) > prize.Sum(item => item.Quantity));
        Assert.Single(Do(MiniGames.FindAll).TagsNotClaimed);

        // Assert.Single also makes sure that the prize and the rank reward do not arrive as two
        // letters with this subject at once.
        ItemQuantity[] FindGift() => Assert.Single(Letters(), letter => letter.Subject == MiniGames.Title).Items;
    }

    [Fact]
    public void A_play_that_was_left_holds_nothing_up()
    {
        for (var win = 0; win < 3; win++)
            Win();
        Buy();
        Start();
        Assert.True(Do(BusyQuestion.Ask));
        // Ten minutes after its start, an abandoned play no longer counts as being busy.
        m_Turns.Clock.Advance(600);
        Assert.False(Do(BusyQuestion.Ask));

        m_Turns.Clock.Advance(8 * Day);
        Assert.Contains(Letters(), letter => letter.Items.Contains(new("currency", Coin, 200)));
    }

    [Fact]
    public void The_best_of_a_week_is_paid_once_and_gets_the_next_premium_pass_for_less()
    {
        Win();
        var tag = Assert.Single(Do(MiniGames.FindAll).TagsNotClaimed);
        Assert.Contains(Do(turn => MiniGameBoard.Show(turn, new(tag))).Leaderboard, row => row is { IsOwn: true, Score: 100 });
        // The week is still running, so its rank is not final and cannot be paid yet.
        Assert.Throws<RefusedException>(() => Collect(tag));
        Assert.Throws<RefusedException>(() => Collect("7"));

        m_Turns.Clock.Advance(7 * Day);
        Assert.Contains(tag, Do(MiniGames.FindAll).TagsNotClaimed);
        var rank = Do(turn => MiniGameBoard.Show(turn, new(tag))).Leaderboard.Single(row => row.IsOwn).Rank;
        Assert.NotEmpty(Collect(tag));
        Assert.Empty(Collect(tag));
        Assert.DoesNotContain(tag, Do(MiniGames.FindAll).TagsNotClaimed);

        // Read before the discount is given, because Price describes the package as the player
        // would get it at that moment.
        var usual = Price();
        Do(turn =>
        {
            PassDiscount.Give(turn, 1);
            return rank;
        });
        // A fifth off, rounded down by the integer division: 499 would become 39920 / 100 = 399.
        Assert.Equal(usual * 80 / 100, Price());
    }

    private int Price() => Do(turn =>
    {
        var id = turn.Rules.Get<SecretMenuTable>().SecretMenu.PremiumPassId;
        return Packages.Describe(turn, turn.Rules.Get<PackageTable>().Find(id)!).Cost[0].Quantity;
    });

    private T Do<T>(Func<Turn, T> call) => m_Turns.Do(call);

    /// <summary>
    /// The returned value has no meaning; Do needs a function that returns something.
    /// </summary>
    private void Take(ItemQuantity item) => Do(turn =>
    {
        turn.Grant(item);
        return true;
    });

    private void Wait() => m_Turns.Clock.Advance(m_First.Game.Length);

    private void Win()
    {
        Start();
        Wait();
        Finish(Target, win: true);
    }

    private void Start() => Do(turn => MiniGames.Start(turn, new(m_First.Id)));

    private void Continue() => Do(turn => MiniGames.Continue(turn, new(m_First.Id)));

    private MiniGames.PlayAnswer Finish(int score, bool win) => Do(turn => MiniGames.Finish(turn, new(m_First.Id, score, win)));

    private ItemQuantity[] Buy() => Do(turn => MiniGames.Buy(turn, new(m_First.Id))).Costs;

    private ItemQuantity[] Claim() => Do(turn => MiniGames.Claim(turn, new(m_First.Id))).Rewards;

    private ItemQuantity[] Collect(string tag) => Do(turn => MiniGameBoard.Claim(turn, new(tag))).Rewards;

    /// <summary>
    /// A game without an entry counts as zero wins.
    /// </summary>
    private int Wins() => Do(MiniGames.FindAll).PlayerData.Wins.GetValueOrDefault(m_First.Id);

    private bool IsUnlocked() => Do(MiniGames.FindAll).PlayerData.PlayUnlocked.GetValueOrDefault(m_First.Id);

    /// <summary>
    /// ToArray runs the query inside the turn, so no lazy query reads the state after it has ended.
    /// </summary>
    private Letter[] Letters() => Do(static turn => turn.State<InboxState>().Letters.Select(entry => entry.Letter).ToArray());
}
