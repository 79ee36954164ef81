namespace Marrowick.Server;

[Saved("events")]
internal sealed class EventState
{
    /// <summary>Runs that the player has played in. Kept beyond the end, so that a late shift cannot win anything again.</summary>
    public List<EventRecord> Runs { get; set; } = [];

    /// <summary>Ids of all events that the player has ever played.</summary>
    public List<int> Played { get; set; } = [];

    public EventRecord? Find(int runId) => Runs.Find(record => record.RunId == runId);
}
