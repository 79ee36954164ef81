/*
 * Turns invitation calls into server requests and passes the outcome to a delegate given at
 * construction. A delegate left out means that its result is dropped, so a caller supplies those
 * it needs. The three collect methods share one success handler and one failure handler; listeners
 * tell them apart by the request they get back. Rewards are booked here, except those that come in
 * place of a gift card code.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for invitations and reports their results.</summary>
public sealed class InviteAFriendHttpController(
    InviteAFriendHttpController.ReferralRequestDelegate? referral = null,
    InviteAFriendHttpController.CollectRewardDelegate? collectReward = null,
    InviteAFriendHttpController.LinkReferralDelegate? linkReferral = null,
    InviteAFriendHttpController.GenerateAmazonLinkDelegate? generateAmazonLink = null,
    InviteAFriendHttpController.GetInviteeDelegate? getInvitee = null,
    InviteAFriendHttpController.SendInviteDelegate? sendInvite = null)
{
    public delegate void ReferralRequestDelegate(CurrentReferralState? state, bool successful);

    /// <param name="request">Contains the index of the requested reward.</param>
    public delegate void CollectRewardDelegate(
        HttpRequest request, ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful);

    public delegate void LinkReferralDelegate(bool successful, LinkReferralResponse? response);

    /// <param name="rewards">Replacement for the code, or null.</param>
    public delegate void GenerateAmazonLinkDelegate(
        bool successful, string? redeemCode, ItemQuantity[]? rewards, string? errorMessage);

    public delegate void GetInviteeDelegate(bool successful, InviteeData? data);

    public delegate void SendInviteDelegate(bool successful);

    /// <summary>The names are parts of URLs.</summary>
    public enum InviteeRewardType
    {
        install = 0,
        milestone = 1,
    }

    /// <summary>
    /// A failure is reported as a null state with false.
    /// </summary>
    public void IssueGetCurrentReferral() => Send(new GetReferralRequest(
        HttpUtils.IfSuccessful<GetReferralResponse>((_, response) => referral?.Invoke(response.ReferralState, true)),
        (_, _, _) => referral?.Invoke(null, false)));

    /// <summary>
    /// The index travels in the request, which comes back to the listener with the result.
    /// </summary>
    public void CollectInstallReward(int rewardIndex) =>
        Send(new CollectInstallRewardRequest(rewardIndex, Collected, CollectFailed));

    public void CollectMilestoneReward(string inviteeId, int rewardIndex) =>
        Send(new CollectMilestoneRewardRequest(inviteeId, rewardIndex, Collected, CollectFailed));

    /// <summary>
    /// Reports through the same delegate as the inviter's rewards; InviteeManager recognises its
    /// own by the request type.
    /// </summary>
    public void CollectInviteeReward(InviteeRewardType rewardType) =>
        Send(new CollectInviteeRewardRequest(rewardType, Collected, CollectFailed));

    /// <summary>
    /// Success here means that the request was answered. The response may still lack invitee data,
    /// which InviteeManager treats as a rejected code.
    /// </summary>
    public void SendLinkReferralRequest(string referralCode) => Send(new LinkReferralRequest(
        referralCode,
        HttpUtils.IfSuccessful<LinkReferralResponse>((_, response) => linkReferral?.Invoke(true, response)),
        (_, _, _) => linkReferral?.Invoke(false, null)));

    /// <summary>
    /// The referral state in the response is not passed on; the listener learns just whether the
    /// invitation succeeded.
    /// </summary>
    public void SendInvite() => Send(new InviteRequest(
        HttpUtils.IfSuccessful<GetReferralResponse>((_, _) => sendInvite?.Invoke(true)),
        (_, _, _) => sendInvite?.Invoke(false)));

    /// <summary>
    /// A success may carry null data, which InviteeManager takes to mean that the player was not
    /// invited. The flag is therefore needed to tell this from a failure.
    /// </summary>
    public void GetInvitee(string inviteeId) => Send(new GetInviteeRequest(
        inviteeId,
        HttpUtils.IfSuccessful<GetInviteeResponse>((_, response) => getInvitee?.Invoke(true, response.InviteeData)),
        (_, _, _) => getInvitee?.Invoke(false, null)));

    /// <summary>The caller adds a replacement reward to the inventory.</summary>
    public void GenerateAmazonIncentivesRewardCode() => Send(new GenerateIAFAmazonIncentivesCodeRequest(
        HttpUtils.IfSuccessful<GenerateIAFAmazonIncentivesCodeResponse>((_, response) => generateAmazonLink?.Invoke(
            true, response.ReferralCode, response.Rewards is { Length: > 0 } rewards ? rewards : null, response.ErrorMessage)),
        (_, _, _) => generateAmazonLink?.Invoke(false, null, null, null)));

    private static void Send(HttpRequest request) => SessionManager.Instance.ApiRequest(request);

    /// <summary>Adds the rewards to the inventory before it calls the listener.</summary>
    private SuccessHandler Collected => HttpUtils.IfSuccessful<CollectRewardsResponse>((request, response) =>
    {
        // Inventory, boosts, mementos and quests are updated before the delegate runs, so a
        // listener that reads them sees the new values.
        PlayerDataUtils.CollectRewardItems(response.Rewards);
        // A missing or empty list leaves the running boosts alone instead of replacing them with
        // nothing.
        if (response.ActiveTotems is { Length: > 0 } totems)
            PlayerDataController.Instance.ReplaceActiveTotemBoosts(totems);
        PlayerDataController.Instance.AddUpdatedMementos(response.UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        // The listener gets the boosts as received, so the array may be null or empty.
        collectReward?.Invoke(request, response.Rewards, response.ActiveTotems, true);
    });

    /// <summary>
    /// Hands back the request so that the listener knows which reward failed. The error code and
    /// message are dropped.
    /// </summary>
    private void CollectFailed(HttpRequest request, long code, string message) =>
        collectReward?.Invoke(request, null, null, false);
}
