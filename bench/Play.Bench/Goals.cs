using System.Collections.Concurrent;
using System.Diagnostics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Finds goals for levels in simulated shifts of a slow, an average and a quick player. The first star is 58 % of what
/// the slow one reaches in nine of ten shifts, the second 70 % of the average one's mean. The third is what the average
/// one reaches in two of five shifts, unless the quick one misses it in more than one of ten. Players own the upgrades
/// that were available three levels before, the slow one those of ten levels before. A single goal is what the slow one
/// reaches in nine of ten shifts, since nothing else is won there. Those of the supper club rise from table to table and
/// are not written.
/// </summary>
internal static class Goals
{
    private const int LastStoryVenue = 7;
    private const int LastStoryChapter = 100;

    /// <summary>Levels with higher ids are only open on weekends.</summary>
    private const int LastStoryLevel = 100;

    private static readonly DateTimeOffset s_Saturday = new(2026, 6, 6, 9, 0, 0, TimeSpan.Zero);

    private const double FirstShare = 0.58, SecondShare = 0.7;

    /// <summary>Standard deviation of a player's results in a level, as a share of their mean.</summary>
    private const double Deviation = 0.03;

    /// <summary>Distance from the mean in standard deviations.</summary>
    private const double TwoOfFive = 0.25, NineOfTen = -1.28;

    /// <param name="isWritten">Whether to write the goals to the files of the venues.</param>
    /// <returns>False if an error was logged.</returns>
    public static bool Measure(int shifts, LevelPath[] levels, bool isWritten)
    {
        var (watch, errors) = (Stopwatch.StartNew(), new ConcurrentQueue<string>());
        var targets = new Dictionary<LevelPath, LevelTargets>();
        Console.WriteLine("Each column with three numbers: slow, average and quick player.\n");
        Console.WriteLine("| level | counts | nothing to do, % | result | quick : slow | coins | all goals reached after, % | goals | by the rule | stars |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|---|");
        var rows = Partitioner.Create(levels, loadBalance: true).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(level => (level, PlayAll(level, shifts, errors)));
        foreach (var (level, played) in rows)
        {
            if (Enum.GetValues<Pace>().Except(played.Select(static shift => shift.Pace)).Any())
                continue;
            targets[level] = Suggest(played);
            Console.WriteLine(Row(level, played, targets[level].Goals, isWritten));
        }
        if (isWritten)
            VenueFiles.Write(targets.Where(static entry => !IsOfSupperClub(entry.Key)).ToDictionary());
        Console.WriteLine($"\n{levels.Length} levels in {watch.Elapsed.TotalMinutes:0} minutes.");
        foreach (var error in errors.Take(10))
            Console.Error.WriteLine(error);
        return errors.IsEmpty;
    }

    /// <summary>Prepared player who can play the level next; for events, the one who has just met them.</summary>
    internal static string PlayerFor(LevelPath level) => level switch
    {
        { venueId: > LastStoryVenue } => "all",
        // Regatta, supper club and Mabel's table.
        { chapterId: > LastStoryChapter } => "2-1-1",
        _ when IsOfSupperClub(level) => "3-1-6",
        { levelId: > LastStoryLevel } => "2-2-5",
        _ => $"{level.venueId}-{level.chapterId}-{level.levelId}",
    };

    private static bool IsOfSupperClub(LevelPath level) => level is { chapterId: <= LastStoryChapter, levelId: > 200 };

    /// <summary>The average player plays twice as often, since two goals depend on him.</summary>
    private static Shift[] PlayAll(LevelPath level, int shifts, ConcurrentQueue<string> errors) =>
    [
        .. from pace in Enum.GetValues<Pace>()
           from seed in Enumerable.Range(1, pace == Pace.Average ? shifts : (shifts + 1) / 2)
           let shift = Play(level, pace, seed, errors)
           where shift is not null
           select shift,
    ];

