namespace Marrowick.Server;

/// <summary>Rewards for the invited player, as sent to the game.</summary>
/// <param name="ExpiresAt">Unix milliseconds.</param>
internal sealed record InviteeData(
    RewardAnswer InstallRewardForClient,
    RewardAnswer MilestoneRewardForClient,
    InviteeData.Player Invitor,
    int MilestoneTarget,
    bool InstallRewardClaimed,
    bool MilestoneRewardClaimed,
    long ExpiresAt)
{
    /// <summary>Null if the player was not invited.</summary>
    public static InviteeData? Describe(Turn turn)
    {
        if (turn.State<FriendState>().Inviter is not { } inviter)
            return null;
        var rules = turn.Rules.Get<FriendTable>().Friends;
        return new InviteeData(
            Rewards.Describe(turn, rules.Welcome)!,
            Rewards.Describe(turn, rules.OwnMilestone)!,
            Player.Describe(turn, inviter.PlayerId),
            rules.Stars,
            inviter.IsWelcomePaid,
            inviter.IsMilestonePaid,
            Friends.FindEnd(turn, inviter));
    }

    /// <summary>Public data of another player.</summary>
    internal sealed record Player(string Id, string DisplayName, int MementoId)
    {
        public static Player Describe(Turn turn, string id)
        {
            var (name, mementoId) = Profiles.Find(turn, id);
            return new Player(id, name, mementoId);
        }
    }
}
