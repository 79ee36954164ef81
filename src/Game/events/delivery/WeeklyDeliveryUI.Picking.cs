using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.WeeklyDeliveryManager;

namespace Marrowick.Game;

/// <remarks>Picking the day's gift: the boxes are shown open, then shuffled, and the player taps one.</remarks>
public sealed partial class WeeklyDeliveryUI
{
    /// <summary>Time to see what the picked box holds.</summary>
    private const float SecondsToLook = 1.2f;

    private const string ShuffleDone = "shuffle_complete", BoxInMidair = "box_midair", BoxInTruck = "box_in_truck";

    /// <summary>Index 0 is the layout for one remaining gift.</summary>
    [Authored] internal SceneObject[] m_SlotLayouts = [];
    [Authored] internal string[] m_SlotLayoutShuffleAnims = [];

    /// <summary>Lies below the boxes, and goes with them: an empty one would look as if something were missing.</summary>
    [Authored] internal Image m_BoxMat;

    [Authored] internal Label m_DeliveryManBubbleLabel;
    [Authored] internal SceneObject m_DeliveryManSpeechBubble;

    /// <summary>One slot per day of the cycle.</summary>
    [Authored] internal DeliveryRewardSlot[] m_ClaimedRewardSlots = [];

    /// <summary>Slides in with today's gift.</summary>
    [Authored] internal SceneObject m_SummaryLayoutNode;
    [Authored] internal Transform m_SummaryDestPosNode;

    [Authored] internal ButtonAdv m_SummaryConfirmButton;
    [Authored] internal Label m_SummaryConfirmButtonLabel;

    private readonly Dictionary<int, SceneObject> m_RewardSlotNodes = [];
    private DeliveryRewardSlot[] m_RewardSlots = [];
    private Animator? m_ShuffleAnimator;
    private SlotShuffleGroup? m_ShuffleGroup;
    private MechanimTriggers? m_ShuffleAnimTrigger, m_BoxToTruckAnimTrigger;
    private string m_ShuffleAnimName = "";
    private DeliveryRewardSlot? m_TappedDeliveryRewardSlot;
    private bool m_IsSummaryReady;
    private bool m_GiftIsMidAir;
    private int m_ClaimedSlotDayIndex;

    public void OnSummaryButtonPressed()
    {
        GameObjectUtils.LazySetActive(m_SummaryConfirmButton, false);
        PlaySound("general_ui/tap_generic_select");
        if (m_DeliveryPhase == DeliveryPhase.GiftInTruck)
        {
            Dismiss(0);
        }
        else if (m_DeliveryPhase == DeliveryPhase.ReadyForShuffle)
        {
            SetDeliveryPhase(DeliveryPhase.Shuffling);
            CloseBoxes(DoShuffle);
        }
    }

    /// <summary>Replays the shuffle for developers.</summary>
    public void EDITOR_PlayBoxShuffle() => CloseBoxes(PlayShuffle);

    private void BuildDailyRewardsLayout()
    {
        ShowTimeUntilDelivery();
        Delivery.GetAvailableRewards(m_AvailableRewards);
        var mixed = m_AvailableRewards.ToArray();
        RandomUtils.Shuffle(mixed);
        var index = m_AvailableRewards.Count - 1;
        for (var i = 0; i < m_SlotLayouts.Length; i++)
            m_SlotLayouts[i].IsActive = i == index;
        if (index < 0 || index >= m_SlotLayouts.Length)
        {
            // Nothing can be picked, so the player may leave.
            GameObjectUtils.LazySetActive(m_BoxMat, false);
            AnnounceNext();
            FinishPicking();
            return;
        }
        var layout = m_SlotLayouts[index];
        m_RewardSlots =
            [.. layout.FindAllBelow<DeliveryRewardSlot>(withInactive: true).OrderBy(static slot => slot.m_SlotIndex)];
        (m_ShuffleAnimator, m_ShuffleAnimTrigger) =
            (layout.GetComponent<Animator>(), layout.GetComponent<MechanimTriggers>());
        m_ShuffleAnimName = m_SlotLayoutShuffleAnims.ElementAtOrDefault(index) ?? "";
        m_ShuffleGroup = layout.GetComponent<SlotShuffleGroup>();
        if (m_ShuffleGroup != null)
            m_BoxToTruckAnimTrigger = m_ShuffleGroup.TruckMechanimAnimNode.GetComponent<MechanimTriggers>();
        SetBubble(m_ShuffleAnimator != null
            ? "DailyLogin:DeliveryManBubble:ShuffleThenSelect"
            : m_AvailableRewards.Count == 1
                ? "DailyLogin:SingleGift"
                : "DailyLogin:PickAGift");
        foreach (var (i, slot) in m_RewardSlots.Index())
            m_RewardSlotNodes[i] = slot.SceneObject.Parent!;
        AwaitOpened(m_RewardSlots.Length, OnAllBoxesOpened);
        foreach (var (slot, reward) in m_RewardSlots.Zip(mixed))
        {
            slot.Configure(reward);
            slot.SetToState(DeliveryRewardSlot.State.IntroOpen);
            // With a single box there is nothing to choose. An open one would look as if it had been given already.
            if (m_ShuffleAnimator == null)
                slot.HandleClosedState(animate: false);
        }
    }

