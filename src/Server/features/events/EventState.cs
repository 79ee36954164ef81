namespace Marrowick.Server;

[Saved("events")]
internal sealed class EventState
{
    /// <summary>Runs in which the player has played a level. They stay until he has had all that he won there.</summary>
    public List<EventRecord> Runs { get; set; } = [];

    /// <summary>Ids of the events that he has ever played.</summary>
    public List<int> Played { get; set; } = [];

    public EventRecord? Find(int runId) => Runs.Find(record => record.RunId == runId);
}
