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
            if (m_Writing.IsCompleted && m_Time.GetElapsedTime(m_LastCopy) >= s_Interval)
                Begin(database);
        };
        database.Closing += () =>
        {
            m_Writing.Wait();
            if (m_HasChanges)
                Begin(database);
        };
    }

    /// <summary>One copy of how it is now takes the place of all.</summary>
    public void Renew(Database database)
    {
        m_Writing.Wait();
        foreach (var file in Directory.GetFiles(m_Folder))
            File.Delete(file);
        Begin(database);
        m_Writing.Wait();
    }

    /// <summary>Until the last one is written.</summary>
    public void Finish() => m_Writing.Wait();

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
        var unfinished = Path.Combine(m_Folder, "unfinished");
        try
        {
            using (content)
            {
                // The player may have deleted it.
                Directory.CreateDirectory(m_Folder);
                File.Delete(unfinished);
                content.Run("VACUUM INTO @0", unfinished);
            }
            var number = (FindAll().FirstOrDefault()?.Number ?? 0) + 1;
            var name = string.Create(
                CultureInfo.InvariantCulture, $"{number:D4}-{date.UtcDateTime.ToString($"{DateForm}-{TimeForm}")}.db");
            SaveFolder.WriteThrough(unfinished);
            if (!SaveFolder.IsSound(unfinished))
                throw new IOException("it cannot be read again");
            File.Move(unfinished, Path.Combine(m_Folder, name));
            DeleteOld();
        }
        catch (Exception fault) when (SaveFolder.IsDiskFault(fault))
        {
            Tell(fault);
            if (File.Exists(unfinished))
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
