using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// Logs to the console and a file, and writes a report after a crash. The program opens it first and closes it last.
/// </summary>
public sealed class SessionLog : IDisposable
{
    private readonly LogBook m_Book = Log.Book;
    private readonly LogFile m_File;
    private readonly string m_Folder;
    private readonly DeviceFacts m_Facts;
    private readonly ITimeSource m_Time;

    public SessionLog(Folders folders, DeviceFacts facts, ITimeSource time)
    {
        m_Folder = Path.Combine(folders.Persistent, "logs");
        m_Facts = facts;
        m_Time = time;
        m_File = new LogFile(m_Book, m_Folder, time);
        m_Book.Written += WriteToConsole;
        AppDomain.CurrentDomain.UnhandledException += TakeCrash;
        AppDomain.CurrentDomain.ProcessExit += TakeExit;
        Log.Info($"{facts.ProductName} {facts.AppVersion} on {facts.SystemName}");
    }

    /// <summary>Without its last line, the log ends with a killed or crashed program.</summary>
    public void Dispose()
    {
        Log.Info("The game has ended.");
        AppDomain.CurrentDomain.ProcessExit -= TakeExit;
        AppDomain.CurrentDomain.UnhandledException -= TakeCrash;
        m_Book.Written -= WriteToConsole;
        m_File.Dispose();
    }

    /// <summary>Writes everything except the Debug level.</summary>
    public static void WriteToConsole(LogLevel level, string text)
    {
        if (level == LogLevel.Debug)
            return;
        try
        {
            if (level == LogLevel.Info)
                Console.Out.WriteLine(text);
            else
                Console.Error.WriteLine($"{level}: {text}");
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            // The console may be redirected to a full disk or a closed pipe. That must not end the game.
        }
    }

    /// <summary>Writes a crash report with the last log entries.</summary>
    internal void ReportCrash(object fault)
    {
        var path = Path.Combine(m_Folder, string.Create(
            CultureInfo.InvariantCulture, $"crash {m_Time.UtcDate:yyyy-MM-dd HH.mm.ss}.txt"));
        try
        {
            LogFile.MakeRoom(m_Folder, "crash *.txt");
            File.WriteAllText(path, string.Create(CultureInfo.InvariantCulture, $"""
                {m_Facts.ProductName} {m_Facts.AppVersion} ended by a fault at {m_Time.UtcDate:u}.
                System: {m_Facts.SystemName}, {m_Facts.MemoryMegabytes} MB, language {m_Facts.Language}

                {fault}

                """));
            m_Book.Write(LogLevel.Error, $"The game has crashed. The report lies in {path}");
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            m_Book.Write(LogLevel.Error, $"The game has crashed, and no report can be written ({e.Message}): {fault}");
        }
        m_File.Flush();
    }

    private void TakeCrash(object sender, UnhandledExceptionEventArgs happened) =>
        ReportCrash(happened.ExceptionObject);

    private void TakeExit(object? sender, EventArgs happened) => m_File.Flush();
}
