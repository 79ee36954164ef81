/*
 * Keeps all preferences in memory and stores them as one JSON file. The constructor loads that
 * file or, failing that, the last good copy; getters and setters then touch only memory. Setters
 * and deletions mark a change, and Flush writes the whole set only when that mark is present. Disk
 * faults are logged rather than thrown, so the game goes on with the values in memory.
 */
using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>
/// Small values that are kept between runs, by key. Reading a value as another type returns the default. Changes are
/// saved by <see cref="Flush"/>, when the game goes to the background and when it ends.
/// </summary>
public sealed class Preferences
{
    private readonly string m_Path;
    private PreferenceValues m_Values;
    /// <summary>
    /// True while memory holds something that the file lacks, including values recovered from the
    /// copy.
    /// </summary>
    private bool m_IsChanged;
    /// <summary>
    /// Limits a series of failures to one log entry, until a Flush succeeds.
    /// </summary>
    private bool m_HasFailed;

    internal Preferences(string folder)
    {
        m_Path = Path.Combine(folder, "preferences.json");
        m_Values = Load();
    }

    private string LastCopy => m_Path + ".last";

    private string BrokenFile => m_Path + ".broken";

    public int GetInteger(string key, int missing = 0) => m_Values.Integers.GetValueOrDefault(key, missing);

    public float GetFloat(string key, float missing = 0) => m_Values.Floats.GetValueOrDefault(key, missing);

    public string GetText(string key, string missing = "") => m_Values.Texts.GetValueOrDefault(key) ?? missing;

    public void SetInteger(string key, int value) => Set(m_Values.Integers, key, value);

    public void SetFloat(string key, float value) => Set(m_Values.Floats, key, value);

    public void SetText(string key, string value) => Set(m_Values.Texts, key, value);

    public bool Has(string key) => m_Values.Has(key);

    /// <summary>
    /// Keeps an earlier pending change, and deleting an unknown key causes no write.
    /// </summary>
    public void Delete(string key) => m_IsChanged |= m_Values.Remove(key);

    /// <summary>Deletes everything at once, on disk, too, including the backup.</summary>
    public void DeleteAll()
    {
        m_Values = new PreferenceValues();
        m_IsChanged = true;
        try
        {
            // The main file goes last. If it went first and a later deletion failed, Load could
            // find the copy and bring the deleted values back.
            foreach (var path in new[] { LastCopy, BrokenFile, m_Path }.Where(File.Exists))
                File.Delete(path);
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            TellOnce(e);
        }
    }

    /// <summary>Saves changes. After a disk error, the next call tries again.</summary>
    public void Flush()
    {
        if (!m_IsChanged)
            return;
        try
        {
            // Must come after the last change and before serializing, or the next Load would take
            // the file for damaged.
            m_Values.Checksum = m_Values.ComputeChecksum();
            var content = JsonSerializer.SerializeToUtf8Bytes(m_Values, PreferenceFormat.Default.PreferenceValues);
            WholeFile.Write(m_Path, content, LastCopy);
            // Reached only when the write has succeeded, so a disk fault leaves the change
            // pending.
            m_IsChanged = false;
            m_HasFailed = false;
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            TellOnce(e);
        }
    }

    private void TellOnce(Exception fault)
    {
        if (!m_HasFailed)
            Log.Error($"The preferences cannot be written and stay in memory for now: {fault.Message}");
        m_HasFailed = true;
    }

    private void Set<T>(Dictionary<string, T> table, string key, T value)
    {
        // Setting an equal value causes no write. This holds for NaN, too, which the default
        // comparer treats as equal to itself.
        if (table.TryGetValue(key, out var present) && EqualityComparer<T>.Default.Equals(present, value))
            return;
        // Clears the key from all tables, so that it lives in one only: after SetInteger("a", 1)
        // and SetText("a", "x"), GetInteger("a") returns 0.
        m_Values.Remove(key);
        table[key] = value;
        m_IsChanged = true;
    }

    private PreferenceValues Load()
    {
        if (TryRead(m_Path, out var fault) is { } values)
            return values;
        var copy = TryRead(LastCopy, out _);
        // Values from the copy count as a change, so that the next Flush restores the main file.
        m_IsChanged = copy is not null;
        // A fault means that the file exists but is unusable. With neither file nor copy, as on a
        // first start, nothing is logged and the tables start empty.
        if (fault is not null)
            Log.Error($"{SetAside()} {(copy is null ? "All start empty" : "The last good copy serves on")}: {fault}");
        else if (copy is not null)
            Log.Warning("The preferences are missing. The last good copy serves on.");
        return copy ?? new PreferenceValues();
    }

    /// <summary>Returns null. The fault is null, too, when there is no file.</summary>
    private static PreferenceValues? TryRead(string path, out string? fault)
    {
        fault = null;
        if (!File.Exists(path))
            return null;
        try
        {
            var values = JsonSerializer.Deserialize(File.ReadAllBytes(path), PreferenceFormat.Default.PreferenceValues)
                ?? throw new JsonException();
            if (values.Checksum is null || values.Checksum == values.ComputeChecksum())
                return values;
            fault = "a value is damaged.";
            return null;
        }
        catch (JsonException e)
        {
            // The exception's own message quotes the file, which may contain secrets.
            fault = $"line {(e.LineNumber ?? 0) + 1} is damaged.";
            return null;
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            fault = e.Message;
            return null;
        }
    }

    private string SetAside()
    {
        try
        {
            // Replaces an earlier broken file, so only the latest is kept.
            File.Move(m_Path, BrokenFile, overwrite: true);
            return $"The preferences cannot be read and lie aside as {BrokenFile}.";
        }
        catch (Exception e) when (WholeFile.IsDiskFault(e))
        {
            return $"The preferences cannot be read, nor set aside ({e.Message}).";
        }
    }
}
