using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Entry point for everything that is loaded from bundles.</summary>
public sealed class DLCController : AService<DLCController>
{
    public DLCController()
    {
        ManifestLoader = new ManifestLoader(this);
        BundleQueue = new BundleQueue(this);
        AssetLoader = new AssetLoader(this);
        SceneLoader = new SceneLoader(this);
    }

    /// <summary>Empty until the server has provided it.</summary>
    public string AssetUrl { get; private set; } = "";

    public PellidorDLCSystems PellidorDLCSystems { get; } = new();

    public ManifestLoader ManifestLoader { get; }

    public BundleQueue BundleQueue { get; }

    public AssetLoader AssetLoader { get; }

    public SceneLoader SceneLoader { get; }

    public bool IsSetup { get; private set; }

    /// <summary>Allows bundles to be opened once the server has responded.</summary>
    /// <returns>False when it was already set up.</returns>
    public bool Setup()
    {
        if (IsSetup)
            return false;
        IsSetup = true;
        ServicesManager.Instance.StartService(this);
        return true;
    }

    /// <param name="urlTemplate">May contain "PLATFORM", "VERSION" and "APP_DATA_PATH".</param>
    public static string FormatAssetUrl(string urlTemplate, string bundleVersion) => urlTemplate
        .Replace("PLATFORM", PlatformUtils.GetPlatformDirectoryName())
        .Replace("VERSION", bundleVersion)
        .Replace("APP_DATA_PATH", Runtime.Folders.Shipped);

    public void SetAssetUrl(string urlTemplate, string bundleVersion) =>
        AssetUrl = FormatAssetUrl(urlTemplate, bundleVersion);

    /// <summary>Returns whether the bundle manifest is loaded, and starts loading it if not.</summary>
    public bool TryLoadManifest()
    {
        if (!ManifestLoader.IsLoaded && !ManifestLoader.IsLoading)
            LoadManifestIfReady();
        return ManifestLoader.IsLoaded;
    }

    /// <summary>Called after a failure; the next tick tries again.</summary>
    public void ReloadManifest()
    {
        if (!ManifestLoader.IsLoaded)
            AssetUrl = "";
    }

    public override void ServiceUpdate()
    {
        LoadManifestIfReady();
        PellidorDLCSystems.TickUpdate();
        if (ManifestLoader.IsLoaded)
            BundleQueue.OpenQueue();
    }

    public override void Destroy()
    {
        SceneLoader.Destroy();
        base.Destroy();
    }

    private void LoadManifestIfReady()
    {
        if (AssetUrl.Length > 0 || !SessionManager.Instance.AssetLocationInfoReady)
            return;
        LocalDevSettingsController.Instance.Apply();
        ManifestLoader.Load();
    }
}
