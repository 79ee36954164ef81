namespace Marrowick.Server;

internal sealed record FriendTable(FriendTable.Invitations Friends)
{
    /// <summary>Reward ids.</summary>
    /// <param name="Invited">
    /// Reward of the inviter for each friend, in order. Its length is the maximum number of friends.
    /// </param>
    /// <param name="All">Reward of the inviter when all friends have come.</param>
    /// <param name="Milestone">Reward of the inviter when a friend has earned enough stars in time.</param>
    /// <param name="Welcome">Reward of the invited player on arrival.</param>
    /// <param name="OwnMilestone">Reward of the invited player for earning enough stars.</param>
    internal sealed record Invitations(
        int Stars, int Days, int[] Invited, int All, int Milestone, int Welcome, int OwnMilestone);
}
