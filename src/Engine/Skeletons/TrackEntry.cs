namespace Marrowick.Engine;

/// <summary>A clip that plays on a track or is queued there.</summary>
public sealed class TrackEntry : TrackNotices
{
    private readonly SkeletonData m_Data;
    private readonly float[] m_Turns;
    private float m_TrackTime;

    /// <summary>Time up to which events were raised. Starts below 0, so that events at 0 are included.</summary>
    private float m_ToldTime = -1;

    private int m_Passes;

    /// <summary>Length of a loop when the loops were last counted, as it can change meanwhile.</summary>
    private float m_Length;

    private float? m_AnimationEnd;

    internal TrackEntry(SkeletonData data, SkeletonClip clip, bool loop)
    {
        m_Data = data;
        m_Turns = new float[data.Bones.Length];
        Animation = clip;
        Loop = loop;
    }

    public SkeletonClip Animation { get; }

    public bool Loop { get; set; }

    /// <summary>Seconds since its start, including all loops. Setting it skips the events in between.</summary>
    public float TrackTime
    {
        get => m_TrackTime;
        set
        {
            m_TrackTime = value;
            m_ToldTime = value > 0 ? value : -1;
            m_Length = -1;
        }
    }

    /// <summary>Time of the clip at which each loop begins, in seconds.</summary>
    public float AnimationStart { get; set; }

    /// <summary>Time of the clip at which each loop ends, in seconds. By default the end of the clip.</summary>
    public float AnimationEnd
    {
        get => m_AnimationEnd ?? Animation.Duration;
        set => m_AnimationEnd = value;
    }

    /// <summary>Duration of the transition from the previous clip, in seconds.</summary>
    public float MixDuration { get; set; }

    /// <summary>Opacity over lower tracks, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    public float TimeScale { get; set; } = 1;

    /// <summary>True once the clip was played to its end.</summary>
    public bool IsComplete => m_TrackTime >= Length;

    /// <summary>Clip that starts when this one has ended a loop.</summary>
    public TrackEntry? Next { get; internal set; }

    /// <summary>The previous clip, which fades out during the transition.</summary>
    internal TrackEntry? From { get; set; }

    internal float MixTime { get; set; }

    /// <summary>True once it was visible.</summary>
    internal bool WasShown { get; private set; }

    private float Length => AnimationEnd - AnimationStart;

    private float AnimationTime => !Loop ? Math.Min(m_TrackTime + AnimationStart, AnimationEnd)
        : Length <= 0 ? AnimationStart
        : m_TrackTime % Length + AnimationStart;

    private float MixShare
    {
        get
        {
            var share = MixDuration > 0 ? Math.Min(1, MixTime / MixDuration) : 1;
            return share * share * (3 - 2 * share);
        }
    }

    internal void Advance(float seconds)
    {
        m_TrackTime += seconds * TimeScale;
        MixTime += seconds;
        From?.Advance(seconds);
    }

    /// <summary>Records the events since the last call, in order.</summary>
    /// <returns>Time that is left for <see cref="Next"/>, when that starts now; otherwise null.</returns>
    internal float? Note(List<TrackNotice> notices)
    {
        CountPasses();
        if (!Loop && m_Passes > 0)
        {
            var since = m_TrackTime - m_ToldTime;
            m_ToldTime = m_TrackTime;
            return Next is null ? null : since;
        }
        while (true)
        {
            var (start, end) = (m_Passes * m_Length, (m_Passes + 1) * m_Length);
            NoteCalls(m_ToldTime - start, Math.Min(m_TrackTime, end) - start, notices);
            if (m_TrackTime < end)
                break;
            notices.Add(new TrackNotice(TrackNoticeKind.Completed, this));
            m_Passes++;
            if (Next is not null)
                return m_TrackTime - end;
            if (!Loop || m_Length <= 0)
                break;
            // Events at the very start of the next loop belong to that loop.
            m_ToldTime = MathF.BitDecrement(end);
        }
        m_ToldTime = m_TrackTime;
        return null;
    }

    /// <summary>Applies its pose on top of the skeleton's current one.</summary>
    /// <param name="below">Buffer for the pose of the lower tracks.</param>
    internal void Show(Skeleton skeleton, Span<float> below, Span<float> pose)
    {
        if (From is null && MixShare >= 1)
        {
            Write(skeleton, skeleton.Values);
        }
        else
        {
            skeleton.Values.CopyTo(below);
            Mix(skeleton, below, pose);
        }
        if (Alpha > 0)
            Change(skeleton);
    }

    private void Mix(Skeleton skeleton, ReadOnlySpan<float> below, Span<float> pose)
    {
        From?.Mix(skeleton, below, pose);
        below.CopyTo(pose);
        Write(skeleton, pose);
        skeleton.Mix(pose, MixShare, m_Turns);
    }

    private void CountPasses()
    {
        var length = Length;
        if (m_Length == length)
            return;
        m_Length = length;
        if (Loop)
            m_Passes = length > 0 ? (int)(Math.Max(0, m_ToldTime) / length) : 0;
        else if (m_TrackTime < length)
            m_Passes = 0;
    }

    /// <summary>Records the animation's events after one time of the loop, up to and including another. In seconds.</summary>
    private void NoteCalls(float from, float to, List<TrackNotice> notices)
    {
        foreach (var call in Animation.Calls)
        {
            var time = call.Time - AnimationStart;
            if (time <= from || time > to)
                continue;
            var news = new SkeletonNews(m_Data.Events[call.Event], call.Number, call.Text);
            notices.Add(new TrackNotice(TrackNoticeKind.Happened, this, news));
        }
    }

    private void Write(Skeleton skeleton, Span<float> pose)
    {
        WasShown = true;
        var time = AnimationTime;
        foreach (var track in Animation.Tracks)
        {
            var place = skeleton.PlaceOf(track.Target, track.Value);
            var (rest, change) = (skeleton.RestValues[place], track.Curve.At(time));
            var way = (Skeleton.IsFactor(track.Value) ? rest * change : rest + change) - pose[place];
            if (Alpha < 1 && track.Value == SkeletonValue.Angle)
                way = MathF.IEEERemainder(way, 360);
            pose[place] += Alpha * way;
        }
    }

    private void Change(Skeleton skeleton)
    {
        var time = AnimationTime;
        foreach (var change in Animation.Changes)
        {
            if (change.Time <= time)
                skeleton.Show(change.Slot, change.Picture);
        }
        foreach (var order in Animation.Orders)
        {
            if (order.Time <= time)
                skeleton.Arrange(order.Slots);
        }
    }
}
