/*
 * Manages the quest window's lifetime and its tabs. Show either opens the scene or fades in a
 * window that is still loaded; static members find that window through Shared, which Created fills
 * and Destroyed clears. Created also notes the event below and decides which tabs are there from
 * the start, Enabled begins the intro, and Started opens the current page and requests
 * announcements and dashboard data. Their answers can add tabs later through ShowTab, which lines
 * up the row again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Window with everything that the player can work on, in several tabs. It can fade out while its scene stays open, to
/// show the town.
/// </summary>
public sealed partial class ProgressModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal ProgressModalTab[] m_Tabs = [];
    [Authored] internal CanvasTransform m_Panel = null!;

    /// <summary>Contains the panel, the backdrop and the counters.</summary>
    [Authored] internal CanvasGroup m_All = null!;
    [Authored] internal SceneObject m_CurrencyHudCanvas;
    [Authored] internal SceneObject m_BalanceChangeEffectsCanvas = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectPrefab = null!;
    [Authored] internal QuestsUI m_QuestsUI = null!;
    [Authored] internal ContentTeaserAnnouncementsScroller m_ContentTeaserScroller;
    [Authored] internal BonusVenuesScroller m_BonusVenuesScroller;

    private Tab m_CurrentTab = Tab.Quests;
    /// <summary>
    /// The tabs' authored positions, read before any tab is moved. They are places in the row, not
    /// bound to a particular tab.
    /// </summary>
    private float[] m_TabPositions = [];

    public enum Tab
    {
        None,
        Quests,
        Events,
        BonusVenues,
        MiniGames,
        ContentTeasers,
    }

    /// <summary>Null while no such window is open. It may be faded out.</summary>
    public static ProgressModal? CurrentInstance => GameState.Of<Shared>().Current;

    /// <summary>
    /// False for a window that has faded out, even though CurrentInstance still holds it.
    /// </summary>
    public static bool IsOpen => CurrentInstance != null && CurrentInstance.IsShowing;

    public static bool IsOnTop => CurrentInstance != null && CurrentInstance.IsTopLoadedScene;

    /// <summary>Event whose home screen lies below the window.</summary>
    public LTEventInstance? LTEventInstance { get; private set; }

    public Tab CurrentTab
    {
        get => m_CurrentTab;
        set => SetCurrentTabInternal(value, force: false);
    }

    public bool IsTopLoadedScene => SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene);

    /// <summary>True when no animation, request or tutorial is active.</summary>
    public bool CanTryStartOrFinishQuest =>
        !SceneManager.Instance.IsTransitioning
        && CurrentTransition == Transition.None
        && CurrentTransitionState != TransitionState.NotShowing
        && IsTopLoadedScene
        && !QuestManager.Instance.HasActiveRequests
        && !TutorialManager.Instance.InTutorialMode;

    /// <summary>Opens the window, or shows one that has faded out.</summary>
    public static void Show(Tab tab, LTEventInstance? withinLTEventInst = null)
    {
        if (TutorialManager.Instance.InTutorialMode
            || WeeklyDeliveryManager.Instance.IsDeliveryActive()
            || !AssetRequirementSet.IsRequirementSetNameLoaded(AssetRequirementNames.kQuestsUI))
            return;
        // Three cases: with no window, the scene is opened for the tab and event; a faded-out one
        // gets the tab and fades in, keeping the event it was created with; one that is showing or
        // still moving ignores the request, tab included.
        var current = CurrentInstance;
        if (current == null)
        {
            DeepLinkHelper.NavigateFromMapToProgressModal(tab, withinLTEventInst);
        }
        else if (!current.IsShowing)
        {
            current.CurrentTab = tab;
            current.BeginFadeInTransition(null);
        }
    }

    /// <summary>
    /// An event quest whose instance cannot be found opens nothing.
    /// </summary>
    public static void ShowForQuest(Quest quest)
    {
        if (!quest.IsLTEventQuest)
            Show(GetTabToOpenForQuest(quest));
        else if (QuestUtils.GetLTEventInstanceForQuest(quest) is { } instance)
            Show(Tab.Quests, instance);
    }

    /// <summary>
    /// An invalid quest falls through to the Quests tab.
    /// </summary>
    public static Tab GetTabToOpenForQuest(Quest quest) =>
        quest is { IsValid: true, IsLimitedTime: true } ? Tab.Events : Tab.Quests;

    public void SetCurrentTabInternal(Tab tab, bool force)
    {
        // Repeating the current tab does nothing unless forced, which Started needs for the first
        // page.
        if (tab == m_CurrentTab && !force)
            return;
        m_CurrentTab = tab;
        // Each tab hears of the change, so the page that was open closes in the same pass. A value
        // that no tab has, such as None, closes them all.
        Array.ForEach(m_Tabs, page => page.Show(page.m_Tab == tab));
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_2");
        // A scene would look like the answer to this click.
        MapContentQueue.News.RefuseStory();
        // The outro itself pops the scene before this callback runs, so normally only the event is
        // left to post. A second press during the outro is refused by Begin and leaves the first
        // callback in place.
        BeginOutroTransition(() =>
        {
            // Closing may have failed because of another scene change.
            if (this != null && CurrentInstance == this && SceneManager.Instance.IsSceneInStack(SceneObject.Scene))
                SceneManager.Instance.PopScene(
                    SceneObject.Scene, allowWhenTransitioning: true, static _ => ProgressModalDismissedEvent.Post());
            else
                ProgressModalDismissedEvent.Post();
        });
        SwrveManager.Instance.LogInAppPlacementEvent("TodoList.Close");
    }

    public void OnTabButtonPressed(Tab tab)
    {
        // The sound is kept for a real change, while the switch event below is posted even for the
        // tab already open.
        if (tab != CurrentTab)
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        CurrentTab = tab;
        ProgressModalTabSwitchEvent.Post(tab == Tab.Quests);
    }

    public void ShowCurrencyHudCanvas(bool isShown) => GameObjectUtils.LazySetActive(m_CurrencyHudCanvas, isShown);

    /// <summary>Shows a change of the balance, rising from a canvas position.</summary>
    public void SpawnBalanceChangeEffect(Vector3 position, ItemQuantity[]? currencyChanges)
    {
        // Spawn's result decides about the sound, so it plays only when Spawn reports success.
        if (BalanceChange.Spawn(m_BalanceChangeEffectPrefab, m_BalanceChangeEffectsCanvas, position, currencyChanges))
            AudioManager.Instance.PlaySound("event:/sfx/quest/quest_complete");
    }

    protected override void Created()
    {
        GameState.Of<Shared>().Current = this;
        MapContentQueue.News.AllowStory();
        // Must come before the loop below, because IsTabOpen reads it to leave out the Events tab
        // above an event's home screen.
        LTEventInstance = LTEventUtils.GetEventOfOpenHomeScreen();
        // Must come before LineUpTabs, which overwrites the positions read here.
        m_TabPositions = [.. m_Tabs.Select(static page => page.X)];
        foreach (var page in m_Tabs)
            page.SceneObject.IsActive = IsTabOpen(page.m_Tab);
        LineUpTabs();
    }

    /// <summary>
    /// The state is reset first because Begin accepts an intro only from rest and NotShowing, or as
    /// the reversal of an outro. The back button action registered here is withdrawn in Disabled.
    /// </summary>
    protected override void Enabled()
    {
        (CurrentTransition, CurrentTransitionState) = (Transition.None, TransitionState.NotShowing);
        BeginIntroTransition(null);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: false);
    }

    protected override void Started()
    {
        // Forced, since m_CurrentTab already begins as Quests and a plain call would return
        // without opening its page.
        SetCurrentTabInternal(CurrentTab, force: true);
        QuestManager.Instance.RefreshQuests();
        // Both answers may arrive after the window is gone, which is why the handlers test
        // Live.Exists before touching anything.
        DashboardManager.Instance.GetAnnouncements("quest", ShowAnnouncements);
        DashboardManager.Instance.GetDashboardData(ShowBonusVenues, force: false);
        ProgressModalOpenedEvent.Post();
    }

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    protected override void Destroyed()
    {
        // Clears only its own entry, so a newer window that has registered meanwhile stays known.
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
    }

    /// <summary>
    /// BonusVenues and ContentTeasers are false here and appear only through ShowTab, once data for
    /// them has arrived. Since &amp;&amp; binds tighter than ||, each condition belongs to its own
    /// tab.
    /// </summary>
    private bool IsTabOpen(Tab tab) =>
        tab == Tab.Quests
        // Above the home screen of an event, it would lack the events.
        || tab == Tab.Events && LTEventInstance is null
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab)
            && EventsUI.HasEntries()
        || tab == Tab.MiniGames && MiniGamesUtil.CanShowMinigameTabInProgressModal();

    /// <summary>Shows the tab for announcements if there are any.</summary>
    private void ShowAnnouncements(bool succeeded, AnnouncementConfig[]? announcements)
    {
        // The length pattern turns away null as well as an empty array, so the tab never appears
        // without entries.
        if (!Live.Exists(this) || !succeeded || announcements is not { Length: > 0 })
            return;
        ShowTab(Tab.ContentTeasers);
        m_ContentTeaserScroller.Populate(announcements);
    }

    /// <summary>Shows the tab for additional restaurants if the player has one or can get one.</summary>
    private void ShowBonusVenues(bool succeeded, GetDashboardResponse? dashboard)
    {
        if (!Live.Exists(this) || !succeeded || dashboard is null
            || !BonusVenuesScroller.FindAvailableVenues(dashboard).Any())
            return;
        ShowTab(Tab.BonusVenues);
        m_BonusVenuesScroller.Populate(dashboard);
    }

    private void ShowTab(Tab tab)
    {
        // Makes the tab visible but does not open its page; the player's current tab stays.
        foreach (var page in m_Tabs.Where(page => page.m_Tab == tab))
            page.SceneObject.IsActive = true;
        LineUpTabs();
    }

    /// <summary>Leaves no gaps for tabs that are not shown.</summary>
    private void LineUpTabs()
    {
        // Index counts after the filter: if the first, second and fourth tabs are active, the
        // fourth gets index 2 and so the third position. Relies on m_Tabs being in row order.
        foreach (var (i, page) in m_Tabs.Where(static page => page.SceneObject.IsActive).Index())
            page.X = m_TabPositions[i];
    }

    private sealed class Shared
    {
        public ProgressModal? Current;
    }
}
