namespace Marrowick.Server;

internal sealed record FriendTable(FriendTable.Invitations Friends)
{
    /// <summary>Each id is that of a reward.</summary>
    /// <param name="Invited">The inviter's for each friend who comes. No more friends count than there are rewards.</param>
    /// <param name="All">His when all have come.</param>
    /// <param name="Milestone">His for each friend who has earned so many stars in time.</param>
    /// <param name="Welcome">The friend's for coming.</param>
    /// <param name="OwnMilestone">The friend's for the stars.</param>
    internal sealed record Invitations(
        int Stars, int Days, int[] Invited, int All, int Milestone, int Welcome, int OwnMilestone);
}
