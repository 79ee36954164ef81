using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows which bundles can be opened: those that lie beside the program.</summary>
public sealed class BundleQueue
{
    public bool IsDownloaded(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) || File.Exists(Path.Combine(Runtime.Folders.Shipped, bundleName));
}
