using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.WeeklyDeliveryManager;

namespace Marrowick.Game;

/// <summary>
/// Screen of the weekly delivery. On most days the player picks one gift out of closed boxes; on the last day the van
/// brings them. A player who comes too late has to call it again.
/// </summary>
public sealed partial class WeeklyDeliveryUI : Component
{
    private const string BlockerName = "WeeklyDeliveryUI.LoadingRaycastBlocker";

    /// <summary>Offset beyond the resting position of a panel.</summary>
    private static readonly Vector3 s_Overshoot = new(0, 30, 0);

    [Authored] internal SceneObject m_DeliveryInfoNode;
    [Authored] internal SceneObject m_DeliveryCountdownNode;
    [Authored] internal Label m_TimeUntilDeliveryLabel;
    [Authored] internal SceneObject m_BannerNode;
    [Authored] internal SceneObject m_ProofOfDeliveryNode;
    [Authored] internal SceneObject m_MissedDeliveryNode;

    /// <summary>Visible and hidden positions of the two panels.</summary>
    [Authored] internal Transform m_ShowTweenAnchor, m_HideTweenAnchor;

    [Authored] internal DeliveryTruck m_DeliveryTruck = new();

    [Authored] internal SkeletonGraphic m_DeliveryManAnim;
    [Authored] internal SkeletonGraphic m_PimsyAnim;
    [Authored] internal SkeletonGraphic m_PimsySigAnim;
    [Authored] internal SceneObject m_GemHUDMeter;
    [Authored] internal SceneObject m_RewardModalFade;

    private readonly List<DeliveryReward> m_ClaimedRewards = [], m_AllRewards = [], m_AvailableRewards = [];

    /// <summary>Actions that unsubscribe from the events of the boxes, which are static.</summary>
    private readonly List<Action> m_Waits = [];

    private DeliveryPhase m_DeliveryPhase;
    private DeliveryPhase m_PhaseToWaitFor;
    private Action? m_WaitForPhaseCallback;
    private int m_SecondsShown = -1;

    /// <summary>Raised when the screen has closed.</summary>
    [PerGame]
    public static partial event Action OnFinished;

    public enum DeliveryPhase
    {
        None = 0,
        PickAGiftIntro = 1,
        ReadyForShuffle = 2,
        Shuffling = 3,
        WaitForBoxTap = 4,
        GiftChosenAndPlacingInTruck = 5,
        GiftInTruck = 6,
        ProofOfDeliverySigning = 7,
        MissedDeliveryDay = 8,
    }

    public bool InPickGiftForDeliveryMode => !InDeliveryMode && !InMissedDeliveryMode;

    public bool InDeliveryMode => m_DeliveryPhase == DeliveryPhase.ProofOfDeliverySigning;

    public bool InMissedDeliveryMode => m_DeliveryPhase == DeliveryPhase.MissedDeliveryDay;

    private static WeeklyDeliveryManager Delivery => WeeklyDeliveryManager.Instance;

    /// <summary>Blocks input until the screen is open.</summary>
    public static void Show()
    {
        var blocker = SceneObject.Create(BlockerName, null, new CanvasTransform());
        blocker.AddComponent<Canvas>();
        blocker.AddComponent<AlwaysEnableRaycaster>().raycaster = blocker.AddComponent<CanvasRayCaster>();
        blocker.AddComponent<TouchArea>();
        SceneManager.Instance.PushScene(
            ScenePaths.kDailyLoginRewardsModal, _ => blocker.Destroy(), _ => blocker.Destroy());
    }

    /// <summary>
    /// Unfinished steps can be done later, and a picked gift is packed anyway. The button is hidden while gifts are
    /// being handed over.
    /// </summary>
    public void OnCloseButtonPressed()
    {
        if (m_IsReceiving || SceneManager.Instance.IsTransitioning)
            return;
        // It comes once more at a later return to town.
        Delivery.IsReadyToShowDeliveryUI |=
            m_DeliveryPhase is not (DeliveryPhase.GiftChosenAndPlacingInTruck or DeliveryPhase.GiftInTruck);
        Dismiss(0);
    }

    /// <param name="dismissTime">In seconds.</param>
    public void Dismiss(float dismissTime)
    {
        if (dismissTime > 0)
            DelayedCallbackExecutor.Instance.Add(Pop, dismissTime);
        else
            Pop();
        MusicManager.Instance.PlayMusicState(MusicManager.Instance.PreviousMusicState);

        static void Pop()
        {
            if (SceneManager.Instance.PopScene(
                ScenePaths.kDailyLoginRewardsModal, allowWhenTransitioning: true,
                static _ => InvokeUtils.ProtectedInvoke(OnFinishedListeners)))
                AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        }
    }

    /// <summary>Calls back once. Replaces an earlier listener.</summary>
    public void WaitForDeliveryPhase(DeliveryPhase phase, Action callback) =>
        (m_PhaseToWaitFor, m_WaitForPhaseCallback) = (phase, callback);