    private void SetBubble(string textId, params string[] values)
    {
        m_DeliveryManBubbleLabel.Localize(textId, values);
        var bubble = m_DeliveryManSpeechBubble.Transform;
        new Sequence().Append(bubble.TweenScale(1.2f, 0.15f)).Append(bubble.TweenScale(1, 0.15f)).BoundTo(this);
    }

    private void ShowSummaryButton(string textId)
    {
        m_SummaryConfirmButtonLabel.Localize(textId);
        GameObjectUtils.LazySetActive(m_SummaryConfirmButton, true);
    }

    private void OnAllBoxesOpened()
    {
        if (m_ShuffleAnimator != null)
        {
            // Shown before the phase changes, because listeners of the change may press the button immediately.
            ShowSummaryButton("DailyLogin:SummaryButton:Shuffle");
            SetDeliveryPhase(DeliveryPhase.ReadyForShuffle);
            return;
        }
        foreach (var slot in m_RewardSlots)
            slot.HandleClosedState(animate: false);
        WaitForTap();
    }

    private void CloseBoxes(Action then)
    {
        AwaitClosed(m_RewardSlots.Length, then);
        SetBoxes(DeliveryRewardSlot.State.Closed);
    }

    private void SetBoxes(DeliveryRewardSlot.State state)
    {
        foreach (var slot in m_RewardSlots)
            slot.SetToState(state);
    }

    private void DoShuffle()
    {
        if (m_ShuffleAnimator == null || m_ShuffleAnimTrigger == null)
        {
            OnShuffleAnimFinished(ShuffleDone);
            return;
        }
        m_ShuffleAnimTrigger.SetTagToTrigger(ShuffleDone, MechanimTriggers.AnimTriggerType.Trigger1);
        m_ShuffleAnimTrigger.OnTrigger += OnShuffleAnimFinished;
        PlayShuffle();
    }

    private void PlayShuffle()
    {
        if (m_ShuffleAnimator != null)
            m_ShuffleAnimator.Play(m_ShuffleAnimName);
        PlaySound("general_ui/daily_login_shuffle");
    }

    private void OnShuffleAnimFinished(string tag)
    {
        if (m_ShuffleAnimTrigger != null)
            m_ShuffleAnimTrigger.OnTrigger -= OnShuffleAnimFinished;
        SetBubble("DailyLogin:PickAGift");
        WaitForTap();
    }

    private void WaitForTap()
    {
        DeliveryRewardSlot.OnTapped += OnBoxTapped;
        m_Waits.Add(StopWaitingForTap);
        SetBoxes(DeliveryRewardSlot.State.WaitForTap);
        SetDeliveryPhase(DeliveryPhase.WaitForBoxTap);
    }

    private void StopWaitingForTap() => DeliveryRewardSlot.OnTapped -= OnBoxTapped;

    private void OnBoxTapped(DeliveryRewardSlot tappedSlot)
    {
        StopWaitingForTap();
        PlaySound("general_ui/tap_generic_positive");
        PlaySound("general_ui/swish_sparkle");
        var chosen = PickNextShuffledReward(tappedSlot);
        m_ClaimedSlotDayIndex = Delivery.GetCurrentDay();
        Delivery.ClaimReward(chosen.DeliveryReward);
        InitializeClaimedLayout();
        SetDeliveryPhase(DeliveryPhase.GiftChosenAndPlacingInTruck);
        m_TappedDeliveryRewardSlot = chosen;
        foreach (var slot in m_RewardSlots.Where(slot => slot != chosen))
            slot.SetToState(DeliveryRewardSlot.State.Purgatory);
        MoveToFront(chosen);
    }

