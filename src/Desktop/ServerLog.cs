/*
 * Passes the server's entries on to the game's log with a prefix, at a level chosen from their
 * own.
 */
using Microsoft.Extensions.Logging;
using LogLevel = Microsoft.Extensions.Logging.LogLevel;

namespace Marrowick.Desktop;

/// <summary>Adds the server's log entries to the game's log, from any thread.</summary>
public sealed class ServerLog : ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel level) => level >= LogLevel.Information;

    public void Log<TState>(
        LogLevel level, EventId id, TState state, Exception? fault, Func<TState, Exception?, string> write)
    {
        var text = $"Server: {write(state, fault)}";
        // Critical lies above Error and so ends here too. Levels below Information match no
        // branch, even if the caller has not asked IsEnabled.
        if (level >= LogLevel.Error)
            Engine.Log.Error(text, fault);
        else if (level == LogLevel.Warning)
            Engine.Log.Warning(text);
        else if (level == LogLevel.Information)
            Engine.Log.Debug(text);
    }
}
