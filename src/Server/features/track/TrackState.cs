namespace Marrowick.Server;

[Saved("track")]
internal sealed class TrackState
{
    /// <summary>That the rest belongs to.</summary>
    public Run Run { get; set; }

    public int Wins { get; set; }

    /// <summary>Indexes of the rewards that the player has had; the last is that for all others.</summary>
    public List<int> Collected { get; set; } = [];
}
