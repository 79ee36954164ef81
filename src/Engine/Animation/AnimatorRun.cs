namespace Marrowick.Engine;

/// <summary>One layer of an animator at work.</summary>
internal sealed class AnimatorRun
{
    /// <summary>States that lead to others at once, in one frame. Beyond that they lead in a circle.</summary>
    private const int LongestChain = 10;

    /// <summary>Sums of frame lengths miss a round number by less than this.</summary>
    private const float Tolerance = 1e-5f;

    private readonly Animator m_Animator;
    private readonly int m_Number;
    private readonly List<AnimatedField> m_Fields = [];

    /// <summary>For each state a track, or none, for each of the fields.</summary>
    private readonly Dictionary<AnimatorState, ClipTrack?[]> m_Tracks = [];

    private readonly (AnimatorTransition Way, AnimatorState To)[] m_Transitions;

    private AnimatorState? m_Shown;
    private float m_Time;
    private int m_Passes;
    private int m_NextEvent;
    private int m_Entries;
    private int m_EntryFrame;

    /// <summary>What fades out while the shown state fades in.</summary>
    private AnimatorState? m_Past;

    /// <summary>In the time of its clip, with all passes.</summary>
    private float m_PastTime;

    private float m_BlendTime;
    private float m_BlendLength;

    /// <summary>Fields that the shown state does not move must go back to how they were.</summary>
    private bool m_IsFresh;
    private bool m_IsStale;

    public AnimatorRun(Animator animator, AnimatorLayer layer, int number)
    {
        m_Animator = animator;
        m_Number = number;
        Layer = layer;
        var places = layer.States
            .SelectMany(state => state.Clip.Tracks, (state, track) => (state, track, PlaceOf(track))).ToArray();
        foreach (var state in layer.States)
            m_Tracks[state] = new ClipTrack?[m_Fields.Count];
        foreach (var (state, track, place) in places)
        {
            if (place >= 0)
                m_Tracks[state][place] = track;
        }
        m_Transitions =
            [.. from way in layer.Transitions let to = layer.Find(way.To) where to is not null select (way, to)];
    }

    public AnimatorLayer Layer { get; }

    public AnimatorState? Current => m_Past ?? m_Shown;

    public AnimatorState? Next => m_Past is null ? null : m_Shown;

    /// <summary>1 is the end of the first pass; it runs on behind that.</summary>
    public float NormalisedTime
    {
        get
        {
            if (m_Past is not null)
                return m_PastTime / m_Past.ClipLength;
            return m_Shown is null ? 0 : m_Passes + m_Time / m_Shown.ClipLength;
        }
        set
        {
            if (m_Shown is not null)
                GoTo(value);
        }
    }

    /// <param name="blend">Seconds in which the present state fades out.</param>
    public void Enter(AnimatorState state, float blend = 0, float normalisedTime = 0)
    {
        var before = m_Shown;
        m_Past = blend > 0 ? before : null;
        m_PastTime = m_Past is null ? 0 : m_Passes * m_Past.ClipLength + m_Time;
        (m_BlendTime, m_BlendLength) = (0, blend);
        m_Shown = state;
        var entry = ++m_Entries;
        m_EntryFrame = m_Animator.SceneObject.Host.Clock.FrameNumber;
        m_IsFresh = true;
        GoTo(normalisedTime);
        if (before is not null)
            m_Animator.Tell(listener => listener.StateLeft(m_Animator, before, m_Number));
        // Whoever heard that may have gone on to another state.
        if (m_Entries == entry)
            m_Animator.Tell(listener => listener.StateEntered(m_Animator, state, m_Number));
    }

    public void Advance(Clock clock)
    {
        if (m_Shown is null)
            return;
        // A state that was entered in this frame shows its beginning.
        var step = m_EntryFrame == clock.FrameNumber ? 0 : clock.FrameTime * m_Animator.Speed;
        Blend(step);
        for (var link = 0; GoOn(step) && TakeTransition(out var left); link++)
        {
            if (link == LongestChain)
            {
                Log.ErrorOnce($"The states of {m_Animator} lead in a circle without any time between them.");
                break;
            }
            step = left;
        }
        if (m_Animator.IsOn)
            Show();
    }

