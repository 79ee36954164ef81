using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A restaurant in town. A tap opens its levels, once the player may go there.</summary>
public sealed class MapVenueButton : MapTap
{
    private const string AcceptSound = "event:/sfx/map/common_ui/tap_green_play_on_map";
    private const string RefusalSound = "event:/sfx/general_ui/tap_generic_deselect";
    private const float PunchTime = 0.3f;

    /// <summary>Seconds in which the player sees the house give before its menu covers it.</summary>
    private const float ActionDelay = 0.25f;

    /// <summary>Houses are large, and would hardly be seen to give.</summary>
    private const float PunchStrength = 1.8f;

    [Authored] internal int venueId;
    [Authored] internal SceneObject? punchRoot;
    [Authored] internal AssetRequirementSet? m_RequiredBundles;
    [Authored] internal Vector2 zoomToCenter;
    [Authored] internal float zoomToOrthoSize = 8;

    public static MapVenueButton? Find(int venueId) =>
        Runtime.Scenes.FindAll<MapVenueButton>().Find(button => button.venueId == venueId);

    public void ZoomTo(Action<bool>? onComplete) =>
        MapCameraManager.Instance.CameraPanZoomTo(
            new Vector3(zoomToCenter, 0), zoomToOrthoSize, onComplete: onComplete);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        if (!WillBeTapped())
        {
            AudioManager.Instance.PlaySound(RefusalSound);
            return false;
        }
        Punch();
        var input = MapSceneManager.Instance.mapInput;
        if (input != null)
            input.PushDisable();
        PendingSceneChangeEvent.Post(true);
        AudioManager.Instance.PlaySound(AcceptSound);
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            PendingSceneChangeEvent.Post(false);
            if (input != null)
                input.PopDisable();
            if (Live.Exists(this))
                WasTapped();
        }, ActionDelay);
        return true;
    }

    public bool WillBeTapped() =>
        !MapSceneManager.Instance.GetIsMapInputDisabled()
        && !MapCameraManager.Instance.IsCameraMovementOperationInProgress()
        && (m_RequiredBundles == null || m_RequiredBundles.IsLoaded())
        && DeepLinkHelper.CanNavigateToFiniteLevel(venueId, 0, 0);

    public void WasTapped()
    {
        // While the house gave, the back key may have asked whether to quit.
        if (!SceneManager.Instance.TakesTaps(SceneObject.Scene))
            return;
        if (!TrySelectSavedLevel())
            SelectHighestLevel();
        SceneManager.Instance.PushScene(ScenePaths.kChapterMenu);
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "ENTER_VENUE", $"{venueId}");
    }

    private void Punch()
    {
        if (punchRoot == null || punchRoot.GetComponent<PunchScale>() != null)
            return;
        var punch = punchRoot.AddComponent<PunchScale>();
        punch.SetPunchTime(PunchTime);
        punch.SetPunchStrength(PunchStrength);
    }

    /// <summary>Where the player was last, if that was a level of this venue's story.</summary>
    private bool TrySelectSavedLevel()
    {
        var save = LocalSaveManager.Instance;
        var saved = new LevelPath(save.SelectedVenue, save.SelectedChapter, save.SelectedLevel);
        if (saved.venueId != venueId
            || !DeepLinkHelper.CanNavigateToFiniteLevel(saved.venueId, saved.chapterId, saved.levelId)
            || StaticConfigController.Instance.GetLevelById(saved)
                is not { type: not (Level.LevelType.vip or Level.LevelType.episode) })
            return false;
        LevelSelectionController.Instance.SelectLevelPath(saved);
        return true;
    }

    private void SelectHighestLevel()
    {
        var selection = LevelSelectionController.Instance;
        LevelSelectionController.GetHighestUnlockedLevelOfTypeInVenue(
            venueId, ChapterType.Story, Level.LevelType.story, out var chapterId, out var levelId);
        selection.SelectVenueById(venueId);
        if (chapterId < 1 || levelId < 1)
            (chapterId, levelId) = (selection.GetStartingChapterIdForSelectedVenue(), 1);
        selection.SelectChapterById(chapterId);
        selection.SelectLevelById(levelId);
    }
}
