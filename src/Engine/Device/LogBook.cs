using System.Collections.Concurrent;

namespace Marrowick.Engine;

public sealed class LogBook
{
    private readonly ConcurrentDictionary<string, bool> m_Known = new();

    /// <summary>Called on the thread that logs.</summary>
    public event Action<LogLevel, string>? Written;

    /// <summary>Nothing of what was written so far may stay.</summary>
    public event Action? Erased;

    /// <summary>Lines below it are dropped.</summary>
    public LogLevel Lowest { get; set; } = LogLevel.Debug;

    public void Erase() => Erased?.Invoke();

    internal void Write(LogLevel level, string text)
    {
        if (level >= Lowest)
            Written?.Invoke(level, text);
    }

    internal bool IsNew(string text) => m_Known.TryAdd(text, true);
}
