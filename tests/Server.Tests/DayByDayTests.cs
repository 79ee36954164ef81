/*
 * Simulates a player over two seasons and a five-year absence, to keep rewards within what prices
 * can bear. Each day logs in, plays shifts, then runs every habit found in the test assembly and
 * measures only what the habits gained. The clock moves on a day at the end of LiveADay, so calls
 * to it must follow one another in order.
 */
using System.Reflection;

namespace Marrowick.Server.Tests;

/// <summary>Plays whole seasons day by day.</summary>
public sealed class DayByDayTests : IDisposable
{
    private const int DaysOfSeason = 28, ShiftsPerDay = 3;
    private const double Day = 24 * 60 * 60;

    /// <summary>
    /// A method marked as a habit anywhere in this assembly joins the simulation and can move the
    /// averages. It must be public, static and fit Action&lt;Turn&gt;, or creating the delegate
    /// throws.
    /// </summary>
    private static readonly MethodInfo[] s_Habits =
    [
        .. typeof(DayByDayTests).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public))
            .Where(method => method.IsDefined(typeof(HabitAttribute))),
    ];

    private TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    /// <summary>Rewards besides those of shifts, with upper limits for a season's averages.</summary>
    [Theory]
    [InlineData("2-1-4", 1000, 6)]
    [InlineData("all", 1600, 10)]
    public void Seasons_give_no_more_than_the_prices_can_bear_and_after_five_years_all_is_there(
        string player, int coins, int pearls)
    {
        // Frees the turns made by the field's initializer before they are replaced; the test
        // framework disposes the new ones.
        Dispose();
        m_Turns = new TestTurns(player: player);
        // The first day is played but not counted in the averages.
        LiveADay();
        for (var season = 0; season < 2; season++)
        {
            // ToArray is essential: LiveADay changes the state, and without it each of the four
            // averages below would play another 28 days.
            var gains = Enumerable.Range(0, DaysOfSeason).Select(_ => LiveADay()).ToArray();
            Assert.InRange(gains.Average(gain => gain.Coins), 1, coins);
            Assert.InRange(gains.Average(gain => gain.Pearls), 1, pearls);
            Assert.InRange(gains.Average(gain => gain.Power), 0, 20);
            Assert.InRange(gains.Average(gain => gain.Helpers), 0, 2);
        }

        m_Turns.Clock.Advance(5 * 365 * Day);
        var turn = LogIn();
        // Five years away may not pile up a message for each run missed.
        Assert.InRange(InboxCalls.Show(turn).Messages.Length, 1, 3);
        m_Turns.Save(turn);
        LiveADay();
        turn = m_Turns.Begin();
        Assert.Equal(
            Calendar.RunAround(RunKind.Episode, turn.Now).Id, turn.State<EpisodeState>().Running!.Id);
        Assert.Empty(turn.State<EpisodeState>().Ended);
        // Runs that ended during the absence must be gone, or the saved state would keep growing.
        Assert.DoesNotContain(turn.State<CalendarState>().Runs, joined => joined.Run.End <= turn.Now);
    }

    private Turn LogIn()
    {
        var turn = m_Turns.Begin();
        Players.Welcome(turn);
        return turn;
    }

    /// <summary>Plays a day. Returns the gains besides those of shifts.</summary>
    private Goods LiveADay()
    {
        var turn = LogIn();
        for (var shift = 0; shift < ShiftsPerDay; shift++)
            PlayShift(turn);
        m_Turns.Save(turn);
        turn = m_Turns.Begin();
        // Counted after login and shifts, so that their gains stay out of the result.
        var before = Goods.Count(turn);
        m_Turns.Save(turn);
        foreach (var habit in s_Habits)
        {
            turn = m_Turns.Begin();
            habit.CreateDelegate<Action<Turn>>()(turn);
            m_Turns.Save(turn);
        }
        var gain = Goods.Count(turn) - before;
        m_Turns.Clock.Advance(Day);
        return gain;
    }

    /// <summary>Plays a level with open goals; those of episodes and events come before the story.</summary>
    private static void PlayShift(Turn turn)
    {
        var table = turn.Rules.Get<LevelTable>();
        // False sorts before true, so levels outside the story come first. With no open goal left,
        // or no progress yet, 1-1-1 is played.
        var next = turn.State<LevelState>().Progress
            .Where(progress => progress.Stars.Length < table.FindLevel(progress.Level)!.WinConditions.Length)
            .OrderBy(progress => LevelTable.IsOfStory(progress.Level))
            .FirstOrDefault()?.Level ?? new LevelPath(1, 1, 1);
        var points = table.FindLevel(next)!.WinConditions[^1].Target;
        Shifts.Finish(turn, Shifts.Start(turn, next), new LevelResult(points, points, points, [], []));
    }

    /// <param name="Power">Energy.</param>
    /// <param name="Helpers">Number of boosts of any kind.</param>
    private readonly record struct Goods(int Coins, int Pearls, int Power, int Helpers)
    {
        /// <summary>
        /// A part can be negative when the habits spend more than they bring.
        /// </summary>
        public static Goods operator -(Goods after, Goods before) => new(
            after.Coins - before.Coins, after.Pearls - before.Pearls, after.Power - before.Power,
            after.Helpers - before.Helpers);

        /// <summary>
        /// Energy is cut to a whole number, so 35.9 counts as 35.
        /// </summary>
        public static Goods Count(Turn turn) => new(
            Inventory.Count(turn, "currency", 1),
            Inventory.Count(turn, "currency", 2),
            (int)Energy.Read(turn).Energy,
            turn.Rules.Get<BoostTable>().Boosts.Sum(boost => Inventory.Count(turn, Boosts.Type, boost.Id)));
    }
}
