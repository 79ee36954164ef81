namespace Marrowick.Server;

[Saved("inbox")]
internal sealed class InboxState
{
    /// <summary>The newest is the last.</summary>
    public List<Entry> Letters { get; set; } = [];

    /// <param name="SentAt">Unix milliseconds.</param>
    internal sealed record Entry(string Id, long SentAt, Letter Letter);
}
