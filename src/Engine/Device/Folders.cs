namespace Marrowick.Engine;

/// <summary>Folders of the game on this machine.</summary>
/// <param name="Persistent">Files that must be kept between runs.</param>
/// <param name="Cache">Files that can be created again. Users may delete them between runs.</param>
/// <param name="Shipped">Files that come with the program; read-only.</param>
public sealed record Folders(string Persistent, string Cache, string Shipped)
{
    private static string ShippedWithProgram => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Returns the system's standard folders for the current user. The environment variable PROGRAM_FOLDER, such as
    /// MARROWICK_FOLDER, replaces them by another one.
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

    /// <summary>Creates new temporary folders, which the caller must remove.</summary>
    public static Folders Temporary() => In(Path.Combine(Path.GetTempPath(), $"marrowick-{Guid.NewGuid():N}"));

    public void RemoveTemporary()
    {
        var root = Path.GetDirectoryName(Persistent)!;
        if (Directory.Exists(root))
            Directory.Delete(root, recursive: true);
    }

    public static Folders In(string root) =>
        new(Path.Combine(root, "data"), Path.Combine(root, "cache"), ShippedWithProgram);
}
