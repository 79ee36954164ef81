using System.Diagnostics;
using Marrowick.Driver;

namespace Marrowick.Trials;

/// <summary>
/// Level after level in one game, through all its screens and with mischief, over eight weeks of its calendar. Nothing is
/// drawn.
/// </summary>
internal static class LongPlay
{
    private const double Megabyte = 1024 * 1024;

    /// <summary>Megabytes by which two visits to the town differ anyway, by language and what pools hold.</summary>
    private const double MostGrowth = 1;

    /// <summary>Until then he still meets most levels and windows for the first time, whose pictures stay.</summary>
    private const int LevelsToWarmUp = 100;

    private const int LevelsPerLanguage = 12;
    private const double Hours = 8 * 7 * 24;

    public static bool Run(int levels, int seed)
    {
        var (watch, errors, verdict) = (Stopwatch.StartNew(), new ErrorList(), new Verdict());
        var (chance, ledger) = (new Random(seed), new Ledger());
        using var run = new GameRun(new RunOptions { Seed = seed, HasNews = true });
        run.Start();
        ledger.Watch(run);
        var (player, mischief) = (new AutoPlayer(run, chance), new Mischief(run, chance));
        var stroll = new Stroll(run, player, chance);
        var memory = new List<(int Bundles, double Megabytes)>();
        string? logged = null, miscounted = null;

        Console.WriteLine(
            "| levels | hours of frames | seconds | MB of objects after a full collection | MB of the process |");
        Console.WriteLine("|---|---|---|---|---|");
        try
        {
            foreach (var tenth in Enumerable.Range(1, 10).Select(tenth => Math.Max(1, levels * tenth / 10)).Distinct())
                PlayUpTo(tenth);
        }
        catch (StuckException fault)
        {
            verdict.Add($"after {ledger.Shifts} levels", $"{fault.Message}\n{errors.Take()}");
            return verdict.Close();
        }

        Console.WriteLine($"Seed {seed}: {ledger.ShiftsLeft} more levels given up, "
            + $"{player.LanguagesChosen} changes of language, {mischief}.\nTaps between the shifts: {stroll}.");
        verdict.Add(
            $"{ledger.Shifts} levels without a stuck screen",
            player.TroublesAnswered.Count > 0 ? $"he was told of trouble: {player.TroublesAnswered[0]}" : null);
        verdict.Add("no error logged", logged);
        verdict.Add("coins, pearls, stars and energy right after each level", miscounted);
        // What comes with new bundles stays too, so it counts only from one visit to the next without any.
        var growths = memory.Zip(memory.Skip(1))
            .Where(static visits => visits.First.Bundles == visits.Second.Bundles)
            .Select(static visits => visits.Second.Megabytes - visits.First.Megabytes)
            .ToArray();
        if (growths.Length > 0)
            verdict.Add(
                $"{growths.Sum():0.0} MB more memory in {growths.Length} tenths without new content",
                growths.Sum() > MostGrowth ? "it rises" : null);
        else
            Console.WriteLine("Too few levels to judge the memory: new content still came.");
        var shown = Purse.OfPlayer;
        run.Restart();
        run.Start();
        verdict.Add(
            $"the server has the {shown} that he has earned and seen",
            ledger.AuditStart(shown, Deal.Step.Reported));
        return verdict.Close();

        void PlayUpTo(int count)
        {
            while (ledger.Shifts < count)
            {
                player.WantsOtherLanguage |= chance.Next(LevelsPerLanguage) == 0;
                ledger.PlayShift(player, mischief.Perhaps);
                miscounted ??= ledger.Audit(Deal.Step.Reported) is { } fault ? $"after {ledger.Shifts} {fault}" : null;
                stroll.Go(chance.NextDouble() * 2 * Hours / levels);
                // He may have spent it, or got more.
                ledger.Open(Holdings.OfPlayer);
                if (errors.Take() is not { } news)
                    continue;
                Console.WriteLine($"In level {ledger.Shifts}: {news}");
                logged ??= $"the first in level {ledger.Shifts}";
            }
            // His books are not the game's memory.
            ledger.Open(Holdings.OfPlayer);
            var megabytes = MeasureObjects();
            if (count >= LevelsToWarmUp)
                memory.Add((run.Host.Bundles.All.Count, megabytes));
            Console.WriteLine(
                $"| {ledger.Shifts} | {run.Host.Clock.GameTime / 3600:0.0} | {watch.Elapsed.TotalSeconds:0} "
                + $"| {megabytes:0.00} | {Environment.WorkingSet / Megabyte:0} |");
        }
    }

    /// <summary>GC.GetTotalMemory alone is content with five percent, and does not wait for finalizers.</summary>
    private static double MeasureObjects()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: false) / Megabyte;
    }
}
