/*
 * Checks quick play, which deals one level at a time to a player who has finished the story and
 * pays biscuits that dig out chests. The constructor saves such a player, and each Take then runs
 * one call in a turn of its own, so only ids and plain values pass from call to call. Ask reads
 * the dealt level and Play starts and finishes a shift in it. Since a win deals another level, Ask
 * has to come again before the next Play.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests quick play after the story.</summary>
public sealed class QuickPlayTests : IDisposable
{
    private const double Day = 24 * 60 * 60;
    private const int Biscuits = 26;

    private readonly TestTurns m_Turns = new(player: "all");

    public QuickPlayTests() => m_Turns.Save(m_Turns.BeginAsNewPlayer());

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Wins_pay_biscuits_and_lead_to_other_venues_and_each_fifth_shift_is_hard()
    {
        var stars = CountStars();
        var levels = new List<LevelPath>();
        // The counter tells how many shifts were won before this one, so it is one behind the
        // number, and the fifth shift is the hard one.
        for (var number = 1; number <= 6; number++)
        {
            var session = Ask();
            Assert.Equal((number - 1, number == 5), (session.CurrentLevelCount, session.CurrentLevelHard));
            Assert.Single(session.WinConditions);
            // All buttons are shown, even in a level that had none.
            Assert.Equal(
                session.CurrentLevelId.VenueId == 1 ? [2004, 2005] : [2004, 2005, 2006],
                Take(turn => LevelCalls.Show(turn, new(session.CurrentLevelId, InfiniteMode: true))).StorePackages
                    .Select(package => package.Id).Intersect([2004, 2005, 2006]));
            levels.Add(session.CurrentLevelId);
            Play(session.CurrentLevelId, wins: true);
        }

        // Five ordinary wins pay 5 each and the hard one 10, which makes 35.
        Assert.Equal(5 * 5 + 10, Take(turn => Inventory.Count(turn, "currency", Biscuits)));
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.NotEqual(pair.First.VenueId, pair.Second.VenueId));
        // Quick play leaves the stars of the story alone.
        Assert.Equal(stars, CountStars());
        // After a day the count of shifts begins at 0 again.
        m_Turns.Clock.Advance(Day);
        Assert.Equal(0, Ask().CurrentLevelCount);
    }

    [Fact]
    public void A_lost_level_stays_until_the_third_time()
    {
        var level = Ask().CurrentLevelId;
        Play(level, wins: false);
        Play(level, wins: false);
        Assert.Equal(level, Ask().CurrentLevelId);
        // The third loss in a row deals another level. None of the three pays biscuits.
        Play(level, wins: false);
        Assert.NotEqual(level, Ask().CurrentLevelId);
        Assert.Equal(0, Take(turn => Inventory.Count(turn, "currency", Biscuits)));
    }

    [Fact]
    public void Only_the_dealt_level_can_be_started_and_the_same_level_is_still_one_of_the_story()
    {
        var dealt = Ask();
        var other = Take(turn => turn.Rules.Get<LevelTable>().LevelsInOrder.Last(level => level != dealt.CurrentLevelId));
        Assert.Throws<RefusedException>(() => Play(other, wins: true));
        // Asking about another level does not change the deal, and the answer still names the
        // dealt one.
        Assert.Equal(
            dealt.CurrentLevelId,
            Take(turn => LevelCalls.Show(turn, new(other, InfiniteMode: true))).InfinitePlaySession!.CurrentLevelId);

        // Without isInfinite this is a shift of the story. Winning it does not use up the dealt
        // level.
        Take(turn => Shifts.Finish(turn, Shifts.Start(turn, dealt.CurrentLevelId), new LevelResult(5000, 500, 500, [], [])));

        Assert.Equal(dealt.CurrentLevelId, Ask().CurrentLevelId);
        Assert.Null(Take(turn => LevelCalls.Show(turn, new(dealt.CurrentLevelId))).InfinitePlaySession);
    }

    [Fact]
    public void Biscuits_dig_out_chests_which_pay_once_and_take_turns()
    {
        Assert.Throws<RefusedException>(() => Take(TreasureDigs.Dig));
        Win(1);
        // The values are biscuits, digs done, digs needed, whether the chest is ready, and the
        // place.
        Assert.Equal((5, 0, 2, false, 1), Ready());
        Win(2);
        // The three wins made 15 biscuits. A dig costs 10, so one was done and 5 are left.
        Assert.Equal((5, 1, 2, false, 1), Ready());
        Assert.Throws<RefusedException>(() => Take(TreasureDigs.Dig));
        Win(1);
        Assert.Equal((0, 2, 2, true, 1), Ready());
        Win(3);
        // These wins include the fifth shift and would pay 20, but while a chest is waiting the
        // biscuits stop at 9, one short of a dig.
        Assert.Equal((9, 2, 2, true, 1), Ready());

        var pearls = Take(turn => Inventory.Count(turn, "currency", 2));
        Assert.Contains(new ItemQuantity("currency", 1, 300), Take(TreasureDigs.Dig).Rewards);
        Assert.Equal(pearls + 1, Take(turn => Inventory.Count(turn, "currency", 2)));
        Assert.Throws<RefusedException>(() => Take(TreasureDigs.Dig));
        // Claiming keeps the 9 biscuits and moves on to the second place, whose chest needs four
        // digs.
        Assert.Equal((9, 0, 4, false, 2), Ready());
    }

    [Fact]
    public void A_report_that_comes_again_brings_no_more_biscuits()
    {
        var level = Ask().CurrentLevelId;
        var play = Take(turn => Shifts.Start(turn, level, isInfinite: true)).Id;
        m_Turns.Clock.Advance(15 * 60);
        var goal = Take(turn => QuickPlay.GoalsOf(turn, level)).Single().Target;
        Take(turn => Shifts.Finish(turn, LevelPlay.Find(turn, play), new LevelResult(goal, goal, goal, [], [])));
        var dealt = Ask().CurrentLevelId;

        // Reports the same shift again by its id. The biscuits stay at 5 and the level dealt after
        // the first report stays too.
        var again = Take(turn => LevelCalls.Finish(turn, new(play, new ShiftReport { Coins = goal })));

        Assert.Equal((5, dealt), (again.VovadazTreasureStatus!.Biscuits, again.InfinitePlaySession!.CurrentLevelId));
        Assert.Equal(5, Take(turn => Inventory.Count(turn, "currency", Biscuits)));
    }

    [Fact]
    public void Each_answer_about_a_level_tells_of_the_chest()
    {
        var ofStory = new LevelPath(1, 1, 4);
        Assert.NotNull(Take(turn => LevelCalls.Show(turn, new(ofStory))).VovadazTreasureStatus);
        var play = Take(turn => Shifts.Start(turn, ofStory)).Id;
        Assert.NotNull(Take(turn => LevelCalls.Quit(turn, new(play, new ShiftReport()))).VovadazTreasureStatus);
        // This player has not finished the story, so the same question brings no word of a chest.
        using var turns = new TestTurns(player: "3-2-5");
        turns.Save(turns.BeginAsNewPlayer());
        Assert.Null(turns.Do(turn => LevelCalls.Show(turn, new(ofStory))).VovadazTreasureStatus);
    }

    [Fact]
    public void Before_the_end_of_the_story_there_is_none()
    {
        using var turns = new TestTurns(player: "3-2-5");
        turns.Save(turns.BeginAsNewPlayer());
        Assert.Null(turns.Do(QuickPlay.Show).InfinitePlaySession);
        // Winning 3-2-5 ends the story, and the next answer has a session.
        turns.Do(turn => Shifts.Finish(
            turn, Shifts.Start(turn, new LevelPath(3, 2, 5)), new LevelResult(50000, 5000, 5000, [], [])));
        Assert.NotNull(turns.Do(QuickPlay.Show).InfinitePlaySession);
    }

    /// <summary>
    /// Gives all zeros if there is no status, which matches none of the expected values, as places
    /// count from 1.
    /// </summary>
    private (int Biscuits, int Dig, int Target, bool IsReady, int Location) Ready() => Take(TreasureDigs.Describe) is { } status
        ? (status.Biscuits, status.Dig, status.DigTarget, status.IsReadyToClaim, status.Location)
        : default;

    private void Win(int shifts)
    {
        for (var i = 0; i < shifts; i++)
            Play(Ask().CurrentLevelId, wins: true);
    }

    private T Take<T>(Func<Turn, T> call) => m_Turns.Do(call);

    private QuickPlaySession Ask() => Take(QuickPlay.Show).InfinitePlaySession!;

    private int CountStars() => Take(turn => turn.State<LevelState>().Progress.Sum(level => level.Stars.Length));

    private void Play(LevelPath level, bool wins)
    {
        // Lets energy regenerate.
        m_Turns.Clock.Advance(15 * 60);
        Take(turn =>
        {
            // The same figure goes into all three scores, so the shift is won or lost whatever its
            // goal measures.
            var much = wins ? 50000 : 0;
            return Shifts.Finish(turn, Shifts.Start(turn, level, isInfinite: true), new LevelResult(much, much, much, [], []));
        });
    }
}
