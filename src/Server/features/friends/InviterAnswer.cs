/*
 * Builds what the inviter sees: the rewards, which of them were collected, the invitation code and
 * the progress of each friend. Friends.Show calls Describe once the feature is unlocked and
 * otherwise sends null. Describe combines the FriendTable rules with the player's FriendState, and
 * Referral does the same for a single friend. Reading can also write, since Friends.FindCode
 * creates the code if there is none yet.
 */
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="Data">Null before the player can invite friends.</param>
internal sealed record InviterAnswer(InviterAnswer.Standing? Data)
{
    public static Standing Describe(Turn turn)
    {
        var (rules, state) = (turn.Rules.Get<FriendTable>().Friends, turn.State<FriendState>());
        // The collected flags have one place for each possible friend, not for each actual one.
        // With three rewards and two friends, of whom only the first was paid for, they are true,
        // false, false.
        return new Standing(
            rules.Invited.Length,
            Array.ConvertAll(rules.Invited, id => Rewards.Describe(turn, id)!),
            [.. rules.Invited.Select((_, i) => i < state.Invited.Count && state.Invited[i].IsWelcomePaid)],
            Rewards.Describe(turn, rules.All)!,
            Rewards.Describe(turn, rules.Welcome)!,
            Friends.FindCode(turn),
            [.. state.Invited.Select(friend => Referral.Describe(turn, friend))],
            state.IsLastRewardPaid,
            GiftCards.DescribeForFriends(turn));
    }

    /// <summary>Progress with invitations, as sent to the game.</summary>
    /// <param name="Cap">Maximum number of friends.</param>
    internal sealed record Standing(
        int Cap,
        RewardAnswer[] InstallRewards,
        bool[] InstallRewardsCollected,
        RewardAnswer InstallsMetaReward,
        RewardAnswer InviteeInstallReward,
        string InviteReferralCode,
        Referral[] Referrals,
        bool InstallCapRewardClaimed,
        [property: JsonIgnore] GiftCards.Offer? Card)
    {
        public int ConfigId => 1;

        /// <summary>Never expires.</summary>
        public long ExpiresAt => 0;

        public long CanCollectAt => 0;

        /// <summary>
        /// Card itself is left out of the JSON; the game sees it only through this and the other
        /// properties derived from it, which give false, 0 or null without a card.
        /// </summary>
        public bool AmazonMomentsAvailable => Card is not null;

        public bool AmazonIncentivesAvailable => Card is not null;

        /// <summary>
        /// Repeats InstallCapRewardClaimed under a second name, so the two cannot differ.
        /// </summary>
        public bool IsMetaRewardCollected => InstallCapRewardClaimed;

        public int InstallMetaRewardUsdValue => Card?.Worth ?? 0;

        public string? AmazonIncentivesCode => Card?.Code;

        public GiftCards.Balance? AmazonIncentivesBalance => Card?.Left;
    }

    internal sealed record Referral(InviteeData.Player Player, Milestone MilestoneStatus, RewardAnswer InvitorRewardForInviteeMilestone)
    {
        public static Referral Describe(Turn turn, FriendState.Friendship friend)
        {
            var rules = turn.Rules.Get<FriendTable>().Friends;
            // Progress is the stored number of stars and may exceed the target. Once the target is
            // reached, FindEnd gives an end at least one day from now, so the game does not show a
            // reached reward as expired.
            return new Referral(
                InviteeData.Player.Describe(turn, friend.PlayerId),
                new Milestone(friend.Stars, rules.Stars, friend.IsMilestonePaid, Friends.FindEnd(turn, friend)),
                Rewards.Describe(turn, rules.Milestone)!);
        }
    }

    internal sealed record Milestone(int Progress, int Target, bool RewardCollected, long ExpiresAt);
}
