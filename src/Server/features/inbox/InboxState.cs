namespace Marrowick.Server;

[Saved("inbox")]
internal sealed class InboxState
{
    /// <summary>The newest is the last.</summary>
    public List<Entry> Letters { get; set; } = [];

    public bool IsWelcomed { get; set; }

    /// <summary>The last one that Nell has written about.</summary>
    public long Season { get; set; }

    /// <summary>Unix milliseconds: see <see cref="MailboxClip"/>.</summary>
    public long ClipWatchedAt { get; set; }

    /// <param name="SentAt">Unix milliseconds.</param>
    internal sealed record Entry(string Id, long SentAt, Letter Letter)
    {
        public bool IsRead { get; set; }
    }
}
