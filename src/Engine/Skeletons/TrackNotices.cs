namespace Marrowick.Engine;

/// <summary>
/// Tells what becomes of clips. Listeners hear it in the order in which they were added; those that are added or
/// removed meanwhile count from the next notice on.
/// </summary>
public abstract class TrackNotices
{
    private protected TrackNotices() { }

    public event Action<TrackEntry>? Started;

    /// <summary>Another one takes its place, and it fades out.</summary>
    public event Action<TrackEntry>? Interrupted;

    /// <summary>Nothing is left to be seen of it.</summary>
    public event Action<TrackEntry>? Ended;

    /// <summary>At the end of each pass, also of those that begin again.</summary>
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