    /// <summary>The next gift is fixed in advance, so its box swaps places with the one that was tapped.</summary>
    private DeliveryRewardSlot PickNextShuffledReward(DeliveryRewardSlot tapped)
    {
        var next = Delivery.GetNextShuffledRewardIndex();
        if (tapped.DeliveryReward.m_RewardIndex == next)
            return tapped;
        var holder = Array.Find(m_RewardSlots, slot => slot.DeliveryReward.m_RewardIndex == next);
        if (holder == null
            || !m_RewardSlotNodes.TryGetValue(tapped.m_SlotIndex, out var tappedNode)
            || !m_RewardSlotNodes.TryGetValue(holder.m_SlotIndex, out var holderNode))
        {
            DebugUtils.LogError(
                "PickNextShuffledReward() failed to swap the picked/next reward slots!", maxRepetitions: 1);
            return tapped;
        }
        tapped.SceneObject.SetParent(holderNode, keepWorld: false);
        holder.SceneObject.SetParent(tappedNode, keepWorld: false);
        DeliveryRewardSlot.SwapLooks(tapped, holder);
        return holder;
    }

    private void MoveToFront(DeliveryRewardSlot chosen)
    {
        var box = chosen.Transform;
        var place = m_ShuffleGroup != null
            ? chosen.SceneObject.Parent!.Transform.FromWorld(m_ShuffleGroup.SelectedSlotNode.Position)
            : box.LocalPosition;
        new Sequence()
            .Append(box.TweenScale(1.15f, 0.1f))
            .Append(box.TweenScale(1, 0.1f))
            .Append(box.TweenLocalPosition(place, 0.3f))
            .Join(box.TweenScale(1.5f, 0.3f))
            .Append(box.TweenScale(1.4f, 0.1f))
            .BoundTo(this)
            .OnEnd(OnChosenGiftPlacedAtCenter);
    }

    private void InitializeClaimedLayout()
    {
        Delivery.GetClaimedRewards(m_ClaimedRewards);
        AwaitReadyForSummary(Math.Min(m_ClaimedRewards.Count, m_ClaimedRewardSlots.Length), () =>
        {
            m_IsSummaryReady = true;
            TryToShowClaimedSummary();
        });
        foreach (var (i, slot) in m_ClaimedRewardSlots.Index())
        {
            var picked = m_ClaimedRewards.FindIndex(reward => reward.m_Day == i + 1);
            if (picked >= 0)
                slot.Configure(m_ClaimedRewards[picked]);
            slot.SetToState(picked >= 0 ? DeliveryRewardSlot.State.SummaryInit : DeliveryRewardSlot.State.None);
            if (picked < 0 && i + 1 < m_ClaimedSlotDayIndex)
                slot.MarkMissed();
        }
    }

    /// <summary>Leaves slots without a gift empty.</summary>
    private static void FillRow(DeliveryRewardSlot[] row, List<DeliveryReward> rewards)
    {
        foreach (var (i, slot) in row.Index())
        {
            if (i < rewards.Count)
                slot.Configure(rewards[i]);
            slot.SetToState(i < rewards.Count ? DeliveryRewardSlot.State.SummaryInit : DeliveryRewardSlot.State.None);
        }
    }

    private void OnChosenGiftPlacedAtCenter()
    {
        // Otherwise the open box would look as if its content had been given already.
        AnnounceNext();
        AwaitOpened(1, () => After(SecondsToLook, () =>
        {
            AwaitClosed(1, ThrowIntoTruck);
            m_TappedDeliveryRewardSlot!.SetToState(DeliveryRewardSlot.State.Closed);
        }));
        m_TappedDeliveryRewardSlot!.SetToState(DeliveryRewardSlot.State.Open);
    }

    private void ThrowIntoTruck()
    {
        var node = m_ShuffleGroup == null ? null : m_ShuffleGroup.TruckMechanimAnimNode;
        PlaySound("general_ui/daily_login_fly_truck");
        if (node == null || m_BoxToTruckAnimTrigger == null)
        {
            OnGiftAnimTrigger(BoxInMidair);
            OnGiftAnimTrigger(BoxInTruck);
            return;
        }
        m_GiftIsMidAir = false;
        m_TappedDeliveryRewardSlot!.SceneObject.SetParent(node, keepWorld: false);
        m_TappedDeliveryRewardSlot.Transform.LocalPosition = Vector3.Zero;
        m_BoxToTruckAnimTrigger.SetTagToTrigger(BoxInMidair, MechanimTriggers.AnimTriggerType.Trigger1);
        m_BoxToTruckAnimTrigger.SetTagToTrigger(BoxInTruck, MechanimTriggers.AnimTriggerType.Trigger2);
        m_BoxToTruckAnimTrigger.OnTrigger += OnGiftAnimTrigger;
        var animator = node.GetComponent<Animator>();
        if (animator != null)
            animator.Play("item_fly_into_truck");
    }

