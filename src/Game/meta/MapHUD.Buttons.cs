using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Button actions.</remarks>
public sealed partial class MapHUD
{
    /// <summary>Seconds after which the buttons accept taps again if no other screen has opened.</summary>
    private const float LongestWayOut = 5;

    /// <summary>
    /// Seconds for which a click waits while a request or the camera blocks the town, not counting what opens by itself.
    /// </summary>
    private const double LongestHold = 1.5;

    /// <summary>Seconds for which another window may cover the town, such as between two that open by themselves.</summary>
    private const double LongestGap = 0.5;

    /// <summary>Seconds in which rewards that have closed repeat a click themselves.</summary>
    private const double FirstPause = 0.2;

    /// <summary>Click that waits for the town, or null.</summary>
    private Action? m_HeldClick;
    private double m_HoldEnd;

    [Authored] internal AssetRequirementSet? m_AvatarRequirements;
    [Authored] internal AssetRequirementSet? m_QuestsRequirements;
    [Authored] internal AssetRequirementSet? m_GlobalStoreRequirements;
    [Authored] internal AssetRequirementSet? m_CharacterLibraryRequirements;
    [Authored] internal AssetRequirementSet? m_MapCatalogRequirements;
    [Authored] internal AssetRequirementSet? m_VIPAssetRequirements;
    [Authored] internal AssetRequirementSet m_GGWAssetRequirements;
    [Authored] internal AssetRequirementSet m_MinigameAssetRequirements;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>Whether something that the player has not asked for covers the town, or is about to.</summary>
    internal static bool IsInterrupted =>
        MapContentQueue.HasActiveContent() || Scenes.GetTopLoadedScene()?.Name == ScenePaths.kRewardsModal.name;

    private static bool IsBlocked => MapSceneManager.Instance.GetIsMapInputDisabled()
        || MapCameraManager.Instance.IsCameraMovementOperationInProgress();

    public void OnAvatarButtonClicked()
    {
        if (!IsUnlocked(FeatureUnlockType.AvatarStore) || !IsFree(m_AvatarRequirements, OnAvatarButtonClicked))
            return;
        PlayTapSound();
        Leave();
        Scenes.ChangeScene(
            ScenePaths.kAvatarUIModal,
            static _ => DeepLinkHelper.OpenClosetTabWithGift(),
            setTransition: AssetSetTransition.GetTransition("AvatarUI_Transition"));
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
        if (!IsFree(m_GlobalStoreRequirements, OnGlobalStoreButtonClicked))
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
        if (!IsUnlocked(FeatureUnlockType.MapCatalog)
            || !IsFree(m_MapCatalogRequirements, OnMapCatalogButtonClicked))
            return;
        PlayTapSound();
        Leave();
        MapCatalogModal.Show(null, null);
    }

    public void OnGGWButtonClicked()
    {
        if (!IsFree(m_GGWAssetRequirements, OnGGWButtonClicked))
            return;
        PlayTapSound();
        Leave();
        GGWUtils.ReturnsToVVE = false;
        GGWUtils.OpenGGWTabs(null);
    }

    public void OnMinigameButtonClicked()
    {
        if (!IsFree(m_MinigameAssetRequirements, OnMinigameButtonClicked))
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
        if (IsBlocked)
        {
            Hold(click);
            return false;
        }
        m_HeldClick = null;
        return true;
    }

    /// <summary>
    /// Keeps a click on a button until the town accepts input, also while news or rewards are shown that have come in between.
    /// </summary>
    internal void Hold(Action click)
    {
        if (Scenes.StoryInProgress)
            return;
        // Rewards may be on their way, which lead on to where the player wants to go.
        RewardsModal.KeepClick(Runtime.Input.Pointer.Position);
        var isWaiting = m_HeldClick is not null;
        (m_HeldClick, m_HoldEnd) = (click, Runtime.Clock.RealTime + LongestHold);
        if (!isWaiting)
            StartRoutine(AwaitTown());
    }

    private static bool IsUnlocked(FeatureUnlockType feature) =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(feature);

    private IEnumerator<Wait> AwaitTown()
    {
        var (wasInterrupted, freeSince) = (false, double.PositiveInfinity);
        while (m_HeldClick is { } click)
        {
            var now = Runtime.Clock.RealTime;
            var isFree = !IsBlocked && MapHudItemView.ShouldAllowMapFeatureButtonTaps();
            freeSince = isFree ? Math.Min(freeSince, now) : double.PositiveInfinity;
            if (isFree && (!wasInterrupted || now - freeSince > FirstPause))
            {
                m_HeldClick = null;
                RewardsModal.ForgetClick();
                click();
                yield break;
            }
            if (IsInterrupted)
                (wasInterrupted, m_HoldEnd) = (true, now + LongestHold);
            else if (!MapSceneManager.IsTownOnTop)
                m_HoldEnd = Math.Min(m_HoldEnd, now + LongestGap);
            if (now > m_HoldEnd || Scenes.StoryInProgress)
                m_HeldClick = null;
            yield return Wait.NextFrame;
        }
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
