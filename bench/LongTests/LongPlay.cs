using System.Diagnostics;
using Marrowick.Driver;

namespace Marrowick.LongTests;

/// <summary>
/// Plays level after level in one game, with all its screens and with disturbances, over eight weeks of game time.
/// Nothing is drawn.
/// </summary>
internal static class LongPlay
{
    private const double Megabyte = 1024 * 1024;

    private const int LevelsPerLook = 25;

    /// <summary>
    /// Number of levels before memory is compared. Until then the player still sees new levels and windows, whose
    /// pictures stay loaded.
    /// </summary>
    private const int LevelsToWarmUp = 300;

    /// <summary>
    /// Maximum growth in megabytes per hundred levels. Two visits to the town differ by that much anyway, and each new
    /// screen adds its content. A real leak in every level adds up to more.
    /// </summary>
    private const double MostGrowth = 8;

    private const int FewestVisits = 8;

    private const int LevelsPerLanguage = 12;
    private const double Hours = 8 * 7 * 24;

    /// <summary>Folder for a picture of the screen where the player is stuck. Null to draw nothing.</summary>
    private static readonly string? s_Pictures = Environment.GetEnvironmentVariable("MARROWICK_PICTURES");

    public static bool Run(int levels, int seed)
    {
        var (watch, errors, verdict) = (Stopwatch.StartNew(), new ErrorList(), new Verdict());
        var (chance, ledger) = (new Random(seed), new Ledger());
        using var run = new GameRun(new RunOptions { Seed = seed, HasNews = true, HasWindow = s_Pictures is not null });
        run.Start();
        ledger.Watch(run);
        var (player, mischief) = (new AutoPlayer(run, chance), new Mischief(run, chance));
        var stroll = new Stroll(run, player, chance);
        var visits = new List<Visit>();
        string? logged = null, miscounted = null;

        Console.WriteLine("| levels | hours of frames | seconds | open bundles | MB of objects after a full collection "
            + "| MB of the process |");
        Console.WriteLine("|---|---|---|---|---|---|");
        try
        {
            for (var level = Math.Min(levels, LevelsPerLook); ledger.Shifts < levels; level += LevelsPerLook)
                PlayUpTo(Math.Min(level, levels));
        }
        catch (StuckException fault)
        {
            if (s_Pictures is not null)
                run.SavePicture(Path.Combine(s_Pictures, $"stuck-{seed}.png"));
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
        if (GrowthOf(visits) is { } growth)
            verdict.Add($"{growth:0.0} MB more memory for 100 levels", growth > MostGrowth ? "it rises" : null);
        else
            Console.WriteLine("Too few levels to judge the memory.");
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
                if (miscounted is null && ledger.Audit(Deal.Step.Reported) is { } fault)
                    miscounted = $"after {ledger.Shifts} {fault}; {errors.LastCorrection ?? "no report was corrected"}";
                stroll.Go(chance.NextDouble() * 2 * Hours / levels);
                // The player may have spent it, or received more.
                ledger.Open(Holdings.OfPlayer);
                if (errors.Take() is not { } news)
                    continue;
                Console.WriteLine($"In level {ledger.Shifts}: {news}");
                logged ??= $"the first in level {ledger.Shifts}";
            }
            // The player's accounts are not part of the game's memory.
            ledger.Open(Holdings.OfPlayer);
            var visit = new Visit(ledger.Shifts, MeasureObjects());
            if (count >= LevelsToWarmUp)
                visits.Add(visit);
            Console.WriteLine(
                $"| {visit.Levels} | {run.Host.Clock.GameTime / 3600:0.0} | {watch.Elapsed.TotalSeconds:0} "
                + $"| {run.Host.Bundles.All.Count} | {visit.Megabytes:0.00} | {Environment.WorkingSet / Megabyte:0} |");
        }
    }

    /// <summary>
    /// Growth in megabytes per hundred levels, from the earlier half of the visits to the later one. Null for too few
    /// visits.
    /// </summary>
    private static double? GrowthOf(List<Visit> visits)
    {
        if (visits.Count < FewestVisits)
            return null;
        var (early, late) = (visits[..(visits.Count / 2)], visits[(visits.Count / 2)..]);
        return 100 * (late.Average(static visit => visit.Megabytes) - early.Average(static visit => visit.Megabytes))
            / (late.Average(static visit => visit.Levels) - early.Average(static visit => visit.Levels));
    }

    /// <summary>
    /// GC.GetTotalMemory alone accepts a deviation of five percent, and does not wait for finalizers.
    /// </summary>
    private static double MeasureObjects()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: false) / Megabyte;
    }

    private readonly record struct Visit(int Levels, double Megabytes);
}
