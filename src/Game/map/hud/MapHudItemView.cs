using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A button or counter of the town's display.</summary>
public class MapHudItemView : HudItemView
{
    protected const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    /// <summary>Nothing is on its way: no scene, no store, no camera, no level.</summary>
    public static bool ShouldAllowGeneralMapButtonTaps(bool allowWhenGlobalStoreOpening = false) =>
        !SceneManager.Instance.IsTransitioning
        && GlobalStoreManager.Instance.GlobalStoreState switch
        {
            GlobalStoreManager.StoreState.Opening => allowWhenGlobalStoreOpening,
            var state => state != GlobalStoreManager.StoreState.Closing,
        }
        && MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress() != true
        && !LevelConfigController.Instance.IsExecutingRequests();

    /// <summary>Moreover the player has the town to himself.</summary>
    public static bool ShouldAllowMapFeatureButtonTaps() =>
        ShouldAllowGeneralMapButtonTaps()
        && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap)
        && !MapContentQueue.HasActiveContent()
        && !MapSceneManager.Instance.GetIsMapInputDisabled();

    /// <summary>With the plate behind it.</summary>
    protected static void ShowPill(Label label, bool isShown) =>
        GameObjectUtils.LazySetActive(label.SceneObject.Parent, isShown);
}
