namespace Marrowick.Game;

/// <summary>The library that knows bundles and what is in them.</summary>
public sealed class PellidorDLCSystems
{
    public PellidorDLCSystems() => AssetLoader = new BundledAssetLoader(BundleLoader);

    public BundleLoader BundleLoader { get; } = new();

    public BundledAssetLoader AssetLoader { get; }

    /// <summary>Bundles first: assets wait for them.</summary>
    public void TickUpdate()
    {
        BundleLoader.TickUpdate();
        AssetLoader.TickUpdate();
    }
}
