using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.WeeklyDeliveryManager;

namespace Marrowick.Game;

/// <remarks>Receiving the gifts on the day of the van, and after it has left.</remarks>
public sealed partial class WeeklyDeliveryUI
{
    /// <summary>One slot per gift.</summary>
    [Authored] internal DeliveryRewardSlot[] m_ProofOfDeliveryRewardSlots = [], m_MissedDeliveryRewardSlots = [];

    [Authored] internal ButtonAdv m_MissedDeliveryYesButton, m_MissedDeliveryNoButton;

    /// <summary>Buttons for when all gifts were picked, and for when some were missed.</summary>
    [Authored] internal SceneObject m_AllClaimedCollectNode, m_NotAllClaimedCollectNode;

    [Authored] internal Label m_CollectAllDaysGemQuantityLabel, m_RushDeliveryGemQuantityLabel;

    private List<Button> m_ProofOfDeliveryCollectButtons = [];

    [Authored] internal SceneObject m_CloseButton;

    /// <summary>Set after the player has confirmed, until the server has handed over the gifts.</summary>
    private bool m_IsReceiving;

    public void OnProofOfDeliveryCollectPressed()
    {
        EnableCollectButtons(false);
        PlaySound("general_ui/tap_generic_positive");
        DoDeliveryCollectAction(collectAll: false, null);
    }

    public void OnProofOfDeliveryCollectAllPressed()
    {
        EnableCollectButtons(false);
        PlaySound("general_ui/tap_generic_purchase");
        var cost = Delivery.GetUnclaimedRewardCostConfig();
        BuyThen(cost, "delivery_collect", EnableCollectButtons, () => DoDeliveryCollectAction(collectAll: true, cost));
    }

    public void OnNoRushDeliveryButtonClicked()
    {
        EnableRushButtons(false);
        PlaySound("general_ui/tap_generic_positive");
        MovePanelOut(m_MissedDeliveryNode);
        Delivery.RejectRushDelivery();
        Dismiss(0.5f);
    }

    public void OnYesRushDeliveryButtonClicked()
    {
        EnableRushButtons(false);
        PlaySound("general_ui/tap_generic_purchase");
        var cost = Delivery.GetRushDeliveryCostConfig();
        BuyThen(cost, "rush_delivery", EnableRushButtons, () =>
        {
            SetReceiving(true);
            After(0.5f, () => MovePanelOut(m_MissedDeliveryNode));
            Rejoice();
            Delivery.CollectRushDelivery(succeeded => Finish(
                succeeded, cost, m_ClaimedRewards, m_MissedDeliveryNode, EnableRushButtons));
        });
    }

