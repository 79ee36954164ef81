using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Button actions.</remarks>
public sealed partial class MapHUD
{
    /// <summary>Seconds after which the buttons accept taps again if no other screen has opened.</summary>
    private const float LongestWayOut = 5;

    /// <summary>Seconds for which a click waits while a request or the camera blocks the town.</summary>
    private const double LongestHold = 1.5;

    private bool m_IsHoldingClick;

    [Authored] internal AssetRequirementSet? m_AvatarRequirements;
    [Authored] internal AssetRequirementSet? m_QuestsRequirements;
    [Authored] internal AssetRequirementSet? m_GlobalStoreRequirements;
    [Authored] internal AssetRequirementSet? m_CharacterLibraryRequirements;
    [Authored] internal AssetRequirementSet? m_MapCatalogRequirements;
    [Authored] internal AssetRequirementSet? m_VIPAssetRequirements;
    [Authored] internal AssetRequirementSet m_GGWAssetRequirements;
    [Authored] internal AssetRequirementSet m_MinigameAssetRequirements;

    private static SceneManager Scenes => SceneManager.Instance;

    private static bool IsBlocked => MapSceneManager.Instance.GetIsMapInputDisabled()
        || MapCameraManager.Instance.IsCameraMovementOperationInProgress();

    public void OnAvatarButtonClicked()
    {
        if (!IsUnlocked(FeatureUnlockType.AvatarStore) || !IsFree(m_AvatarRequirements, OnAvatarButtonClicked))
            return;
        PlayTapSound();
        Leave();
        Scenes.ChangeScene(
            ScenePaths.kAvatarUIModal, setTransition: AssetSetTransition.GetTransition("AvatarUI_Transition"));
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapAvatarStore);
    }

    public void OnQuestsButtonClicked()
    {
        if (!IsFree(m_QuestsRequirements, OnQuestsButtonClicked))
            return;
        PlayTapSound();
        if (m_QuestMapHudButton.HandleClick(null, ProgressModal.Tab.Quests))
            Leave();
    }

    public void OnCharacterLibraryButtonClicked()
    {
        if (!TutorialManager.Instance.AllowsAllTaps
            || !IsFree(m_CharacterLibraryRequirements, OnCharacterLibraryButtonClicked))
            return;
        PlayTapSound();
        Leave();
        CharacterHttpController.Instance.IssueGetUpgradesRequest(static isKnown =>
        {
            if (!isKnown)
                return;
            Scenes.ChangeScene(
                ScenePaths.kCharacterLibrary,
                setTransition: AssetSetTransition.GetTransition("CharacterLibrary_Transition"));
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
        });
    }

    public void OnGlobalStoreButtonClicked()
    {
        if (Scenes.IsTransitioning || !IsFree(m_GlobalStoreRequirements, OnGlobalStoreButtonClicked))
            return;
        PlayTapSound();
        Leave();
        GlobalStoreManager.Instance.OpenGlobalStore("");
        VeskaAnalyticsManager.Instance.SetPassthroughVar("global_store_came_from", "map");
    }

    public void OnGlobalStoreSpecialButtonClicked()
    {
        if (!IsFree(m_GlobalStoreRequirements, OnGlobalStoreSpecialButtonClicked))
            return;
        PlayTapSound();
        Leave();
        GlobalStoreManager.Instance.OpenGlobalStore(SpecialBundle);
    }

    public void OpenVIPContent()
    {
        if (!IsFree(m_VIPAssetRequirements, OpenVIPContent))
            return;
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.MapHudOpenVIPContent);
        VIPLevelIntro.Open(_ =>
        {
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.MapHudOpenVIPContent);
        });
    }

    public void OnMapCatalogButtonClicked()
    {
        if (!IsUnlocked(FeatureUnlockType.MapCatalog) || Scenes.IsTransitioning
            || !IsFree(m_MapCatalogRequirements, OnMapCatalogButtonClicked))
            return;
        PlayTapSound();
        Leave();
        MapCatalogModal.Show(null, null);
    }

    public void OnGGWButtonClicked()
    {
        if (Scenes.IsTransitioning || !IsFree(m_GGWAssetRequirements, OnGGWButtonClicked))
            return;
        PlayTapSound();
        Leave();
        GGWUtils.ReturnsToVVE = false;
        GGWUtils.OpenGGWTabs(null);
    }

    public void OnMinigameButtonClicked()
    {
        if (Scenes.IsTransitioning || !IsFree(m_MinigameAssetRequirements, OnMinigameButtonClicked))
            return;
        PlayTapSound();
        Leave();
        DeepLinkHelper.DeepLinkToProgressModal(ProgressModal.Tab.MiniGames);
    }

    /// <summary>Returns true when the button's assets are loaded and the town accepts input.</summary>
    /// <param name="click">Called again when the town accepts input a moment later.</param>
    internal bool IsFree(AssetRequirementSet? required, Action click)
    {
        if (!AssetRequirementSet.VerifyLoaded(required))
            return false;
        if (!IsBlocked)
            return true;
        if (m_IsHoldingClick || Scenes.StoryInProgress)
            return false;
        // Rewards may be on their way, which lead on to where the player wants to go.
        RewardsModal.KeepClick(Runtime.Input.Pointer.Position);
        if (MapSceneManager.IsTownOnTop)
            StartRoutine(Hold(click));
        return false;
    }

    private static bool IsUnlocked(FeatureUnlockType feature) =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(feature);

    private IEnumerator<Wait> Hold(Action click)
    {
        m_IsHoldingClick = true;
        var end = Runtime.Clock.RealTime + LongestHold;
        yield return Wait.Until(() => !IsBlocked || Runtime.Clock.RealTime > end);
        m_IsHoldingClick = false;
        if (!MapSceneManager.IsTownOnTop || IsBlocked)
            yield break;
        RewardsModal.ForgetClick();
        click();
    }

    private static void PlayTapSound() =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");

    private void Leave()
    {
        InfiniteQuickPlayLevelSelector.LogErrorIfInfiniteModeIsOn();
        OnActiveStatusChanged(false);
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (Live.Exists(this))
                UpdateActiveState(Runtime.Scenes.Active);
        }, LongestWayOut);
    }
}
