using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The home of a venue event, whose levels lie on the same screen. It asks the server which one comes next, and then
/// shows them.
/// </summary>
public sealed class VVEEventHomeModal : Component
{
    [Authored] internal AssetRequirementSet? m_VVEAssetRequirements;

    private LevelPath m_SuggestedNextEventLevel;
    private bool m_EventLevelSelectOpened;

    /// <summary>The levels are shown as soon as nothing is in the way.</summary>
    private bool m_IsAnswered;

    /// <summary>Null when there is none.</summary>
    public static VVEEventHomeModal? s_CurrentInstance => GameState.Of<Seat>().Home;

    public LTEventInstance? EventInstance { get; private set; }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static SceneManager Scenes => SceneManager.Instance;

    public static LTEventInstance? GetCurrentlyShowingModalVVEEventInstance() =>
        s_CurrentInstance is var home && home != null && Scenes.IsSceneLoaded(ScenePaths.kVVEEventLevelSelectModal)
            ? home.EventInstance
            : null;

    /// <summary>Nothing comes up in town before the caller has heard.</summary>
    /// <param name="fromMapButtonClick">The player has tapped the house.</param>
    /// <param name="autoSelectSuggested">He is led on to the next level at once.</param>
    public static void Open(
        LTEventInstance? eventInstance, bool panCamera, Action<LTHomeModalOpenResult>? onComplete,
        bool fromMapButtonClick, bool autoSelectSuggested)
    {
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.VVEHomeModalOpen);
        OpenUnqueued(
            eventInstance,
            result =>
            {
                if (queue != null)
                    queue.Unpause(MapQueuePauseSource.VVEHomeModalOpen);
                InvokeUtils.ProtectedInvoke(onComplete, result);
            },
            panCamera, fromMapButtonClick, autoSelectSuggested);
    }

    /// <summary>Shows the levels, if the home is open without them.</summary>
    public static void Open()
    {
        if (s_CurrentInstance != null)
            s_CurrentInstance.OnPlayEventButtonClicked();
    }

    public static void OpenUnqueued(
        LTEventInstance? eventInstance, Action<LTHomeModalOpenResult> onComplete, bool panCamera,
        bool fromMapButtonClick, bool autoSelectSuggested)
    {
        if (FindObstacle(eventInstance) is { } obstacle)
        {
            DebugUtils.LogError(obstacle, maxRepetitions: 1);
            onComplete(LTHomeModalOpenResult.Failed);
            return;
        }
        var instance = eventInstance!;
        if (ShouldShowVVEIntroOutroModalPriorToHomeModal(instance))
        {
            MapContentQueue.RemoveUpcomingContent(static queued => queued.content?.Type == ContentType.VVEIntroModal);
            VVEIntroOutroModal.Show(
                VVEIntroOutroModal.Mode.Intro, instance, () => onComplete(LTHomeModalOpenResult.RedirectedToIntroModal));
            return;
        }
        if (panCamera)
            MapCameraManager.Instance.CameraPanZoomToVVEEventArea(instance.eventId, null, _ =>
            {
                if (s_CurrentInstance != null)
                    MapSceneManager.Instance.PushPanZoomLimitsForVVEEvent(instance.eventId, errorIfNotFound: true);
            });
        else
            MapSceneManager.Instance.PushPanZoomLimitsForVVEEvent(instance.eventId, errorIfNotFound: false);
        VVELevelSelectModal.SetWayIn(fromMapButtonClick, autoSelectSuggested);
        SceneUtils.PushAndFill<VVEEventHomeModal>(
            ScenePaths.kVVEEventLevelSelectModal,
            home =>
            {
                home.Populate(instance);
                onComplete(LTHomeModalOpenResult.Opened);
            },
            () => onComplete(LTHomeModalOpenResult.Failed));
    }

    public static bool ShouldShowVVEIntroOutroModalPriorToHomeModal(LTEventInstance eventInstance) =>
        !TutorialUtils.IsTutorialActive()
        && (!ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.VVEEventInstance_Intro, eventInstance.instanceId)
            || LTEventUtils.DetermineCutsceneToShowForEventInstance(eventInstance, isIntro: true) is not null);

    public void Populate(LTEventInstance eventInstance)
    {
        EventInstance = eventInstance;
        NameEntryModal.OpenIfNameIsMissing();
        QuerySuggestedNextLevel();
    }

    /// <summary>What the event is about.</summary>
    public void OnInfoButtonClicked()
    {
        if (ShouldIgnoreButtonTaps(checkRequests: true)
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MapCatalog))
            return;
        PlayTap();
        Scenes.PushScene(ScenePaths.kEventInfoModal);
    }

    public void OnLeaderboardButtonClicked()
    {
        if (ShouldIgnoreButtonTaps(checkRequests: true))
            return;
        PlayTap();
        VVELeaderboardModal.Open(EventInstance);
    }

    /// <summary>Once for each home.</summary>
    public void OnPlayEventButtonClicked()
    {
        if (m_EventLevelSelectOpened || ShouldIgnoreButtonTaps(checkRequests: false))
            return;
        m_EventLevelSelectOpened = true;
        EventLevelSelectModal.OpenForEvent(EventInstance, m_SuggestedNextEventLevel, null);
        AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
    }

    protected override void Created() => GameState.Of<Seat>().Home = this;

    protected override void Frame()
    {
        if (m_IsAnswered)
            OnPlayEventButtonClicked();
        if (EventInstance is not null)
            ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
    }

    protected override void Destroyed()
    {
        if (s_CurrentInstance == this)
            GameState.Of<Seat>().Home = null;
        if (EventInstance is not { } instance || SceneManager.InstanceOrNull is not { } scenes)
            return;
        if (!scenes.IsTransitioningToVenue)
        {
            Selection.SelectLTEventInstance(null);
            Selection.OnVenueClosed();
        }
        MapSceneManager.InstanceOrNull?.PopPanZoomLimitsForVVEEvent(instance.eventId);
    }

    private static void PlayTap() => AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");

    /// <summary>Null when the way is free. The event and one of its levels are selected then.</summary>
    private static string? FindObstacle(LTEventInstance? instance)
    {
        if (!LTEventInstance.IsValid(instance))
            return "Attempt to open 'VVEEventHomeModal' without a valid event instance!";
        if (s_CurrentInstance != null)
            return "Attempt to open 'VVEEventHomeModal' when it is already open!";
        if (!instance!.IsUnlockLevelReached())
            return "Can't open the event home modal because the event is not unlocked!";
        if (MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true
            && !TutorialUtils.IsOdalieVaultEventTutorialActive())
            return "Can't open the event home modal if a cutscene is in progress!";
        Selection.SelectLTEventInstance(instance);
        return LTEventUtils.EnsureValidEventLevelSelected(instance)
            ? null
            : "Failed to select a valid event level when opening 'VVEEventHomeModal'!";
    }

    private void QuerySuggestedNextLevel()
    {
        if (EventInstance is not LTEventInstanceVVE instance)
            return;
        m_SuggestedNextEventLevel = instance.GetNextSuggestedLevel();
        LTEventManager.Instance.GetSuggestedNextLevel(instance.instanceId, (succeeded, _, level) =>
        {
            // Without an answer the game's own guess has to do.
            if (succeeded && level.IsDefined)
                m_SuggestedNextEventLevel = level;
            m_IsAnswered = true;
        });
    }

    private bool ShouldIgnoreButtonTaps(bool checkRequests) =>
        !TutorialUtils.IsOdalieVaultEventTutorialActive()
        && (EventInstance is null
            || Scenes.IsTransitioning
            || m_VVEAssetRequirements != null && !AssetRequirementSet.VerifyLoaded(m_VVEAssetRequirements)
            || checkRequests && HttpUtils.AreRequestsActiveOrPending());

    private sealed class Seat
    {
        public VVEEventHomeModal? Home;
    }
}
