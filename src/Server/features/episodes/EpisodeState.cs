namespace Marrowick.Server;

[Saved("episode")]
internal sealed class EpisodeState
{
    /// <summary>Episode of this season; null until episodes are unlocked.</summary>
    public EpisodeRecord? Running { get; set; }

    /// <summary>Ended episodes with unclaimed rewards, the oldest first.</summary>
    public List<EpisodeRecord> Ended { get; set; } = [];
}
