namespace Pellidor;

/// <summary>All parts of the library that knows bundles and what is in them.</summary>
public sealed class PellidorDLCSystems
{
    public PellidorDLCSystems()
    {
        AssetLoader = new BundledAssetLoader(new AssetIdCache(), BundleLoader);
        AssetManager = new AssetManager(AssetLoader, new BundledAssetDownloader(BundleLoader));
    }

    /// <summary>Never: all assets come out of bundles.</summary>
    public bool IsUsingEditorAssets => false;

    public BundleLoader BundleLoader { get; } = new();

    public AAssetLoader AssetLoader { get; }

    public AssetManager AssetManager { get; }

    /// <summary>Bundles first: assets wait for them.</summary>
    public void TickUpdate()
    {
        BundleLoader.TickUpdate();
        AssetLoader.TickUpdate();
        AssetManager.TickUpdate();
    }
}
