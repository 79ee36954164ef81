using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Invites friends, knows who has come, and collects what the player gets for it. He gets something for each friend, for
/// the stars of each, and when as many have come as count.
/// </summary>
public sealed partial class InviterManager : InviteAFriendManager<InviterManager>
{
    private const string EventPrefix = "InviteAFriend.Invitee.";

    private readonly List<Action<bool>> m_OnGetReferralStateDoneHandlers = [];

    /// <summary>Who is to be told, by the number of the friend. Several rewards may be on their way.</summary>
    private readonly Dictionary<(bool IsMilestone, int Index), Action<ItemQuantity[]?, bool>> m_CollectCallbacks = [];

    private readonly InviteAFriendHttpController m_InviteAFriendHttpController;
    private CurrentReferralState? m_ReferralState;
    private Action<string?, ItemQuantity[]?>? m_GenerateAmazonRedeemCodeCallback;

    public InviterManager()
    {
        m_InviteAFriendHttpController = new InviteAFriendHttpController(
            referral: OnGetReferralStateFinished,
            collectReward: OnCollectRewardFinished,
            generateAmazonLink: OnGenerateAmazonRedeemCodeFinished);
        GameEventManager.AddObserver<OnGameRestart>(Forget);
    }

    /// <summary>The list of events shows what is held here.</summary>
    public bool ReferralStateSyncedToEventsUI { get; set; }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnGameRestart>(Forget);
        base.Destroy();
    }

    /// <summary>All who ask while the server is being asked get the same answer.</summary>
    /// <param name="onGetReferralStateDone">Hears whether there is something to show.</param>
    /// <param name="forceUpdate">Otherwise what is held is good enough.</param>
    public void GetReferralState(Action<bool> onGetReferralStateDone, bool forceUpdate)
    {
        if (!forceUpdate && m_ReferralState is not null)
        {
            InvokeUtils.ProtectedInvoke(onGetReferralStateDone, true);
            return;
        }
        m_OnGetReferralStateDoneHandlers.Add(onGetReferralStateDone);
        if (m_OnGetReferralStateDoneHandlers.Count == 1)
            m_InviteAFriendHttpController.IssueGetCurrentReferral();
    }

    public void RemoveGetReferralStateListener(Action<bool> onGetReferralStateDone) =>
        m_OnGetReferralStateDoneHandlers.Remove(onGetReferralStateDone);

    public bool GetHasReferralState() => m_ReferralState is not null;

    /// <summary>Gives the player a link for a friend.</summary>
    public void SendInvite()
    {
        if (m_ReferralState is not { } state || PlayerDataController.Instance.Player is not { } player)
            return;
        // A name may hold signs that mean something in a link.
        var parameters = string.Format(
            "{0}={1}&{2}={3}&{4}={5}",
            DeepLinkManager.kReferralCodeParam, state.InviteReferralCode,
            DeepLinkManager.kInviterName, Uri.EscapeDataString(player.DisplayName),
            DeepLinkManager.kMementoId, player.MementoId);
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

    /// <param name="nthReward">The number of these rewards for the one that comes when all friends have come.</param>
    public void CollectInstallReward(int nthReward, Action<ItemQuantity[]?, bool> onCollectRewardFinished)
    {
        if (m_ReferralState is null)
            return;
        m_CollectCallbacks[(false, nthReward)] = onCollectRewardFinished;
        m_InviteAFriendHttpController.CollectInstallReward(nthReward);
        LogEvent(nameof(CollectInstallReward));
    }

    public void CollectMilestoneReward(string inviteeId, Action<ItemQuantity[]?, bool> onCollectRewardFinished)
    {
        var index = Array.FindIndex(GetCurrentReferrals(), friend => friend.FriendId == inviteeId);
        if (index < 0)
            return;
        m_CollectCallbacks[(true, index)] = onCollectRewardFinished;
        m_InviteAFriendHttpController.CollectMilestoneReward(inviteeId, index);
        LogEvent(nameof(CollectMilestoneReward));
    }

    /// <param name="onGenerateAmazonRedeemCodeFinished">
    /// Gets the code, or what comes in its place, or neither; nothing after a failure, of which the player hears.
    /// </param>
    public void GenerateAmazonIncentivesRedeemCode(Action<string?, ItemQuantity[]?> onGenerateAmazonRedeemCodeFinished)
    {
        if (m_GenerateAmazonRedeemCodeCallback is not null)
            return;
        m_GenerateAmazonRedeemCodeCallback = onGenerateAmazonRedeemCodeFinished;
        m_InviteAFriendHttpController.GenerateAmazonIncentivesRewardCode();
    }

    public void SetAmazonIncentivesReferralCode(string? referralCode)
    {
        if (m_ReferralState is { } state)
            state.AmazonIncentivesReferralCode = referralCode;
    }

    /// <summary>Another player may log in.</summary>
    private void Forget(GameEvent gameEvent)
    {
        m_ReferralState = null;
        m_OnGetReferralStateDoneHandlers.Clear();
        m_CollectCallbacks.Clear();
        m_GenerateAmazonRedeemCodeCallback = null;
        ReferralStateSyncedToEventsUI = false;
    }

    private void OnGetReferralStateFinished(CurrentReferralState? state, bool successful)
    {
        if (successful)
            m_ReferralState = state;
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
        InvokeUtils.ProtectedInvoke(m_CollectCallbacks.GetValueOrDefault(asked), rewards, successful);
    }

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
        m_GenerateAmazonRedeemCodeCallback = null;
        if (successful)
        {
            if (string.IsNullOrEmpty(redeemCode) && rewards is not null && m_ReferralState is { } state)
                state.InstallCapRewardClaimed = true;
            InvokeUtils.ProtectedInvoke(callback, redeemCode, rewards);
        }
        if (!successful || !string.IsNullOrEmpty(errorMessage))
            SceneUtils.DisplayGenericMessagePopup(
                texts.GetString("ServiceUnavailable:Title"),
                successful ? errorMessage! : texts.GetString("Network:ConnectionLostModal:Message"));
    }

    /// <summary>Each friend is told of twice by this device: when he has come, and when he has his stars.</summary>
    private void LogCPEHooksIfNeeded()
    {
        foreach (var friend in GetCurrentReferrals())
        {
            LogOnce("CPE_IAF_Invite_Success", $"InviteSuccess{friend.FriendId}");
            if (friend.MilestoneProgress >= friend.MilestoneTarget)
                LogOnce("CPE_IAF_Invited_Player_Achieved_Milestone", $"InvitedPlayerMilestoneSuccess{friend.FriendId}");
        }

        static void LogOnce(string name, string key)
        {
            if (Runtime.Preferences.GetInteger(key) != 0)
                return;
            VeskaAppTrackingManager.Instance.TrackEvent(name);
            Runtime.Preferences.SetInteger(key, 1);
        }
    }

    private void LogEvent(string name) => VudUDI.Instance.VeskaMarketing?.LogEvent(
        EventPrefix + name,
        new Dictionary<string, object?> { ["num_successful_invitees"] = GetCurrentReferrals().Length });
}
