using System.Numerics;
using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Opens and closes bundles, and loads their assets.</summary>
public sealed class TestAssetLoader : Component
{
    private const string UsualBundle = "bundle_in_game_ui_fue";

    [Authored] internal Label? bundleNameText;
    [Authored] internal Label? assetNameText;

    private Bundle? m_OpenedBundle;
    private bool m_ManifestLoaded;

    /// <summary>Last request, whose asset stays loaded.</summary>
    public IAsyncRequest? AssetRequest { get; private set; }

    public bool ManifestLoaded => m_ManifestLoaded;

    public Bundle? OpenedBundle => m_OpenedBundle;

    private static PellidorDLCSystems Library => DLCController.Instance.PellidorDLCSystems;

    public void LoadManifest()
    {
        if (LocalDevSettingsController.GetUseEditorAssets())
            return;
        var url = DLCController.FormatAssetUrl(
            LocalDevSettingsController.kBundleUrlTemplate, LocalDevSettingsController.kBundleVersion);
        Library.BundleLoader.DownloadManifest(url, success => m_ManifestLoaded = success);
    }

    public void LoadBundle()
    {
        var name = GetBundleName();
        Library.BundleLoader.BundleExists(name);
        var queue = DLCController.Instance.BundleQueue;
        queue.QueueForOpen(name, BundleQueue.kLoadPriorityCritical, (bundleName, result, _) =>
        {
            if (result == OpenResult.Succeeded)
                m_OpenedBundle = queue.Get(bundleName);
            else
                DebugUtils.LogError($"Error loading bundle={bundleName}");
        });
    }

    public void UnloadBundle()
    {
        Library.BundleLoader.CloseBundle(GetBundleName(), unloadAllLoadedObjects: true);
        m_OpenedBundle = null;
    }

    public void LoadAsset() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        new AssetPath(GetBundleName(), GetAssetName()), null);

    public void LoadAssetPersistent() => AssetRequest = Library.AssetLoader.LoadAssetAsync(
        $"{GetBundleName()}/{GetAssetName()}", typeof(SceneObject), persistent: true, instantiateIfPrefab: true, handle =>
        {
            var made = handle?.GetAsset<SceneObject>();
            if (made == null)
                return;
            made.Transform.Position += new Vector3(2, 0, 0);
            made.IsActive = true;
        });

    public string GetBundleName() =>
        bundleNameText != null && bundleNameText.Text.Length > 0 ? bundleNameText.Text : UsualBundle;

    public string GetAssetName() => assetNameText == null ? "" : assetNameText.Text;

    protected override void Started()
    {
        Runtime.Scenes.MakeSurvivor(SceneObject);
        SessionManager.Instance.AssetLocationInfoReady = true;
        EntityAssetPoolerUtils.Setup();
    }
}
