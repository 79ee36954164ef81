using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Everything that is loaded from bundles comes through here.</summary>
public sealed class DLCController : AService<DLCController>
{
    public DLCController()
    {
        ManifestLoader = new ManifestLoader(this);
        BundleQueue = new BundleQueue(this);
        AssetLoader = new AssetLoader(this);
        SceneLoader = new SceneLoader(this);
    }

    /// <summary>Empty until the server has told where the bundles are.</summary>
    public string AssetUrl { get; private set; } = "";

    public PellidorDLCSystems PellidorDLCSystems { get; } = new();

    public ManifestLoader ManifestLoader { get; }

    public BundleQueue BundleQueue { get; }

    public AssetLoader AssetLoader { get; }

    public SceneLoader SceneLoader { get; }

    public bool IsSetup { get; private set; }

    /// <summary>From here on bundles open, as soon as the server has answered.</summary>
    /// <returns>False when that was so already.</returns>
    public bool Setup()
    {
        if (IsSetup)
            return false;
        IsSetup = true;
        ServicesManager.Instance.StartService(this);
        return true;
    }

    /// <param name="urlTemplate">May name "PLATFORM", "VERSION" and "APP_DATA_PATH".</param>
    public static string FormatAssetUrl(string urlTemplate, string bundleVersion) => urlTemplate
        .Replace("PLATFORM", PlatformUtils.GetPlatformDirectoryName())
        .Replace("VERSION", bundleVersion)
        .Replace("APP_DATA_PATH", Runtime.Folders.Shipped);

    public void SetAssetUrl(string urlTemplate, string bundleVersion) =>
        AssetUrl = FormatAssetUrl(urlTemplate, bundleVersion);

    /// <summary>Whether it is known what bundles there are. If not, it tries to find out.</summary>
    public bool TryLoadManifest()
    {
        if (!ManifestLoader.IsLoaded && !ManifestLoader.IsLoading)
            LoadManifestIfReady();
        return ManifestLoader.IsLoaded;
    }

    /// <summary>After a failure: the next tick tries again.</summary>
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
