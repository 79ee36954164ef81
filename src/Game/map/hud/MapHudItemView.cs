using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button or counter in the town's HUD.</summary>
public class MapHudItemView : HudItemView
{
    /// <summary>
    /// Most seconds left for which a button shows the time. Earlier, it would look as if the event had not opened yet.
    /// </summary>
    public const int LastHours = 24 * 3600;

    protected const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    /// <summary>
    /// Returns whether no scene transition, store transition, camera move or level request is in progress.
    /// </summary>
    public static bool ShouldAllowGeneralMapButtonTaps(bool allowWhenGlobalStoreOpening = false) =>
        !SceneManager.Instance.IsTransitioning
        && GlobalStoreManager.Instance.GlobalStoreState switch
        {
            GlobalStoreManager.StoreState.Opening => allowWhenGlobalStoreOpening,
            var state => state != GlobalStoreManager.StoreState.Closing,
        }
        && MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress() != true
        && !LevelConfigController.Instance.IsExecutingRequests();

    /// <summary>The same for a click, which is held while only the camera or a request is in the way.</summary>
    /// <param name="click">Called again when the town accepts input a moment later.</param>
    protected static bool AllowsTapNow(Action click)
    {
        if (ShouldAllowGeneralMapButtonTaps())
            return true;
        if (MapHUD.InstanceExists)
            MapHUD.Instance!.Hold(click);
        return false;
    }

    /// <summary>Returns whether, in addition, only the town is open and nothing blocks its input.</summary>
    public static bool ShouldAllowMapFeatureButtonTaps() =>
        ShouldAllowGeneralMapButtonTaps()
        && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap)
        && !MapContentQueue.HasActiveContent(static shown => shown.content?.Type switch
        {
            // Lessons block taps themselves where they have to.
            ContentType.EnterMapTutorial => false,
            // The player need not wait until Nell has cheered.
            ContentType.QuestCutscene => SceneManager.Instance.StoryInProgress,
            _ => true,
        })
        && !MapSceneManager.Instance.GetIsMapInputDisabled();

    /// <summary>
    /// Returns whether a click can open something that needs these assets. It is held like those on the other buttons in town.
    /// </summary>
    /// <param name="click">Called again when the town accepts input a moment later.</param>
    protected internal static bool IsFree(Action click, AssetRequirementSet[] required)
    {
        if (MapHUD.InstanceExists && !MapHUD.Instance!.IsFree(null, click))
            return false;
        if (ShouldAllowMapFeatureButtonTaps())
            return AssetRequirementSet.AllLoaded(required, emptyDefault: true);
        if (MapHUD.InstanceExists)
            MapHUD.Instance!.Hold(click);
        return false;
    }

    protected static void ShowTimeLeft(Label label, int seconds)
    {
        label.Text = TimeFormatUtils.TextFormatTimeLeft(seconds, isShort: true);
        ShowPill(label, seconds <= LastHours);
    }

    /// <summary>Shows or hides a label together with its background.</summary>
    protected static void ShowPill(Label label, bool isShown) =>
        GameObjectUtils.LazySetActive(label.SceneObject.Parent, isShown);
}
