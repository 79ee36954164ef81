namespace Marrowick.Engine;

/// <summary>
/// Events of clips. Listeners are called in the order in which they were added; changes to the list apply from the next
/// event on.
/// </summary>
public abstract class TrackNotices
{
    private protected TrackNotices() { }

    public event Action<TrackEntry>? Started;

    /// <summary>Raised when another clip replaces it, and it begins to fade out.</summary>
    public event Action<TrackEntry>? Interrupted;

    /// <summary>Raised when the clip no longer affects the skeleton.</summary>
    public event Action<TrackEntry>? Ended;

    /// <summary>Raised at the end of each loop.</summary>
    public event Action<TrackEntry>? Completed;

    public event Action<TrackEntry, SkeletonNews>? Happened;

    internal void Tell(in TrackNotice notice)
    {
        if (notice.Kind == TrackNoticeKind.Happened)
        {
            Guard.Raise(Happened, notice, static (listener, news) => listener(news.Entry, news.News));
            return;
        }
        var listeners = notice.Kind switch
        {
            TrackNoticeKind.Started => Started,
            TrackNoticeKind.Interrupted => Interrupted,
            TrackNoticeKind.Ended => Ended,
            _ => Completed,
        };
        Guard.Raise(listeners, notice.Entry, static (listener, entry) => listener(entry));
    }
}