    /// <summary>Writes the pose of this moment into the fields.</summary>
    public void Show()
    {
        if (!m_IsStale || m_Shown is null)
            return;
        var (own, past) = (m_Tracks[m_Shown], m_Past is null ? null : m_Tracks[m_Past]);
        var pastTime = m_Past is { Loops: true } ? m_PastTime % m_Past.ClipLength : m_PastTime;
        var isFresh = m_IsFresh;
        m_IsStale = m_IsFresh = false;
        for (var i = 0; i < m_Fields.Count; i++)
        {
            if (own[i] is null && past is null && !isFresh)
                continue;
            var value = m_Fields[i].At(own[i], m_Time);
            if (past is not null)
                value = m_Fields[i].Mix(m_Fields[i].At(past[i], pastTime), value, m_BlendTime / m_BlendLength);
            m_Fields[i].Write(value);
        }
    }

    /// <summary>Leaves the object as it was before any clip touched it.</summary>
    public void End()
    {
        m_Entries++;
        m_Shown = null;
        m_Fields.ForEach(static field => field.WriteRest());
    }

    private int PlaceOf(ClipTrack track)
    {
        if (track.Keys.Length == 0 || AnimatedField.Find(m_Animator.SceneObject, track) is not { } field)
            return -1;
        var known = m_Fields.FindIndex(field.IsSameAs);
        if (known >= 0)
            return known;
        m_Fields.Add(field);
        return m_Fields.Count - 1;
    }

    /// <summary>Without the events on the way.</summary>
    private void GoTo(float normalisedTime)
    {
        // The end of a pass is that, not yet the start of the next.
        m_Passes = m_Shown!.Loops ? Math.Max(0, (int)MathF.Ceiling(normalisedTime) - 1) : 0;
        m_Time = (normalisedTime - m_Passes) * m_Shown.ClipLength;
        m_NextEvent = 0;
        var events = m_Shown.Clip.Events;
        while (m_NextEvent < events.Length && events[m_NextEvent].Time < m_Time - Tolerance)
            m_NextEvent++;
        m_IsStale = true;
    }

    private void Blend(float step)
    {
        if (m_Past is null)
            return;
        m_PastTime += step * m_Past.Speed;
        m_BlendTime += step;
        m_IsStale = true;
        if (m_BlendTime < m_BlendLength - Tolerance)
            return;
        m_Past = null;
        m_IsFresh = true;
    }

    /// <summary>Passes the time and calls the events in it.</summary>
    /// <returns>False when one of them led to another state, or switched the animator off.</returns>
    private bool GoOn(float step)
    {
        var (state, entry, length) = (m_Shown!, m_Entries, m_Shown!.Clip.Length);
        // A state that stands at its end has shown it.
        m_IsStale |= step != 0 && (state.Loops || m_Time < length);
        m_Time += step * state.Speed;
        while (true)
        {
            while (m_NextEvent < state.Clip.Events.Length && state.Clip.Events[m_NextEvent].Time <= m_Time + Tolerance)
            {
                m_Animator.Call(state.Clip.Events[m_NextEvent++]);
                if (m_Entries != entry || !m_Animator.IsOn)
                    return false;
            }
            if (!state.Loops || length <= 0 || m_Time < length - Tolerance || step == 0)
                return true;
            m_Time = Math.Max(0, m_Time - length);
            m_Passes++;
            m_NextEvent = 0;
        }
    }

    /// <param name="left">Time that passed behind the end of the state.</param>
    private bool TakeTransition(out float left)
    {
        left = 0;
        if (m_Past is not null)
            return false;
        var shown = m_Shown!;
        foreach (var (way, to) in m_Transitions)
        {
            if (!(way.From.Length == 0 ? to != shown : way.From == shown.Name) || !IsDue(way))
                continue;
            if (way.Condition == AnimatorCondition.AtEnd && shown.Speed > 0)
                left = Math.Max(0, shown.Loops ? m_Time : m_Time - shown.Clip.Length) / shown.Speed;
            Enter(to, way.Blend);
            return true;
        }
        return false;
    }

    private bool IsDue(AnimatorTransition transition) => transition.Condition switch
    {
        AnimatorCondition.AtEnd => m_Passes > 0 || m_Time >= m_Shown!.Clip.Length - Tolerance,
        AnimatorCondition.Trigger => m_Animator.UseTrigger(transition.Parameter),
        AnimatorCondition.IsTrue => m_Animator.GetFlag(transition.Parameter),
        _ => !m_Animator.GetFlag(transition.Parameter),
    };
}
