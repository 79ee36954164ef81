namespace Marrowick.Server;

internal sealed record TrackTable(TrackTable.Track MilestoneTrack)
{
    /// <param name="After">Level whose first star unlocks it.</param>
    /// <param name="MetaRewardId">Reward for having collected all others.</param>
    internal sealed record Track(string After, Step[] Steps, int MetaRewardId);

    internal sealed record Step(int Wins, int RewardId);
}
