/*
 * Decides from the state in InviterManager how the final reward is presented. Update works
 * everything out again on each call and activates exactly one of four nodes: waiting, in progress,
 * ready or redeemed. Only m_IsWaiting is remembered between calls, for the sake of the countdown.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what is missing for the final reward, and hands it out.</summary>
public sealed class InstallRequirementTooltip
{
    public SceneObject? m_Root;
    public Label? m_TotalDollarLabel;

    // Only one of them is visible.
    public SceneObject? m_InProgressNode;
    public SceneObject? m_RedeemInFutureNode;
    public SceneObject? m_ReadyToRedeemNode;
    public SceneObject? m_AmazonRedeemedNode;

    // Children of two of those: one for gift cards, one for the usual reward.
    public SceneObject? m_InProgressNodeAmazonNode;
    public SceneObject? m_InProgressNodeMetaNode;
    public SceneObject? m_ReadyToRedeemAmazonNode;
    public SceneObject? m_ReadyToRedeemMetaNode;

    public MarrowickUITimer? m_RedeemInFutureTimer;
    public Label? m_RedeemCodeLabel;

    private bool m_IsWaiting;

    /// <param name="whenTimeIsUp">Called when a gift card becomes available.</param>
    public void Update(InviterManager inviter, Action whenTimeIsUp)
    {
        var (hasCards, isFull) = (inviter.IsGiftCardWaiting, inviter.GetHasFilledInstallBar());
        var (code, delay) = (inviter.GetAmazonIncentivesReferralCode(), inviter.GetReferralCampaignCollectDelayInSec());
        // Only gift cards have a waiting time; for the usual reward the delay is ignored. Waiting
        // takes precedence over the other nodes, even when the bar is full.
        var waits = hasCards && delay > 0;
        // Hidden once the usual reward is collected and no gift card is waiting.
        GameObjectUtils.LazySetActive(m_Root, hasCards || !inviter.GetIsInstallMetaRewardCollected());
        GameObjectUtils.LazySetActive(m_RedeemInFutureNode, waits);
        GameObjectUtils.LazySetActive(m_InProgressNode, !waits && !isFull);
        // The code tells ready from redeemed. With a full bar and no delay, an empty code shows
        // this node, and any other code shows the redeemed one.
        GameObjectUtils.LazySetActive(m_ReadyToRedeemNode, !waits && isFull && code.Length == 0);
        GameObjectUtils.LazySetActive(m_AmazonRedeemedNode, !waits && isFull && code.Length > 0);
        GameObjectUtils.LazySetActive([m_InProgressNodeAmazonNode, m_ReadyToRedeemAmazonNode], hasCards);
        GameObjectUtils.LazySetActive([m_InProgressNodeMetaNode, m_ReadyToRedeemMetaNode], !hasCards);
        if (m_RedeemCodeLabel != null)
            m_RedeemCodeLabel.Text = code;
        if (m_TotalDollarLabel != null)
            m_TotalDollarLabel.Text = !hasCards ? "" : StringManager.Instance.GetString(
                "InviteAFriend:InviterScreen:AmazonRewardDollarLabel", inviter.GetInstallMetaRewardUsdValue());
        // Update may run many times during one wait. Subscribing each time would call whenTimeIsUp
        // several times at the end, and the countdown would be set again.
        if (!waits || m_IsWaiting || m_RedeemInFutureTimer == null)
            return;
        m_IsWaiting = true;
        m_RedeemInFutureTimer.OnTimerExpiredEvent += whenTimeIsUp;
        m_RedeemInFutureTimer.PopulateDurationInSeconds(delay);
    }
}
