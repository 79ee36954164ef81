/*
 * Checks the log files of a session at two levels: LogFile, which writes the lines of Log.Book
 * into numbered parts, and SessionLog, which adds the console, crash reports and a closing line.
 * Time comes from a DrivenTime, so names and time stamps are predictable. Lines may wait in
 * memory, which is why tests call Flush or dispose of the log before they read files.
 */
namespace Marrowick.Engine.Tests;

public sealed class SessionLogTests : IDisposable
{
    private readonly TemporaryFolder m_Folder = new();
    private readonly DrivenTime m_Time = new();

    public SessionLogTests() => Log.OpenBook();

    public void Dispose() => m_Folder.Dispose();

    [Fact]
    public void A_session_leaves_its_lines_in_order_with_their_time()
    {
        using (new LogFile(Log.Book, m_Folder.Path, m_Time))
        {
            Log.Info("first");
            m_Time.Advance(1.5);
            Log.Error("second");
        }
        // Logged after the file was closed, so it must be missing from the two lines read below.
        Log.Info("after the end");

        var file = Assert.Single(m_Folder.Names());
        Assert.StartsWith("2026-06-01 09.00.00", file);
        Assert.Equal(
            ["09:00:00.000 Info: first", "09:00:01.500 Error: second"],
            File.ReadAllLines(Path.Combine(m_Folder.Path, file)));
    }

    [Fact]
    public void Old_files_make_room_and_an_endless_fault_cannot_fill_the_disk()
    {
        Directory.CreateDirectory(m_Folder.Path);
        // Twenty files whose names sort by age, older than the session's own.
        for (var day = 10; day < 30; day++)
            File.WriteAllText(Path.Combine(m_Folder.Path, $"2026-05-{day} 08.00.00 1 0001.log"), "old");

        using (var log = new LogFile(Log.Book, m_Folder.Path, m_Time))
        {
            // A hundred lines of a quarter part each come to about 25 times LongestPart, far more
            // than the session may keep.
            var line = new string('x', LogFile.LongestPart / 4);
            for (var i = 0; i < 100; i++)
                Log.Info(line);
            log.Flush();
            Log.Info("last");
        }

        var names = m_Folder.Names();
        Assert.Equal(LogFile.MostFiles, names.Length);
        // The third name from the end is an old file, so the session has made just two parts. The
        // oldest files were deleted to get down to MostFiles.
        Assert.Equal("2026-05-29 08.00.00 1 0001.log", names[^3]);
        // After the flush there is room again: the newest part ends with the line logged last,
        // even though the flood before it was cut short.
        Assert.EndsWith("Info: last", File.ReadAllText(Path.Combine(m_Folder.Path, names[^1])).TrimEnd());
        Assert.True(new FileInfo(Path.Combine(m_Folder.Path, names[^2])).Length < 2 * LogFile.LongestPart);
    }

    [Fact]
    public void What_nobody_may_know_any_more_is_gone_from_all_files()
    {
        Directory.CreateDirectory(m_Folder.Path);
        // Reports of earlier crashes have to vanish as well, not just logs.
        File.WriteAllText(Path.Combine(m_Folder.Path, "crash 2026-05-01 08.00.00.txt"), "old");
        using (var log = new LogFile(Log.Book, m_Folder.Path, m_Time))
        {
            Log.Info("secret");
            // Puts the first line on the disk while the next may still wait in memory, so Erase
            // meets both states.
            log.Flush();
            Log.Info("another");
            Log.Book.Erase();
            // Logging goes on after the erasure, in the one file that is left.
            Log.Info("last");
        }

        Assert.EndsWith(
            " Info: last\n", File.ReadAllText(Path.Combine(m_Folder.Path, Assert.Single(m_Folder.Names()))));
    }

    [Fact]
    public void A_crash_leaves_a_report_and_the_last_lines()
    {
        using var log = new SessionLog(m_Folder.Folders, new DeviceFacts { SystemName = "Some system" }, m_Time);
        Log.Info("just before");
        log.ReportCrash(new InvalidOperationException("the stove is missing"));

        var logs = Path.Combine(m_Folder.Path, "logs");
        var report = File.ReadAllText(Assert.Single(Directory.GetFiles(logs, "crash*")));
        Assert.Contains(DeviceFacts.EngineVersion, report);
        Assert.Contains("Some system", report);
        Assert.Contains("InvalidOperationException: the stove is missing", report);
        // The session is still open here, so ReportCrash itself must have brought the waiting
        // lines to the disk.
        Assert.Contains("just before", File.ReadAllText(Assert.Single(Directory.GetFiles(logs, "*.log"))));
    }

    [Fact]
    public void A_console_that_refuses_lines_stops_nobody()
    {
        // Console.Out belongs to the whole process. It is put back in the finally block, or later
        // tests would write to the refusing console.
        var console = Console.Out;
        Console.SetOut(new FullConsole());
        try
        {
            using (new SessionLog(m_Folder.Folders, new DeviceFacts(), m_Time))
                Log.Info("went on");
        }
        finally
        {
            Console.SetOut(console);
        }

        var file = Assert.Single(Directory.GetFiles(Path.Combine(m_Folder.Path, "logs")));
        Assert.Contains("went on", File.ReadAllText(file));
        // The closing line is written on disposal, so the failing console has not cut the session
        // short.
        Assert.EndsWith(" Info: The game has ended.\n", File.ReadAllText(file));
    }
}
