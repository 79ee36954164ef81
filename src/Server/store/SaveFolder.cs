using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Marrowick.Server;

/// <summary>Folder with the save and its copies, locked by one server at a time.</summary>
internal sealed class SaveFolder : IDisposable
{
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    private readonly FileStream m_Lock;
    private readonly string m_Folder;
    private readonly string m_File;
    private readonly SaveCopies m_Copies;
    private readonly TimeProvider m_Time;
    private readonly ILogger m_Log;

    /// <exception cref="FolderInUseException">Another server uses the folder.</exception>
    /// <exception cref="UnusableSaveException">The folder cannot be created.</exception>
    public SaveFolder(string folder, TimeProvider time, ILogger log)
    {
        m_Folder = folder;
        m_File = Path.Combine(folder, "players.db");
        m_Time = time;
        m_Log = log;
        var copies = Path.Combine(folder, "copies");
        m_Copies = new SaveCopies(copies, time, log);
        var lockFile = Path.Combine(folder, "lock");
        try
        {
            Directory.CreateDirectory(copies);
            m_Lock = new FileStream(lockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            throw IsHeld(lockFile) ? new FolderInUseException(folder, fault) : Unwritable(fault);
        }
        HideFromOthers();
    }

    /// <summary>Set by <see cref="Open"/> when the save was unreadable and had to be replaced.</summary>
    public SaveRestoration? Restoration { get; private set; }

    /// <summary>Dispose the opened store first.</summary>
    public void Dispose()
    {
        m_Copies.Finish();
        m_Lock.Dispose();
    }

    /// <param name="forget">Deletes the player with this id from a copy.</param>
    /// <exception cref="UnusableSaveException">Neither the save nor a new one can be used.</exception>
    public PlayerStore Open(Action<PlayerStore, string> forget)
    {
        Database? database = null;
        try
        {
            if (!IsSound(m_File))
                Restore();
            database = new Database(m_File);
            SetUp(database);
            m_Copies.Watch(database);
            var store = new PlayerStore(database);
            store.PlayerForgotten += () => ForgetInCopies(store, forget);
            if (store.Forgotten.Length > 0)
                ForgetInCopies(store, forget);
            return store;
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            database?.Dispose();
            throw Unwritable(fault);
        }
    }

    /// <summary>Whoever reads a player's session can act as that player.</summary>
    private void HideFromOthers()
    {
        // On Windows, other users cannot read the folder anyway.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(m_Folder, OwnerOnly);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            m_Log.LogWarning("Other users of this machine may be able to read the saved game: {Reason}", fault.Message);
        }
    }

    private static void SetUp(Database database)
    {
        database.Run("PRAGMA journal_mode = WAL");
        database.Run("PRAGMA synchronous = FULL");
        // SQLite silently ignores a damaged write-ahead log, so each change is moved into the database file before it
        // is confirmed.
        database.Run("PRAGMA wal_autocheckpoint = 1");
        // Overwrites deleted data.
        database.Run("PRAGMA secure_delete = ON");
        // Earlier versions did not overwrite deleted data.
        if (Migrations.Run(database))
            database.Run("VACUUM");
    }

    /// <summary>
    /// Deletes players from the copies in the background, and deletes unreadable saves that were set aside and know
    /// them. Failed steps are repeated at the next start.
    /// </summary>
    private void ForgetInCopies(PlayerStore store, Action<PlayerStore, string> forget)
    {
        var players = store.Forgotten;
        try
        {
            // The pattern also matches the save itself.
            foreach (var aside in Directory.GetFiles(m_Folder, $"{Path.GetFileName(m_File)}.*").Where(file => file != m_File))
            {
                var content = File.ReadAllBytes(aside);
                if (Array.Exists(players, player => content.AsSpan().IndexOf(Encoding.UTF8.GetBytes(player)) >= 0))
                    File.Delete(aside);
            }
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            m_Log.LogWarning("A damaged save still knows a player who was deleted: {Reason}", fault.Message);
            return;
        }
        m_Copies.ChangeAll(copy => Array.ForEach(players, player => forget(copy, player)), () => store.ConfirmForgotten(players));
    }

    /// <summary>
    /// Returns whether another process holds the lock. If the lock file can be read, the disk is only write-protected.
    /// </summary>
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

    public static bool IsDiskFault(Exception fault) =>
        fault is SqliteException or IOException or UnauthorizedAccessException;

    private UnusableSaveException Unwritable(Exception cause) => new(
        cause switch
        {
            PathTooLongException => SaveProblem.LongPath,
            SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => SaveProblem.Locked,
            SqliteException { SqliteExtendedErrorCode: raw.SQLITE_IOERR_LOCK or raw.SQLITE_IOERR_RDLOCK } => SaveProblem.Locked,
            _ => SaveProblem.FullDisk,
        },
        m_Folder,
        cause);

    /// <summary>Replaces an unreadable or missing save with the newest copy. The unreadable file is kept.</summary>
    private void Restore()
    {
        var copy = m_Copies.FindAll().FirstOrDefault(copy => IsSound(copy.File));
        var restored = $"{m_File}.new";
        if (copy is not null)
        {
            File.Copy(copy.File, restored, overwrite: true);
            WriteThrough(restored);
        }

        // An empty file without copies means that the very first start was interrupted.
        if (copy is not null || new FileInfo(m_File) is { Exists: true, Length: > 0 })
            Restoration = new SaveRestoration(copy?.Date.ToUnixTimeMilliseconds());
        var aside = string.Create(
            CultureInfo.InvariantCulture, $"{m_File}.unreadable-{m_Time.GetUtcNow():yyyyMMdd-HHmmssfff}");
        foreach (var ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(m_File + ending)))
        {
            File.Move(m_File + ending, aside + ending);
            if (ending == "")
                m_Log.LogError("The saved game cannot be read. It now lies in {File}", aside);
        }
        if (copy is null)
            return;
        File.Move(restored, m_File);
        m_Log.LogWarning("The saved game was taken from its copy {File}", copy.File);
    }

    public static void WriteThrough(string file)
    {
        using var written = new FileStream(file, FileMode.Open, FileAccess.ReadWrite);
        written.Flush(flushToDisk: true);
    }

    public static bool IsSound(string file)
    {
        // SQLite would treat a file emptied by a power failure as a new database.
        if (new FileInfo(file) is not { Exists: true, Length: > 0 })
            return false;
        try
        {
            using var database = new Database(file);
            if (Migrations.ReadVersion(database) > Migrations.LatestVersion)
                throw new UnusableSaveException(SaveProblem.NewerVersion, file);
            return database.Find("PRAGMA integrity_check(1)") is ["ok"] && Migrations.IsIntact(database);
        }
        // SQLite reports an unknown format in the header as SQLITE_ERROR.
        catch (SqliteException fault)
            when (fault.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR
                || fault.SqliteExtendedErrorCode == raw.SQLITE_IOERR_SHORT_READ)
        {
            return false;
        }
    }
}
