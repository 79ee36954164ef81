/*
 * Runs what appears above the invite screen: the referral info window, the campaign countdown with
 * its expiry notice, the email reminder and the milestone tooltip. Frame drives
 * UpdateCampaignCountdown and MoveMilestoneTooltip, while button handlers and
 * ReferralNode.OnToolTip open the rest. The email reminder hands over to ConnectEmailController,
 * whose callbacks bring Nell's figure to its window and fetch her back. The tooltip methods share
 * one anchor and one delayed hide, which ShowMilestoneTooltip sets and OnMilestoneTooltipHidden
 * clears.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Tooltips and windows above the screen.</remarks>
public sealed partial class InviterScreen
{
    /// <summary>
    /// Counted from the latest accepted ShowMilestoneTooltip call, so the show animation uses up
    /// some of it.
    /// </summary>
    private const float TooltipSeconds = 2;
    private const float NellSeconds = 0.5f;

    // Remaining time of the campaign. The other object can be shown when there is no end.
    [Authored] internal SceneObject m_CountdownNode;
    [Authored] internal Label m_CountdownLabel;
    [Authored] internal SceneObject m_NoCountdownNode;
    [Authored] internal SceneObject m_CampaignExpiredPopUpNode;

    /// <summary>Explains what a friend has to do.</summary>
    [Authored] internal AnimatedModal m_MilestoneTooltip;
    [Authored] internal Label m_MilestoneTargetLabel;

    [Authored] internal SceneObject m_ReferralInfoButton;
    [Authored] internal SceneObject m_ReferralInfoPopUpNode;
    [Authored] internal AnimatedModal m_InfoAnimatedModal;
    [Authored] internal ChalkboardAnim m_InfoPopUpChalkboardAnim = new();

    [Authored] internal SceneObject m_EmailReminderForInstallRewardCollectPopUpNode;

    /// <summary>Position of the email window, with Nell beside it.</summary>
    [Authored] internal Transform m_EmailConnectModalAnchor;
    [Authored] internal CanvasGroup m_EmailReminderPimsyNode;

    /// <summary>
    /// Null while no tooltip is up, which makes MoveMilestoneTooltip do nothing.
    /// </summary>
    private Transform? m_MilestoneTooltipAnchor;
    private Tween? m_MilestoneTooltipDelayCallback;

    /// <summary>Raised when the email window that this screen opened has closed.</summary>
    [PerGame]
    public static partial event Action? OnEmailReminderFlowFinished;

    public void OnReferralInfoButtonClicked()
    {
        if (m_ReferralInfoPopUpNode.IsActive)
            return;
        // The chalk animation is cancelled before the window appears and starts in
        // OnInfoPopUpShown, once the modal reports that it is shown.
        m_InfoPopUpChalkboardAnim.Cancel();
        m_ReferralInfoPopUpNode.IsActive = true;
        m_InfoAnimatedModal.Show();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_2");
    }

    /// <summary>
    /// Switches the node off at once, without a hide animation. That also lets
    /// OnReferralInfoButtonClicked pass its check and open the window again.
    /// </summary>
    public void OnInfoPopUpOKButtonClicked()
    {
        GameObjectUtils.LazySetActive(m_ReferralInfoPopUpNode, false);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_2");
    }

    public void OnCampaignExpiredPopUpOKButtonClicked() => GameObjectUtils.LazySetActive(m_CampaignExpiredPopUpNode, false);

    public void OnEmailReminderPopUpCloseButtonClicked() =>
        GameObjectUtils.LazySetActive(m_EmailReminderForInstallRewardCollectPopUpNode, false);

    public void OnEmailReminderPopUpConfirmButtonClicked()
    {
        OnEmailReminderPopUpCloseButtonClicked();
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        var email = ConnectEmailController.Instance;
        // Nell is fetched back before the listeners run, so they find the screen in its usual
        // arrangement. The event is raised even if the screen has gone by then, because only
        // TakeNellBack checks for that.
        email.ShowModal(
            email.FirstTab,
            onFinish: () =>
            {
                TakeNellBack();
                InvokeUtils.ProtectedInvoke(OnEmailReminderFlowFinishedListeners);
            },
            onModalShown: BringNellAlong);
    }

    private void BringNellAlong()
    {
        var modal = ConnectEmailController.Instance.CurrentModal;
        var window = modal == null ? null : modal.ModalRect;
        // Without a window, Nell stays where she is on the screen and the email flow goes on
        // without her.
        if (window == null)
            return;
        window.Position = m_EmailConnectModalAnchor.Position;
        // The figure on the screen is hidden while the one beside the window is shown, so that
        // Nell does not appear twice.
        GameObjectUtils.LazySetActive(m_PimsyWalkInSequence.m_Pimsy, false);
        var nell = m_EmailReminderPimsyNode.SceneObject;
        nell.SetParent(window.SceneObject.Parent);
        nell.IsActive = true;
        DressPimsy(nell.FindBelow<SkeletonGraphic>());
        // Set to zero before the tween so that she fades in from nothing.
        m_EmailReminderPimsyNode.Alpha = 0;
        m_EmailReminderPimsyNode.TweenAlpha(1, NellSeconds).BoundTo(m_EmailReminderPimsyNode);
    }

    /// <summary>Moves Nell out of the email window before its scene unloads.</summary>
    private void TakeNellBack()
    {
        // The email flow can finish after this screen has been destroyed, and then there is
        // nothing to put back.
        if (!Live.Exists(this))
            return;
        m_EmailReminderPimsyNode.SceneObject.SetParent(SceneObject);
        m_EmailReminderPimsyNode.SceneObject.IsActive = false;
        GameObjectUtils.LazySetActive(m_PimsyWalkInSequence.m_Pimsy, true);
    }

    private void OnInfoPopUpShown() => m_InfoPopUpChalkboardAnim.Start(ChalkSeconds);

    /// <summary>Suggests connecting an email address after the first friends have joined.</summary>
    private void TryToRemindPlayerOfEmailAfterInstallRewardCollect()
    {
        var email = ConnectEmailController.Instance;
        // The reminder is left out only when the email is validated and its offer redeemed; one of
        // the two is not enough. The count must match exactly: with a constant of 3 it can appear
        // at 3 collected rewards, but not at 2 or 4. A full install bar suppresses it.
        if (StaticConfigController.Instance.GetConstants() is { } constants
            && !(email.GetHasValidatedEmail() && email.GetHasRedeemedEmailOfferReward())
            && Inviter.GetCollectedInstallRewardCount() == constants.inviteAFriendInstallCountForEmailReminder
            && !Inviter.GetHasFilledInstallBar())
            GameObjectUtils.LazySetActive(m_EmailReminderForInstallRewardCollectPopUpNode, true);
    }

    private void UpdateCampaignCountdown()
    {
        // Reads the node's state before the next line overwrites it. When the time goes from 5 to
        // 0, wasRunning is true for that one update and the expiry window opens; on the following
        // update it is false, so a dismissed window stays closed.
        var (seconds, wasRunning) = (Inviter.GetReferralCampaignDuration(), m_CountdownNode.IsActive);
        m_CountdownNode.IsActive = seconds > 0;
        // The first message already says whom to invite.
        m_NoCountdownNode.IsActive = seconds == 0 && !m_InviteMessagingNoInvitesNode.IsActive;
        if (seconds > 0)
            m_CountdownLabel.Text = TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
        else if (wasRunning)
            GameObjectUtils.LazySetActive(m_CampaignExpiredPopUpNode, true);
    }

    private void ShowMilestoneTooltip(ReferralNode node)
    {
        // Requests during the show or hide animation are dropped. If the tooltip is already fully
        // up, only its text, anchor and delay change, without a second show animation.
        if (m_MilestoneTooltip.IsAnimating)
            return;
        m_MilestoneTargetLabel.Localize(Texts + "MilestoneTooltip", node.Data!.MilestoneTarget);
        m_MilestoneTooltipAnchor = node.TooltipAnchor;
        if (!m_MilestoneTooltip.SceneObject.IsActive)
        {
            m_MilestoneTooltip.SceneObject.IsActive = true;
            // Removed before being added because hiding does not unsubscribe; otherwise each new
            // showing would add another call.
            m_MilestoneTooltip.onHidden -= OnMilestoneTooltipHidden;
            m_MilestoneTooltip.onHidden += OnMilestoneTooltipHidden;
            m_MilestoneTooltip.Show();
            m_ReferralScrollArea.OnDragStarted -= HideMilestoneTooltip;
            m_ReferralScrollArea.OnDragStarted += HideMilestoneTooltip;
        }
        // Places the tooltip at once instead of leaving it at the previous row until the next
        // Frame.
        MoveMilestoneTooltip();
        // Restarts the delay. If a second row is tapped 1.5 seconds after the first, the tooltip
        // hides 3.5 seconds after the first tap, not 2.
        m_MilestoneTooltipDelayCallback?.Kill();
        m_MilestoneTooltipDelayCallback = new Sequence()
            .AppendInterval(TooltipSeconds).AppendCall(HideMilestoneTooltip).BoundTo(m_MilestoneTooltip);
    }

    /// <summary>
    /// Both the delay and a drag of the list can call this. A drag during the show animation is
    /// ignored, and the delay then hides the tooltip.
    /// </summary>
    private void HideMilestoneTooltip()
    {
        if (m_MilestoneTooltip.SceneObject.IsActive && !m_MilestoneTooltip.IsAnimating)
            m_MilestoneTooltip.Hide();
    }

    /// <summary>
    /// Runs when the hide animation has ended. The anchor is kept until then, so the tooltip
    /// follows its row while it disappears.
    /// </summary>
    private void OnMilestoneTooltipHidden()
    {
        m_MilestoneTooltipAnchor = null;
        m_MilestoneTooltipDelayCallback?.Kill();
        GameObjectUtils.LazySetActive(m_MilestoneTooltip, false);
    }

    private void MoveMilestoneTooltip()
    {
        if (m_MilestoneTooltipAnchor != null)
            m_MilestoneTooltip.Transform.Position = m_MilestoneTooltipAnchor.Position;
    }
}
