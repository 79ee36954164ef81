namespace Marrowick.Engine;

/// <summary>
/// Plays clips on a skeleton, on numbered tracks. Higher tracks override lower ones; the main one is 0.
/// </summary>
public sealed class AnimationState : TrackNotices
{
    /// <summary>Resets everything that a track has animated.</summary>
    public static readonly SkeletonClip Empty = new() { Name = "<empty>" };

    private readonly List<TrackEntry?> m_Tracks = [];
    private readonly List<TrackNotice> m_Notices = [];
    private readonly float[] m_Below;
    private readonly float[] m_Pose;
    private bool m_IsTelling;

    public AnimationState(Skeleton skeleton)
    {
        Skeleton = skeleton;
        m_Below = new float[skeleton.Values.Length];
        m_Pose = new float[m_Below.Length];
    }

    public Skeleton Skeleton { get; }

    public SkeletonData Data => Skeleton.Data;

    public TrackEntry? GetCurrent(int track) => track >= 0 && track < m_Tracks.Count ? m_Tracks[track] : null;

    /// <summary>Starts a clip at once. Returns null when it does not exist.</summary>
    public TrackEntry? SetAnimation(int track, string name, bool loop) =>
        Find(name) is { } clip ? SetAnimation(track, clip, loop) : null;

    public TrackEntry SetAnimation(int track, SkeletonClip clip, bool loop)
    {
        var entry = new TrackEntry(Data, clip, loop);
        Begin(track, entry);
        Tell();
        return entry;
    }

    /// <summary>
    /// Starts a clip when the last one on the track has ended a loop, or at once on an empty track. Returns null when
    /// it does not exist.
    /// </summary>
    public TrackEntry? AddAnimation(int track, string name, bool loop) =>
        Find(name) is { } clip ? AddAnimation(track, clip, loop) : null;

    public TrackEntry AddAnimation(int track, SkeletonClip clip, bool loop)
    {
        if (GetCurrent(track) is not { } last)
            return SetAnimation(track, clip, loop);
        while (last.Next is { } next)
            last = next;
        return last.Next = new TrackEntry(Data, clip, loop);
    }

    /// <summary>Fades out what the track has animated.</summary>
    public TrackEntry SetEmptyAnimation(int track, float mixDuration)
    {
        var entry = SetAnimation(track, Empty, loop: false);
        entry.MixDuration = mixDuration;
        return entry;
    }

    /// <summary>Stops a track at once, without a transition.</summary>
    public void ClearTrack(int track)
    {
        End(track);
        Tell();
    }

    public void ClearTracks()
    {
        for (var track = 0; track < m_Tracks.Count; track++)
            End(track);
        Tell();
    }

    /// <summary>Advances the time, calculates the pose and raises the events.</summary>
    public void Update(float seconds)
    {
        for (var track = 0; track < m_Tracks.Count; track++)
        {
            m_Tracks[track]?.Advance(seconds);
            while (m_Tracks[track] is { } entry && entry.Note(m_Notices) is { } left)
            {
                left = entry.TimeScale > 0 ? left / entry.TimeScale : 0;
                var next = entry.Next!;
                Begin(track, next);
                next.Advance(left);
            }
            EndFaded(m_Tracks[track]);
        }

        Skeleton.Rest();
        foreach (var entry in m_Tracks)
            entry?.Show(Skeleton, m_Below, m_Pose);
        Skeleton.Place();
        Tell();
    }

    private SkeletonClip? Find(string name)
    {
        if (Data.FindClip(name) is { } clip)
            return clip;
        Log.ErrorOnce($"{Data} has no clip {name}.");
        return null;
    }

    private void Begin(int track, TrackEntry entry)
    {
        while (m_Tracks.Count <= track)
            m_Tracks.Add(null);
        if (m_Tracks[track] is { } old)
        {
            // A clip that was never visible does not need to fade out.
            entry.From = old.WasShown ? old : old.From;
            m_Notices.Add(new TrackNotice(TrackNoticeKind.Interrupted, old));
            if (!old.WasShown)
                m_Notices.Add(new TrackNotice(TrackNoticeKind.Ended, old));
        }
        if (entry.From is { } from)
            entry.MixDuration = Data.GetMix(from.Animation.Name, entry.Animation.Name);
        m_Tracks[track] = entry;
        m_Notices.Add(new TrackNotice(TrackNoticeKind.Started, entry));
    }

    private void End(int track)
    {
        if (GetCurrent(track) is not { } entry)
            return;
        m_Tracks[track] = null;
        NoteEnd(entry);
    }

    /// <summary>
    /// Ends clips whose transition is over. Several can fade out at a time, since code may start a clip in every frame.
    /// </summary>
    private void EndFaded(TrackEntry? entry)
    {
        while (entry is { From: { } old })
        {
            if (entry.MixTime >= entry.MixDuration)
            {
                entry.From = null;
                NoteEnd(old);
            }
            entry = entry.From;
        }
    }

    private void NoteEnd(TrackEntry? entry)
    {
        for (; entry is not null; entry = entry.From)
            m_Notices.Add(new TrackNotice(TrackNoticeKind.Ended, entry));
    }

    private void Tell()
    {
        // Listeners may start other clips, whose events follow in order.
        if (m_IsTelling)
            return;
        m_IsTelling = true;
        for (var i = 0; i < m_Notices.Count; i++)
        {
            var notice = m_Notices[i];
            notice.Entry.Tell(notice);
            Tell(notice);
        }
        m_Notices.Clear();
        m_IsTelling = false;
    }
}