    private static Shift? Play(LevelPath level, Pace pace, int seed, ConcurrentQueue<string> errors)
    {
        Log.OpenBook().Written += (weight, text) =>
        {
            if (weight == LogLevel.Error)
                Note(text);
        };
        try
        {
            var options = new RunOptions { Seed = seed, Player = PlayerFor(level) };
            if (level.levelId > LastStoryLevel)
                options = options with { Time = new DrivenTime(s_Saturday) };
            using var run = new GameRun(options);
            run.Start();
            run.Improve(level, openFor: pace == Pace.Slow ? 10 : 3);
            run.EnterLevel(level);
            var goals = LevelConfigController.Instance.CurrentInitResponse!.WinConditions;
            var (frames, framesOfPlay) = (0, 0);
            run.Stepped += Look;
            var waiter = new Waiter(run, pace);
            var answer = waiter.PlayShift();
            var coins = LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected;
            return new Shift(
                pace, answer.score, coins, waiter.IdleShare, goals[0].type,
                [.. goals.Select(static goal => goal.target)], (double)framesOfPlay / frames);

            void Look()
            {
                if (Contexts.sharedInstance.game is not { isLevelStarted: true, hasLevelEndDelay: false })
                    return;
                frames++;
                if (WinConditionTracker.GetCollectedPoints() < goals[^1].target)
                    framesOfPlay++;
            }
        }
        catch (StuckException fault)
        {
            Note(fault.Message);
            return null;
        }

        void Note(string error) => errors.Enqueue($"Level {level}, {pace}, seed {seed}: {error}");
    }

    private static LevelTargets Suggest(Shift[] shifts)
    {
        var par = Reached(shifts, Pace.Average);
        var second = SecondShare * par;
        var third = Math.Min(Reached(shifts, Pace.Average, TwoOfFive), Reached(shifts, Pace.Quick, NineOfTen));
        var usual = Reached(shifts, Pace.Slow, NineOfTen);
        // If the players are nearly equal, the first star stays a fifth below the second.
        var first = Math.Min(FirstShare * usual, 0.8 * second);
        double[] goals = shifts[0].Goals.Length == 1 ? [usual] : [first, second, third];
        var isCounted = shifts[0].Kind is Level.WinConditionType.Hearts or Level.WinConditionType.Customers;
        var step = isCounted ? 1 : third < 300 ? 5 : 10;
        return new LevelTargets(Array.ConvertAll(goals, Round), Round(par));

        int Round(double number) => (int)Math.Round(number / step) * step;
    }

    private static string Row(LevelPath level, Shift[] shifts, int[] suggested, bool isWritten)
    {
        var valid = isWritten ? suggested : shifts[0].Goals;
        return $"| {level.venueId}-{level.chapterId}-{level.levelId} | {shifts[0].Kind} "
            + $"| {Each(pace => Mean(pace, static shift => 100 * shift.Idle), "0")} "
            + $"| {Each(pace => Reached(shifts, pace), "0")} "
            + $"| {Reached(shifts, Pace.Quick) / Reached(shifts, Pace.Slow):0.0} "
            + $"| {Each(pace => Mean(pace, static shift => shift.Coins), "0")} "
            + $"| {Each(pace => Mean(pace, static shift => 100 * shift.Open), "0")} "
            + $"| {string.Join(" / ", shifts[0].Goals)} | {string.Join(" / ", suggested)} "
            + $"| {Each(pace => Mean(pace, shift => valid.Count(goal => goal <= shift.Score)), "0.0")} |";

        static string Each(Func<Pace, double> number, string format) => string.Join(
            ", ", new[] { Pace.Slow, Pace.Average, Pace.Quick }.Select(pace => number(pace).ToString(format)));

        double Mean(Pace pace, Func<Shift, double> number) => shifts.Where(shift => shift.Pace == pace).Average(number);
    }

    private static double Reached(Shift[] shifts, Pace pace, double deviations = 0)
    {
        var mean = shifts.Where(shift => shift.Pace == pace).Average(static shift => shift.Score);
        return mean * (1 + deviations * Deviation);
    }

    /// <param name="Open">Share of the time in which a goal was left to reach.</param>
    private sealed record Shift(
        Pace Pace, int Score, int Coins, double Idle, Level.WinConditionType Kind, int[] Goals, double Open);
}
