/*
 * Fills the event tab with slots and keeps them current while it is open. Started hands the slot
 * manager and a prefab to one controller per slot type, adds town events and social slots itself,
 * and lays out the whole list once at the end. From then on Frame drops expired quest chains and
 * moves quests along, while OnEventInstancesRefreshed and OnReferralState react to managers.
 * m_LTEventSlotDisplayEnabled, decided in Started, tells whether the NIP and VVE controllers were
 * initialised and may be used. Destroyed undoes the registration and the subscriptions.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab with limited-time events. Quest chains continue automatically while it is open.</summary>
public sealed class EventsUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal SceneObject m_LTQuestSlotPrefab = null!;
    [Authored] internal SceneObject m_VIPEventSlotPrefab = null!;
    [Authored] internal SceneObject m_NIPEventSlotPrefab = null!;
    [Authored] internal SceneObject m_VVEEventSlotPrefab = null!;
    [Authored] internal SceneObject m_CookingSlotPrefab = null!;
    [Authored] internal SceneObject m_EpisodeSlotPrefab = null!;

    /// <summary>Used for all event types.</summary>
    [Authored] internal SceneObject m_EventsComingSoonSlotPrefab = null!;

    [Authored] internal SceneObject m_FacebookConnectReminderPrefab = null!;
    [Authored] internal SceneObject m_InviteFriendsSlotPrefab = null!;

    private readonly LTQuestSlotController m_LTQuestSlotController = new();
    private readonly VIPEventSlotController m_VIPEventSlotController = new();
    private readonly NIPEventSlotController m_NIPEventSlotController = new();
    private readonly VVEEventSlotController m_VVEEventSlotController = new();

    /// <summary>False above the home screen of an event.</summary>
    private bool m_LTEventSlotDisplayEnabled;

    /// <summary>Null while the tab is closed.</summary>
    public static EventsUI? CurrentInstance => GameState.Of<Shared>().Current;

    /// <summary>
    /// A player who has logged in once and logged out again is not reminded any more.
    /// </summary>
    private static bool ShowsFacebookSlot =>
        FacebookManager.IsAvailable && !FacebookManager.IsLoggedIn && !FacebookManager.HasEverBeenLoggedIn;

    private static bool ShowsInviteSlot =>
        InviterManager.Instance.GetIsInvitingUnlocked() && !InviteeManager.Instance.GetIsAnActiveInvitee();

    public ProgressModal ProgressModal => m_ProgressModal;

    public ProgressModalSlotManager SlotManager => m_SlotManager;

    public void OnCloseButtonPressed() => m_ProgressModal.OnCloseButtonPressed();

    public void RemoveSlot(VIPEventSlot slot) => m_VIPEventSlotController.RemoveSlot(slot);

    /// <summary>
    /// VVE slots arrive through this overload too, so the cast decides which controller owns the
    /// slot. Without event slots neither controller has been initialised, and the call does
    /// nothing.
    /// </summary>
    public void RemoveSlot(NIPEventSlot slot)
    {
        if (m_LTEventSlotDisplayEnabled)
            (Live.Exists(slot as VVEEventSlot) ? m_VVEEventSlotController : m_NIPEventSlotController).RemoveSlot(slot);
    }

    /// <summary>
    /// HasEntries and the quest chain controller share this test, so they agree on which chains
    /// count.
    /// </summary>
    public static bool ShouldDisplaySlotForLTQuestChain(LTActiveQuests questChain, DateTime now) =>
        !questChain.IsHidden && questChain.IsActive(now);

    /// <summary>Returns whether the tab has anything to list, if only that an event is coming soon.</summary>
    public static bool HasEntries()
    {
        // One reading of the server time serves all the checks, so they judge the same moment.
        var now = ServerTimeController.Instance.GetServerDateTime();
        return LTEventManager.IsNIPFeatureAvailable() || LTEventManager.IsVVEFeatureAvailable()
            || Enum.GetValues<TownEventSlotContent.Kind>().Any(kind => TownEventSlotContent.FindRunning(kind, now) is not null)
            || QuestManager.Instance.LTQuestChainMgr.QuestChains.Any(chain => ShouldDisplaySlotForLTQuestChain(chain, now))
            || VIPManager.IsFeatureAvailable() && VIPManager.Instance.IsEventActive(now)
            || ShowsFacebookSlot || ShowsInviteSlot;
    }

    /// <summary>
    /// A newer tab simply replaces an older one here, which is why Destroyed compares before it
    /// clears.
    /// </summary>
    protected override void Created() => GameState.Of<Shared>().Current = this;

    protected override void Started()
    {
        // Each controller needs Init before its slots are created, because Init stores the manager
        // and the prefab they are made with.
        m_LTQuestSlotController.Init(m_SlotManager, m_LTQuestSlotPrefab, ShouldDisplaySlotForLTQuestChain);
        EntityAssetPoolerUtils.Setup();
        // A window that belongs to one event instance lists no NIP, VVE or town events. Quest
        // chains, VIP and social slots are added either way.
        m_LTEventSlotDisplayEnabled = m_ProgressModal.LTEventInstance is null;
        if (m_LTEventSlotDisplayEnabled)
        {
            m_NIPEventSlotController.Init(m_SlotManager, m_NIPEventSlotPrefab, m_EventsComingSoonSlotPrefab);
            m_VVEEventSlotController.Init(m_SlotManager, m_VVEEventSlotPrefab, m_EventsComingSoonSlotPrefab);
            m_NIPEventSlotController.CreateInitialNIPEventSlots(showComingSoonIfFeatureNotAvailable: false);
            m_VVEEventSlotController.CreateInitialNIPEventSlots(showComingSoonIfFeatureNotAvailable: false);
            AddTownEvent(TownEventSlotContent.Kind.Episode, m_EpisodeSlotPrefab);
            AddTownEvent(TownEventSlotContent.Kind.Cooking, m_CookingSlotPrefab);
            // Comes after both controllers have created their slots, as it concerns the two
            // together.
            UpdateComingSoonSlot();
        }
        m_LTQuestSlotController.CreateInitialQuestChainSlots();
        m_VIPEventSlotController.Init(m_SlotManager, m_VIPEventSlotPrefab);
        m_VIPEventSlotController.CreateInitialVIPEventSlots();
        AddSocialSlots();
        // A tutorial that starts in town would block this screen.
        LTEventManager.Instance.SetRefreshedEventsToCallOnActivatedMethod(null);
        // The handler is subscribed only at the end of Started, so a refresh raised during this
        // call does not reach it.
        LTEventUtils.RefreshEventInstances(force: true);
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel());
        // The initial slots were added without a transition, so one layout pass places them
        // together.
        m_SlotManager.DoSlotVerticalLayout();
        LTEventManager.Instance.OnEventInstancesRefreshed += OnEventInstancesRefreshed;
    }

    protected override void Frame()
    {
        // Waits while the window forbids it or slots are still moving, so that a quest does not
        // change the list in the middle of a transition. The filter captures nothing and therefore
        // costs no allocation per frame.
        if (m_ProgressModal.CanTryStartOrFinishQuest && !m_SlotManager.IsTransitioningSlots)
            QuestIntroOutroController.Instance.TryStartOrFinishHighestPriorityQuest(
                0,
                static (quest, now) => quest is { IsValid: true, IsHidden: false, IsLimitedTime: true }
                    && quest.IsActive(now));
        // Runs even when no quest may start, so expired chains still leave the list.
        m_LTQuestSlotController.Update();
    }

    protected override void Destroyed()
    {
        // Clears the entry only if it is still this tab; otherwise a newer tab would lose its
        // registration.
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
        m_LTQuestSlotController.Destroy();
        m_VIPEventSlotController.Destroy();
        // This and the next call also run when Started skipped Init for these two controllers, so
        // their Destroy has to cope with that.
        m_NIPEventSlotController.Destroy();
        m_VVEEventSlotController.Destroy();
        // The managers may be gone by now, hence InstanceOrNull. Removing a handler that was never
        // added does nothing, so this also works if Started has not run.
        if (LTEventManager.InstanceOrNull is { } events)
            events.OnEventInstancesRefreshed -= OnEventInstancesRefreshed;
        if (InviterManager.InstanceOrNull is { } inviter)
            inviter.RemoveGetReferralStateListener(OnReferralState);
    }

    private void AddTownEvent(TownEventSlotContent.Kind kind, SceneObject prefab)
    {
        if (TownEventSlotContent.FindRunning(kind, ServerTimeController.Instance.GetServerDateTime()) is { } content)
            m_SlotManager.AddOrUpdateSlotForContent(content, prefab, transitionIfNew: false);
    }

    private void AddSocialSlots()
    {
        if (ShowsFacebookSlot)
            m_SlotManager.AddOrUpdateSlotForContent(
                new FacebookConnectSlotContent(), m_FacebookConnectReminderPrefab, transitionIfNew: false);
        var inviter = InviterManager.Instance;
        // The slot is not added here but in OnReferralState, once the state is known. The update
        // is forced until a known state has reached the tab once.
        if (ShowsInviteSlot)
            inviter.GetReferralState(OnReferralState, forceUpdate: !inviter.ReferralStateSyncedToEventsUI);
    }

    private void OnReferralState(bool isKnown)
    {
        // The synced flag stays unset, so the next opening forces an update again.
        if (!isKnown)
            return;
        var (inviter, content) = (InviterManager.Instance, new InviteFriendsEventSlotContent());
        // Must be read before the flag is set. The first time, the slot enters with a transition;
        // later it is added without one, and its view is refreshed explicitly.
        var wasSynced = inviter.ReferralStateSyncedToEventsUI;
        inviter.ReferralStateSyncedToEventsUI = true;
        m_SlotManager.AddOrUpdateSlotForContent(content, m_InviteFriendsSlotPrefab, transitionIfNew: !wasSynced);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.InviteFriendsEventSlotSynced);
        // A negative index means that the content has no slot. The cast requires the invite prefab
        // to carry an InviteFriendsEventSlot.
        if (wasSynced && m_SlotManager.GetSlotIndexForContentItem(content) is >= 0 and var index)
            ((InviteFriendsEventSlot)m_SlotManager.GetSlotWithIndex(index).view).Refresh();
    }

    private void OnEventInstancesRefreshed()
    {
        // Without event slots the two controllers were never given a slot manager.
        if (!m_LTEventSlotDisplayEnabled)
            return;
        m_NIPEventSlotController.OnLTEventInstancesRefreshed();
        m_VVEEventSlotController.OnLTEventInstancesRefreshed();
        UpdateComingSoonSlot();
    }

    /// <summary>Shows a single "coming soon" slot for all event types.</summary>
    private void UpdateComingSoonSlot()
    {
        // The VVE controller is asked only if the NIP controller returns false, which keeps both
        // from adding a slot in the same pass.
        if (!m_NIPEventSlotController.AddOrRemoveEventsAreComingSoonSlot())
            m_VVEEventSlotController.AddOrRemoveEventsAreComingSoonSlot();
    }

    /// <summary>
    /// Holds the open tab in GameState instead of a static field of EventsUI.
    /// </summary>
    private sealed class Shared
    {
        public EventsUI? Current;
    }
}
