using System.Collections.Concurrent;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>Errors that game and server log in the current async context.</summary>
internal sealed class ErrorList
{
    private const int MostShown = 5;

    /// <summary>Messages of the game when it correctly refuses a tap.</summary>
    private static readonly string[] s_Refusals =
    [
        // Two windows were requested at once.
        "while another scene operation (change/push/pop etc.) is in progress!",
        // The player has to log in again, and does.
        "a new season has begun",
        // The daily deals have changed while they were shown.
        "is not on offer",
        // A second tap before the first was answered.
        "Dig http request already in progress.",
        // A tap has led elsewhere while the intro of quick play was loading. It selects its level again.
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

    /// <summary>What the server has corrected in the last shift's report; null for nothing.</summary>
    public string? LastCorrection { get; private set; }

    /// <summary>Returns the first few errors since the last call; null for none.</summary>
    public string? Take()
    {
        var errors = m_Errors.ToArray();
        m_Errors.Clear();
        return errors.Length == 0
            ? null
            : $"{errors.Length} logged\n{string.Join('\n', errors.Distinct().Take(MostShown))}";
    }
}
