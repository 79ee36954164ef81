using System.Numerics;
using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Opens and closes bundles, and loads what is in them.</summary>
public sealed class TestAssetLoader : Component
{
    private const string UsualBundle = "bundle_in_game_ui_fue";

    [Authored] internal Label? bundleNameText;
    [Authored] internal Label? assetNameText;

    private Bundle? openedBundle;
    private bool manifestLoaded;

    /// <summary>The last one that stays.</summary>
    private IAsyncRequest? assetRequest;

    public bool ManifestLoaded => manifestLoaded;

    public Bundle? OpenedBundle => openedBundle;

    private static PellidorDLCSystems Library => DLCController.Instance.PellidorDLCSystems;

    public void LoadManifest()
    {
        if (LocalDevSettingsController.GetUseEditorAssets())
            return;
        var url = DLCController.FormatAssetUrl(
            LocalDevSettingsController.kBundleUrlTemplate, LocalDevSettingsController.kBundleVersion);
        Library.BundleLoader.DownloadManifest(url, success => manifestLoaded = success);
    }

    public void LoadBundle()
    {
        var name = GetBundleName();
        Library.BundleLoader.BundleExists(name);
        var queue = DLCController.Instance.BundleQueue;
        queue.QueueForOpen(name, BundleQueue.kLoadPriorityCritical, (bundleName, result, _) =>
        {
            if (result == OpenResult.Succeeded)
                openedBundle = queue.Get(bundleName);
            else
                DebugUtils.LogError($"Error loading bundle={bundleName}");
        });
    }

    public void UnloadBundle()
    {
        Library.BundleLoader.CloseBundle(GetBundleName(), unloadAllLoadedObjects: true);
        openedBundle = null;
    }

    public void LoadAsset() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        new AssetPath(GetBundleName(), GetAssetName()), null);

    public void LoadAssetPersistent() => assetRequest = Library.AssetLoader.LoadAssetAsync(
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
