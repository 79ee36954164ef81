/*
 * Collects log entries in memory and appends them to numbered files when a timer fires. Take runs
 * on the logging thread and holds only m_WaitingGate, so logging does not wait for the disk. Flush
 * and Erase hold m_FileGate for their whole run and take m_WaitingGate inside it; the reverse
 * order could deadlock.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// Writes log entries to files, in the background and twice a second. A session can have several files. The oldest ones
/// are deleted, so that their total size stays small.
/// </summary>
internal sealed class LogFile : IDisposable
{
    /// <summary>
    /// In characters, not bytes. Limits both a file and the waiting text, but is checked before
    /// appending, so either can end up longer.
    /// </summary>
    internal const int LongestPart = 512 * 1024;
    internal const int MostFiles = 10;

    private static readonly TimeSpan s_Pause = TimeSpan.FromSeconds(0.5);

    private readonly LogBook m_Book;
    private readonly string m_Folder;
    private readonly string m_Session;
    private readonly ITimeSource m_Time;
    private readonly Timer m_Timer;
    private readonly Lock m_WaitingGate = new();
    private readonly Lock m_FileGate = new();
    private readonly StringBuilder m_Waiting = new();
    private int m_LeftOut;
    private int m_Part;
    /// <summary>
    /// Starts as full, so that the first Flush with text opens part 1, and a session without
    /// entries creates no file.
    /// </summary>
    private int m_PartLength = LongestPart;
    private bool m_HasFailed;

    public LogFile(LogBook book, string folder, ITimeSource time)
    {
        m_Book = book;
        m_Folder = folder;
        m_Time = time;
        m_Session = string.Create(
            CultureInfo.InvariantCulture, $"{time.UtcDate:yyyy-MM-dd HH.mm.ss} {Environment.ProcessId}");
        m_Timer = new Timer(_ => Flush(), null, s_Pause, s_Pause);
        book.Written += Take;
        book.Erased += Erase;
    }

    /// <summary>Deletes old files of this kind, until there is room for a new one. File names sort by age.</summary>
    public static void MakeRoom(string folder, string kind)
    {
        Directory.CreateDirectory(folder);
        var old = Directory.GetFiles(folder, kind).Order(StringComparer.Ordinal).ToList();
        // Leaves room for one more: of 12 files, 12 - 10 + 1 = 3 are deleted and 9 stay. With 3
        // files the count is -6, and Take returns nothing.
        foreach (var path in old.Take(old.Count - MostFiles + 1))
            File.Delete(path);
    }

    /// <summary>Writes all pending entries. Can be called from any thread.</summary>
    public void Flush()
    {
        // Taking the text and writing it under one lock keeps batches in order when the timer and
        // another caller flush together.
        lock (m_FileGate)
        {
            var text = TakeWaiting();
            if (text.Length == 0)
                return;
            try
            {
                // If StartPart throws, the length stays at the limit, so the next Flush with text
                // tries to start a part again.
                if (m_PartLength >= LongestPart)
                    StartPart();
                File.AppendAllText(PathOf(m_Part), text);
                m_PartLength += text.Length;
            }
            catch (Exception e) when (WholeFile.IsDiskFault(e))
            {
                if (!m_HasFailed)
                    SessionLog.WriteToConsole(LogLevel.Error, $"The log cannot be written to {m_Folder}: {e.Message}");
                m_HasFailed = true;
            }
        }
    }

    /// <summary>
    /// Unsubscribes first, so that later entries do not pile up in a buffer that no timer empties.
    /// The last Flush writes what is left.
    /// </summary>
    public void Dispose()
    {
        m_Book.Written -= Take;
        m_Book.Erased -= Erase;
        m_Timer.Dispose();
        Flush();
    }

    /// <summary>Deletes the log files and crash reports of all sessions.</summary>
    private void Erase()
    {
        lock (m_FileGate)
        {
            TakeWaiting();
            // Marks the part as full, so that the next entries go to a new file with the next
            // number.
            m_PartLength = LongestPart;
            try
            {
                foreach (var path in Directory.Exists(m_Folder) ? Directory.GetFiles(m_Folder) : [])
                    File.Delete(path);
            }
            catch (Exception e) when (WholeFile.IsDiskFault(e))
            {
                SessionLog.WriteToConsole(LogLevel.Error, $"The log stays in {m_Folder}: {e.Message}");
            }
        }
    }

    private void Take(LogLevel level, string text)
    {
        // The time is read inside the lock, so entries stand in the order in which they were
        // stamped.
        lock (m_WaitingGate)
        {
            if (m_Waiting.Length < LongestPart)
                m_Waiting.Append(CultureInfo.InvariantCulture, $"{m_Time.UtcDate:HH:mm:ss.fff} {level}: {text}\n");
            else
                m_LeftOut++;
        }
    }

    private string TakeWaiting()
    {
        lock (m_WaitingGate)
        {
            // After 3 dropped entries, the batch ends with "(3 more lines came at once)", and the
            // count starts again.
            if (m_LeftOut > 0)
                m_Waiting.Append(CultureInfo.InvariantCulture, $"({m_LeftOut} more lines came at once)\n");
            m_LeftOut = 0;
            var text = m_Waiting.ToString();
            m_Waiting.Clear();
            return text;
        }
    }

    private void StartPart()
    {
        MakeRoom(m_Folder, "*.log");
        m_Part++;
        m_PartLength = 0;
    }

    /// <summary>
    /// The padding keeps ordinal order equal to age within a session, which MakeRoom relies on:
    /// "0002" sorts before "0010".
    /// </summary>
    private string PathOf(int part) =>
        Path.Combine(m_Folder, string.Create(CultureInfo.InvariantCulture, $"{m_Session} {part:0000}.log"));
}
