/*
 * Keeps the last referral state received from the server and turns the player's actions into
 * requests through one InviteAFriendHttpController, whose three callbacks lead to the private
 * "Finished" methods. Loading, collecting and asking for a gift card each take a callback, which
 * is stored until the answer arrives. A collected reward is marked in the cached state in place,
 * without another load, and InviterStateChanged is posted. Inviting and collecting need a loaded
 * state, so GetReferralState has to succeed first. ForgetPlayer drops the state and the waiting
 * callbacks.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Invites friends, lists those who have joined, and collects the rewards: for each friend, for a friend's stars, and
/// for the full number of friends.
/// </summary>
public sealed partial class InviterManager : InviteAFriendManager<InviterManager>
{
    private const string EventPrefix = "InviteAFriend.Invitee.";

    /// <summary>
    /// Callers waiting for a load. While the list is not empty a request is running, so only the
    /// call that brings the count to one sends it.
    /// </summary>
    private readonly List<Action<bool>> m_OnGetReferralStateDoneHandlers = [];

    /// <summary>Callbacks by reward. Several requests may be pending.</summary>
    private readonly Dictionary<(bool IsMilestone, int Index), Action<ItemQuantity[]?, bool>> m_CollectCallbacks = [];

    private readonly InviteAFriendHttpController m_InviteAFriendHttpController;
    /// <summary>
    /// Null until a load brings a state, and again after ForgetPlayer.
    /// </summary>
    private CurrentReferralState? m_ReferralState;
    /// <summary>
    /// Not null while a code is being requested, which is what blocks a second request.
    /// </summary>
    private Action<string?, ItemQuantity[]?>? m_GenerateAmazonRedeemCodeCallback;

    public InviterManager()
    {
        m_InviteAFriendHttpController = new InviteAFriendHttpController(
            referral: OnGetReferralStateFinished,
            collectReward: OnCollectRewardFinished,
            generateAmazonLink: OnGenerateAmazonRedeemCodeFinished);
    }

    /// <summary>Whether the event list shows the current state.</summary>
    public bool ReferralStateSyncedToEventsUI { get; set; }

    /// <summary>Loads the state. Calls during a request share its response.</summary>
    /// <param name="onGetReferralStateDone">Called with whether there is a state.</param>
    /// <param name="forceUpdate">Ignores the cached state.</param>
    public void GetReferralState(Action<bool> onGetReferralStateDone, bool forceUpdate)
    {
        if (!forceUpdate && m_ReferralState is not null)
        {
            // Answered from the cache: nothing is sent, and the handler is not stored.
            InvokeUtils.ProtectedInvoke(onGetReferralStateDone, true);
            return;
        }
        m_OnGetReferralStateDoneHandlers.Add(onGetReferralStateDone);
        // Two calls in a row bring the count to 1 and then 2, and only the first sends a request.
        // A forced call during a request joins it too.
        if (m_OnGetReferralStateDoneHandlers.Count == 1)
            m_InviteAFriendHttpController.IssueGetCurrentReferral();
    }

    /// <summary>
    /// For callers that go away before the answer. The request itself goes on and still updates the
    /// cached state.
    /// </summary>
    public void RemoveGetReferralStateListener(Action<bool> onGetReferralStateDone) =>
        m_OnGetReferralStateDoneHandlers.Remove(onGetReferralStateDone);

    public bool GetHasReferralState() => m_ReferralState is not null;

    /// <summary>Creates a link for a friend and shares it.</summary>
    public void SendInvite()
    {
        // The state supplies the referral code and the player the name and memento, so no link can
        // be built without both.
        if (m_ReferralState is not { } state || PlayerDataController.Instance.Player is not { } player)
            return;
        // A name may contain characters that have a meaning in links.
        var parameters = string.Format(
            "{0}={1}&{2}={3}&{4}={5}",
            DeepLinkManager.kReferralCodeParam, state.InviteReferralCode,
            DeepLinkManager.kInviterName, Uri.EscapeDataString(player.DisplayName),
            DeepLinkManager.kMementoId, player.MementoId);
        // The share dialog has to wait for the link and opens in the callback. The report to the
        // server below does not wait for either.
        DeepLinkManager.Instance.GetShortLinkAsync(DeepLinkManager.kUrlPath_ReceiveFriendInvite, parameters, link =>
        {
            var texts = StringManager.Instance;
            NativeMessagingUtils.ShareMessage(
                texts.GetString("InviteAFriend:ShareMessage", [link]),
                texts.GetString("InviteAFriend:Subject"),
                texts.GetString("InviteAFriend:ChooserTitle"));
            LogEvent("InviteSendDialogOpened");
        });
        m_InviteAFriendHttpController.SendInvite();
    }

    /// <param name="nthReward">Index of the friend. The number of friends stands for the final reward.</param>
    public void CollectInstallReward(int nthReward, Action<ItemQuantity[]?, bool> onCollectRewardFinished)
    {
        // The callback is not called in this case, so a caller must not wait for it without a
        // state.
        if (m_ReferralState is null)
            return;
        // OnCollectRewardFinished rebuilds this key from the request. With three friends, (false,
        // 0) to (false, 2) are their rewards and (false, 3) is the final one. Asking again for the
        // same index replaces the earlier callback.
        m_CollectCallbacks[(false, nthReward)] = onCollectRewardFinished;
        m_InviteAFriendHttpController.CollectInstallReward(nthReward);
        LogEvent(nameof(CollectInstallReward));
    }

    public void CollectMilestoneReward(string inviteeId, Action<ItemQuantity[]?, bool> onCollectRewardFinished)
    {
        // The index is the callback key, and later finds the friend whose reward is marked as
        // collected. An unknown id gives -1 and ends here without a callback.
        var index = Array.FindIndex(GetCurrentReferrals(), friend => friend.FriendId == inviteeId);
        if (index < 0)
            return;
        m_CollectCallbacks[(true, index)] = onCollectRewardFinished;
        m_InviteAFriendHttpController.CollectMilestoneReward(inviteeId, index);
        LogEvent(nameof(CollectMilestoneReward));
    }

    /// <param name="onGenerateAmazonRedeemCodeFinished">
    /// Receives the code, a replacement, or neither. After a failure both are null, and the player sees an error.
    /// </param>
    public void GenerateAmazonIncentivesRedeemCode(Action<string?, ItemQuantity[]?> onGenerateAmazonRedeemCodeFinished)
    {
        // A call during a running request is dropped together with its callback.
        if (m_GenerateAmazonRedeemCodeCallback is not null)
            return;
        m_GenerateAmazonRedeemCodeCallback = onGenerateAmazonRedeemCodeFinished;
        m_InviteAFriendHttpController.GenerateAmazonIncentivesRewardCode();
    }

    public void SetAmazonIncentivesReferralCode(string? referralCode)
    {
        // Changes only the cached state. InviterStateChanged is not posted, so the caller has to
        // refresh what it shows.
        if (m_ReferralState is { } state)
            state.AmazonIncentivesReferralCode = referralCode;
    }

    /// <summary>
    /// Waiting callbacks are dropped without being called. Emptying the handler list also lets the
    /// next GetReferralState send a request instead of joining an old one.
    /// </summary>
    public override void ForgetPlayer()
    {
        m_ReferralState = null;
        m_OnGetReferralStateDoneHandlers.Clear();
        m_CollectCallbacks.Clear();
        m_GenerateAmazonRedeemCodeCallback = null;
        ReferralStateSyncedToEventsUI = false;
    }

    private void OnGetReferralStateFinished(CurrentReferralState? state, bool successful)
    {
        // A failure keeps the earlier state, although the handlers are told false. A success
        // without a state clears it.
        if (successful)
            m_ReferralState = state;
        // Copied and cleared before the loop, because a handler may call GetReferralState again.
        // Adding to the list during the loop would throw, and the count must be back at zero for a
        // new request to be sent.
        var waiting = m_OnGetReferralStateDoneHandlers.ToArray();
        m_OnGetReferralStateDoneHandlers.Clear();
        foreach (var handler in waiting)
            InvokeUtils.ProtectedInvoke(handler, successful && state is not null);
        LogCPEHooksIfNeeded();
        InviterStateChanged.Post();
    }

    private void OnCollectRewardFinished(
        HttpRequest request, ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful)
    {
        // The request carries its own index, so several rewards can be pending and their answers
        // may come in any order.
        var asked = request is CollectMilestoneRewardRequest milestone
            ? (IsMilestone: true, Index: milestone.RewardIndex)
            : (IsMilestone: false, Index: ((CollectInstallRewardRequest)request).RewardIndex);
        if (successful && m_ReferralState is { } state)
        {
            if (!asked.IsMilestone)
                MarkInstallRewardCollected(state, asked.Index);
            else if (asked.Index < state.Referrals.Length)
                state.Referrals[asked.Index].MilestoneRewardCollected = true;
            InviterStateChanged.Post();
        }
        // Called after the state is marked, so a callback that reads the state already sees the
        // reward as collected. Failures are passed on as well.
        InvokeUtils.ProtectedInvoke(m_CollectCallbacks.GetValueOrDefault(asked), rewards, successful);
    }

    /// <summary>
    /// An index past the last friend means the final reward. With three entries, 1 marks the second
    /// friend and 3 sets InstallCapRewardClaimed.
    /// </summary>
    private static void MarkInstallRewardCollected(CurrentReferralState state, int index)
    {
        if (index < state.InstallRewardsCollected.Length)
            state.InstallRewardsCollected[index] = true;
        else
            state.InstallCapRewardClaimed = true;
    }

    private void OnGenerateAmazonRedeemCodeFinished(
        bool successful, string? redeemCode, ItemQuantity[]? rewards, string? errorMessage)
    {
        var (callback, texts) = (m_GenerateAmazonRedeemCodeCallback, StringManager.Instance);
        // Cleared before the callback runs, so that the callback can start a new request.
        m_GenerateAmazonRedeemCodeCallback = null;
        if (successful)
        {
            // Rewards without a code are the replacement for a gift card. They count as the final
            // reward, which is therefore marked as claimed.
            if (string.IsNullOrEmpty(redeemCode) && rewards is not null && m_ReferralState is { } state)
                state.InstallCapRewardClaimed = true;
            InvokeUtils.ProtectedInvoke(callback, redeemCode, rewards);
        }
        // A successful answer can carry an error message too, which is shown after the callback. A
        // failure shows the general text for a lost connection instead.
        if (!successful || !string.IsNullOrEmpty(errorMessage))
            SceneUtils.DisplayGenericMessagePopup(
                texts.GetString("ServiceUnavailable:Title"),
                successful ? errorMessage! : texts.GetString("Network:ConnectionLostModal:Message"));
    }

    /// <summary>Reports each friend twice per device: on joining and on earning the stars.</summary>
    private void LogCPEHooksIfNeeded()
    {
        foreach (var friend in GetCurrentReferrals())
        {
            LogOnce("CPE_IAF_Invite_Success", $"InviteSuccess{friend.FriendId}");
            if (friend.MilestoneProgress >= friend.MilestoneTarget)
                LogOnce("CPE_IAF_Invited_Player_Achieved_Milestone", $"InvitedPlayerMilestoneSuccess{friend.FriendId}");
        }

        // The stored flag stops the event from being sent again at the next load. The key ends
        // with the friend's id, so friends are counted separately.
        static void LogOnce(string name, string key)
        {
            if (Runtime.Preferences.GetInteger(key) != 0)
                return;
            VeskaAppTrackingManager.Instance.TrackEvent(name);
            Runtime.Preferences.SetInteger(key, 1);
        }
    }

    /// <summary>
    /// Two callers pass their own method name, giving for example
    /// InviteAFriend.Invitee.CollectInstallReward, so renaming those methods changes the reported
    /// events. Nothing is logged while VeskaMarketing is null.
    /// </summary>
    private void LogEvent(string name) => VudUDI.Instance.VeskaMarketing?.LogEvent(
        EventPrefix + name,
        new Dictionary<string, object?> { ["num_successful_invitees"] = GetCurrentReferrals().Length });
}
