/*
 * Tries out bundle and asset loading by hand, with the names taken from two labels. Started
 * prepares the session flag and the asset pooler; after that each public method makes one request
 * to the DLC systems. Loading is asynchronous, so a method returns before its result is there.
 */
using System.Numerics;
using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Opens and closes bundles, and loads their assets.</summary>
public sealed class TestAssetLoader : Component
{
    private const string UsualBundle = "bundle_in_game_ui_fue";

    [Authored] internal Label bundleNameText;
    [Authored] internal Label assetNameText;

    /// <summary>Last request, whose asset stays loaded.</summary>
    public IAsyncRequest? AssetRequest { get; private set; }

    private static PellidorDLCSystems Library => DLCController.Instance.PellidorDLCSystems;

    public void LoadManifest()
    {
        // Editor assets need no downloaded manifest.
        if (LocalDevSettingsController.GetUseEditorAssets())
            return;
        var url = DLCController.FormatAssetUrl(
            LocalDevSettingsController.kBundleUrlTemplate, LocalDevSettingsController.kBundleVersion);
        Library.BundleLoader.DownloadManifest(url, static _ => { });
    }

    public void LoadBundle()
    {
        var name = GetBundleName();
        Library.BundleLoader.BundleExists(name);
        // The callback reports failures alone; a bundle that opens leaves no message.
        DLCController.Instance.BundleQueue.QueueForOpen(
            name, BundleQueue.kLoadPriorityCritical, static (bundleName, result, _) =>
            {
                if (result != OpenResult.Succeeded)
                    DebugUtils.LogError($"Error loading bundle={bundleName}");
            });
    }

    public void UnloadBundle()
    {
        // Objects loaded from the bundle are unloaded with it, so those still in use lose their
        // assets.
        Library.BundleLoader.CloseBundle(GetBundleName(), unloadAllLoadedObjects: true);
    }

    public void LoadAsset() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        new AssetPath(GetBundleName(), GetAssetName()), null);

    /// <summary>
    /// Keeps the request in AssetRequest, where a later call replaces it.
    /// </summary>
    public void LoadAssetPersistent() => AssetRequest = Library.AssetLoader.LoadAssetAsync(
        $"{GetBundleName()}/{GetAssetName()}", typeof(SceneObject), persistent: true, instantiateIfPrefab: true, handle =>
        {
            var made = handle?.GetAsset<SceneObject>();
            // The handle or its asset can be missing when loading fails, and then there is nothing
            // to place.
            if (made == null)
                return;
            // Moves the new instance 2 units along x from its own position.
            made.Transform.Position += new Vector3(2, 0, 0);
            made.IsActive = true;
        });

    /// <summary>
    /// Falls back to UsualBundle when the label is empty. GetAssetName has no such default, so its
    /// label must be filled before loading an asset.
    /// </summary>
    public string GetBundleName() => bundleNameText.Text.Length > 0 ? bundleNameText.Text : UsualBundle;

    public string GetAssetName() => assetNameText.Text;

    protected override void Started()
    {
        Runtime.Scenes.MakeSurvivor(SceneObject);
        // Marks the location info as ready without fetching any, ahead of the pooler setup.
        SessionManager.Instance.AssetLocationInfoReady = true;
        EntityAssetPoolerUtils.Setup();
    }
}
