namespace Marrowick.Server;

/// <summary>The game's own files, for those that are without them. Only names in a list can be asked for.</summary>
internal sealed class Downloads
{
    public const string Root = "game/assets";

    /// <summary>What the game has brought along in the trial: a set of bundles that it knows.</summary>
    private const string LeastShipped = "LandingAssetRequirements";

    private const string TrialName = "downloads";

    private const int BytesInKilobyte = 1000;
    private const int UsualTrialSpeed = 500;

    private readonly string m_Folder;
    private readonly HashSet<string> m_Names;

    /// <param name="folder">See <see cref="ServerOptions.ContentFolder"/>.</param>
    public Downloads(string folder, Trial? trial)
    {
        m_Folder = folder;
        m_Names = [.. File.ReadLines(Path.Combine(folder, "assets.txt"))];
        BytesPerSecond = FindSpeed(trial);
    }

    /// <summary>Null: as fast as it goes.</summary>
    public int? BytesPerSecond { get; }

    /// <summary>Null: all that was installed with it.</summary>
    public string? ShippedAssets => BytesPerSecond is null ? null : LeastShipped;

    /// <exception cref="ArgumentException">The trial's value is no speed.</exception>
    public static int? FindSpeed(Trial? trial)
    {
        if (trial?.Name != TrialName)
            return null;
        if (trial.Value is "")
            return UsualTrialSpeed * BytesInKilobyte;
        return int.TryParse(trial.Value, out var speed) && speed is > 0 and <= int.MaxValue / BytesInKilobyte
            ? speed * BytesInKilobyte
            : throw new ArgumentException($"{trial.Value} is no speed in KB a second.");
    }

    /// <returns>A file; null when nobody may have that.</returns>
    public string? Find(string path)
    {
        if (!path.StartsWith($"{Root}/", StringComparison.Ordinal) || !m_Names.Contains(path[(Root.Length + 1)..]))
            return null;
        var name = path[(Root.Length + 1)..];
        // What did not ship with the game lies here, all else one folder above.
        var served = Path.Combine(m_Folder, "assets", name);
        return File.Exists(served) ? served : Path.Combine(m_Folder, "..", name);
    }
}
