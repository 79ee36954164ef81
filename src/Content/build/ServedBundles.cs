using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Bundles that do not ship with the game: it downloads and keeps them when it needs them. The server also has all
/// other bundles, for games that lack them.
/// </summary>
internal sealed class ServedBundles
{
    private readonly HashSet<string> m_Names = [];

    public void Add(string bundle) => m_Names.Add(bundle);

    public bool Contains(string bundle) => m_Names.Contains(bundle);

    /// <summary>Call it after all bundles have been written.</summary>
    public void Sort(string shippedFolder, ContentWriter content)
    {
        var server = Path.Combine(shippedFolder, "server");
        File.WriteAllLines(Path.Combine(server, "assets.txt"), content.BundleNames);
        Directory.CreateDirectory(Path.Combine(server, "assets"));
        foreach (var name in m_Names)
            File.Move(Path.Combine(shippedFolder, name), Path.Combine(server, "assets", name), overwrite: true);
    }
}
