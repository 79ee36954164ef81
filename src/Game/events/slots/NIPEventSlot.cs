/*
 * Shows one run of an event and keeps it current while the list is open. SetContent stores the run
 * and calls Refresh, which derives m_State from server time and redraws the slot. Frame compares
 * that state with the clock: on a change it refreshes, otherwise only the timer and the loading
 * dots move, and an ended run has its slot removed. Started subscribes to event and player
 * updates, and Destroyed undoes this. Derived classes adapt the energy type, the content and the
 * way to the event through the virtual members.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Event in the list: remaining time, the player's score and a button to open it.</summary>
public partial class NIPEventSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasTransform m_Transform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup = null!;
    [Authored] internal AsyncImageLAF m_EventBanner;
    [Authored] internal Label m_EventTitleText;
    [Authored] internal Label m_EventDescriptionText;
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerText;
    [Authored] internal SceneObject m_ActionButtonContainer;

    /// <summary>Shown for an upcoming event.</summary>
    [Authored] internal Label m_ComingSoonLabel;

    /// <summary>
    /// Written only by Refresh, so a difference from the clock tells Frame that the slot is out of
    /// date.
    /// </summary>
    private State m_State;
    private NIPEventSlotContent? m_SlotContent;
    /// <summary>
    /// Frame calls RemoveSlot again and again after the end; the flag limits this to one request.
    /// </summary>
    private bool m_DidRequestSlotRemoval;

    public enum State
    {
        None = 0,
        InProgress = 1,

        /// <summary>Used before the start and after the end.</summary>
        ComingSoon = 2,
    }

    public Vector2 SlotBounds => m_Transform.Rect.Size;

    public IProgressModalSlotContent? Content => m_SlotContent;

    /// <summary>
    /// Null until SetContent has accepted a run, so its users have to handle an empty slot.
    /// </summary>
    public LTEventInstance? EventInstance => m_SlotContent?.LTEventInstance;

    public LTEvent? EventTemplate => EventInstance?.ltEvent;

    private protected virtual EnergyType EnergyType => EnergyType.NIPEvent;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    /// <summary>
    /// Returns whether the slot accepts the content. Content of another type or an invalid one is
    /// refused, and the slot keeps what it shows.
    /// </summary>
    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not NIPEventSlotContent eventContent || !eventContent.IsValid())
            return false;
        // Equal content counts as accepted but causes no redraw.
        if (eventContent.LTEventInstance!.Equals(EventInstance))
            return true;
        m_SlotContent = eventContent;
        Refresh();
        return true;
    }

    /// <summary>Moves to the event's place in town.</summary>
    public void OnActionButtonPressed()
    {
        // Ignores presses during a scene change, on an empty slot, or when the event no longer has
        // a run.
        if (SceneManager.Instance.IsTransitioning || EventInstance is not { eventId: var eventId }
            || LTEventUtils.GetEventInstance(eventId) is null)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // The camera is moved from the callback of PopScene, with the id taken beforehand, so
        // later changes to the slot's content do not matter.
        SceneManager.Instance.PopScene(
            ScenePaths.kProgressModal, allowWhenTransitioning: false, _ => CameraPanZoomToAndOpenLTEventArea(eventId));
    }

    public void Refresh()
    {
        var (instance, now) = (EventInstance, Now);
        // Kept apart from m_State because ComingSoon also covers an ended run, which must not get
        // the banner or the label of an upcoming one.
        var isUpcoming = instance?.IsUpcoming(now) == true;
        m_State = instance is null ? State.None : instance.IsActive(now) ? State.InProgress : State.ComingSoon;
        // Has to come before ShowScore, which writes the rank from the row and flags set here.
        RefreshLeaderboardRow(now);
        GameObjectUtils.LazySetActive(m_StatDisplays, m_State == State.InProgress);
        // The state is InProgress only if there is a run, so the home screen check never receives
        // null.
        GameObjectUtils.LazySetActive(
            m_ActionButtonContainer, m_State == State.InProgress && !InHomeModalForEvent(instance!));
        m_EventBanner.SetSpriteAsync(
            isUpcoming ? EventTemplate?.GetEventComingSoonBannerSprite() : EventTemplate?.GetEventBannerSprite("default"));
        m_EventTitleText.Localize(EventTemplate?.locIdTitle);
        m_EventDescriptionText.Text = EventTemplate is { } ltEvent
            ? StringManager.Instance.GetString(ltEvent.locIdDescription)
            : "<UNKNOWN_EVENT_DESC>";
        ShowScore();
        ShowTimeLeft(now);
        GameObjectUtils.LazySetActive(m_ComingSoonLabel, isUpcoming);
    }

    public void RemoveSlot()
    {
        var events = EventsUI.CurrentInstance;
        // Without an events list the flag stays unset, so a later frame can try again.
        if (m_DidRequestSlotRemoval || events == null)
            return;
        m_DidRequestSlotRemoval = true;
        events.RemoveSlot(this);
    }

    protected override void Started()
    {
        LTEventManager.Instance.OnEventInstanceUpdated += OnEventInstanceUpdated;
        PlayerDataController.Instance.OnUpdated += OnPlayerDataUpdated;
    }

    protected override void Frame()
    {
        if (EventInstance is not { } instance)
            return;
        var now = Now;
        // The frame goes on after the request: a run that was in progress now differs from
        // m_State, so Refresh hides its score and button until the slot is gone.
        if (instance.HasEnded(now))
            RemoveSlot();
        if (m_State != (instance.IsActive(now) ? State.InProgress : State.ComingSoon))
        {
            Refresh();
            return;
        }
        ShowTimeLeft(now);
        MoveDots();
    }

    protected override void Destroyed()
    {
        // The managers may already be gone when the slot is destroyed, so they are looked up
        // without requiring an instance.
        if (LTEventManager.InstanceOrNull is { } events)
            events.OnEventInstanceUpdated -= OnEventInstanceUpdated;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= OnPlayerDataUpdated;
    }

    private protected virtual void CameraPanZoomToAndOpenLTEventArea(int eventId) =>
        MapCameraManager.Instance.CameraPanZoomToAndOpenNIPEventArea(eventId, null);

    private protected virtual NIPEventSlotContent GetProgressModalSlotContent(LTEventInstance instance) => new(instance);

    /// <summary>True when the list was opened from that event's home screen.</summary>
    private protected virtual bool InHomeModalForEvent(LTEventInstance instance) =>
        NIPEventHomeModal.GetCurrentlyShowingModalNIPEventInstance()?.instanceId == instance.instanceId;

    private void ShowTimeLeft(DateTime now)
    {
        // The value -1 stands for no time to show, as with an empty slot or an ended run, and
        // hides the timer.
        var seconds = EventInstance switch
        {
            null => -1,
            var instance when instance.IsActive(now) => instance.GetTimeLeft(now),
            var instance => instance.IsUpcoming(now) ? instance.GetTimeUntilStart(now) : -1,
        };
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds > 0);
        // The wording follows m_State, which Refresh sets before it calls this method.
        if (seconds > 0)
            m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds, isUpcoming: m_State != State.InProgress);
    }

    private void OnEventInstanceUpdated(LTEventInstance instance)
    {
        // Updates of other runs are ignored. For this run, SetContent redraws only if the new data
        // differ.
        if (instance.IsSameEventInstanceAs(EventInstance))
            SetContent(GetProgressModalSlotContent(instance));
    }

    /// <summary>
    /// Redraws energy, score, rank and streak from the data at hand, without asking for the
    /// leaderboard row again.
    /// </summary>
    private void OnPlayerDataUpdated() => ShowScore();
}
