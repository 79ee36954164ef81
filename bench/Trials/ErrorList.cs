using System.Collections.Concurrent;
using Marrowick.Engine;

namespace Marrowick.Trials;

/// <summary>The errors that game and server log in this flow of work.</summary>
internal sealed class ErrorList
{
    private const int MostShown = 5;

    /// <summary>What the game says when it refuses a tap for a good reason, and goes on.</summary>
    private static readonly string[] s_Refusals =
    [
        // Two windows were asked for at once.
        "while another scene operation (change/push/pop etc.) is in progress!",
        // He has to sign in again, and does.
        "a new season has begun",
        // The deals of the day have changed while he was looking at them.
        "is not on offer",
        // An event has ended while its billboard was in sight.
        "No active event billboards found.",
        // A second tap, before the first was answered.
        "Dig http request already in progress.",
        // A tap has led elsewhere while the intro of quick play was loading. It chooses its level again.
        "Expected infinite level was selected or in progress.",
    ];

    private readonly ConcurrentQueue<string> m_Errors = [];

    public ErrorList() => Log.OpenBook().Written += (level, text) =>
    {
        if (text.Contains("Corrected a report", StringComparison.Ordinal))
            LastCorrection = text;
        if (level == LogLevel.Error && !s_Refusals.Any(text.Contains))
            m_Errors.Enqueue(text);
    };

    /// <summary>What the server did not believe of a shift; null when it has believed all.</summary>
    public string? LastCorrection { get; private set; }

    /// <summary>The first few since the last time; null when there were none.</summary>
    public string? Take()
    {
        var errors = m_Errors.ToArray();
        m_Errors.Clear();
        return errors.Length == 0
            ? null
            : $"{errors.Length} logged\n{string.Join('\n', errors.Distinct().Take(MostShown))}";
    }
}
