/*
 * Carries a slot from the press of its claim button to the updated row, and explains why a locked
 * slot cannot be claimed. ClaimMilestone turns the buttons off, starts the animations and sends
 * the request; OnClaimed takes the answer once the box has had time to open. A failure restores
 * the slot, a new look goes to the town, and other rewards go through Show, whose callback posts
 * the claim event and refreshes the slot. The slot can be destroyed while it waits, so the late
 * steps check for that. Flights of small rewards are counted in the scroller, which all its slots
 * share.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Claims the reward while its box opens, and shows it when both are done.</remarks>
public sealed partial class SecretMenuScrollerSlot
{
    /// <summary>Called when claiming failed. The reward can be claimed again.</summary>
    public Action? OnClaimFailed { get; set; }

    public void OnClaimButtonPressed() => ClaimMilestone(doAdvancedClaimLogic: true, fastCollect: false);

    /// <param name="doAdvancedClaimLogic">Shows a new look for the town there at once.</param>
    /// <param name="fastCollect">Set when it is one of several rewards, which need no page of their own.</param>
    public void ClaimMilestone(bool doAdvancedClaimLogic, bool fastCollect)
    {
        // Turned off before the request is sent, so that a second press cannot claim the same
        // reward while the answer is pending.
        EnableClaimButtons(false);
        if (m_MeterNode is not { } node || ItemOf(node) is null)
            return;
        // Taken before the request, so that it holds the look the building has before the claim.
        var look = FindMapItemReward();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/generic_purchase_success");
        PlayInTurn(m_MysteryBoxChestAnim, "OpenTransition", "Open", "Closed");
        PlayInTurn(m_MysteryBoxRaysAnim, "Idle", "None");
        var start = Runtime.Clock.FrameNumber;
        // The two flags tell the meters apart: both false means the free row, and a premium reward
        // sets just the second although it sits in the upper row.
        DashboardManager.Instance.ClaimCurrencyMeterReward(
            node.GetThreshold(), IsPaidMeterSlot && !node.IsPremiumNode, node.IsPremiumNode, (succeeded, response) =>
            {
                // The division is done in floating point, so parts of a second count: 24 frames at
                // 60 per second are 0.4.
                var played = (Runtime.Clock.FrameNumber - start) / (float)Clock.FrameRate;
                // A single claim gives the box one second. An answer after 0.4 seconds waits
                // another 0.6, and one after 1.5 is handled at once. With fastCollect the result
                // is zero or less, so there is no wait.
                var left = (fastCollect ? 0 : 1) - played;
                if (left > 0)
                    DelayedCallbackExecutor.Instance.Add(Handle, left);
                else
                    Handle();

                // Failure is passed on as a null response, and the look is dropped unless the
                // caller wants it shown in town at once.
                void Handle() => OnClaimed(succeeded ? response : null, doAdvancedClaimLogic ? look : null, fastCollect);
            });
    }

    public void OnLockedButtonPressed()
    {
        // A slot outside a scroll view has no row to move and hands the press to its callback.
        // Pinned copies are given one that scrolls to their column.
        if (SceneObject.FindAbove<ScrollView>() == null)
        {
            m_LockButtonCallback?.Invoke(this);
            return;
        }
        // Created at the first press and reused, so that repeated presses do not pile up tooltips.
        if (m_TooltipInstance == null)
            m_TooltipInstance = Tooltip.Create(m_TooltipPrefab, m_TooltipAnchor);
        // Texts without the placeholder pass through unchanged.
        if (m_TooltipInstance != null)
            m_TooltipInstance.Display(ExplainLock().Replace("${REWARD_NAME}", GetRewardName(), StringComparison.Ordinal));
        // Otherwise the row would move away under the next click.
        if (m_ParentScroller != null && !m_ParentScroller.IsInView(this))
            m_ParentScroller.ScrollToSlot(this);
    }

    public void SetLockButtonPressedCallback(Action<SecretMenuScrollerSlot>? callback) => m_LockButtonCallback = callback;

    /// <summary>Includes the current look of the building. Returns null for other rewards.</summary>
    public MapQContent_SecretMenuMapReward_RewardData? FindMapItemReward() =>
        m_MeterNode?.reward is { contents: [{ type: AwardableItemType.MapItem } item] }
        && FindMapItem(item.GetItemQuantity()) is { mapItemGroup: { } group } look
            ? new(look, MapManager.GetCurrentStateIdForGroup(group.id))
            : null;

    /// <summary>Updates this slot and its surroundings after a claim.</summary>
    public void RefreshUIOnRewardClaim(
        EpisodeCurrencyMeterNode node, EpisodeCurrencyMeterNode[] freeNodes, EpisodeCurrencyMeterNode[] paidNodes,
        bool isPaidMeterUnlocked, int episodeCurrencyBal)
    {
        // Only the node changes; place, row and number stay as they were. The bars are refreshed
        // afterwards, as the new balance can fill them further.
        Populate(m_ParentScroller, node, m_IsGrandPrizeSlot, IsPaidMeterSlot, m_BaseMilestoneNumber, m_IsInteractable);
        if (m_ParentScroller != null)
            m_ParentScroller.PopulateProgressBar(freeNodes, paidNodes, isPaidMeterUnlocked, episodeCurrencyBal);
    }

    /// <summary>
    /// An item that names its group is looked up within that group, any other by its id alone.
    /// </summary>
    private static MapItem? FindMapItem(ItemQuantity item) => item.GetJSONData("mapGroupId", out var groupId)
        ? MapManager.GetMapItemFromId(groupId, item.refId)
        : MapManager.GetMapItemFromId(item.refId);

    /// <param name="response">Null after a failure.</param>
    /// <param name="look">New look to show in town at once.</param>
    private void OnClaimed(
        DashboardEpisodeCurrencyMeterResponse? response, MapQContent_SecretMenuMapReward_RewardData? look, bool fastCollect)
    {
        // True once the component has been destroyed, for instance when Populate rebuilt the rows
        // during the request.
        if (this == null)
        {
            // The claim counts even without its slot, so listeners are told, but no page is shown.
            // A failure changes nothing and is dropped.
            if (response is not null)
                CurrencyMeterRewardClaimedEvent.Post();
            return;
        }
        if (response is null)
        {
            DebugUtils.LogError("Dashboard claim request was not successful.", maxRepetitions: 1);
            // The reward can be claimed again.
            Populate(
                m_ParentScroller, m_MeterNode, m_IsGrandPrizeSlot, IsPaidMeterSlot, m_BaseMilestoneNumber, m_IsInteractable);
            // Called after the slot is restored, so that the handler finds it in its usual state.
            OnClaimFailed?.Invoke();
            return;
        }
        // The node is present because ClaimMilestone stops without one. Both paid meters are
        // merged in the same way as for the upper row, so premium rewards are found there too.
        var (claimed, paid) = (m_MeterNode!, SecretMenuScroller.MergeNodes(response.PaidCurrencyMeter, response.SMPCurrencyMeter));
        var row = IsPaidMeterSlot ? paid : response.FreeCurrencyMeter;
        if (Array.Find(row, node => node.baseThreshold == claimed.baseThreshold) is not { } updated)
            return;
        // Set when the reward has exactly one content. With none or several it is null, and Show
        // uses the general page.
        var item = claimed.reward is { contents: [var only] } ? only : null;
        // The town presents the new look itself, so this path reports the claim at once and opens
        // no reward page.
        if (look is not null)
        {
            MapQContent_SecretMenuMapReward.Enqueue(SceneObject.Scene!, look);
            CurrencyMeterRewardClaimedEvent.Post();
            return;
        }
        // A threshold below 1 in the upper row is the column with the benefits of the pass.
        if (IsPaidMeterSlot && claimed.baseThreshold < 1)
            LTEventManager.Instance.RefreshEventInstances(force: true);
        // Looks at the first reward alone; later entries may be anything. The venue is put ahead
        // of what is already queued.
        if (response.Rewards is [{ type: AwardableItemType.RestaurantRowVenueUnlock, refId: var venueId }, ..])
            MapContentQueue.TryEnqueue(new MapQContent_RestaurantRowVenueUnlock(venueId), addToFront: true);
        // Runs when the page is done, which may be much later. The event goes first, and the slot
        // is checked after it because a listener may have rebuilt the rows.
        Show(claimed, item, response.Rewards, fastCollect, () =>
        {
            CurrencyMeterRewardClaimedEvent.Post();
            if (this != null)
                RefreshUIOnRewardClaim(
                    updated, response.FreeCurrencyMeter, paid, response.IsPaidMeterUnlocked,
                    (int)response.TotalCurrencyCollected);
        });
    }

    /// <summary>
    /// The order of the cases matters: repeatable rewards first, then silent collecting, then the
    /// bonus list, which changes what the later tests see. Each path either calls whenDone or hands
    /// it on, as the claim is not reported otherwise.
    /// </summary>
    private void Show(
        EpisodeCurrencyMeterNode node, RewardItemForClient? item, ItemQuantity[] rewards, bool fastCollect, Action whenDone)
    {
        if (node.isRepeating)
        {
            SceneUtils.DisplayMysteryBoxModal(
                null, rewards, whenDone, bgType: MysteryBoxModal.BgType.Blue, forceBoxType: MysteryBoxModal.kBoxType_Normal);
            return;
        }
        // A reward with another one nested in it is not skipped, even when several are collected.
        if (fastCollect && item is { nestedReward: null })
        {
            whenDone();
            return;
        }
        // Energy and a currency become the currency and the three bonuses. One of these is not
        // small, so this column gets a page instead of a flight.
        if (IsPaidMeterSlot && node.baseThreshold < 1)
            // The bonuses include the energy just received.
            rewards = [.. rewards.Where(static reward => reward.type != AwardableItemType.Energy), .. DescribeBonuses()];
        var reason = StringManager.Instance.GetString("SecretMenu:Name");
        // Single claims of small rewards fly from the slot to the counters. The scroller is kept
        // in a local, so the callback lowers the same counter that was raised here, even if the
        // slot is gone by then.
        if (m_ParentScroller is var row && row != null && item is { nestedReward: null } && rewards.All(IsSmall))
        {
            row.FlyingRewards++;
            SceneUtils.DisplayRewardsModal(
                rewards,
                _ =>
                {
                    // Lowered before whenDone, so that listeners and the refreshed slot no longer
                    // see this flight.
                    row.FlyingRewards--;
                    whenDone();
                },
                fastCollect: true,
                from: m_RewardImage != null ? m_RewardImage.Transform.Position : null);
        }
        else if (item is not null)
            // One of several rewards was shown among them, and nobody wants to break a piggy bank in between.
            SceneUtils.DisplayPigOrRewardsModal(
                fastCollect ? null : item.nestedReward, rewards, whenDone, fastCollect, reason);
        else
            SceneUtils.DisplayRewardsModal(rewards, _ => whenDone(), hideCurrencyHud: fastCollect, fastCollect, reason);
    }

    /// <summary>While another reward flies, its scene receives the clicks.</summary>
    private void FindClickDuringFlight()
    {
        // Acts on a single touch that has just ended, and just while the scene gets no taps of its
        // own; otherwise one click would claim twice.
        if (m_ParentScroller == null || m_ParentScroller.FlyingRewards < 1
            || Runtime.Input.Touches is not [{ Phase: TouchPhase.Ended, Position: var click }]
            || SceneManager.Instance.TakesTaps(SceneObject.Scene))
            return;
        // Hidden or disabled buttons do not count. As claiming disables them, a further click
        // during the flight does not claim this slot again.
        if (Array.Exists(m_ClaimButtons, button => button.IsInteractable && button.SceneObject.IsActiveInTree
            && button.Transform.Covers(click)))
            OnClaimButtonPressed();
    }

    /// <summary>Returns whether the lantern showed everything about the item, so that it needs no page.</summary>
    private static bool IsSmall(ItemQuantity item) =>
        item.type is AwardableItemType.Currency or AwardableItemType.Energy or AwardableItemType.Boost;

    /// <summary>
    /// These items are for display and are not granted here. The energy entries differ by id, 0 and
    /// 1, and the amounts come from the loaded configuration, which must be present.
    /// </summary>
    private static IEnumerable<ItemQuantity> DescribeBonuses()
    {
        var constants = StaticConfigController.Instance.Config!.constants!;
        return
        [
            new(AwardableItemType.Energy, 0, (int)constants.secretMenuBonusEnergyCap),
            new(AwardableItemType.Energy, 1, (int)constants.secretMenuBonusNipEnergyCap),
            new(AwardableItemType.CookingPlay, 0, (int)constants.secretMenuBonusEventShiftsPerDay),
        ];
    }

    /// <summary>A surprise has no name of its own. Of what works for some time, the name alone could seem to be an amount.</summary>
    private string GetRewardName()
    {
        // A missing item and an empty name both lead to the general text. A duration is appended
        // in brackets, as in "Name (duration)".
        var item = ItemOf(m_MeterNode)?.GetItemQuantity();
        return item?.GetName(displayQuantity: true) is not { Length: > 0 } name
            ? StringManager.Instance.GetString("SecretMenu:Repeating")
            : item.GetDurationText() is { } duration ? $"{name} ({duration})" : name;
    }

    private string ExplainLock()
    {
        // The most specific obstacle wins: the premium lock, then the pass, then the balance. The
        // premium text also depends on whether the pass is still missing.
        var (strings, isLocked) = (StringManager.Instance, IsSecretMenuLockedByPurchase);
        if (IsSecretMenuPremiumLockedByPurchase)
            return strings.GetString(isLocked
                ? "SecretMenuPremium:Tooltip:PaidMeterLocked"
                : "SecretMenuPremium:Tooltip:SecretMenuPurchased");
        if (isLocked)
            return strings.GetString("SecretMenu:Tooltip:PaidMeterLocked");
        // A reward that is claimed or ready needs no explanation and gets an empty text. Otherwise
        // the threshold is named, or 0 without a node.
        return m_MeterNode?.IsClaimed() == true || m_MeterNode?.IsReadyToClaim(Balance) == true
            ? ""
            : strings.GetString(
                "SecretMenu:Tooltip:NotEnoughCurrency", [StringUtils.FormatNumber(m_MeterNode?.GetThreshold() ?? 0)]);
    }
}
