/*
 * Shows what the player earns for friends who have joined: a row of install rewards, and a
 * progress bar that leads to a gift card or the final reward. Started builds both and fills them
 * from Inviter, which holds the actual state. OnRedeemButtonClicked sends the claim, and the
 * answer arrives later in OnAmazonIncentivesRedeemCodeGenerated or OnMetaInstallRewardCollected.
 * Either answer can come after the screen has closed, so both check that it still exists before
 * touching it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Reward bar for friends who have joined, and the final reward.</remarks>
public sealed partial class InviterScreen
{
    /// <summary>
    /// Up to and including this number, the rewards are laid out without scrolling.
    /// </summary>
    private const int kInstallRewardNodeNoScrollCount = 6;
    private const float Gap = 17;
    private static readonly Colour s_Collected = new(0.5f, 0.5f, 0.5f);

    [Authored] internal SceneObject m_InstallRewardNodePrefab;
    [Authored] internal CanvasTransform m_InstallRewardBarRoot;
    [Authored] internal ScrollView m_InstallRewardNodeScrollArea;
    [Authored] internal Label m_InstallRewardProgressSubtitle;

    [Authored] internal BriskoDelightProgressBar m_AmazonInstallProgressBar = new();
    [Authored] internal SceneObject m_BarNotchPrefab;
    [Authored] internal SceneObject m_AmazonInfoButton;

    // Only one of them is shown at the end of the bar.
    [Authored] internal SceneObject m_AmazonIcon;
    [Authored] internal RewardDisplay m_MetaIcon;
    [Authored] internal SceneObject m_MetaIconCollectedCheckmark;

    [Authored] internal InstallRequirementTooltip m_InstallRequirementTooltip = new();
    [Authored] internal AmazonInfoPopUp m_AmazonInfoPopUp;

    /// <summary>
    /// The index of a node is also the reward index that Inviter is asked about, so the order must
    /// stay as created.
    /// </summary>
    private readonly List<InstallRewardNode> m_RewardNodes = [];
    /// <summary>
    /// Set from the request until its answer, so that repeated taps do not send a second claim for
    /// the final reward.
    /// </summary>
    private bool m_IsCollectingMetaReward;

    /// <summary>
    /// True only while something is left to claim at the end of a full bar. Once the final reward
    /// is collected and no gift card waits, it is false although the bar is still full.
    /// </summary>
    private static bool IsTrackComplete =>
        (Inviter.IsGiftCardWaiting || !Inviter.GetIsInstallMetaRewardCollected()) && Inviter.GetHasFilledInstallBar();

    /// <summary>Collects the gift card or the final reward.</summary>
    public void OnRedeemButtonClicked()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        // A waiting gift card comes first; the final reward is claimed only when there is none.
        if (Inviter.IsGiftCardWaiting)
        {
            Inviter.GenerateAmazonIncentivesRedeemCode(OnAmazonIncentivesRedeemCodeGenerated);
            return;
        }
        if (m_IsCollectingMetaReward || Inviter.GetInstallRewards() is not { Length: > 0 } rewards)
            return;
        m_IsCollectingMetaReward = true;
        // The final reward is addressed by the index after the last ordinary one: with 5 rewards,
        // the nodes use 0 to 4 and this call passes 5.
        Inviter.CollectInstallReward(rewards.Length, OnMetaInstallRewardCollected);
    }

    public void OnCopyButtonClicked()
    {
        if (Inviter.GetAmazonIncentivesReferralCode() is { Length: > 0 } code)
            Runtime.Clipboard.Text = code;
        else
            DebugUtils.LogError(
                "Copy button should not be pressed when the incentive reward code is empty for the Invite-a-friend reward");
    }

    public void OnAmazonMomentsInfoButtonClicked()
    {
        m_AmazonInfoPopUp.Show(AmazonInfoPopUp.InfoType.WhileSuppliesLast);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_2");
    }

    private void CreateRewardInstallBar()
    {
        var rewards = Inviter.GetInstallRewards();
        m_InstallRewardNodeScrollArea.IsEnabled = rewards.Length > kInstallRewardNodeNoScrollCount;
        foreach (var (i, reward) in rewards.Index())
        {
            var made = m_InstallRewardNodePrefab.CopyUnder(m_InstallRewardBarRoot.SceneObject);
            made.IsActive = true;
            var node = made.GetComponent<InstallRewardNode>()!;
            var way = node.NodeRect.Width + Gap;
            // Centres the nodes around zero. Three nodes 100 wide are 117 apart and stand at -117,
            // 0 and 117.
            made.Transform.LocalPosition = new Vector3((i - (rewards.Length - 1) / 2f) * way, 0, 0);
            node.Initialize(reward);
            m_RewardNodes.Add(node);
        }
        if (!m_InstallRewardNodeScrollArea.IsEnabled)
            return;
        // Needed only for scrolling. Seven nodes 100 wide take 700 plus six gaps of 17, so 802.
        var width = m_RewardNodes.Sum(static node => node.NodeRect.Width) + (rewards.Length - 1) * Gap;
        m_InstallRewardBarRoot.Size = m_InstallRewardBarRoot.Size with { X = width };
    }

    /// <summary>
    /// All nodes are read again from Inviter, so it does not matter which friend's row raised the
    /// event.
    /// </summary>
    private void OnInstallRewardCollected(ReferralNode node) => UpdateRewardInstallBar();

    private void UpdateRewardInstallBar()
    {
        foreach (var (i, node) in m_RewardNodes.Index())
        {
            // A node that is neither ready nor collected keeps the state it already has.
            if (Inviter.GetIsNthRewardReadyForCollect(i))
                node.SetStateToReadyForCollect();
            else if (Inviter.GetIsNthRewardCollected(i))
                node.SetStateToCollected();
        }
        // Counted from the nodes, so it must follow the loop. Two collected and one ready out of
        // six are shown as 3 and 6.
        var reached = m_RewardNodes.Count(static node => node.GetIsReadyForCollect() || node.GetIsCollected());
        m_InstallRewardProgressSubtitle.Localize(Texts + "InstallRewardProgressSubtitle", reached, m_RewardNodes.Count);
    }

    private void ScrollToCurrentReward()
    {
        if (!m_InstallRewardNodeScrollArea.IsEnabled)
            return;
        // Looks for the first reward not yet reached, which needs the states set by
        // UpdateRewardInstallBar. If all are reached, the bar is not scrolled.
        var next = m_RewardNodes.Find(static node => !node.GetIsCollected() && !node.GetIsReadyForCollect());
        if (next != null)
            ScrollRectUtils.TweenToAnchor(m_InstallRewardNodeScrollArea, next.Transform, 0.5f, clamp: true);
    }

    private void UpdateAmazonRewardsOrMetaRewardInstallBar()
    {
        var bar = m_AmazonInstallProgressBar;
        var count = Inviter.GetInstallRewards().Length;
        // An empty reward list also has to stop here, because the count is the divisor below.
        if (bar.m_Bar == null || bar.m_BarMask == null || bar.m_Fill == null || bar.m_ProgressLabel == null || count == 0)
            return;
        // Three friends for six rewards uncover 150 of a fill 300 wide. The cast keeps the
        // division from being cut to a whole number.
        var reached = Inviter.GetCurrentReferrals().Length / (float)count * bar.m_Fill.Rect.Width;
        bar.m_BarMask.Size = bar.m_BarMask.Size with { X = reached };
        // Creates new notches without removing earlier ones, so this method is meant to run once
        // per screen.
        AddNotches(bar.m_Bar, count, reached);
        var (hasCards, isComplete) = (Inviter.IsGiftCardWaiting, IsTrackComplete);
        GameObjectUtils.LazySetActive(m_AmazonInfoButton, hasCards && !isComplete);
        bar.m_ProgressLabel.Localize($"{Texts}AmazonInstallProgress:{(isComplete ? "RedeemedLabel" : "Label")}");
        GameObjectUtils.LazySetActive(m_AmazonIcon, hasCards);
        GameObjectUtils.LazySetActive(m_MetaIcon, !hasCards);
        GameObjectUtils.LazySetActive(m_MetaIconCollectedCheckmark, false);
        // The checkmark was switched off above; the callback puts it back, with the grey icon, if
        // the reward was collected earlier.
        if (!hasCards && Inviter.GetInstallMetaReward() is { } reward)
            m_MetaIcon.Populate(reward, "x", (_, _) =>
            {
                if (Inviter.GetIsInstallMetaRewardCollected())
                    ShowMetaRewardCollected();
            });
        // Shaking marks something that can be redeemed now.
        if (isComplete)
            Shake(hasCards ? m_AmazonIcon : m_MetaIcon.SceneObject);
    }

    private void AddNotches(CanvasTransform bar, int count, float reached)
    {
        var size = bar.Rect.Size;
        for (var i = 1; i <= count; i++)
        {
            var notch = m_BarNotchPrefab.CopyUnder(bar.SceneObject);
            notch.IsActive = true;
            // Each notch stands at the right end of its section, measured from the middle of the
            // bar. With a width of 300 and six rewards, the first is at -100 and the last at 150.
            notch.Transform.LocalPosition = new Vector3(i * size.X / count - size.X / 2, size.Y / 2, 0);
            var mark = notch.GetComponent<BarNotch>()!;
            // Compares with the left end of the section, so a notch lights up as soon as the fill
            // enters it. With 100 of 300 reached, notches 1 and 2 are on, and notch 3 is off
            // because 100 is not greater than 100.
            if (reached > (i - 1) * size.X / count)
                mark.On();
            else
                mark.Off();
        }
    }

    private static void Shake(SceneObject icon)
    {
        var shaker = icon.GetComponent<ShakeGameObject>();
        if (shaker == null)
            return;
        shaker.OnRotationShake += static () =>
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_transition_cooldown");
        shaker.DoShake();
    }

    /// <summary>
    /// Used both for a reward collected earlier and for one collected just now, which is why it
    /// also stops the shaking.
    /// </summary>
    private void ShowMetaRewardCollected()
    {
        GameObjectUtils.LazySetActive(m_MetaIconCollectedCheckmark, true);
        if (m_MetaIcon.ItemIcon != null)
            m_MetaIcon.ItemIcon.Colour = s_Collected;
        var shaker = m_MetaIcon.SceneObject.GetComponent<ShakeGameObject>();
        if (shaker != null)
            shaker.StopShake();
    }

    /// <summary>
    /// Passes itself as the callback, so the tooltip can ask for another update.
    /// </summary>
    private void UpdateInstallCapRewardsRequirementTooltip() =>
        m_InstallRequirementTooltip.Update(Inviter, UpdateInstallCapRewardsRequirementTooltip);

    private void OnMetaInstallRewardCollected(ItemQuantity[]? rewards, bool successful)
    {
        // Cleared before the checks, so that a failed claim can be tried again.
        m_IsCollectingMetaReward = false;
        if (!successful || !Live.Exists(this) || Inviter.GetInstallMetaReward() is not { } reward)
            return;
        UpdateInstallCapRewardsRequirementTooltip();
        ShowMetaRewardCollected();
        // Collecting can remove the extra space at the end of the list. An empty list is skipped
        // because the placing reads its first row.
        if (m_ReferralNodes.Count > 0)
            UpdateReferralNodePositions(moving: null);
        SceneUtils.DisplayPigOrRewardsModal(
            reward, rewards, null, reason: StringManager.Instance.GetString("RewardsModal:Invitation"));
    }

    /// <summary>Shows the replacement when no gift cards are left.</summary>
    private void OnAmazonIncentivesRedeemCodeGenerated(string? redeemCode, ItemQuantity[]? notAvailableRewards)
    {
        // The code is stored and the replacement items are credited before the check below, so the
        // player gets them even if the screen has closed.
        Inviter.SetAmazonIncentivesReferralCode(redeemCode);
        if (notAvailableRewards is not null)
            PlayerDataUtils.CollectRewardItems(notAvailableRewards);
        if (!Live.Exists(this))
            return;
        UpdateInstallCapRewardsRequirementTooltip();
        if (!string.IsNullOrEmpty(redeemCode))
            return;
        // Neither a code nor a replacement means that only the notice is shown, with no reward
        // window.
        if (notAvailableRewards is null)
        {
            m_AmazonInfoPopUp.Show(AmazonInfoPopUp.InfoType.RanOutOfAmazonRewardsButAlreadyClaimedPrize);
            return;
        }
        m_AmazonInfoPopUp.Show(AmazonInfoPopUp.InfoType.RanOutOfAmazonRewards);
        // The reward window waits until the notice is hidden. The handler removes itself, because
        // the info button shows the same pop-up again and must not bring the reward back.
        m_AmazonInfoPopUp.OnHidden += ShowReward;

        void ShowReward()
        {
            m_AmazonInfoPopUp.OnHidden -= ShowReward;
            SceneUtils.DisplayPigOrRewardsModal(
                Inviter.GetInstallMetaReward(), notAvailableRewards, null,
                reason: StringManager.Instance.GetString("RewardsModal:Invitation"));
        }
    }
}
