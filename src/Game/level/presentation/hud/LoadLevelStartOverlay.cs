/*
 * Picks the banner's asset on creation, asks the loader for it, and places a copy under its own
 * object in Show, which is called with the result.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads the start banner of a level. Events may have their own.</summary>
public sealed class LoadLevelStartOverlay : Component
{
    public static readonly AssetPath kDefaultOverlayPath = new("bundle_in_game_ui_fue", "LevelStartOverlay");

    /// <summary>
    /// The default is used if there is no current event or the event brings no overlay.
    /// </summary>
    public AssetPath DetermineOverlayAssetPath() =>
        LTEventUtils.GetCurrentEvent()?.GetLevelStartOverlay()?.Path ?? kDefaultOverlayPath;

    protected override void Created() =>
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(DetermineOverlayAssetPath(), Show);

    private void Show(AssetPath path, SceneObject? template)
    {
        // The load may end after this component is gone, and then there is no object left to hold
        // the banner.
        if (!Live.Exists(this))
            return;
        if (template != null)
        {
            template.CopyAsDraft().Enter(SceneObject);
            return;
        }
        // The level could not start without the banner.
        DebugUtils.LogError($"Failed to load the level start overlay {path}!");
        DeepLinkHelper.NavigateToMapAndRemovePopups(static _ =>
            SceneUtils.DisplayGenericLocalizedMessagePopup("BundleError:Title", "BundleError:Message"));
    }
}
