/*
 * Shows one invited friend and lets the player collect the two rewards tied to that friend.
 * Initialize stores the friend, FindState derives the state from the friend's data and the server
 * time, and ShowState switches the scene objects to match. Frame runs the countdown and turns an
 * unfinished milestone into an expired one. Clicks send a request through InviterManager, whose
 * callback ends in OnCollected; this looks the friend up again, redraws and then raises the static
 * events. Until Initialize has run, clicks do nothing because no friend is set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Invited friend. There is a reward for joining, and another if the friend earns enough stars in time.
/// </summary>
public sealed partial class ReferralNode : Component
{
    /// <summary>
    /// Width of the fill at full progress. Half the stars give 95.
    /// </summary>
    private const float FillWidth = 190;

    // Objects for each state.
    [Authored] internal NodeState m_JustInstalledNode = new();
    [Authored] internal NodeState m_MilestoneNode = new();
    [Authored] internal NodeState m_CompletedNode = new();
    [Authored] internal NodeState m_MilestoneExpiredNode = new();

    // Two variants of the milestone.
    [Authored] internal SceneObject m_MilestoneInProgressNode;
    [Authored] internal SceneObject m_MilestoneReadyToCollectNode;

    [Authored] internal CanvasTransform m_MilestoneFill;
    [Authored] internal Label m_MilestoneProgressLabel;
    [Authored] internal Label m_ProgressDurationLabel;
    [Authored] internal CanvasTransform m_SizeRect;
    [Authored] internal CanvasTransform m_TooltipAnchor;

    /// <summary>
    /// Set together with m_Referral, except when Frame lets the milestone expire. Frame relies on
    /// this: in MilestoneInProgress there is always a friend, so it needs no null check.
    /// </summary>
    private ReferralState m_ReferralState;
    private Referral? m_Referral;

    // True while a request for the reward is in progress.
    private bool m_IsCollectingInstall;
    /// <summary>
    /// Kept apart from the install flag because the two rewards have separate requests. Each flag
    /// is cleared first in its callback, after success and failure alike, so that the player can
    /// try again.
    /// </summary>
    private bool m_IsCollectingMilestone;

    /// <summary>Raised when the player asks what a friend has to do.</summary>
    [PerGame]
    public static partial event Action<ReferralNode>? OnToolTip;

    /// <summary>Raised when a reward has arrived, before it is shown.</summary>
    [PerGame]
    public static partial event Action<ReferralNode>? OnRewardCollected;

    /// <summary>Raised when the player has seen the reward.</summary>
    [PerGame]
    public static partial event Action<ReferralNode>? OnAfterRewardCollected;

    /// <summary>
    /// Raised by Frame when the countdown runs out, after the node has been redrawn. A friend whose
    /// time was already up in Initialize does not raise it.
    /// </summary>
    [PerGame]
    public static partial event Action<ReferralNode>? OnAfterMilestoneExpired;

    /// <summary>Declared in sort order.</summary>
    public enum ReferralState
    {
        /// <summary>
        /// Value before Initialize. FindState never returns it.
        /// </summary>
        None = 0,
        JustInstalled = 1,
        MilestoneNeedsToBeCollected = 2,
        MilestoneInProgress = 3,
        MilestoneExpired = 4,
        MilestoneCompleted = 5,
    }

    /// <summary>True while the rows move.</summary>
    public bool LockInput { get; set; }

    public CanvasTransform SizeRect => m_SizeRect;

    public CanvasTransform TooltipAnchor => m_TooltipAnchor;

    public Referral? Data => m_Referral;

    private static InviterManager Inviter => InviterManager.Instance;

    public ReferralState GetReferralState() => m_ReferralState;

    public void Initialize(Referral referral)
    {
        UpdateReferralState(referral);
        var (install, milestone) = (Inviter.GetInstallRewardForReferral(referral), referral.MilestoneReward);
        m_JustInstalledNode.Show(referral, install);
        m_MilestoneNode.Show(referral, milestone);
        // No reward is passed here or for the expired node, since neither state has anything left
        // to collect.
        m_CompletedNode.Show(referral, null);
        m_MilestoneExpiredNode.Show(referral, null);
    }

    public void OnInstallRewardClicked()
    {
        // The last pattern accepts an index of 0 or more and names it. A negative index counts as
        // nothing to collect, and the click is dropped.
        if (m_Referral is not { } friend || m_IsCollectingInstall || LockInput
            || Inviter.GetInstallRewardIndexForReferral(friend) is not (>= 0 and var index))
            return;
        m_IsCollectingInstall = true;
        // Read before the request is sent, so the callback shows the reward as it was at the
        // click.
        var reward = Inviter.GetInstallRewardForReferral(friend);
        Inviter.CollectInstallReward(index, (items, successful) =>
        {
            m_IsCollectingInstall = false;
            OnCollected(reward, items, successful);
        });
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
    }

    public void OnMilestoneRewardClicked()
    {
        if (m_Referral is not { } friend)
            return;
        // Below the target a click asks for the explanation instead of the reward. This comes
        // before the check of LockInput, so it also works while the rows move. With 30 of 100
        // stars the tooltip event is raised; with 100 of 100 the reward is requested.
        if (friend.MilestoneProgress < friend.MilestoneTarget)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
            InvokeUtils.ProtectedInvoke(OnToolTipListeners, this);
            return;
        }
        if (m_IsCollectingMilestone || LockInput)
            return;
        m_IsCollectingMilestone = true;
        Inviter.CollectMilestoneReward(friend.FriendId, (items, successful) =>
        {
            m_IsCollectingMilestone = false;
            OnCollected(friend.MilestoneReward, items, successful);
        });
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
    }

    protected override void Frame()
    {
        if (m_ReferralState != ReferralState.MilestoneInProgress)
            return;
        var seconds = GetMilestoneProgressTimeLeft(m_Referral!);
        if (seconds > 0)
        {
            m_ProgressDurationLabel.Text = TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
            return;
        }
        // Changed before the event is raised. From the next frame on, the check at the top
        // returns, so one countdown raises the event once.
        m_ReferralState = ReferralState.MilestoneExpired;
        ShowState();
        InvokeUtils.ProtectedInvoke(OnAfterMilestoneExpiredListeners, this);
    }

    /// <summary>
    /// Whole seconds, rounded down from milliseconds: 1999 ms left gives 1, and 999 ms gives 0,
    /// which already counts as expired. A time in the past gives 0, and the upper bound keeps the
    /// cast from overflowing.
    /// </summary>
    private static int GetMilestoneProgressTimeLeft(Referral referral) => (int)Math.Clamp(
        (referral.Expiration - ServerTimeController.Instance.GetServerTimeMS()) / 1000, 0, int.MaxValue);

    /// <summary>
    /// The order of the checks matters. An uncollected install reward comes before everything about
    /// the milestone, even its expiry. A collected milestone is tested before the time, so it stays
    /// completed after the deadline. An earned but uncollected one does expire: 100 of 100 stars
    /// with 0 seconds left gives MilestoneExpired.
    /// </summary>
    private static ReferralState FindState(Referral referral)
    {
        var hasStars = referral.MilestoneProgress >= referral.MilestoneTarget;
        if (!Inviter.GetIsInstallRewardCollectedForReferral(referral))
            return ReferralState.JustInstalled;
        if (hasStars && referral.MilestoneRewardCollected)
            return ReferralState.MilestoneCompleted;
        if (GetMilestoneProgressTimeLeft(referral) < 1)
            return ReferralState.MilestoneExpired;
        return hasStars ? ReferralState.MilestoneNeedsToBeCollected : ReferralState.MilestoneInProgress;
    }

    /// <summary>
    /// Replaces friend and state together, so that ShowState never draws one with the other's old
    /// value.
    /// </summary>
    private void UpdateReferralState(Referral referral)
    {
        (m_Referral, m_ReferralState) = (referral, FindState(referral));
        ShowState();
    }

    /// <summary>
    /// Activates at most one of the four nodes. The milestone node serves two states, and isReady
    /// chooses between its variants. Frame calls this too, when only the state has changed.
    /// </summary>
    private void ShowState()
    {
        var isReady = m_ReferralState == ReferralState.MilestoneNeedsToBeCollected;
        m_JustInstalledNode.SetActive(m_ReferralState == ReferralState.JustInstalled, isShaking: true);
        m_MilestoneNode.SetActive(isReady || m_ReferralState == ReferralState.MilestoneInProgress, isReady);
        m_CompletedNode.SetActive(m_ReferralState == ReferralState.MilestoneCompleted, isShaking: false);
        m_MilestoneExpiredNode.SetActive(m_ReferralState == ReferralState.MilestoneExpired, isShaking: false);
        GameObjectUtils.LazySetActive(m_MilestoneReadyToCollectNode, isReady);
        GameObjectUtils.LazySetActive(m_MilestoneInProgressNode, !isReady);
        // Also guards the division below: with a target of 0 the fill and the label keep what they
        // showed before.
        if (m_Referral is not { MilestoneTarget: > 0 } friend)
            return;
        // The cast makes this a floating-point division. The cap keeps extra stars from
        // overfilling the bar: 40 of 100 gives a width of 76, and 150 of 100 stays at 190.
        var share = Math.Min(friend.MilestoneProgress / (float)friend.MilestoneTarget, 1);
        m_MilestoneFill.Size = m_MilestoneFill.Size with { X = share * FillWidth };
        m_MilestoneProgressLabel.Text = StringUtils.FormatNumbers(
            $"{friend.MilestoneProgress}/{friend.MilestoneTarget}");
    }

    /// <summary>
    /// Common end of both requests. The node may have been destroyed while the request was under
    /// way, so that is checked before anything is touched.
    /// </summary>
    private void OnCollected(RewardForClient? reward, ItemQuantity[]? items, bool successful)
    {
        if (!successful || !Live.Exists(this) || m_Referral is null)
            return;
        // Fetches the friend by id to get the data the manager holds now, and keeps the old object
        // if there is none. The state is updated before the event, so listeners already see the
        // new one.
        UpdateReferralState(Inviter.GetReferralFromId(m_Referral.FriendId) ?? m_Referral);
        InvokeUtils.ProtectedInvoke(OnRewardCollectedListeners, this);
        SceneUtils.DisplayPigOrRewardsModal(
            reward, items, () => InvokeUtils.ProtectedInvoke(OnAfterRewardCollectedListeners, this),
            reason: StringManager.Instance.GetString("RewardsModal:Invitation"));
    }
}
