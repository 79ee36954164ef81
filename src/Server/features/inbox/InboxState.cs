namespace Marrowick.Server;

[Saved("inbox")]
internal sealed class InboxState
{
    /// <summary>Letters from oldest to newest.</summary>
    public List<Entry> Letters { get; set; } = [];

    public bool IsWelcomed { get; set; }

    /// <summary>Last season for which Nell's letter was sent.</summary>
    public long Season { get; set; }

    /// <summary>Unix milliseconds: see <see cref="MailboxClip"/>.</summary>
    public long ClipWatchedAt { get; set; }

    /// <param name="SentAt">Unix milliseconds.</param>
    internal sealed record Entry(string Id, long SentAt, Letter Letter)
    {
        public bool IsRead { get; set; }
    }
}
