using System.Globalization;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// Notes down the lines of a book in files of one session. The disk is touched beside the game, twice a second.
/// The oldest files go when there are too many, so that all of them together stay small.
/// </summary>
internal sealed class LogFile : IDisposable
{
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

    /// <summary>Sees to it that one more file of this kind is not too many. Their names sort by age.</summary>
    public static void MakeRoom(string folder, string kind)
    {
        Directory.CreateDirectory(folder);
        var old = Directory.GetFiles(folder, kind).Order(StringComparer.Ordinal).ToList();
        foreach (var path in old.Take(old.Count - MostFiles + 1))
            File.Delete(path);
    }

    /// <summary>Writes all lines that wait. From any thread.</summary>
    public void Flush()
    {
        lock (m_FileGate)
        {
            var text = TakeWaiting();
            if (text.Length == 0)
                return;
            try
            {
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

    public void Dispose()
    {
        m_Book.Written -= Take;
        m_Book.Erased -= Erase;
        m_Timer.Dispose();
        Flush();
    }

    /// <summary>The files of all sessions, with the reports of crashes.</summary>
    private void Erase()
    {
        lock (m_FileGate)
        {
            TakeWaiting();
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

    private string PathOf(int part) =>
        Path.Combine(m_Folder, string.Create(CultureInfo.InvariantCulture, $"{m_Session} {part:0000}.log"));
}
