using System.Reflection;

namespace Marrowick.Server.Tests;

/// <summary>Seasons as a player lives through them, a day at a time.</summary>
public sealed class DayByDayTests : IDisposable
{
    private const int Coins = 1, Pearls = 2;
    private const int DaysOfSeason = 28, ShiftsPerDay = 3;
    private const double Day = 24 * 60 * 60;

    private static readonly MethodInfo[] s_Habits =
    [
        .. typeof(DayByDayTests).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public))
            .Where(method => method.IsDefined(typeof(HabitAttribute))),
    ];

    private readonly TestTurns m_Turns = new(player: "2-1-4");

    public void Dispose() => m_Turns.Dispose();

    /// <summary>Besides what the shifts bring.</summary>
    [Fact]
    public void Two_seasons_give_no_more_than_the_story_can_bear_and_after_five_years_all_is_there()
    {
        for (var season = 0; season < 2; season++)
        {
            var (coins, pearls) = (0, 0);
            for (var day = 0; day < DaysOfSeason; day++)
            {
                var gain = LiveADay();
                (coins, pearls) = (coins + gain.Coins, pearls + gain.Pearls);
            }
            Assert.InRange(pearls, 1, 6 * DaysOfSeason);
            Assert.InRange(coins, 1, 1000 * DaysOfSeason);
        }

        m_Turns.Clock.Advance(5 * 365 * Day);
        LiveADay();
        var turn = m_Turns.Begin();
        var episode = Calendar.RunAround(RunKind.Episode, turn.Now);
        Assert.Equal(episode.Id, turn.State<EpisodeState>().Running!.Id);
        Assert.Empty(turn.State<EpisodeState>().Ended);
        Assert.DoesNotContain(turn.State<CalendarState>().Runs, joined => joined.Run.End <= turn.Now);
    }

    private (int Coins, int Pearls) LiveADay()
    {
        var turn = m_Turns.Begin();
        Players.Welcome(turn);
        for (var shift = 0; shift < ShiftsPerDay; shift++)
            PlayShift(turn);
        m_Turns.Save(turn);
        var (coins, pearls) = (0, 0);
        foreach (var habit in s_Habits)
        {
            turn = m_Turns.Begin();
            var before = (Coins: Count(turn, Coins), Pearls: Count(turn, Pearls));
            habit.CreateDelegate<Action<Turn>>()(turn);
            coins += Count(turn, Coins) - before.Coins;
            pearls += Count(turn, Pearls) - before.Pearls;
            m_Turns.Save(turn);
        }
        m_Turns.Clock.Advance(Day);
        return (coins, pearls);
    }

    /// <summary>Where there are goals left; those of episodes and events come before the story.</summary>
    private static void PlayShift(Turn turn)
    {
        var table = turn.Rules.Get<LevelTable>();
        var next = turn.State<LevelState>().Progress
            .Where(progress => progress.Stars.Length < table.FindLevel(progress.Level)!.WinConditions.Length)
            .OrderBy(progress => LevelTable.IsOfStory(progress.Level))
            .FirstOrDefault()?.Level ?? new LevelPath(1, 1, 1);
        var points = table.FindLevel(next)!.WinConditions[^1].Target;
        Shifts.Finish(turn, Shifts.Start(turn, next), new LevelResult(points, points, points, [], []));
    }

    private static int Count(Turn turn, int currency) => Inventory.Count(turn, "currency", currency);
}
