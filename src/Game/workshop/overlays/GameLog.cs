/*
 * Collects log lines in Take, which may run on any thread, and leaves work on the panel to Frame.
 * GameLogView reads Lines and uses Written to notice news.
 */
using System.Collections.Concurrent;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the last lines of the game's log.</summary>
public sealed class GameLog : Component
{
    /// <summary>Thread-safe, because any thread may log.</summary>
    private readonly ConcurrentQueue<string> m_Lines = [];

    /// <summary>
    /// Kept so that Destroyed unsubscribes from the very book that Created subscribed to.
    /// </summary>
    private LogBook? m_Book;
    private int m_Written;
    private volatile bool m_HasNewFault;

    public IEnumerable<string> Lines => m_Lines;

    /// <summary>Total number of lines written.</summary>
    public int Written => m_Written;

    protected override void Created()
    {
        m_Book = Log.Book;
        m_Book.Written += Take;
    }

    protected override void Frame()
    {
        if (m_HasNewFault && ConsoleLoader.OpensOnException)
            WorkshopPanels.Show(WorkshopPanels.Console, true);
        // Cleared even when the option is off, so switching it on later does not open the panel
        // for an old error.
        m_HasNewFault = false;
    }

    protected override void Destroyed()
    {
        if (m_Book is not null)
            m_Book.Written -= Take;
    }

    private void Take(LogLevel level, string text)
    {
        m_Lines.Enqueue($"{level}: {text}");
        // Drops the oldest lines first, until the limit is met.
        while (m_Lines.Count > ToolLog.MostLines)
            m_Lines.TryDequeue(out _);
        // Goes on rising once the queue is full, when the line count no longer reveals new lines.
        Interlocked.Increment(ref m_Written);
        m_HasNewFault |= level == LogLevel.Error;
    }
}
