/*
 * Runs the home screen from its creation to its end: buttons, time left, and the hold it has on
 * the town. Created takes the seat, Populate brings the event, and Started asks the server for the
 * next level. Started does nothing without an event, so Populate must run first or the play button
 * stays hidden. Frame then keeps the time and the buttons up to date, and Destroyed gives back the
 * seat, the selection, the camera limits and the music.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Home screen of an event whose levels are chosen in town. It lies over the place of the event and has a button for
/// each thing to do there.
/// </summary>
public sealed partial class NIPEventHomeModal : Component
{
    private const float SecondsToPop = 0.5f;
    private const string Positive = "event:/sfx/general_ui/tap_generic_positive_1";

    /// <summary>Disabled while a story is told.</summary>
    [Authored] internal UIRaycaster m_UIRaycaster;

    /// <summary>Hides everything while another screen is about to open by itself, which would take a click.</summary>
    [Authored] internal CanvasFocusFader m_Fader;

    [Authored] internal Label m_EventTitle;
    [Authored] internal ItemQuantityHudDisplay m_EventStarsDisplay;
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerText;

    /// <summary>Hidden until the server has suggested the next level.</summary>
    [Authored] internal SceneObject m_PlayEventButtonRoot = null!;

    [Authored] internal SceneObject m_LeaderboardButtonRoot;
    [Authored] internal QuestMapHudButton m_QuestMapHudButton;
    [Authored] internal SceneObject m_MapCatalogButtonPanel;
    [Authored] internal AssetRequirementSet m_QuestUIAssetRequirements;
    [Authored] internal AssetRequirementSet? m_GlobalStoreAssetRequirements;
    [Authored] internal AssetRequirementSet? m_MapCatalogAssetRequirements;
    [Authored] internal AssetRequirementSet? m_AllLevelBundleAssetRequirements;
    [Authored] internal AssetRequirementSet m_NIPAssetRequirements;

    /// <summary>
    /// The state handled last, which lets OnStoryInProgress ignore repeats.
    /// </summary>
    private bool m_IsStoryBlocking;

    public LTEventInstance? EventInstance { get; private set; }

    /// <summary>Undefined until the server has answered, and if it could not.</summary>
    public LevelPath SuggestedLevel { get; private set; }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>
    /// Time left and the event's end are both measured by the server's clock, not the device's.
    /// </summary>
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Called by the play button, and by a tap on the event's house.</summary>
    public void OnPlayEventButtonClicked()
    {
        if (!TakesTap(OnPlayEventButtonClicked, m_AllLevelBundleAssetRequirements, m_NIPAssetRequirements))
            return;
        EventLevelSelectModal.OpenForEvent(EventInstance, SuggestedLevel, null);
        Play("event:/sfx/level_select/tap_chapter_play");
    }

    public void OnQuestsButtonClicked()
    {
        if (!TakesTap(OnQuestsButtonClicked, m_QuestUIAssetRequirements))
            return;
        Play(Positive);
        m_QuestMapHudButton.HandleClick(null, ProgressModal.Tab.Quests);
    }

    public void OnLeaderboardButtonClicked()
    {
        if (!TakesTap(OnLeaderboardButtonClicked, m_NIPAssetRequirements))
            return;
        Play(Positive);
        LeaderboardModal.Open(EventInstance);
    }

    public void OnGlobalStoreButtonClicked()
    {
        if (!TakesTap(OnGlobalStoreButtonClicked, m_GlobalStoreAssetRequirements))
            return;
        Play(Positive);
        VeskaAnalyticsManager.Instance.SetPassthroughVar("global_store_came_from", nameof(NIPEventHomeModal));
        GlobalStoreManager.Instance.OpenGlobalStore("");
    }

    public void OnMapCatalogButtonClicked()
    {
        // The unlock is checked first, so a tap on a locked catalog makes no sound and asks for no
        // assets.
        if (!IsCatalogUnlocked() || !TakesTap(OnMapCatalogButtonClicked, m_MapCatalogAssetRequirements))
            return;
        Play(Positive);
        MapCatalogModal.Show(null, null);
    }

    public void OnInfoButtonClicked()
    {
        if (!IsCatalogUnlocked() || !TakesTap(OnInfoButtonClicked))
            return;
        Play(Positive);
        Scenes.PushScene(ScenePaths.kEventInfoModal);
    }

    public void OnAddEnergyButtonClicked()
    {
        Play(Positive);
        OutOfEnergyModal.Show(
            OutOfEnergyModal.OutOfEnergyType.NIP, OutOfEnergyModal.EnergyPurchaseContext.HudButtonPressed, EventInstance, null);
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void OnCloseButtonPressed()
    {
        Play("event:/sfx/map/common_ui/map_object_exit_selection_mode");
        // The close can be refused during a transition. The camera goes back only when the screen
        // is really gone, since a screen that stays still needs its view of the event.
        Close(allowWhenTransitioning: false, static isGone =>
        {
            if (isGone)
                MapCameraManager.InstanceOrNull?.ReturnToFirstView();
        });
    }

    /// <param name="onTransitionComplete">Called with whether the screen is gone.</param>
    public void Close(bool allowWhenTransitioning, Action<bool>? onTransitionComplete = null)
    {
        var goes = Scenes.PopScene(
            SceneObject.Scene, allowWhenTransitioning,
            _ => InvokeUtils.ProtectedInvoke(onTransitionComplete, true),
            () => InvokeUtils.ProtectedInvoke(onTransitionComplete, false));
        // Logged only when PopScene accepts the request, not for each press.
        if (goes)
            SwrveManager.Instance.LogInAppPlacementEvent("NIPEventHomeModal.Close");
    }

    /// <summary>
    /// Needs a valid event, as ltEvent is read without a check. The time is written at once instead
    /// of waiting for the next Frame.
    /// </summary>
    public void Populate(LTEventInstance eventInstance)
    {
        EventInstance = eventInstance;
        m_EventStarsDisplay.Populate(AwardableItemType.Currency, LTEventUtils.GetCurrentEventStarCurrencyId());
        m_EventTitle.Localize(eventInstance.ltEvent!.locIdTitle);
        ShowTimeLeft();
    }

    protected override void Created()
    {
        GameState.Of<Seat>().Home = this;
        Scenes.OnStoryInProgressUpdated += OnStoryInProgress;
        // Only constants that are loaded and switch the catalog off remove the panel; without
        // constants it stays.
        if (StaticConfigController.Instance.GetConstants() is { mapCatalogEnabled: false })
            m_MapCatalogButtonPanel.Destroy();
        m_PlayEventButtonRoot.IsActive = false;
        // Starting size for ShowPlayButton, which grows the button to 1.
        m_PlayEventButtonRoot.Transform.LocalScale = new(0, 0, 1);
    }

    /// <summary>
    /// The action stays registered after a press, because a close may be refused and the key must
    /// work again. Disabled removes it.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        if (EventInstance is not { } instance)
            return;
        LTEventManager.Instance.GetSuggestedNextLevel(instance.instanceId, (succeeded, _, level) =>
        {
            // The answer may arrive after the player has closed the screen.
            if (!Live.Exists(this))
                return;
            // The player chooses a level when the request failed.
            SuggestedLevel = succeeded ? level : LevelPath.Undefined;
            ShowPlayButton();
        });
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatON);
    }

    /// <summary>
    /// The fader is set before the event check, so the screen is also hidden before Populate has
    /// run. As Open holds its pause until its callback, nothing shows until opening has finished.
    /// </summary>
    protected override void Frame()
    {
        // The queue is paused while the levels or the leaderboard are being opened.
        m_Fader.ForceHideCanvas = MapContentQueue.InstanceExists && MapContentQueue.Instance!.IsPaused;
        if (EventInstance is null)
            return;
        ShowTimeLeft();
        // Checked each frame, because the event may end while the screen is open.
        if (LTEventUtils.IsEventEnded(EventInstance, Now))
        {
            GameObjectUtils.LazySetActive(m_PlayEventButtonRoot, false);
            GameObjectUtils.LazySetActive(m_LeaderboardButtonRoot, false);
        }
        ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    protected override void Destroyed()
    {
        // Leaves the seat alone if another screen has taken it in the meantime.
        if (s_CurrentInstance == this)
            GameState.Of<Seat>().Home = null;
        // The scene manager may be destroyed first when the game shuts down; the remaining steps
        // are then skipped.
        if (SceneManager.InstanceOrNull is not { } scenes)
            return;
        scenes.OnStoryInProgressUpdated -= OnStoryInProgress;
        // The screen closes because the chosen level is about to start.
        if (!scenes.IsTransitioningToVenue)
        {
            // A level that is about to start still needs the selection, so it is dropped only when
            // the player goes back to town.
            Selection.SelectLTEventInstance(null);
            Selection.OnVenueClosed();
        }
        // Counterpart of the limits that HoldTown sets in Push.
        if (EventInstance is { } instance)
            MapSceneManager.InstanceOrNull?.PopPanZoomLimitsForNIPEvent(instance.eventId);
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBossaBeatOFF);
    }

    private static void Play(string sound) => AudioManager.Instance.PlaySound(sound);

    private static bool IsCatalogUnlocked() =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MapCatalog);

    /// <param name="click">Called again after a request that is in the way.</param>
    private bool TakesTap(Action click, params ReadOnlySpan<AssetRequirementSet?> needed)
    {
        // Stops at the first set that is not loaded, so the sets after it are not checked by this
        // tap.
        foreach (var set in needed)
        {
            if (!AssetRequirementSet.VerifyLoaded(set))
                return false;
        }
        // Delays stands last because it may keep the click for later: a tap that fails an earlier
        // condition must not be repeated. A repeated click runs the whole handler again, with all
        // these checks.
        return EventInstance is not null
            && Live.Exists(this)
            && !Scenes.IsTransitioning
            && Scenes.IsTopLoadedScene(SceneObject.Scene)
            && !HttpUtils.Delays(click);
    }

    private void ShowTimeLeft()
    {
        // Callers make sure that there is an event: Populate has just set it, and Frame returns
        // without one.
        var seconds = EventInstance!.GetTimeLeft(Now);
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds > 0);
        // At 0 or below, the old text stays, hidden with its container.
        if (seconds > 0)
            m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds);
    }

    private void ShowPlayButton()
    {
        // The server's answer may come after the event has ended. Frame would hide the button
        // again, but the sound would already have played.
        if (LTEventUtils.IsEventEnded(EventInstance, Now))
            return;
        m_PlayEventButtonRoot.IsActive = true;
        // Grows from the 0 set in Created to full size in half a second; the easing swings a
        // little past both ends.
        m_PlayEventButtonRoot.Transform.TweenScale(1, SecondsToPop).WithEase(Ease.InOutBack).BoundTo(this);
        Play("event:/sfx/nip_events/play_button_pop");
    }

    private void OnStoryInProgress(bool isInProgress)
    {
        // Each PushDisable needs exactly one PopDisable. For the reports true, true, false this
        // gives one push and one pop; without the check there would be two pushes, and the screen
        // would stay deaf to taps.
        if (m_IsStoryBlocking == isInProgress)
            return;
        m_IsStoryBlocking = isInProgress;
        if (isInProgress)
            m_UIRaycaster.PushDisable();
        else
            m_UIRaycaster.PopDisable();
    }
}
