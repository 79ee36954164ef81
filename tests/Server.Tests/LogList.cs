/*
 * Keeps log messages of all levels as text in a concurrent queue, so that threads of a server can
 * write while a test reads. Lines returns a copy.
 */
using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Marrowick.Server.Tests;

internal sealed class LogList : ILogger
{
    private readonly ConcurrentQueue<string> m_Lines = [];

    public string[] Lines => [.. m_Lines];

    /// <summary>Returns and clears the messages. Remaining ones may fail a test.</summary>
    public string[] Take()
    {
        var lines = Lines;
        m_Lines.Clear();
        return lines;
    }

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel level) => true;

    /// <summary>
    /// The exception follows the message and adds nothing when it is null.
    /// </summary>
    public void Log<TState>(
        LogLevel level, EventId id, TState state, Exception? fault, Func<TState, Exception?, string> write) =>
        m_Lines.Enqueue($"{level}: {write(state, fault)}{fault}");
}
