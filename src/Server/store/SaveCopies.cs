using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Marrowick.Server;

/// <summary>
/// Copies of the saved game. One is made at the first start of a day, after a change every few minutes, and at the end.
/// The last few are kept, and the first of each of the last days.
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

    /// <summary>See <see cref="ChangeAll"/>. Set in the background.</summary>
    private volatile Action? m_WhenDone;

    public SaveCopies(string folder, TimeProvider time, ILogger log)
    {
        m_Folder = folder;
        m_Time = time;
        m_Log = log;
    }

    /// <summary>The newest comes first.</summary>
    /// <remarks>They are counted: a date may have been wrong.</remarks>
    public IEnumerable<Copy> FindAll() =>
        from file in Directory.GetFiles(m_Folder, "*.db")
        let parts = Path.GetFileNameWithoutExtension(file).Split('-', 2)
        let number = int.TryParse(parts[0], CultureInfo.InvariantCulture, out var parsed) ? parsed : 0
        orderby number descending
        select new Copy(file, number, ReadDate(parts[^1]));

    /// <summary>From now on it is copied when it has changed.</summary>
    public void Watch(Database database)
    {
        m_LastCopy = m_Time.GetTimestamp();
        var newest = FindAll().FirstOrDefault();
        // A new one is empty until its first change.
        if (newest is null)
            m_LastCopy -= (long)(s_Interval.TotalSeconds * m_Time.TimestampFrequency);
        else if (newest.Date.UtcDateTime.Date != m_Time.GetUtcNow().UtcDateTime.Date)
            Begin(database);
        database.Changed += () =>
        {
            m_HasChanges = true;
            Confirm();
            if (m_Writing.IsCompleted && m_Time.GetElapsedTime(m_LastCopy) >= s_Interval)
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

    /// <summary>Changes each copy in the background. One that cannot be read is deleted.</summary>
    /// <param name="whenDone">Called with a later change of the game, or at its end, if all copies were changed.</param>
    public void ChangeAll(Action<PlayerStore> change, Action whenDone)
    {
        m_Writing = m_Writing.ContinueWith(_ => Run(), TaskScheduler.Default);

        void Run()
        {
            m_WhenDone = null;
            try
            {
                foreach (var copy in FindAll().ToList())
                {
                    if (SaveFolder.IsSound(copy.File))
                        Change(copy.File, change);
                    else
                        File.Delete(copy.File);
                }
                m_WhenDone = whenDone;
            }
            catch (Exception fault)
            {
                m_Log.LogWarning("A copy of the saved game could not be changed: {Reason}", fault.Message);
            }
        }
    }

    /// <summary>Until the last one is written.</summary>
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

    /// <summary>No call waits for the disk: only memory is copied now.</summary>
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

    /// <summary>The game goes on without it when there is no room.</summary>
    private void Write(Database content, DateTimeOffset date)
    {
        try
        {
            // The player may have deleted it.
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

    /// <summary>All of it is written, or the file stays as it was.</summary>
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

    /// <summary>Earlier versions wrote no time of day.</summary>
    private static DateTimeOffset ReadDate(string text) => DateTimeOffset.TryParseExact(
        text, [$"{DateForm}-{TimeForm}", DateForm], CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal,
        out var date)
        ? date
        : default;

    /// <param name="Date">When it was made.</param>
    public sealed record Copy(string File, int Number, DateTimeOffset Date);
}
