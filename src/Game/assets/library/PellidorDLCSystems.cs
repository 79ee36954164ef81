namespace Pellidor;

/// <summary>All parts of the library that loads bundles and their assets.</summary>
public sealed class PellidorDLCSystems
{
    public PellidorDLCSystems()
    {
        AssetLoader = new BundledAssetLoader(new AssetIdCache(), BundleLoader);
        AssetManager = new AssetManager(AssetLoader, new BundledAssetDownloader(BundleLoader));
    }

    /// <summary>Always false, as all assets come from bundles.</summary>
    public bool IsUsingEditorAssets => false;

    public BundleLoader BundleLoader { get; } = new();

    public AAssetLoader AssetLoader { get; }

    public AssetManager AssetManager { get; }

    /// <summary>Updates bundles first, as assets wait for them.</summary>
    public void TickUpdate()
    {
        BundleLoader.TickUpdate();
        AssetLoader.TickUpdate();
        AssetManager.TickUpdate();
    }
}
