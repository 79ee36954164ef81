using System.Diagnostics;

namespace Marrowick.LongTests;

/// <summary>Runs every kind of knock at a number of moments, each with a new player.</summary>
internal static class Knocks
{
    private const string Disk = "disk";

    private static readonly Dictionary<string, Func<int, IKnock>> s_Kinds = new()
    {
        ["program"] = static seed => new KilledProgram(seed),
        ["journal"] = static seed => new KilledProgram(seed) { DamagesJournal = true },
        ["server"] = static seed => new KilledServer(seed),
        ["errand"] = static seed => new KilledServer(seed) { IsOnErrand = true },
        ["twin"] = static seed => new SecondStart(seed),
        [Disk] = static seed => new FullDisk(seed),
        ["clock"] = static seed => new WrongClock(seed),
        ["save"] = static seed => new DamagedSave(seed),
        ["bundle"] = static seed => new DamagedBundle(seed),
        ["start"] = static seed => new InterruptedStart(seed),
    };

    public static bool Has(string kind) => s_Kinds.ContainsKey(kind);

    /// <param name="firstSeed">
    /// Seed of the first moment; the others follow. A failed moment can be repeated alone.
    /// </param>
    public static bool Run(int count, int firstSeed, string? only = null)
    {
        var (watch, verdict) = (Stopwatch.StartNew(), new Verdict());
        List<string> kinds = only is null ? [.. s_Kinds.Keys] : [only];
        if (!SmallDisk.CanBeMade() && kinds.Remove(Disk))
            verdict.LeaveOut(Disk, count, "it needs a tmpfs of its own, and so Linux with user namespaces");
        var plan = new Queue<(string Kind, int Seed)>(
            from kind in kinds from seed in Enumerable.Range(firstSeed, count) select (kind, seed));
        // Separate threads, because the games block while waiting for servers that use the thread pool.
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Work)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Console.WriteLine($"{count} moments of each kind in {watch.Elapsed.TotalSeconds:0} s.");
        return verdict.Close();

        void Work()
        {
            while (TakeNext() is var (kind, seed))
            {
                using var knock = s_Kinds[kind](seed);
                var fault = knock.Try();
                verdict.Add($"{kind}, seed {seed}: {knock.Story}", fault);
            }
        }

        (string, int)? TakeNext()
        {
            lock (plan)
                return plan.TryDequeue(out var next) ? next : null;
        }
    }
}
