using System.Collections.Concurrent;
using Marrowick.Engine;

namespace Marrowick.Trials;

/// <summary>The errors that game and server log in this flow of work.</summary>
internal sealed class ErrorList
{
    private const int MostShown = 5;

    private readonly ConcurrentQueue<string> m_Errors = [];

    public ErrorList() => Log.OpenBook().Written += (level, text) =>
    {
        if (level == LogLevel.Error)
            m_Errors.Enqueue(text);
    };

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
