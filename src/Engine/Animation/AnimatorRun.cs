namespace Marrowick.Engine;

/// <summary>Playback of one layer of an animator.</summary>
internal sealed class AnimatorRun
{
    /// <summary>Number of transitions in one frame after which they are assumed to be an endless loop.</summary>
    private const int LongestChain = 10;

    /// <summary>Tolerance in seconds for rounding errors in sums of frame lengths.</summary>
    private const float Tolerance = 1e-5f;

    private readonly Animator m_Animator;
    private readonly int m_Number;
    private readonly List<AnimatedField> m_Fields = [];

    /// <summary>Clip tracks of each state, one per field; null for fields that the state does not change.</summary>
    private readonly Dictionary<AnimatorState, ClipTrack?[]> m_Tracks = [];

    private readonly (AnimatorTransition Way, AnimatorState To)[] m_Transitions;

    private AnimatorState? m_Shown;
    private float m_Time;
    private int m_Passes;
    private int m_NextEvent;
    private int m_Entries;
    private int m_EntryFrame;

    /// <summary>The state that fades out while the shown one fades in.</summary>
    private AnimatorState? m_Past;

    /// <summary>In clip time, including all loops.</summary>
    private float m_PastTime;

    private float m_BlendTime;
    private float m_BlendLength;

    /// <summary>Set after a change of state: fields that the new one does not animate must be reset.</summary>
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

    /// <summary>1 at the end of the first loop; continues to grow after that.</summary>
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

    /// <param name="blend">Duration of the transition in seconds.</param>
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
        // A listener may already have switched to another state.
        if (m_Entries == entry)
            m_Animator.Tell(listener => listener.StateEntered(m_Animator, state, m_Number));
    }

    public void Advance(Clock clock)
    {
        if (m_Shown is null)
            return;
        // A state shows its first pose in the frame in which it begins.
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

    /// <summary>Applies the current pose to the fields.</summary>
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

    /// <summary>Restores the fields to their values before any clip.</summary>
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

    /// <summary>Jumps to a time without calling the events in between.</summary>
    private void GoTo(float normalisedTime)
    {
        // The exact end of a loop counts as its end, not as the start of the next.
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

    /// <summary>Advances the time and calls the events in between.</summary>
    /// <returns>False when an event handler changed the state or disabled the animator.</returns>
    private bool GoOn(float step)
    {
        var (state, entry, length) = (m_Shown!, m_Entries, m_Shown!.Clip.Length);
        // A clip that has ended does not change any more.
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

    /// <param name="left">Time that has passed since the end of the state.</param>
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
