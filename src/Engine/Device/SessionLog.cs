using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// Everything that a run of the program leaves for its developers: lines on the console and in a file, and a report
/// when it crashes. The program opens it before anything else and closes it last.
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

    public void Dispose()
    {
        AppDomain.CurrentDomain.ProcessExit -= TakeExit;
        AppDomain.CurrentDomain.UnhandledException -= TakeCrash;
        m_Book.Written -= WriteToConsole;
        m_File.Dispose();
    }

    /// <summary>All but details.</summary>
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
            // The console leads into a file on a full disk, or nowhere. The game must not end by what it has to say.
        }
    }

    /// <summary>Writes the report and the last lines.</summary>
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
