namespace Marrowick.Server;

[Saved("events")]
internal sealed class EventState
{
    /// <summary>Runs that the player has played in. Removed when all prizes were collected.</summary>
    public List<EventRecord> Runs { get; set; } = [];

    /// <summary>Ids of all events that the player has ever played.</summary>
    public List<int> Played { get; set; } = [];

    public EventRecord? Find(int runId) => Runs.Find(record => record.RunId == runId);
}
