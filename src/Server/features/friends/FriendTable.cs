namespace Marrowick.Server;

internal sealed record FriendTable(FriendTable.Invitations Friends)
{
    /// <summary>Reward ids.</summary>
    /// <param name="Invited">
    /// For the inviter, by number of friends. Its length is the maximum number of friends.
    /// </param>
    /// <param name="All">For the inviter when all friends have come.</param>
    /// <param name="Milestone">For the inviter when a friend has earned enough stars in time.</param>
    /// <param name="Welcome">For the invited player on arrival.</param>
    /// <param name="OwnMilestone">For the invited player's stars.</param>
    internal sealed record Invitations(
        int Stars, int Days, int[] Invited, int All, int Milestone, int Welcome, int OwnMilestone);
}
