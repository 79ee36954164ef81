using System.Collections.Concurrent;

namespace Marrowick.Engine;

public sealed class LogBook
{
    private readonly ConcurrentDictionary<string, bool> m_Known = new();

    /// <summary>Raised on the thread that logs.</summary>
    public event Action<LogLevel, string>? Written;

    /// <summary>Raised when everything logged so far must be deleted.</summary>
    public event Action? Erased;

    /// <summary>Minimum level; lower entries are dropped.</summary>
    public LogLevel Lowest { get; set; } = LogLevel.Debug;

    public void Erase() => Erased?.Invoke();

    internal void Write(LogLevel level, string text)
    {
        if (level >= Lowest)
            Written?.Invoke(level, text);
    }

    internal bool IsNew(string text) => m_Known.TryAdd(text, true);
}
