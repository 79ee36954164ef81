using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Bundles that do not ship with the game: it fetches them from its server when it needs them, and keeps them. The
/// server hands out all others too, for games that are without them.
/// </summary>
internal sealed class ServedBundles
{
    private readonly HashSet<string> m_Names = [];

    public void Add(string bundle) => m_Names.Add(bundle);

    public bool Contains(string bundle) => m_Names.Contains(bundle);

    /// <summary>After all bundles have been written there.</summary>
    public void Sort(string shippedFolder, ContentWriter content)
    {
        var server = Path.Combine(shippedFolder, "server");
        File.WriteAllLines(Path.Combine(server, "assets.txt"), content.BundleNames);
        Directory.CreateDirectory(Path.Combine(server, "assets"));
        foreach (var name in m_Names)
            File.Move(Path.Combine(shippedFolder, name), Path.Combine(server, "assets", name), overwrite: true);
    }
}
