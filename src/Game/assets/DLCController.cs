namespace Marrowick.Game;

/// <summary>Everything that is loaded from bundles comes through here.</summary>
public sealed class DLCController : ASingleton<DLCController>
{
    public BundleQueue BundleQueue { get; } = new();

    public AssetLoader AssetLoader { get; } = new();
}
