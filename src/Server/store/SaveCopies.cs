using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>
/// Backups of the save. One is made at the first start of a day, every few minutes after changes, and at the end. The
/// last few are kept, and the first one of each of the last days.
/// </summary>
internal sealed class SaveCopies
{
    private const int LatestKept = 3;
    private const int DaysKept = 7;
    private const string DateForm = "yyyy-MM-dd";
    private const string TimeForm = "HHmmss";

    private static readonly TimeSpan s_Interval = TimeSpan.FromMinutes(5);

    private readonly string m_Folder;
    private readonly TimeProvider m_Time;
    private readonly ILogger m_Log;
    private Task m_Writing = Task.CompletedTask;
    private long m_LastCopy;
    private bool m_HasChanges;

    /// <summary>See <see cref="ChangeAll"/>. Set by a background thread.</summary>
    private volatile Action? m_WhenDone;

    /// <summary>Waits for its turn.</summary>
    private ChangeOfAll? m_NextChange;

    public SaveCopies(string folder, TimeProvider time, ILogger log)
    {
        m_Folder = folder;
        m_Time = time;
        m_Log = log;
    }

    /// <summary>Copies from newest to oldest.</summary>
    /// <remarks>Sorted by number, because the system clock may have been wrong.</remarks>
    public IEnumerable<Copy> FindAll() =>
        from file in Directory.GetFiles(m_Folder, "*.db")
        let parts = Path.GetFileNameWithoutExtension(file).Split('-', 2)
        let number = int.TryParse(parts[0], CultureInfo.InvariantCulture, out var parsed) ? parsed : 0
        orderby number descending
        select new Copy(file, number, ReadDate(parts[^1]));

    /// <summary>Begins to copy the database after changes.</summary>
    public void Watch(Database database)
    {
        m_LastCopy = m_Time.GetTimestamp();
        var newest = FindAll().FirstOrDefault();
        // A new save is empty until its first change.
        if (newest is null)
            m_LastCopy -= (long)(s_Interval.TotalSeconds * m_Time.TimestampFrequency);
        else if (newest.Date.UtcDateTime.Date != m_Time.GetUtcNow().UtcDateTime.Date)
            Begin(database);
        database.Changed += () =>
        {
            m_HasChanges = true;
            Confirm();
            if (m_Time.GetElapsedTime(m_LastCopy) < s_Interval)
                return;
            // Players who are deleted one after the other could otherwise put it off for ever.
            if (m_NextChange is not null)
                m_Writing.Wait();
            if (m_Writing.IsCompleted)
                Begin(database);
        };
        database.Closing += () =>
        {
            m_Writing.Wait();
            Confirm();
            if (m_HasChanges)
                Begin(database);
        };
    }

    /// <summary>
    /// Changes each copy in the background. Unreadable copies are deleted. Replaces a change that has not begun yet, so
    /// each has to include what the previous one was for.
    /// </summary>
    /// <param name="whenDone">Called if all copies were changed, at the next commit or when the server stops.</param>
    public void ChangeAll(Action<PlayerStore> change, Action whenDone)
    {
        if (Interlocked.Exchange(ref m_NextChange, new(change, whenDone)) is null)
            m_Writing = m_Writing.ContinueWith(_ => Run(), TaskScheduler.Default);

        void Run()
        {
            m_WhenDone = null;
            var next = Interlocked.Exchange(ref m_NextChange, null)!;
            try
            {
                foreach (var copy in FindAll().ToList())
                {
                    if (SaveFolder.IsSound(copy.File))
                        Change(copy.File, next.Change);
                    else
                        File.Delete(copy.File);
                }
                m_WhenDone = next.WhenDone;
            }
            catch (Exception fault)
            {
                m_Log.LogWarning("A copy of the saved game could not be changed: {Reason}", fault.Message);
            }
        }
    }

    /// <summary>Blocks until the last copy is written.</summary>
    public void Finish() => m_Writing.Wait();

    private void Confirm()
    {
        if (!m_Writing.IsCompleted || m_WhenDone is not { } confirm)
            return;
        m_WhenDone = null;
        confirm();
    }

    private void Change(string file, Action<PlayerStore> change)
    {
        Database content;
        using (var copy = new Database(file))
            content = copy.CopyToMemory();
        using (content)
        {
            Migrations.Run(content);
            change(new PlayerStore(content));
            WriteFile(content, file);
        }
    }

    /// <summary>Copies only in memory, so that calls do not wait for the disk.</summary>
    private void Begin(Database database)
    {
        m_LastCopy = m_Time.GetTimestamp();
        m_HasChanges = false;
        var date = m_Time.GetUtcNow();
        try
        {
            var content = database.CopyToMemory();
            m_Writing = Task.Run(() => Write(content, date));
        }
        catch (SqliteException fault)
        {
            Tell(fault);
        }
    }

    /// <summary>A full disk is only logged.</summary>
    private void Write(Database content, DateTimeOffset date)
    {
        try
        {
            // The player may have deleted the folder.
            Directory.CreateDirectory(m_Folder);
            var number = (FindAll().FirstOrDefault()?.Number ?? 0) + 1;
            var name = string.Create(
                CultureInfo.InvariantCulture, $"{number:D4}-{date.UtcDateTime.ToString($"{DateForm}-{TimeForm}")}.db");
            using (content)
                WriteFile(content, Path.Combine(m_Folder, name));
            DeleteOld();
        }
        catch (Exception fault) when (SaveFolder.IsDiskFault(fault))
        {
            Tell(fault);
        }
    }

    /// <summary>Replaces the file atomically.</summary>
    private void WriteFile(Database content, string file)
    {
        var unfinished = Path.Combine(m_Folder, "unfinished");
        try
        {
            File.Delete(unfinished);
            content.Run("VACUUM INTO @0", unfinished);
            SaveFolder.WriteThrough(unfinished);
            if (!SaveFolder.IsSound(unfinished))
                throw new IOException("it cannot be read again");
            File.Move(unfinished, file, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private void DeleteOld()
    {
        var all = FindAll().ToList();
        var firstOfDays = all.GroupBy(copy => copy.Date.UtcDateTime.Date).Take(DaysKept).Select(day => day.Last());
        foreach (var old in all.Skip(LatestKept).Except(firstOfDays))
            File.Delete(old.File);
    }

    private void Tell(Exception fault) =>
        m_Log.LogWarning("The saved game has no new copy: {Reason}", fault.Message);

    /// <summary>Names written by earlier versions have no time of day.</summary>
    private static DateTimeOffset ReadDate(string text) => DateTimeOffset.TryParseExact(
        text, [$"{DateForm}-{TimeForm}", DateForm], CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal,
        out var date)
        ? date
        : default;

    private sealed record ChangeOfAll(Action<PlayerStore> Change, Action WhenDone);

    /// <param name="Date">Time of creation.</param>
    public sealed record Copy(string File, int Number, DateTimeOffset Date);
}
