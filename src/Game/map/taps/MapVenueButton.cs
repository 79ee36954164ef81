/*
 * Turns a tap on a restaurant into a refusal sound or a delayed opening. OnMapTap asks
 * WillBeTapped, plays punch and sound, and has MapTapUtils call WasTapped after the delay, once
 * the town is on top. WasTapped then chooses between story chapters, episode chapters, a locked
 * answer and an offer to buy. The chapter menu is not told which venue to show: OpenChapters sets
 * the selection in LevelSelectionController before it pushes the scene.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restaurant in town. A tap opens its levels once it is unlocked.</summary>
public sealed class MapVenueButton : MapTap
{
    private const string AcceptSound = "event:/sfx/map/common_ui/tap_green_play_on_map";
    private const string RefusalSound = "event:/sfx/general_ui/tap_generic_deselect";
    private const string LockedSound = "event:/sfx/general_ui/tap_generic_negative_2";
    private const float PunchTime = 0.3f;

    /// <summary>Delay in seconds that shows the punch animation before the menu covers the building.</summary>
    private const float ActionDelay = 0.25f;

    /// <summary>Higher than usual, since the effect is hardly visible on large buildings.</summary>
    private const float PunchStrength = 1.8f;

    [Authored] internal int venueId;
    [Authored] internal SceneObject punchRoot;
    [Authored] internal AssetRequirementSet? m_RequiredBundles;
    [Authored] internal Vector2 zoomToCenter;
    [Authored] internal float zoomToOrthoSize = 8;

    /// <summary>True for story restaurants. Others are bought, or available during an episode.</summary>
    public bool IsFiniteVenue => venueId is >= 1 and <= 7;

    public static MapVenueButton? Find(int venueId) =>
        Runtime.Scenes.FindAll<MapVenueButton>().Find(button => button.venueId == venueId);

    public void ZoomTo(Action<bool>? onComplete) =>
        MapCameraManager.Instance.CameraPanZoomTo(
            new Vector3(zoomToCenter, 0), zoomToOrthoSize, onComplete: onComplete);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        // A refused tap returns false, so that other objects can still receive it.
        if (!WillBeTapped())
        {
            AudioManager.Instance.PlaySound(RefusalSound);
            return false;
        }
        MapTapUtils.Punch(punchRoot, PunchTime, PunchStrength);
        MapTapUtils.Announce(AcceptSound, ActionDelay, () => MapTapUtils.OpenFromTown(() =>
        {
            // The button may have been destroyed during the delay or while OpenFromTown was
            // waiting.
            if (Live.Exists(this))
                WasTapped();
        }));
        return true;
    }

    /// <summary>
    /// Needs enabled map input, a resting camera and, if any are required, loaded bundles. Only
    /// venues 1 to 7 must also be unlocked and reachable. The others pass even while locked,
    /// because WasTapped answers for them with a bubble or an offer.
    /// </summary>
    public bool WillBeTapped() =>
        !MapSceneManager.Instance.GetIsMapInputDisabled()
        && !MapCameraManager.Instance.IsCameraMovementOperationInProgress()
        && (m_RequiredBundles == null || m_RequiredBundles.IsLoaded())
        && (!IsFiniteVenue
            || LevelSelectionController.IsVenueUnlocked(venueId)
            && DeepLinkHelper.CanNavigateToFiniteLevel(venueId, 0, 0));

    public void WasTapped()
    {
        // Callers other than OnMapTap need not have gone through OpenFromTown, so the town is
        // checked here as well.
        if (!MapSceneManager.IsTownOnTop)
            return;
        // The order matters: an open episode is tested before the lock, so its venue opens however
        // far the player has come. For the remaining venues, a highest story level equal to the
        // episode's minimum still counts as locked; only a higher one leads to the offer.
        if (IsFiniteVenue)
            OpenChapters(ChapterType.Story, Level.LevelType.story);
        else if (EpisodeLevelUtils.IsEpisodeVenueOpenOnMap(venueId))
            OpenChapters(ChapterType.Episode, Level.LevelType.episode);
        else if (VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path
            <= EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venueId))
        {
            AudioManager.Instance.PlaySound(LockedSound);
            // The bubbles start at the building's position, since the point of the tap is not
            // passed on to this method.
            foreach (var answer in SceneObject.GetComponents<TapReactionOpening>())
                answer.StartReaction(SceneObject.Transform.Position.AsVector2());
        }
        else
            DashboardManager.Instance.GetStorePackageForVenue(venueId, OfferVenue);
    }

    private void OpenChapters(ChapterType chapterType, Level.LevelType levelType)
    {
        if (!TrySelectSavedLevel())
            SelectHighestLevel(chapterType, levelType);
        SceneManager.Instance.PushScene(ScenePaths.kChapterMenu);
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "ENTER_VENUE", $"{venueId}");
    }

    /// <summary>Offers the venue for sale, or tells when it will be available.</summary>
    private void OfferVenue(StorePackage? package)
    {
        // The package arrives in a callback, and the button may be gone by then.
        if (!Live.Exists(this))
            return;
        if (package is not null)
            SceneUtils.PushAndFill<UnlockVenueModal>(ScenePaths.kUnlockVenueModal, modal => modal.Populate(venueId));
        else if (EpisodeLevelUtils.WasVenueUsedForEpisodeThatEnded(venueId))
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "GenericMessage:WaitForVenuePurchase:Title", "GenericMessage:WaitForVenuePurchase:Message");
        else
            return;
        // Reached only when a window was opened; without a package or an ended episode the method
        // has returned silently.
        AudioManager.Instance.PlaySound(LockedSound);
    }

    /// <summary>Selects the level that the player last visited, if it is in this venue's story.</summary>
    private bool TrySelectSavedLevel()
    {
        var save = LocalSaveManager.Instance;
        var saved = new LevelPath(save.SelectedVenue, save.SelectedChapter, save.SelectedLevel);
        // A level missing from the config is null, fails the inner pattern and is rejected, as are
        // vip and episode levels. A save in venue 3 does not count for the button of venue 5. In
        // all these cases the caller falls back to SelectHighestLevel.
        if (saved.venueId != venueId
            || !DeepLinkHelper.CanNavigateToFiniteLevel(saved.venueId, saved.chapterId, saved.levelId)
            || StaticConfigController.Instance.GetLevelById(saved)
                is not { type: not (Level.LevelType.vip or Level.LevelType.episode) })
            return false;
        LevelSelectionController.Instance.SelectLevelPath(saved);
        return true;
    }

    private void SelectHighestLevel(ChapterType chapterType, Level.LevelType levelType)
    {
        var selection = LevelSelectionController.Instance;
        LevelSelectionController.GetHighestUnlockedLevelOfTypeInVenue(
            venueId, chapterType, levelType, out var chapterId, out var levelId);
        selection.SelectVenueById(venueId);
        // If either id is below 1, both are replaced, by the starting chapter and level 1. The
        // starting chapter is read from the selected venue, so SelectVenueById has to come first.
        if (chapterId < 1 || levelId < 1)
            (chapterId, levelId) = (selection.GetStartingChapterIdForSelectedVenue(), 1);
        selection.SelectChapterById(chapterId);
        selection.SelectLevelById(levelId);
    }
}
