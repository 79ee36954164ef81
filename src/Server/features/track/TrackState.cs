namespace Marrowick.Server;

[Saved("track")]
internal sealed class TrackState
{
    /// <summary>Run that this progress belongs to.</summary>
    public Run Run { get; set; }

    public int Wins { get; set; }

    /// <summary>Indexes of collected rewards; the last index is the reward for all others.</summary>
    public List<int> Collected { get; set; } = [];
}
