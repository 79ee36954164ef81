using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Marrowick.Server;

/// <summary>Where the players are kept, with copies. It belongs to one server at a time.</summary>
internal sealed class SaveFolder : IDisposable
{
    private readonly FileStream m_Lock;
    private readonly string m_Folder;
    private readonly string m_File;
    private readonly SaveCopies m_Copies;
    private readonly TimeProvider m_Time;
    private readonly ILogger m_Log;

    /// <exception cref="FolderInUseException">Another server has it.</exception>
    /// <exception cref="UnusableSaveException">It cannot be made.</exception>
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
    }

    /// <summary>What <see cref="Open"/> had to do; null when the saved game could be read.</summary>
    public SaveRestoration? Restoration { get; private set; }

    /// <summary>After what was opened in it.</summary>
    public void Dispose()
    {
        m_Copies.Finish();
        m_Lock.Dispose();
    }

    /// <param name="forget">Deletes the player with an id from a copy.</param>
    /// <exception cref="UnusableSaveException">There is nothing to play on with.</exception>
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

    private static void SetUp(Database database)
    {
        database.Run("PRAGMA journal_mode = WAL");
        database.Run("PRAGMA synchronous = FULL");
        // SQLite drops a damaged log without a word. So each change is in the file itself before it is confirmed.
        database.Run("PRAGMA wal_autocheckpoint = 1");
        // What is deleted is overwritten.
        database.Run("PRAGMA secure_delete = ON");
        // Earlier versions did not overwrite what they deleted.
        if (Migrations.Run(database))
            database.Run("VACUUM");
    }

    /// <summary>
    /// Deletes players from the copies, in the background. Saves that could not be read go as a whole. Whatever fails is
    /// done again at the next start.
    /// </summary>
    private void ForgetInCopies(PlayerStore store, Action<PlayerStore, string> forget)
    {
        var players = store.Forgotten;
        try
        {
            // The pattern fits the saved game itself, too.
            foreach (var aside in Directory.GetFiles(m_Folder, $"{Path.GetFileName(m_File)}.*").Where(file => file != m_File))
                File.Delete(aside);
        }
        catch (Exception fault) when (IsDiskFault(fault))
        {
            m_Log.LogWarning("A damaged save still knows a player who was deleted: {Reason}", fault.Message);
            return;
        }
        m_Copies.ChangeAll(copy => Array.ForEach(players, player => forget(copy, player)), store.ConfirmForgotten);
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

    public static bool IsDiskFault(Exception fault) =>
        fault is SqliteException or IOException or UnauthorizedAccessException;

    private UnusableSaveException Unwritable(Exception cause) => new(
        $"The game cannot save in {m_Folder}: the disk is full or write-protected. Please see to it and start again.",
        cause);

    /// <summary>
    /// The newest copy takes the place of what cannot be read, or of what is no longer there. Nothing is thrown away.
    /// </summary>
    private void Restore()
    {
        var copy = m_Copies.FindAll().FirstOrDefault(copy => IsSound(copy.File));
        var restored = $"{m_File}.new";
        if (copy is not null)
        {
            File.Copy(copy.File, restored, overwrite: true);
            WriteThrough(restored);
        }

        // An empty one without a copy was never played: its first start was cut short.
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
