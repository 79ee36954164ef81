/*
 * Opens the home screen of a venue event and leads on to its levels. The static methods check and
 * select the event, show its intro first if one is due, and push the scene; the new component
 * registers itself in Seat, where the push callback finds and populates it. Populate asks the
 * server for a level, and Frame opens the levels once the answer is in and no leaderboard covers
 * the screen. Close and Destroyed undo the selection, music and camera limits.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Home screen of a venue event, which includes its levels. It asks the server for the next level first.
/// </summary>
public sealed class VVEEventHomeModal : Component
{
    /// <summary>Assets that must be loaded before the levels are shown; null for none.</summary>
    [Authored] internal AssetRequirementSet? m_AllLevelBundleAssetRequirements;

    [Authored] internal AssetRequirementSet m_VVEAssetRequirements;

    /// <summary>
    /// Holds the client's own suggestion first; a defined level from a successful server answer
    /// replaces it.
    /// </summary>
    private LevelPath m_SuggestedNextEventLevel;

    /// <summary>True once the server has answered. The levels appear when nothing blocks them.</summary>
    private bool m_IsAnswered;

    /// <summary>Null while no home screen is open.</summary>
    public static VVEEventHomeModal? s_CurrentInstance => GameState.Of<Seat>().Home;

    /// <summary>
    /// Null until Populate has run. Started, Frame and Destroyed skip their event work while it is
    /// null.
    /// </summary>
    public LTEventInstance? EventInstance { get; private set; }

    /// <summary>
    /// Set when the levels are opened and not reset, which limits each home screen to one opening.
    /// </summary>
    public bool HasLevels { get; private set; }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>
    /// Needs both the registered component and the loaded scene; either one alone gives null.
    /// </summary>
    public static LTEventInstance? GetCurrentlyShowingModalVVEEventInstance() =>
        s_CurrentInstance is var home && home != null && Scenes.IsSceneLoaded(ScenePaths.kVVEEventLevelSelectModal)
            ? home.EventInstance
            : null;

    /// <summary>Pauses other town popups until the callback has run.</summary>
    /// <param name="fromMapButtonClick">Whether the player tapped the house.</param>
    /// <param name="autoSelectSuggested">Goes straight on to the suggested level.</param>
    public static void Open(
        LTEventInstance? eventInstance, bool panCamera, Action<LTHomeModalOpenResult>? onComplete,
        bool fromMapButtonClick, bool autoSelectSuggested)
    {
        // The same queue is paused here and released in the callback, so OpenUnqueued has to
        // report a result on each of its paths. A path that forgot to would leave the town popups
        // paused.
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.VVEHomeModalOpen);
        OpenUnqueued(
            eventInstance,
            result =>
            {
                if (queue != null)
                    queue.Unpause(MapQueuePauseSource.VVEHomeModalOpen);
                // Runs after the queue is released, so a failing callback can't keep it paused.
                InvokeUtils.ProtectedInvoke(onComplete, result);
            },
            panCamera, fromMapButtonClick, autoSelectSuggested);
    }

    /// <summary>Shows the levels if the home screen is open without them.</summary>
    public static void Open()
    {
        var home = s_CurrentInstance;
        if (home == null || home.HasLevels)
            return;
        // With a level already known the levels open at once, provided taps aren't blocked.
        // Otherwise a new query is sent and Frame opens them after the answer.
        if (home.m_SuggestedNextEventLevel.IsDefined)
            home.OnPlayEventButtonClicked();
        else
            home.QuerySuggestedNextLevel();
    }

    public static void OpenUnqueued(
        LTEventInstance? eventInstance, Action<LTHomeModalOpenResult> onComplete, bool panCamera,
        bool fromMapButtonClick, bool autoSelectSuggested)
    {
        // Has to come first: it rejects a null or invalid instance, which the steps below use
        // without checking.
        if (!CanSelect(eventInstance))
        {
            onComplete(LTHomeModalOpenResult.Failed);
            return;
        }
        var instance = eventInstance!;
        if (ShouldShowVVEIntroOutroModalPriorToHomeModal(instance))
        {
            // A queued intro would otherwise show again after the one opened here.
            MapContentQueue.RemoveUpcomingContent(static queued => queued.content?.Type == ContentType.VVEIntroModal);
            VVEIntroOutroModal.Show(
                VVEIntroOutroModal.Mode.Intro, instance, () => onComplete(LTHomeModalOpenResult.RedirectedToIntroModal));
            return;
        }
        // Checked after the intro, so a running cutscene or an event that isn't unlocked yet
        // blocks the home screen but not the intro.
        if (!CanEnter(instance))
        {
            onComplete(LTHomeModalOpenResult.Failed);
            return;
        }
        // Set before the push, so that it is in place when the levels open later.
        VVELevelSelectModal.SetWayIn(fromMapButtonClick, autoSelectSuggested);
        Push(instance, onComplete, panCamera);
    }

    /// <summary>
    /// True outside tutorials if the intro hasn't been viewed for this instance or a cutscene is
    /// still due. A viewed intro with a cutscene left therefore still counts.
    /// </summary>
    public static bool ShouldShowVVEIntroOutroModalPriorToHomeModal(LTEventInstance eventInstance) =>
        !TutorialUtils.IsTutorialActive()
        && (!ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.VVEEventInstance_Intro, eventInstance.instanceId)
            || LTEventUtils.DetermineCutsceneToShowForEventInstance(eventInstance, isIntro: true) is not null);

    public static void TryEnterPlayerName() => NameEntryModal.OpenIfNameIsMissing();

    public void Populate(LTEventInstance eventInstance)
    {
        // Must be set before the query, which reads the event from here.
        EventInstance = eventInstance;
        QuerySuggestedNextLevel();
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_exit_selection_mode");
        Close(allowWhenTransitioning: false);
    }

    /// <summary>
    /// Closes the panel of a table before the whole screen. Ignored while a level that is paid for is about to start.
    /// </summary>
    public void OnAndroidBackButtonPressed()
    {
        // Null when no level selection is open or when it belongs to another kind of event; the
        // button then closes the whole screen.
        var tables = EventLevelSelectModal.CurrentInstance as VVELevelSelectModal;
        if (tables != null && tables.IsScreenFreezing)
            return;
        if (tables != null && tables.IsPanelOpen)
            tables.CloseLevelIntroModal();
        else
            OnCloseButtonPressed();
    }

    /// <param name="onTransitionComplete">Called with whether the screen is gone.</param>
    public void Close(bool allowWhenTransitioning, Action<bool>? onTransitionComplete = null)
    {
        var goes = Scenes.PopScene(
            SceneObject.Scene, allowWhenTransitioning,
            _ => InvokeUtils.ProtectedInvoke(onTransitionComplete, true),
            () => InvokeUtils.ProtectedInvoke(onTransitionComplete, false));
        // A refused pop leaves the screen open, so its selection and music must stay as they are.
        if (!goes)
            return;
        // Done at once instead of waiting for Destroyed, which does it again unless a venue is
        // being entered.
        Deselect();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        SwrveManager.Instance.LogInAppPlacementEvent("VVEEventHomeModal.Close");
    }

    /// <summary>Explains the event.</summary>
    public void OnInfoButtonClicked()
    {
        if (ShouldIgnoreButtonTaps(OnInfoButtonClicked)
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MapCatalog))
            return;
        PlayTap();
        Scenes.PushScene(ScenePaths.kEventInfoModal);
    }

    public void OnLeaderboardButtonClicked()
    {
        if (ShouldIgnoreButtonTaps(OnLeaderboardButtonClicked))
            return;
        PlayTap();
        VVELeaderboardModal.Open(EventInstance);
    }

    /// <summary>Runs once per home screen.</summary>
    public void OnPlayEventButtonClicked()
    {
        // No click is passed for a repeat, because Frame calls this again until HasLevels is set.
        // An attempt blocked by a transition or by assets that aren't loaded is thus simply
        // retried on a later frame.
        if (HasLevels || ShouldIgnoreButtonTaps(null, m_AllLevelBundleAssetRequirements))
            return;
        HasLevels = true;
        EventLevelSelectModal.OpenForEvent(EventInstance, m_SuggestedNextEventLevel, null);
        AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
    }

    public void OnAddEnergyButtonClicked()
    {
        PlayTap();
        OutOfEnergyModal.Show(
            OutOfEnergyModal.OutOfEnergyType.VVE, OutOfEnergyModal.EnergyPurchaseContext.HudButtonPressed, EventInstance, null);
    }

    /// <summary>
    /// The push callback looks for the component through s_CurrentInstance, so it has to be
    /// registered by then.
    /// </summary>
    protected override void Created() => GameState.Of<Seat>().Home = this;

    protected override void Started()
    {
        if (EventInstance is null)
            return;
        // The action stays registered after a press, since the first press may close just the
        // panel of a table and the next one has to close the screen. Destroyed unregisters it.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnAndroidBackButtonPressed, popActionOnBackButtonPressed: false);
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatON);
    }

    protected override void Frame()
    {
        // Showing the levels also shows the rewards of the last one, which must wait until the player has seen the
        // leaderboard.
        if (m_IsAnswered && !Scenes.IsSceneLoaded(ScenePaths.kVVELeaderboardModal))
            OnPlayEventButtonClicked();
        if (EventInstance is not null)
            ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
    }

    protected override void Destroyed()
    {
        // Clears the seat only if it still holds this component, so a newer home screen keeps its
        // place.
        if (s_CurrentInstance == this)
            GameState.Of<Seat>().Home = null;
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAndroidBackButtonPressed);
        if (EventInstance is not { } instance || SceneManager.InstanceOrNull is not { } scenes)
            return;
        // On the way into a venue the selected event and level are kept.
        if (!scenes.IsTransitioningToVenue)
            Deselect();
        // Takes back the limits that Push set for the same event id.
        MapSceneManager.InstanceOrNull?.PopPanZoomLimitsForVVEEvent(instance.eventId);
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatOFF);
    }

    private static void Deselect()
    {
        Selection.SelectLTEventInstance(null);
        Selection.OnVenueClosed();
    }

    private static void PlayTap() => AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");

    /// <summary>Selects the event and one of its levels.</summary>
    private static bool CanSelect(LTEventInstance? instance)
    {
        if (!LTEventInstance.IsValid(instance))
            return Refuse("Attempt to open 'VVEEventHomeModal' without a valid event instance!");
        // Checked before anything is selected, so a second attempt can't change the selection
        // under the open screen.
        if (s_CurrentInstance != null)
            return Refuse("Attempt to open 'VVEEventHomeModal' when it is already open!");
        Selection.SelectLTEventInstance(instance);
        return LTEventUtils.EnsureValidEventLevelSelected(instance)
            || Refuse("Failed to select a valid event level when opening 'VVEEventHomeModal'!");
    }

    private static bool CanEnter(LTEventInstance instance)
    {
        // The vault tutorial may enter during a cutscene. Without a map scene manager no cutscene
        // counts as running.
        if (MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true
            && !TutorialUtils.IsOdalieVaultEventTutorialActive())
            return Refuse("Can't open the event home modal if a cutscene is in progress!");
        return instance.IsUnlockLevelReached()
            || Refuse("Can't open the event home modal because the event is not unlocked!");
    }

    /// <summary>
    /// The result is false in every case, which lets a check end in "condition || Refuse(reason)":
    /// the message is logged only when the condition fails.
    /// </summary>
    private static bool Refuse(string reason)
    {
        DebugUtils.LogError(reason, maxRepetitions: 1);
        return false;
    }

    private static void Push(LTEventInstance instance, Action<LTHomeModalOpenResult> onComplete, bool panCamera)
    {
        // With a pan, the limits are set after the camera has finished, and only if the home
        // screen is still there. Without one, the scene callback below sets them.
        if (panCamera)
            MapCameraManager.Instance.CameraPanZoomToVVEEventArea(instance.eventId, null, _ =>
            {
                if (s_CurrentInstance != null)
                    MapSceneManager.Instance.PushPanZoomLimitsForVVEEvent(instance.eventId, errorIfNotFound: true);
            });
        Scenes.ForcePushScene(
            ScenePaths.kVVEEventLevelSelectModal,
            scene =>
            {
                var home = s_CurrentInstance;
                // The scene has loaded but no component registered. The scene is taken away again,
                // and Failed is reported whether or not that works.
                if (home == null)
                {
                    Refuse("VVEEventHomeModal: opened the modal but no instance?!");
                    Scenes.PopScene(scene, allowWhenTransitioning: true, _ => Fail(), Fail);
                    return;
                }
                if (!panCamera)
                    MapSceneManager.Instance.PushPanZoomLimitsForVVEEvent(instance.eventId, errorIfNotFound: false);
                // Comes before onComplete, so the caller finds EventInstance already set when it
                // hears Opened.
                home.Populate(instance);
                TryEnterPlayerName();
                onComplete(LTHomeModalOpenResult.Opened);
            },
            _ => Fail());

        void Fail() => onComplete(LTHomeModalOpenResult.Failed);
    }

    private void QuerySuggestedNextLevel()
    {
        // Another kind of event sends no query, so m_IsAnswered stays as it was.
        if (EventInstance is not LTEventInstanceVVE instance)
            return;
        // Stored before the request, so a level is there to fall back on. If the client suggests A
        // and the server answers B, B is used; after a failure or an undefined level it stays A.
        m_SuggestedNextEventLevel = instance.GetNextSuggestedLevel();
        LTEventManager.Instance.GetSuggestedNextLevel(instance.instanceId, (succeeded, _, level) =>
        {
            // When the request failed, the client's own suggestion is used.
            if (succeeded && level.IsDefined)
                m_SuggestedNextEventLevel = level;
            // Set after a failure too, because Frame would otherwise wait for an answer that
            // doesn't come.
            m_IsAnswered = true;
        });
    }

    /// <param name="click">Called again after a request that is in the way; null if none can be.</param>
    private bool ShouldIgnoreButtonTaps(Action? click, AssetRequirementSet? alsoNeeded = null) =>
        !TutorialUtils.IsOdalieVaultEventTutorialActive()
        && (EventInstance is null
            || !Live.Exists(this)
            || Scenes.IsTransitioning
            || !AssetRequirementSet.VerifyLoaded(m_VVEAssetRequirements)
            || !AssetRequirementSet.VerifyLoaded(alsoNeeded)
            || click is not null && HttpUtils.Delays(click));

    /// <summary>
    /// Keeps the open home screen in GameState instead of a static field. Created fills it and
    /// Destroyed empties it.
    /// </summary>
    private sealed class Seat
    {
        public VVEEventHomeModal? Home;
    }
}
