namespace Marrowick.Server;

internal sealed record TrackTable(TrackTable.Track MilestoneTrack)
{
    /// <param name="After">The level after whose first star it opens.</param>
    /// <param name="MetaRewardId">For whoever has collected all others.</param>
    internal sealed record Track(string After, Step[] Steps, int MetaRewardId);

    internal sealed record Step(int Wins, int RewardId);
}
