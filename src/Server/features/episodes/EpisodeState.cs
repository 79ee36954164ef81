namespace Marrowick.Server;

[Saved("episode")]
internal sealed class EpisodeState
{
    /// <summary>That of this season; none before episodes open to the player.</summary>
    public EpisodeRecord? Running { get; set; }

    /// <summary>Those that are over, and have something left for him. The oldest comes first.</summary>
    public List<EpisodeRecord> Ended { get; set; } = [];
}
