/*
 * Shows the running VIP event as a slot in the event list and opens the VIP screen from its
 * button. SetContent or an update from VIPManager supplies the event, and Refresh draws the venue,
 * button and timer. Frame then keeps the time current, retries Refresh until the slot is in
 * progress, and asks for removal once its event is no longer the active one. Started and Destroyed
 * pair the subscriptions to the manager.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>VIP levels in the event list: venue, remaining time and remaining rewards.</summary>
public sealed class VIPEventSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasTransform m_Transform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup = null!;
    [Authored] internal Label m_VenueDescriptionText;
    [Authored] internal Image m_VenueIcon;

    /// <summary>Index 0 is venue 1.</summary>
    [Authored] internal Sprite?[] m_VenueIcons = [];
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerText;
    [Authored] internal SceneObject m_ActionButtonContainer;

    /// <summary>Copied for each level.</summary>
    [Authored] internal SceneObject m_RewardFlagPrefab;
    [Authored] internal SceneObject?[] m_RewardFlagLocations = [];

    private State m_State;
    private VIPEventSlotContent? m_SlotContent;
    /// <summary>
    /// Frame finds the event inactive again and again until the slot is gone. This limits it to one
    /// request.
    /// </summary>
    private bool m_DidRequestSlotRemoval;

    public enum State
    {
        None = 0,
        InProgress = 1,
        ComingSoon = 2,
    }

    public Vector2 SlotBounds => m_Transform.Rect.Size;

    public IProgressModalSlotContent? Content => m_SlotContent;

    private static VIPManager Manager => VIPManager.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// The slot must hold the manager's current event. When another event takes over, this is false
    /// even though that one is running.
    /// </summary>
    private bool IsEventActive => m_SlotContent is { IsValid: true } content
        && content.VipEvent == Manager.CurrentEvent && Manager.IsEventActive(Now);

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    /// <summary>
    /// Returns whether the content can be shown. The event already on display is accepted without
    /// drawing it again.
    /// </summary>
    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not VIPEventSlotContent { IsValid: true } slotContent)
            return false;
        if (slotContent.VipEvent != m_SlotContent?.VipEvent)
        {
            m_SlotContent = slotContent;
            Refresh();
        }
        return true;
    }

    public void OnActionButtonPressed()
    {
        if (SceneManager.Instance.IsTransitioning)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // The lambda is static and captures nothing of the slot, so it does not depend on the slot
        // outliving the navigation to the map.
        DeepLinkHelper.NavigateToMapAndRemovePopups(static isOnMap =>
        {
            const MapQueuePauseSource source = MapQueuePauseSource.VIPEventSlotOpenLevelIntro;
            var queue = MapContentQueue.Instance;
            if (!isOnMap || queue == null)
                return;
            // Covers the session refresh and any modal, before VIPLevelIntro pauses the queue
            // under its own source. Open answers on every path, so the pause is always released.
            queue.Pause(source);
            VIPLevelIntro.Open(_ => queue.Unpause(source));
        });
    }

    protected override void Started()
    {
        Manager.OnVIPEventUpdated += OnVIPUpdated;
        Manager.OnSessionRefreshed += OnVIPUpdated;
        for (var i = 0; i < m_RewardFlagLocations.Length; i++)
        {
            var place = m_RewardFlagLocations[i];
            // An empty place is skipped but still counts, so the flags after it keep the index of
            // their level.
            if (place == null)
                continue;
            var flag = m_RewardFlagPrefab.CopyUnder(place);
            flag.IsActive = true;
            // The prefab must carry this component, or the call fails on null.
            flag.GetComponent<VIPEventSlotRewardFlag>()!.Populate(i);
        }
    }

    protected override void Frame()
    {
        if (m_SlotContent is null)
            return;
        if (!IsEventActive)
            RequestRemoval();
        else if (m_State == State.InProgress)
            ShowTimeLeft();
        else
            Refresh();
    }

    protected override void Destroyed()
    {
        // The manager can be destroyed before the slot. Then there is nothing left to unsubscribe
        // from.
        if (VIPManager.InstanceOrNull is not { } manager)
            return;
        manager.OnVIPEventUpdated -= OnVIPUpdated;
        manager.OnSessionRefreshed -= OnVIPUpdated;
    }

    private void OnVIPUpdated()
    {
        if (Manager.ValidEvent is { } vipEvent)
            SetContent(new VIPEventSlotContent(vipEvent));
    }

    private void RequestRemoval()
    {
        var events = EventsUI.CurrentInstance;
        // Without an events screen the flag stays unset, so the next frame tries again.
        if (m_DidRequestSlotRemoval || events == null)
            return;
        m_DidRequestSlotRemoval = true;
        events.RemoveSlot(this);
    }

    private void Refresh()
    {
        // Comes first, because the button and ShowTimeLeft both depend on the state.
        m_State = IsEventActive ? State.InProgress : State.None;
        GameObjectUtils.LazySetActive(m_ActionButtonContainer, m_State == State.InProgress);
        ShowTimeLeft();
        var venueId = VIPUtils.GetCurrentLevel().path.venueId;
        if (StaticConfigController.Instance.GetVenueById(venueId) is { } venue)
            m_VenueDescriptionText.Localize(venue.locIdName);
        // Venue 3 takes the icon at index 2. A venue outside the array keeps the current icon.
        if (venueId >= 1 && venueId <= m_VenueIcons.Length)
            m_VenueIcon.Sprite = m_VenueIcons[venueId - 1];
    }

    /// <summary>
    /// Needs content with an event. Frame checks for content before calling, and SetContent stores
    /// it before Refresh.
    /// </summary>
    private void ShowTimeLeft()
    {
        var (vipEvent, now) = (m_SlotContent!.VipEvent!, Now);
        // In progress it counts down to the end, and before the start to the start. An event that
        // has started but is not in progress gives -1, which hides the timer.
        var seconds = m_State == State.InProgress ? vipEvent.GetTimeLeft(now)
            : vipEvent.HasStarted(now) ? -1
            : vipEvent.GetTimeUntilStart(now);
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds > 0);
        if (seconds > 0)
            m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds, isUpcoming: m_State != State.InProgress);
    }
}
