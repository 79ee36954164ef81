/*
 * Pays both sides of an invitation: the inviter for each arrival, for a full list and for a
 * friend's stars, the invited player for joining and for their own stars. The inviter's calls look
 * in Invited, the invited player's in Inviter, and both belong to the calling player's own
 * FriendState. A paid flag there is set along with each grant, which is why a repeated call grants
 * nothing.
 */
namespace Marrowick.Server;

/// <summary>Rewards for inviting friends. Each is paid once; repeated calls return nothing.</summary>
internal static class FriendRewards
{
    /// <param name="request">
    /// Its index is that of the friend, or the number of friends for the reward for having invited all.
    /// </param>
    [Call("game/referral/invitor/rewards/install")]
    public static RewardsAnswer CollectForComing(Turn turn, IndexRequest request)
    {
        var (rules, state) = (turn.Rules.Get<FriendTable>().Friends, turn.State<FriendState>());
        var (index, all) = (request.Index, rules.Invited.Length);
        // With three rewards, index 0 needs one friend and index 2 needs three. Index 3 stands for
        // the reward for all, and Min lowers its requirement from four to three. Past this check,
        // a friend exists at each index below the length.
        if (index < 0 || index > all || state.Invited.Count < Math.Min(index + 1, all))
            throw new RefusedException($"no friend has earned the reward {index} yet");
        if (index == all)
            PayForAll(turn);
        else if (!state.Invited[index].IsWelcomePaid)
        {
            state.Invited[index].IsWelcomePaid = true;
            turn.Grant(Rewards.ById(rules.Invited[index]));
        }
        return new RewardsAnswer(turn.Granted);
    }

    /// <summary>
    /// An id that is not among the player's invited friends gives null, which PayForStars refuses.
    /// </summary>
    [Call("game/referral/invitor/rewards/milestone")]
    public static RewardsAnswer CollectForStars(Turn turn, FriendRequest request) => PayForStars(
        turn,
        turn.State<FriendState>().Invited.Find(friend => friend.PlayerId == request.InviteeId),
        turn.Rules.Get<FriendTable>().Friends.Milestone);

    [Call("game/referral/invitee/rewards/install")]
    public static RewardsAnswer CollectWelcome(Turn turn)
    {
        var inviter = turn.State<FriendState>().Inviter ?? throw new RefusedException("nobody has invited this player");
        if (!inviter.IsWelcomePaid)
            turn.Grant(Rewards.ById(turn.Rules.Get<FriendTable>().Friends.Welcome));
        inviter.IsWelcomePaid = true;
        return new RewardsAnswer(turn.Granted);
    }

    [Call("game/referral/invitee/rewards/milestone")]
    public static RewardsAnswer CollectForOwnStars(Turn turn) => PayForStars(
        turn, turn.State<FriendState>().Inviter, turn.Rules.Get<FriendTable>().Friends.OwnMilestone);

    /// <summary>Returns whether the player can collect a reward for invited friends.</summary>
    public static bool AreWaiting(Turn turn)
    {
        // True as long as something is left to collect; Friends.DisableIfAlone then keeps
        // invitations switched on. The reward for all counts only if neither it nor a gift card
        // was given.
        var state = turn.State<FriendState>();
        return HasInvitedAll(turn) && !state.IsLastRewardPaid && !state.HasGiftCard
            || state.Invited.Exists(friend => !friend.IsWelcomePaid
                || !friend.IsMilestonePaid && Friends.HasReachedMilestone(turn, friend));
    }

    /// <summary>
    /// Counts friends who have joined, whether or not their arrival rewards were collected.
    /// </summary>
    public static bool HasInvitedAll(Turn turn) =>
        turn.State<FriendState>().Invited.Count >= turn.Rules.Get<FriendTable>().Friends.Invited.Length;

    /// <summary>
    /// Does not check that all friends have come, so the caller must do that first, as
    /// CollectForComing does. With a gift card nothing is granted, but the reward is still marked
    /// as paid.
    /// </summary>
    public static void PayForAll(Turn turn)
    {
        var state = turn.State<FriendState>();
        // A gift card replaces this reward.
        if (!state.IsLastRewardPaid && !state.HasGiftCard)
            turn.Grant(Rewards.ById(turn.Rules.Get<FriendTable>().Friends.All));
        state.IsLastRewardPaid = true;
    }

    /// <summary>
    /// Shared by both sides; the caller picks the friendship and the reward. The deadline is not
    /// checked here: Friends.CountNewStars stops updating Stars after Until, so a milestone reached
    /// in time can still be collected later.
    /// </summary>
    private static RewardsAnswer PayForStars(Turn turn, FriendState.Friendship? friendship, int rewardId)
    {
        if (friendship is null || !Friends.HasReachedMilestone(turn, friendship))
            throw new RefusedException("there are too few stars for that");
        if (!friendship.IsMilestonePaid)
            turn.Grant(Rewards.ById(rewardId));
        friendship.IsMilestonePaid = true;
        return new RewardsAnswer(turn.Granted);
    }

    internal sealed record IndexRequest(int Index);

    internal sealed record FriendRequest(string InviteeId);

    internal sealed record RewardsAnswer(ItemQuantity[] Rewards);
}
