using System.Collections.Concurrent;
using System.Diagnostics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Suggests goals for levels from simulated shifts of a slow, an average and a fast player. The first star is 75 % of
/// what the slow one reaches in nine of ten shifts; the others are 70 % and 93 % of the average one's median. If both
/// players are nearly equal, the first star stays a fifth below the second. Players own the upgrades that were
/// available three levels before, the slow one those of ten levels before.
/// </summary>
internal static class Goals
{
    private const int LastStoryVenue = 7;
    private const int LastStoryChapter = 100;

    /// <returns>False if an error was logged.</returns>
    public static bool Measure(int shifts, LevelPath[] levels)
    {
        var (watch, errors) = (Stopwatch.StartNew(), new ConcurrentQueue<string>());
        var plan = from level in levels from pace in Enum.GetValues<Pace>() from seed in Enumerable.Range(1, shifts)
                   select (level, pace, seed);
        var played = Partitioner.Create(plan.ToArray(), loadBalance: true).AsParallel()
            .Select(shift => Play(shift.level, shift.pace, shift.seed, errors)).OfType<Shift>().ToArray();

        Console.WriteLine(
            "| level | counts | slow, 9 of 10 | slow | average | quick "
            + "| goals | by the rule | stars: slow, average, quick |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|");
        foreach (var level in played.GroupBy(static shift => shift.Level).OrderBy(level => Array.IndexOf(levels, level.Key)))
            Console.WriteLine(Row([.. level]));
        Console.WriteLine($"{played.Length} shifts in {watch.Elapsed.TotalSeconds:0} s: "
            + $"{played.Length / watch.Elapsed.TotalMinutes:0} a minute.");
        foreach (var error in errors.Take(10))
            Console.Error.WriteLine(error);
        return errors.IsEmpty;
    }

    /// <summary>Prepared player who can play the level next.</summary>
    internal static string PlayerFor(LevelPath level) =>
        level.venueId > LastStoryVenue || level.chapterId > LastStoryChapter
            ? "all"
            : $"{level.venueId}-{level.chapterId}-{level.levelId}";

    private static Shift? Play(LevelPath level, Pace pace, int seed, ConcurrentQueue<string> errors)
    {
        Log.OpenBook().Written += (weight, text) =>
        {
            if (weight == LogLevel.Error)
                Note(text);
        };
        try
        {
            using var run = new GameRun(new RunOptions { Seed = seed, Player = PlayerFor(level) });
            run.Start();
            run.Improve(level, openFor: pace == Pace.Slow ? 10 : 3);
            run.EnterLevel(level);
            var goals = LevelConfigController.Instance.CurrentInitResponse!.WinConditions;
            var answer = new Waiter(run, pace).PlayShift();
            return new Shift(level, pace, answer.score, goals[0].type, [.. goals.Select(static goal => goal.target)]);
        }
        catch (StuckException fault)
        {
            Note(fault.Message);
            return null;
        }

        void Note(string error) => errors.Enqueue($"Level {level}, {pace}, seed {seed}: {error}");
    }

    private static string Row(Shift[] shifts)
    {
        var (first, paces) = (shifts[0], new[] { Pace.Slow, Pace.Average, Pace.Quick });
        var (surely, usually) = (Reached(Pace.Slow, 0.1), Reached(Pace.Average, 0.5));
        var stars = paces.Select(
            pace => $"{shifts.Where(shift => shift.Pace == pace).Average(static shift => shift.Stars):0.0}");
        return $"| {first.Level} | {first.Kind} | {surely} "
            + $"| {string.Join(" | ", paces.Select(pace => Reached(pace, 0.5)))} "
            + $"| {string.Join(" / ", first.Goals)} "
            + $"| {Math.Min(0.75 * surely, 0.8 * 0.7 * usually):0} / {0.7 * usually:0} / {0.93 * usually:0} "
            + $"| {string.Join(", ", stars)} |";

        int Reached(Pace pace, double share)
        {
            int[] scores = [.. shifts.Where(shift => shift.Pace == pace).Select(static shift => shift.Score).Order()];
            return scores[(int)(share * scores.Length)];
        }
    }

    private sealed record Shift(LevelPath Level, Pace Pace, int Score, Level.WinConditionType Kind, int[] Goals)
    {
        public int Stars => Goals.Count(goal => goal <= Score);
    }
}
