namespace Marrowick.Engine;

/// <summary>Writes files atomically: after a crash, each has either all of its old content or all of the new.</summary>
internal static class WholeFile
{
    private const string Unfinished = ".unfinished";

    /// <param name="copy">Path of a backup that keeps the previous content.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? copy = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Two running games must not write to the same temporary file.
        var unfinished = $"{path}.{Environment.ProcessId}{Unfinished}";
        try
        {
            using (var file = Create(unfinished))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (copy is not null && File.Exists(path))
                File.Replace(unfinished, path, copy, ignoreMetadataErrors: true);
            else
                File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Creates a file that only its owner can read: some contain secrets, such as the player's key.</summary>
    private static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        // On Windows, other users cannot read the folder anyway.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }

    /// <summary>Deletes temporary files of an earlier run that was killed while writing.</summary>
    public static void RemoveUnfinished(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        try
        {
            var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
            foreach (var path in Directory.GetFiles(folder, $"*{Unfinished}", everywhere))
                File.Delete(path);
        }
        catch (Exception e) when (IsDiskFault(e))
        {
            Log.Warning($"Unfinished files stay in {folder}: {e.Message}");
        }
    }

    /// <summary>Returns true for disk and permission errors, false for errors of the caller.</summary>
    public static bool IsDiskFault(Exception fault) => fault is IOException or UnauthorizedAccessException;
}
