using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Marrowick.Server;

/// <summary>Where the players are kept, with copies of the last days. It belongs to one server at a time.</summary>
internal sealed class SaveFolder : IDisposable
{
    private const int DaysKept = 7;

    private readonly FileStream m_Lock;
    private readonly string m_Folder;
    private readonly string m_File;
    private readonly string m_Copies;
    private readonly ILogger m_Log;

    /// <exception cref="FolderInUseException">Another server has it.</exception>
    /// <exception cref="UnusableSaveException">It cannot be made.</exception>
    public SaveFolder(string folder, ILogger log)
    {
        m_Folder = folder;
        m_File = Path.Combine(folder, "players.db");
        m_Copies = Path.Combine(folder, "copies");
        m_Log = log;
        var lockFile = Path.Combine(folder, "lock");
        try
        {
            Directory.CreateDirectory(m_Copies);
            m_Lock = new FileStream(lockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            throw IsHeld(lockFile) ? new FolderInUseException(folder, fault) : Unwritable(fault);
        }
    }

    public void Dispose() => m_Lock.Dispose();

    /// <param name="now">Names what is written today.</param>
    /// <exception cref="UnusableSaveException">There is nothing to play on with.</exception>
    public PlayerStore Open(DateTimeOffset now)
    {
        Database? database = null;
        try
        {
            if (!IsSound(m_File))
                Restore(now);
            database = new Database(m_File);
            SetUp(database);
            Copy(database, now);
            return new PlayerStore(database);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            database?.Dispose();
            throw Unwritable(fault);
        }
    }

    private static void SetUp(Database database)
    {
        database.Run("PRAGMA journal_mode = WAL");
        database.Run("PRAGMA synchronous = FULL");
        // SQLite drops a damaged log without a word. So each change is in the file itself before it is confirmed.
        database.Run("PRAGMA wal_autocheckpoint = 1");
        Migrations.Run(database);
    }

    /// <summary>On a disk that merely refuses to write, it can still be read.</summary>
    private static bool IsHeld(string lockFile)
    {
        try
        {
            File.OpenRead(lockFile).Dispose();
            return false;
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            return fault is IOException && File.Exists(lockFile);
        }
    }

    private static bool IsDiskFault(Exception fault) =>
        fault is SqliteException or IOException or UnauthorizedAccessException;

    private UnusableSaveException Unwritable(Exception cause) => new(
        $"The game cannot save in {m_Folder}: the disk is full or write-protected. Please see to it and start again.",
        cause);

    private string[] FindCopies() => [.. Directory.GetFiles(m_Copies, "*.db").OrderDescending(StringComparer.Ordinal)];

    /// <summary>The first start of a day makes one. The game goes on without it when there is no room.</summary>
    private void Copy(Database database, DateTimeOffset now)
    {
        var today = now.ToString("yyyy-MM-dd'.db'", CultureInfo.InvariantCulture);
        var newest = Path.GetFileName(FindCopies().FirstOrDefault()) ?? "";
        if (newest.EndsWith(today, StringComparison.Ordinal))
            return;
        // They are counted: a date may have been wrong.
        _ = int.TryParse(newest.Split('-')[0], CultureInfo.InvariantCulture, out var count);
        var copy = Path.Combine(m_Copies, string.Create(CultureInfo.InvariantCulture, $"{count + 1:D4}-{today}"));
        var unfinished = Path.Combine(m_Copies, "unfinished");
        try
        {
            File.Delete(unfinished);
            database.Run("VACUUM INTO @0", unfinished);
            WriteThrough(unfinished);
            File.Move(unfinished, copy);
            foreach (var old in FindCopies().Skip(DaysKept))
                File.Delete(old);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            m_Log.LogWarning("The saved game has no copy of today: {Reason}", fault.Message);
            File.Delete(unfinished);
        }
    }

    /// <summary>
    /// The newest copy takes the place of what cannot be read, or of what is no longer there. Nothing is thrown away.
    /// </summary>
    private void Restore(DateTimeOffset now)
    {
        var copy = FindCopies().FirstOrDefault(IsSound);
        var restored = $"{m_File}.new";
        if (copy is not null)
        {
            File.Copy(copy, restored, overwrite: true);
            WriteThrough(restored);
        }

        var aside = string.Create(CultureInfo.InvariantCulture, $"{m_File}.unreadable-{now:yyyyMMdd-HHmmssfff}");
        foreach (var ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(m_File + ending)))
        {
            File.Move(m_File + ending, aside + ending);
            if (ending == "")
                m_Log.LogError("The saved game cannot be read. It now lies in {File}", aside);
        }
        if (copy is null)
            return;
        File.Move(restored, m_File);
        m_Log.LogWarning("The saved game was taken from its copy {File}", copy);
    }

    private static void WriteThrough(string file)
    {
        using var written = new FileStream(file, FileMode.Open, FileAccess.ReadWrite);
        written.Flush(flushToDisk: true);
    }

    private static bool IsSound(string file)
    {
        // Of a file that a power failure has emptied, SQLite would make a new one.
        if (new FileInfo(file) is not { Exists: true, Length: > 0 })
            return false;
        try
        {
            using var database = new Database(file);
            if (Migrations.ReadVersion(database) > Migrations.LatestVersion)
                throw new UnusableSaveException($"{file} was saved by a newer version of the game.");
            return database.Find("PRAGMA integrity_check(1)") is ["ok"] && Migrations.IsIntact(database);
        }
        // The plain error is that of a header which names a format that does not exist.
        catch (SqliteException fault)
            when (fault.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR
                || fault.SqliteExtendedErrorCode == raw.SQLITE_IOERR_SHORT_READ)
        {
            return false;
        }
    }
}
