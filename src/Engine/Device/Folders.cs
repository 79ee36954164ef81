namespace Marrowick.Engine;

/// <summary>Where the game finds and keeps its files on this machine.</summary>
/// <param name="Persistent">What must outlive the run.</param>
/// <param name="Cache">What can be made again; anybody may empty it between two runs.</param>
/// <param name="Shipped">What came with the program; read only.</param>
public sealed record Folders(string Persistent, string Cache, string Shipped)
{
    private static string ShippedWithProgram => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The places that this system has for the programs of its present user. The environment may name another folder,
    /// as in MARROWICK_FOLDER; whatever the system, the user's own files are then left alone.
    /// </summary>
    public static Folders OfUser(string program)
    {
        if (Environment.GetEnvironmentVariable($"{program.ToUpperInvariant()}_FOLDER") is { Length: > 0 } given)
            return In(Path.GetFullPath(given));

        var home = Environment.GetFolderPath(
            Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);
        var data = Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            program);

        if (OperatingSystem.IsWindows())
            return new Folders(Path.Combine(data, "Data"), Path.Combine(data, "Cache"), ShippedWithProgram);
        if (OperatingSystem.IsMacOS())
            return new Folders(data, Path.Combine(home, "Library", "Caches", program), ShippedWithProgram);

        var chosen = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
        var cache = Path.IsPathRooted(chosen) ? chosen : Path.Combine(home, ".cache");
        return new Folders(data, Path.Combine(cache, program), ShippedWithProgram);
    }

    /// <summary>A place of its own that nobody knows yet. Whoever asks for it removes it.</summary>
    public static Folders Temporary() => In(Path.Combine(Path.GetTempPath(), $"marrowick-{Guid.NewGuid():N}"));

    public void RemoveTemporary()
    {
        var root = Path.GetDirectoryName(Persistent)!;
        if (Directory.Exists(root))
            Directory.Delete(root, recursive: true);
    }

    private static Folders In(string root) =>
        new(Path.Combine(root, "data"), Path.Combine(root, "cache"), ShippedWithProgram);
}
