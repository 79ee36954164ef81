using System.Diagnostics;

namespace Marrowick.Trials;

/// <summary>Every kind of knock at so many moments, each on a player of its own.</summary>
internal static class Knocks
{
    private const string Disk = "disk";

    private static readonly Dictionary<string, Func<int, Knock>> s_Kinds = new()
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
    };

    public static bool Has(string kind) => s_Kinds.ContainsKey(kind);

    /// <param name="firstSeed">The moments count on from it: one that has failed can be had again alone.</param>
    public static bool Run(int count, int firstSeed, string? only = null)
    {
        var (watch, verdict) = (Stopwatch.StartNew(), new Verdict());
        List<string> kinds = only is null ? [.. s_Kinds.Keys] : [only];
        if (!SmallDisk.CanBeMade() && kinds.Remove(Disk))
            verdict.LeaveOut(Disk, count, "it needs a tmpfs of its own, and so Linux with user namespaces");
        var plan = new Queue<(string Kind, int Seed)>(
            from kind in kinds from seed in Enumerable.Range(firstSeed, count) select (kind, seed));
        // Threads of their own: the games wait for servers that need those of the pool.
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