    /// <summary>
    /// Spends the price only when the gifts arrive. Opens the store when the player cannot afford it.
    /// </summary>
    private static void BuyThen(Cost? cost, string name, Action<bool> enableButtons, Action then)
    {
        if (cost is null || PlayerDataUtils.CanAffordCost(cost))
        {
            then();
            return;
        }
        var icon = IconUtils.LoadSprite(new AssetPath("bundle_icons", $"IC_icon_{name}"));
        var opened = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            cost, name, icon, (isEnough, _) =>
            {
                if (isEnough)
                    then();
                else
                    enableButtons(true);
            },
            null, itemQuantity: 0);
        if (opened != StoreUIUtils.OpenICFlowResult.OpenedGlobalStore)
            enableButtons(true);
    }

    private void InitializeProofOfDeliveryLayout()
    {
        Delivery.GetRewards(m_AllRewards);
        Delivery.GetClaimedRewards(m_ClaimedRewards);
        var left = m_AllRewards.FindAll(static reward => !reward.GetIsRewardClaimed());
        var hasAll = left.Count == 0;
        GameObjectUtils.LazySetActive(m_AllClaimedCollectNode, hasAll);
        GameObjectUtils.LazySetActive([m_NotAllClaimedCollectNode, m_GemHUDMeter], !hasAll);
        m_CollectAllDaysGemQuantityLabel.Text = StringUtils.FormatNumber(Delivery.GetGemCostForUnclaimedRewards());
        GameObjectUtils.LazySetActive(m_DeliveryManAnim, false);
        foreach (var node in new[] { m_AllClaimedCollectNode, m_NotAllClaimedCollectNode })
            m_ProofOfDeliveryCollectButtons.AddRange(node.FindAllBelow<Button>(withInactive: true));
        m_DeliveryTruck.SetOffscreenForScreenRide();
        AwaitReadyForSummary(m_AllRewards.Count, () => m_DeliveryTruck.DriveTruckToParkedLocation(
            () => SkeletonUtils.Play(m_PimsyAnim, "CinematicExcited", isLooped: false, null),
            () => MovePanelIn(m_ProofOfDeliveryNode)));
        foreach (var (i, slot) in m_ProofOfDeliveryRewardSlots.Index())
        {
            // Picked gifts are at the day of their pick, missed ones fill the other days.
            var picked = m_ClaimedRewards.FindIndex(reward => reward.m_Day == i + 1);
            if (picked >= 0)
            {
                slot.Configure(m_ClaimedRewards[picked]);
            }
            else if (left.Count > 0)
            {
                slot.Configure(left[0]);
                left.RemoveAt(0);
            }
            else
            {
                slot.SetToState(DeliveryRewardSlot.State.None);
                continue;
            }
            slot.SetToState(DeliveryRewardSlot.State.SummaryInit);
        }
    }

    private void InitializeMissedDeliveryDayLayout()
    {
        GameObjectUtils.LazySetActive(m_DeliveryManAnim, false);
        Delivery.GetRewards(m_AllRewards);
        Delivery.GetClaimedRewards(m_ClaimedRewards);
        m_RushDeliveryGemQuantityLabel.Text = StringUtils.FormatNumber(Delivery.GetGemCostForRushedDelivery());
        AwaitReadyForSummary(Math.Min(m_ClaimedRewards.Count, m_MissedDeliveryRewardSlots.Length), () =>
        {
            foreach (var slot in m_MissedDeliveryRewardSlots)
                slot.SetDeliveryStateVisible(false);
            MovePanelIn(m_MissedDeliveryNode, () =>
            {
                m_DeliveryTruck.DoDeliveryLeaveClosedAnim();
                SkeletonUtils.Play(m_PimsyAnim, "CinematicSad", isLooped: false, null);
            });
        });
        FillRow(m_MissedDeliveryRewardSlots, m_ClaimedRewards);
        Centre(m_MissedDeliveryRewardSlots, m_ClaimedRewards.Count);
    }

    /// <summary>Moves the first slots, which are filled, to the middle of the room for all.</summary>
    private static void Centre(DeliveryRewardSlot[] slots, int count)
    {
        if (count < 1)
            return;
        Transform[] places = [.. slots.Select(static slot => slot.SceneObject.Parent!.Transform)];
        var shift = FindMiddle(places) - FindMiddle(places.Take(count));
        foreach (var place in places)
            place.LocalPosition += shift;

        static Vector3 FindMiddle(IEnumerable<Transform> places)
        {
            Vector3[] positions = [.. places.Select(static place => place.LocalPosition)];
            return (positions.Aggregate(Vector3.Min) + positions.Aggregate(Vector3.Max)) / 2;
        }
    }

    private void DoDeliveryCollectAction(bool collectAll, Cost? cost)
    {
        SetReceiving(true);
        ShowSigning(true);
        PlaySound("general_ui/twirl");
        if (!SkeletonUtils.Play(m_PimsySigAnim, "Signing", isLooped: false, _ => After(0.5f, Collect)))
            Collect();

        void Collect()
        {
            ShowSigning(false);
            After(0.5f, () => MovePanelOut(m_ProofOfDeliveryNode));
            Rejoice();
            Delivery.CollectDelivery(collectAll, succeeded => Finish(
                succeeded, cost, collectAll ? m_AllRewards : m_ClaimedRewards, m_ProofOfDeliveryNode,
                EnableCollectButtons));
        }
    }

    private void SetReceiving(bool isReceiving)
    {
        m_IsReceiving = isReceiving;
        m_CloseButton.IsActive = !isReceiving;
    }

    /// <summary>Swaps the character, because she has a separate skeleton with a pen.</summary>
    private void ShowSigning(bool isSigning)
    {
        GameObjectUtils.LazySetActive(m_PimsySigAnim, isSigning);
        GameObjectUtils.LazySetActive(m_PimsyAnim, !isSigning);
    }

    private void Rejoice()
    {
        SkeletonUtils.Play(m_PimsyAnim, "ExcitedJump", isLooped: false, null);
        PlaySound("level_outro_screen/pimsy_excited_jump");
    }

    /// <summary>Brings the panel back after a failure, so that the player can try again.</summary>
    private void Finish(
        bool succeeded, Cost? cost, List<DeliveryReward> rewards, SceneObject panel, Action<bool> enableButtons)
    {
        if (this == null)
            return;
        if (!succeeded)
        {
            SetReceiving(false);
            After(1.5f, () => MovePanelIn(panel, () => enableButtons(true)));
            return;
        }
        if (cost is not null)
            PlayerDataController.Instance.PayCosts(cost.components);
        PlaySound("general_ui/generic_purchase_success");
        AddRewardsToRewardModal(rewards);
    }

    private void AddRewardsToRewardModal(List<DeliveryReward> rewards)
    {
        GameObjectUtils.LazySetActive(m_GemHUDMeter, false);
        GameObjectUtils.LazySetActive(m_RewardModalFade, true);
        var items = rewards.ConvertAll(static reward => reward.m_Reward);
        HudDeferredCurrency.Add(items.Where(static item => item.type == AwardableItemType.Currency));
        SceneUtils.DisplayRewardsModal(
            items,
            _ =>
            {
                if (this == null)
                    return;
                GameObjectUtils.LazySetActive(m_RewardModalFade, false);
                Dismiss(1);
            },
            reason: StringManager.Instance.GetString("DailyLogin:Title"));
        PlaySound("general_ui/modal_generic_invoke_1");
        ChangePlayerCurrencyEvent.Post();
    }

    private void EnableCollectButtons(bool areEnabled) =>
        m_ProofOfDeliveryCollectButtons.ForEach(button => button.IsInteractable = areEnabled);

    private void EnableRushButtons(bool areEnabled)
    {
        foreach (var button in new[] { m_MissedDeliveryYesButton, m_MissedDeliveryNoButton })
            button.IsInteractable = areEnabled;
    }
}
