namespace Marrowick.Server;

/// <summary>Serves asset files to games that lack them. Only listed names can be requested.</summary>
internal sealed class Downloads
{
    public const string Root = "game/assets";

    /// <summary>Set of bundles that the game contains in the trial "downloads".</summary>
    private const string MinimalSet = "LandingAssetRequirements";

    private const string TrialName = "downloads";

    private const int BytesInKilobyte = 1000;
    private const int DefaultTrialSpeed = 500;

    private readonly string m_Folder;
    private readonly HashSet<string> m_Names;

    /// <param name="folder">See <see cref="ServerOptions.ContentFolder"/>.</param>
    public Downloads(string folder, Trial? trial)
    {
        m_Folder = folder;
        m_Names = [.. File.ReadLines(Path.Combine(folder, "assets.txt"))];
        BytesPerSecond = FindSpeed(trial);
    }

    /// <summary>Null for unlimited.</summary>
    public int? BytesPerSecond { get; }

    /// <summary>Set of bundles that the game contains; null for all.</summary>
    public string? ShippedAssets => BytesPerSecond is null ? null : MinimalSet;

    /// <exception cref="ArgumentException">The trial's value is not a number.</exception>
    public static int? FindSpeed(Trial? trial)
    {
        if (trial?.Name != TrialName)
            return null;
        if (trial.Value is "")
            return DefaultTrialSpeed * BytesInKilobyte;
        return int.TryParse(trial.Value, out var speed) && speed is > 0 and <= int.MaxValue / BytesInKilobyte
            ? speed * BytesInKilobyte
            : throw new ArgumentException($"{trial.Value} is no speed in KB a second.");
    }

    /// <returns>Path of the file; null if it is not on the list.</returns>
    public string? Find(string path)
    {
        if (!path.StartsWith($"{Root}/", StringComparison.Ordinal) || !m_Names.Contains(path[(Root.Length + 1)..]))
            return null;
        var name = path[(Root.Length + 1)..];
        // Files that did not ship with the game are here, all others one folder above.
        var served = Path.Combine(m_Folder, "assets", name);
        return File.Exists(served) ? served : Path.Combine(m_Folder, "..", name);
    }
}
