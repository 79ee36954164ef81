/*
 * Shows one day of a gift basket and runs the tap that collects it. Populate comes first: it
 * stores the day, the state and two callbacks, then resets timer, containers and animation.
 * StartNextDayTimer may follow it, and on expiry OnNextDay turns the slot collectable with the
 * stored callbacks. A tap locks the button, reports the start, plays the animation and then
 * reports completion. The owner of the callbacks sends the request and calls LetCollectAgain if
 * that fails.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Day of a basket with its gift.</summary>
public sealed class DailyDripSlot : Component
{
    internal const string TooltipState = "tooltip_open_close";

    [Authored] internal Animator m_SlotAnimator;
    [Authored] internal Label[] m_DayNumberLabels = [];
    [Authored] internal ItemDisplay[] m_ItemDisplays = [];
    [Authored] internal SceneObject? m_UncollectedContainer;
    [Authored] internal SceneObject m_CollectContainer, m_CollectedContainer;

    /// <summary>Highlights a gift that can be collected.</summary>
    [Authored] internal SkeletonGraphic m_FlourishSkeletonGraphic;

    [Authored] internal MarrowickUITimer m_NextDayTimer;
    [Authored] internal Button m_CollectButton;
    [Authored] internal Image[] m_ReplaceableImages = [];

    /// <summary>Active while the day changes to collectable.</summary>
    [Authored] internal SceneObject[] m_TransitionObjects = [];

    /// <summary>
    /// Read again when item displays finish loading, so it must be set before ShowReward runs.
    /// </summary>
    private DailyDripSlotState m_State;
    private Action<DailyDripSlot>? m_CollectStarted, m_CollectFlourishComplete;
    private bool m_CollectInProgress;

    public DailyDripDay? Day { get; private set; }

    /// <summary>Returns true while tapping shows a description of the gift.</summary>
    internal bool HasTooltip => m_SlotAnimator.CurrentState() is { Name: TooltipState };

    /// <param name="collectStarted">Called when the player taps the gift.</param>
    /// <param name="collectFlourishComplete">Called after the animation, when the gift can be requested.</param>
    public void Populate(
        DailyDripDay day, DailyDripSlotState state, Action<DailyDripSlot>? collectStarted,
        Action<DailyDripSlot>? collectFlourishComplete)
    {
        (Day, m_State) = (day, state);
        (m_CollectStarted, m_CollectFlourishComplete) = (collectStarted, collectFlourishComplete);
        foreach (var label in m_DayNumberLabels)
            label.Localize("DailyDrip:DayNumber", day.dayNum);
        ShowReward(day);
        m_NextDayTimer.Hide();
        GameObjectUtils.LazySetActive(m_TransitionObjects, false);
        ShowContainers();
        if (state == DailyDripSlotState.Collectable)
            SkeletonUtils.Play(m_FlourishSkeletonGraphic, "Idle", isLooped: true, null);
        else if (state == DailyDripSlotState.Collected)
            SkeletonUtils.Play(m_FlourishSkeletonGraphic, "None", isLooped: false, null);
    }

    /// <summary>Counts down until the gift can be collected.</summary>
    public void StartNextDayTimer(long availableMS)
    {
        // Call this after Populate, which hides the timer and shows the uncollected container
        // again. A time that is already reached starts nothing and leaves the containers as they
        // are.
        if (availableMS <= ServerTimeController.Instance.GetServerTimeMS())
            return;
        // Removing the handler first keeps a single subscription when the timer is started twice;
        // otherwise one expiry would run the transition twice.
        m_NextDayTimer.OnTimerExpiredEvent -= OnNextDay;
        m_NextDayTimer.OnTimerExpiredEvent += OnNextDay;
        m_NextDayTimer.PopulateEndDateMS(availableMS);
        GameObjectUtils.LazySetActive(m_UncollectedContainer, false);
    }

    public void TransitionToCollectable(
        Action<DailyDripSlot>? collectStarted, Action<DailyDripSlot>? collectFlourishComplete)
    {
        m_State = DailyDripSlotState.Collectable;
        (m_CollectStarted, m_CollectFlourishComplete) = (collectStarted, collectFlourishComplete);
        ShowContainers();
        GameObjectUtils.LazySetActive(m_TransitionObjects, true);
        // The transition plays once, and its end callback starts the idle loop. Containers have
        // already switched by then, so the gift can be tapped during the transition.
        SkeletonUtils.Play(m_FlourishSkeletonGraphic, "Transition", isLooped: false, _ =>
            SkeletonUtils.Play(m_FlourishSkeletonGraphic, "Idle", isLooped: true, null));
    }

    public void OnCollectButtonPressed()
    {
        if (m_CollectInProgress)
            return;
        // Locks before the callback runs, so further taps return early until LetCollectAgain
        // unlocks the slot.
        SetCollecting(true);
        m_CollectStarted?.Invoke(this);
        // Play returns false when the animation does not start. Completion is then reported at
        // once, because the request waits for that callback and would otherwise not be sent.
        if (!SkeletonUtils.Play(m_FlourishSkeletonGraphic, "Tap", isLooped: false, _ =>
        {
            m_CollectFlourishComplete?.Invoke(this);
            SkeletonUtils.Play(m_FlourishSkeletonGraphic, "None", isLooped: false, null);
        }))
            m_CollectFlourishComplete?.Invoke(this);
    }

    public void OnTooltipButtonPressed()
    {
        // Siblings are searched through the common parent, so a tap is ignored while one of their
        // tooltips is still showing.
        if (DailyDripManager.Instance.ActiveDailyDrip is null
            || SceneObject.Parent!.FindAllBelow<DailyDripSlot>().Exists(static slot => slot.HasTooltip))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/avatar_store/tap_tab");
        m_SlotAnimator.SetTrigger("tooltip");
    }

    /// <summary>Enables collecting again after a failure.</summary>
    internal void LetCollectAgain()
    {
        SetCollecting(false);
        SkeletonUtils.Play(m_FlourishSkeletonGraphic, "Idle", isLooped: true, null);
    }

    private void SetCollecting(bool isCollecting)
    {
        m_CollectInProgress = isCollecting;
        m_CollectButton.IsInteractable = !isCollecting;
    }

    private void OnNextDay()
    {
        m_NextDayTimer.OnTimerExpiredEvent -= OnNextDay;
        TransitionToCollectable(m_CollectStarted, m_CollectFlourishComplete);
    }

    private void ShowContainers()
    {
        // Unpurchased and Uncollected share a container, so they look alike here. For example,
        // Collectable turns this one and the collected one off and leaves m_CollectContainer on.
        GameObjectUtils.LazySetActive(
            m_UncollectedContainer, m_State is DailyDripSlotState.Unpurchased or DailyDripSlotState.Uncollected);
        GameObjectUtils.LazySetActive(m_CollectContainer, m_State == DailyDripSlotState.Collectable);
        GameObjectUtils.LazySetActive(m_CollectedContainer, m_State == DailyDripSlotState.Collected);
    }

    private void ShowReward(DailyDripDay day)
    {
        var definition = RewardManager.Instance.GetRewardSync(day.rewardId);
        // The day's own first reward wins, and the reward definition is the fallback. With three
        // rewards in the day, the first is shown in each display; with none in either source, item
        // is null.
        var item = day.rewards is [var first, ..] ? first : definition?.GetItemQuantities().FirstOrDefault();
        foreach (var display in m_ItemDisplays)
        {
            // Hidden until Populate calls back, so an old icon does not show while the new one
            // loads. Without an item the display stays hidden.
            display.SceneObject.IsActive = false;
            if (item is null)
                continue;
            display.Populate(item, (_, _) =>
            {
                display.SceneObject.IsActive = true;
                // Checks the state at the time the icon is ready, not at the time of the request,
                // so a change in between is respected.
                if (m_State == DailyDripSlotState.Collected)
                    display.DimIcon();
            });
        }
        foreach (var image in m_ReplaceableImages)
            definition?.ReplaceImage(image, null);
    }
}
