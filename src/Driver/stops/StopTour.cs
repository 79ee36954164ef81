using System.Collections.Concurrent;
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>Opens stops one after the other, checks their texts, and leaves them with the back key.</summary>
public sealed class StopTour : IDisposable
{
    /// <summary>One of them with little memory.</summary>
    private static readonly RunOptions[] s_Languages =
    [
        new() { Language = "en" },
        new() { Language = "de" },
        new() { Language = "es", Size = (1280, 720) },
        new() { Language = "fr", Size = (1280, 720) },
        new() { Language = "it", MemoryMegabytes = 1000 },
    ];

    public static IEnumerable<string> Languages => s_Languages.Select(static options => options.Language);

    /// <summary>Maximum number of stops in a row, so that no game runs on alone at the end.</summary>
    private const int LongestPart = 12;

    private readonly ConcurrentQueue<string> m_Errors = [];
    private readonly RunOptions m_Options;
    private readonly string? m_Pictures;
    private GameRun? m_Run;

    /// <summary>Current stop; null if a new game is needed for the next one.</summary>
    private Stop? m_Here;

    private StopTour(RunOptions options, string? pictures)
    {
        (m_Options, m_Pictures) = (options with { HasWindow = pictures is not null }, pictures);
        Log.OpenBook().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                m_Errors.Enqueue(text);
        };
    }

    /// <summary>Checks all languages, with several games in parallel.</summary>
    /// <param name="pictures">Folder for a picture of each stop. Limits the check to one game at a time.</param>
    /// <returns>Descriptions of all errors.</returns>
    public static IReadOnlyCollection<string> FindFaults(IEnumerable<Stop> stops, string? pictures = null)
    {
        var faults = new ConcurrentQueue<string>();
        var plan = new ConcurrentQueue<(RunOptions Options, Stop[] Stops)>(
            from stop in stops
            orderby stop.Path
            group stop by (stop.Player, stop.Trial, stop.IsDeveloper) into ways
            from part in ways.Chunk(LongestPart)
            // Longest first, so that all threads finish at about the same time.
            orderby part.Length descending
            from options in ways.Key.IsDeveloper ? s_Languages[..1] : s_Languages
            select (
                options with
                {
                    Player = ways.Key.Player, Trial = ways.Key.Trial, IsDeveloper = ways.Key.IsDeveloper,
                },
                part));
        // Separate threads, because the games block while waiting for servers that use the thread pool.
        var threads = Enumerable.Range(0, pictures is null ? Environment.ProcessorCount : 1)
            .Select(_ => new Thread(Work))
            .ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        return faults;

        void Work()
        {
            while (plan.TryDequeue(out var next))
            {
                using var tour = new StopTour(next.Options, pictures);
                foreach (var stop in next.Stops)
                {
                    foreach (var fault in tour.Visit(stop))
                        faults.Enqueue($"{stop}, {next.Options.Language}: {fault}");
                }
            }
        }
    }

    public void Dispose() => m_Run?.Dispose();

    private List<string> Visit(Stop stop)
    {
        var faults = new List<string>();
        try
        {
            GoTo(stop);
            if (m_Pictures is not null)
                m_Run!.SavePicture(Path.Combine(m_Pictures, $"{stop}-{m_Options.Language}.png"));
            if (!stop.IsDeveloper)
                faults.AddRange(new Proofreader(m_Run!).FindFaults());
            stop.Leave(m_Run!);
            if (!stop.IsMoment && !m_Run!.FindButtonsInReach().Any())
                faults.Add($"Nothing can be tapped on {m_Run!.TopScene} after the back key.");
            m_Here = stop.LeavesNoTrace ? stop.From : null;
        }
        catch (StuckException fault)
        {
            faults.Add(fault.Message);
            m_Here = null;
        }
        faults.AddRange(m_Errors.Distinct().Take(5));
        m_Errors.Clear();
        return faults;
    }

    private void GoTo(Stop stop)
    {
        while (m_Here is not null && !stop.IsBeyond(m_Here))
        {
            if (m_Here.LeavesNoTrace)
                m_Here.Leave(m_Run!);
            m_Here = m_Here.LeavesNoTrace ? m_Here.From : null;
        }
        if (m_Here is null)
        {
            m_Run?.Dispose();
            m_Run = new GameRun(m_Options with { Time = new RunOptions().Time });
        }
        stop.Open(m_Run!, m_Here);
    }
}