    public void SetDeliveryPhase(DeliveryPhase phase)
    {
        m_DeliveryPhase = phase;
        if (m_PhaseToWaitFor == DeliveryPhase.None || m_PhaseToWaitFor != phase)
            return;
        var callback = m_WaitForPhaseCallback;
        (m_PhaseToWaitFor, m_WaitForPhaseCallback) = (DeliveryPhase.None, null);
        InvokeUtils.ProtectedInvoke(callback);
    }

    protected override void Created()
    {
        Delivery.OnDeliveryElapsed += OnDeliveryTimeExpiredWhileActive;
        SetDeliveryPhase(DeliveryPhase.PickAGiftIntro);
        m_SummaryConfirmButtonLabel.Localize("DailyLogin:SummaryButton:Shuffle");
        GameObjectUtils.LazySetActive(m_SummaryConfirmButton, false);
        GameObjectUtils.LazySetActive(m_PimsySigAnim, false);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
        AudioManager.Instance.PlaySound("event:/sfx/store/mystery_box_sequence_intro");
        var remaining = Delivery.GetRemainingDayCount();
        if (remaining >= 1)
        {
            GameObjectUtils.LazySetActive([m_GemHUDMeter, m_ProofOfDeliveryNode, m_MissedDeliveryNode], false);
            BuildDailyRewardsLayout();
        }
        else
        {
            GameObjectUtils.LazySetActive([m_DeliveryInfoNode, m_BannerNode, m_DeliveryCountdownNode], false);
            GameObjectUtils.LazySetActive(m_DeliveryManSpeechBubble, false);
            GameObjectUtils.LazySetActive(m_BoxMat, false);
            var isMissed = remaining < 0;
            GameObjectUtils.LazySetActive(isMissed ? m_ProofOfDeliveryNode : m_MissedDeliveryNode, false);
            SetDeliveryPhase(isMissed ? DeliveryPhase.MissedDeliveryDay : DeliveryPhase.ProofOfDeliverySigning);
            if (isMissed)
                InitializeMissedDeliveryDayLayout();
            else
                InitializeProofOfDeliveryLayout();
        }
        Delivery.MarkAsDeliveryDayShown();
    }

    protected override void Frame()
    {
        if (InPickGiftForDeliveryMode)
            ShowTimeUntilDelivery();
    }

    protected override void Destroyed()
    {
        if (WeeklyDeliveryManager.InstanceExists)
            Delivery.OnDeliveryElapsed -= OnDeliveryTimeExpiredWhileActive;
        m_Waits.ForEach(static stop => stop());
    }

    private static void PlaySound(string name) => AudioManager.Instance.PlaySound("event:/sfx/" + name);

    private void ShowTimeUntilDelivery()
    {
        var seconds = (int)(Delivery.GetTimeUntilDelivery() / 1000);
        if (seconds == m_SecondsShown)
            return;
        m_SecondsShown = seconds;
        m_TimeUntilDeliveryLabel.Text = TimeFormatUtils.TextFormatTimeUntil(seconds);
    }

    /// <summary>Continues after this many boxes have raised the event; at once for zero.</summary>
    private void Await(int count, Action<Action> listen, Action<Action> stopListening, Action then)
    {
        if (count < 1)
        {
            then();
            return;
        }
        listen(Count);
        m_Waits.Add(Stop);

        void Count()
        {
            if (--count > 0)
                return;
            Stop();
            m_Waits.Remove(Stop);
            then();
        }

        void Stop() => stopListening(Count);
    }

    private void AwaitOpened(int count, Action then) => Await(
        count, static call => DeliveryRewardSlot.OnOpened += call, static call => DeliveryRewardSlot.OnOpened -= call, then);

    private void AwaitClosed(int count, Action then) => Await(
        count, static call => DeliveryRewardSlot.OnClosed += call, static call => DeliveryRewardSlot.OnClosed -= call, then);

    private void AwaitReadyForSummary(int count, Action then) => Await(
        count,
        static call => DeliveryRewardSlot.OnReadyForSummaryState += call,
        static call => DeliveryRewardSlot.OnReadyForSummaryState -= call,
        then);

    private void MovePanelIn(SceneObject panel, Action? onThere = null)
    {
        PlaySound("general_ui/modal_generic_transition_1");
        var place = m_ShowTweenAnchor.LocalPosition;
        new Sequence()
            .Append(panel.Transform.TweenLocalPosition(place + s_Overshoot, 0.7f))
            .Append(panel.Transform.TweenLocalPosition(place, 0.4f))
            .BoundTo(this)
            .OnEnd(() => InvokeUtils.ProtectedInvoke(onThere));
    }

    private void MovePanelOut(SceneObject panel)
    {
        PlaySound("general_ui/modal_generic_transition_2");
        new Sequence()
            .Append(panel.Transform.TweenLocalPosition(m_ShowTweenAnchor.LocalPosition + s_Overshoot, 0.4f))
            .Append(panel.Transform.TweenLocalPosition(m_HideTweenAnchor.LocalPosition, 0.7f))
            .BoundTo(this);
    }

    private void After(float seconds, Action step) =>
        new Sequence().AppendInterval(seconds).BoundTo(this).OnEnd(step);
}