    private void OnGiftAnimTrigger(string tag)
    {
        if (tag == BoxInMidair)
        {
            m_GiftIsMidAir = true;
            TryToShowClaimedSummary();
        }
        else if (tag == BoxInTruck)
        {
            SkeletonUtils.Play(m_DeliveryManAnim, "HappyFidget", isLooped: false, null);
            PlaySound("general_ui/twirl");
            m_DeliveryTruck.DoBoxImpactAnim();
        }
    }

    /// <summary>Waits for the pictures and for the gift to be on its way.</summary>
    private void TryToShowClaimedSummary()
    {
        if (!m_IsSummaryReady || !m_GiftIsMidAir)
            return;
        var today = Array.Find(m_ClaimedRewardSlots, slot =>
            slot.CurrentState == DeliveryRewardSlot.State.SummaryInit
            && slot.DeliveryReward.m_Day == m_ClaimedSlotDayIndex);
        if (today != null)
            today.SetToState(DeliveryRewardSlot.State.SummaryWaitForShow);
        m_BoxMat.TweenAlpha(0, DeliveryRewardSlot.PurgatoryTime).BoundTo(this);
        var summary = m_SummaryLayoutNode.Transform;
        var place = m_SummaryLayoutNode.Parent!.Transform.FromWorld(m_SummaryDestPosNode.Position);
        new Sequence()
            .Append(summary.TweenLocalPosition(place + s_Overshoot, 0.3f))
            .Append(summary.TweenLocalPosition(place, 0.1f))
            .BoundTo(this)
            .OnEnd(() =>
            {
                Await(
                    today == null ? 0 : 1,
                    static call => DeliveryRewardSlot.OnShownForSummaryState += call,
                    static call => DeliveryRewardSlot.OnShownForSummaryState -= call,
                    FinishPicking);
                if (today != null)
                    today.SetToState(DeliveryRewardSlot.State.SummaryShow);
            });
    }

    /// <summary>Names the gift picked last, and says when it comes and what follows.</summary>
    private void AnnounceNext()
    {
        var hasMissed = Delivery.HasMissedDay();
        Delivery.GetClaimedRewards(m_ClaimedRewards);
        var picked = m_ClaimedRewards is [.., var last] ? last.m_Reward : null;
        SetBubble(Delivery.GetRemainingDayCount() < 2
            ? hasMissed ? "DailyLogin:DeliveryManBubble:LastAfterMissed" : "DailyLogin:DeliveryManBubble:ComeBackTomorrowDelivery"
            : hasMissed ? "DailyLogin:DeliveryManBubble:NextAfterMissed" : "DailyLogin:DeliveryManBubble:ComeBackTomorrow",
            picked?.GetName(displayQuantity: picked.quantity > 1) ?? "");
    }

    private void FinishPicking()
    {
        ShowSummaryButton("DailyLogin:SummaryButton:OK");
        SetDeliveryPhase(DeliveryPhase.GiftInTruck);
    }

    /// <summary>Picks a gift for the player when the van arrives while the screen is open.</summary>
    private void OnDeliveryTimeExpiredWhileActive()
    {
        switch (m_DeliveryPhase)
        {
            case DeliveryPhase.PickAGiftIntro when m_AvailableRewards.Count >= 2:
                WaitForDeliveryPhase(DeliveryPhase.ReadyForShuffle, OnDeliveryTimeExpiredWhileActive);
                break;
            case DeliveryPhase.PickAGiftIntro or DeliveryPhase.Shuffling:
                WaitForDeliveryPhase(DeliveryPhase.WaitForBoxTap, HandleOnRailsForWaitForBoxTap);
                break;
            case DeliveryPhase.ReadyForShuffle:
                WaitForDeliveryPhase(DeliveryPhase.WaitForBoxTap, HandleOnRailsForWaitForBoxTap);
                OnSummaryButtonPressed();
                break;
            case DeliveryPhase.WaitForBoxTap:
                HandleOnRailsForWaitForBoxTap();
                break;
            case DeliveryPhase.GiftChosenAndPlacingInTruck:
                WaitForDeliveryPhase(DeliveryPhase.GiftInTruck, OnSummaryButtonPressed);
                break;
            case DeliveryPhase.GiftInTruck:
                OnSummaryButtonPressed();
                break;
        }
    }

    private void HandleOnRailsForWaitForBoxTap() => OnBoxTapped(m_RewardSlots[0]);
}
