using System.Text.Json;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Stores records in separate files. Paths begin with a slash and are relative to the persistent data folder.
/// </summary>
public sealed partial class LocalSaveManager
{
    private static readonly JsonSerializerOptions s_Format = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        Converters = { new ParsedValueConverter() },
    };

    /// <summary>Replaces the file atomically, so that a crash while writing keeps the old one.</summary>
    public static void Save<T>(string subpath, T? value) where T : class
    {
        if (value is null)
            return;
        try
        {
            // The type name only tells records apart; it never decides which type is created.
            var content = JsonSerializer.SerializeToUtf8Bytes(
                new Dictionary<string, T> { [typeof(T).Name] = value }, s_Format);
            Runtime.Files.Write(subpath, content);
        }
        catch (Exception e)
        {
            DebugUtils.LogCrashBreadcrumb($"Caught exception while trying to save the local save file: {e.Message}");
        }
    }

    /// <summary>Returns null when the file does not exist. A file with other content is deleted.</summary>
    public static T? TryLoad<T>(string subpath) where T : class
    {
        try
        {
            var content = Runtime.Files.Read(subpath);
            return content is null ? null : Read<T>(content);
        }
        catch (Exception e) when (IsFileFault(e))
        {
            ReportUnreadable<T>(subpath, "It stays where it is.", e);
        }
        catch (JsonException e)
        {
            ReportUnreadable<T>(subpath, "It is deleted now, so that this does not happen again.", e);
            TryDelete(subpath);
        }
        return null;
    }

    /// <summary>
    /// Loads the record if it is null. Returns true when it came from the file, false when it is new.
    /// </summary>
    public static bool Init<T>(string subpath, ref T? value) where T : class, new()
    {
        if (value is not null)
            return false;
        value = TryLoad<T>(subpath);
        if (value is not null)
            return true;
        value = new T();
        return false;
    }

    public static void Clear<T>(string subpath, ref T? value) where T : class, new()
    {
        TryDelete(subpath);
        value = new T();
    }

    /// <summary>Returns whether the file existed and was deleted.</summary>
    public static bool TryDelete(string subpath)
    {
        try
        {
            return Runtime.Files.Delete(subpath);
        }
        catch (Exception e) when (IsFileFault(e))
        {
            DebugUtils.LogCrashBreadcrumb($"{subpath} could not be deleted: {e.Message}");
            return false;
        }
    }

    private static T Read<T>(byte[] content) where T : class =>
        JsonSerializer.Deserialize<Dictionary<string, T?>>(content, s_Format)?.GetValueOrDefault(typeof(T).Name)
        ?? throw new JsonException($"There is no {typeof(T).Name} in it.");

    private static void ReportUnreadable<T>(string subpath, string consequence, Exception fault) =>
        DebugUtils.LogError(
            "LocalSaveManager.TryLoad: Failed to deserialize a save file.",
            unrepeatedDetails: $"Type: {typeof(T)} File: {subpath} {consequence}",
            forwardedException: fault);

    /// <summary>Whether the fault comes from the disk, its permissions or an invalid file name.</summary>
    private static bool IsFileFault(Exception fault) =>
        fault is IOException or UnauthorizedAccessException or ArgumentException;
}
