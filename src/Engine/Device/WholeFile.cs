namespace Marrowick.Engine;

/// <summary>
/// Writes files so that each holds all of its old content or all of the new, whatever happens meanwhile.
/// </summary>
internal static class WholeFile
{
    private const string Unfinished = ".unfinished";

    /// <param name="copy">Where the former content stays readable.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? copy = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Two running games must not write into the same unfinished file.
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

    /// <summary>Makes a file for its owner only: some hold secrets, such as the key to the player's town.</summary>
    private static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        // Windows gives each user a folder that others cannot read.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }

    /// <summary>Clears away what was being written when an earlier run was killed.</summary>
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

    /// <summary>Whether the disk or its rights are at fault, not the caller.</summary>
    public static bool IsDiskFault(Exception fault) => fault is IOException or UnauthorizedAccessException;
}
