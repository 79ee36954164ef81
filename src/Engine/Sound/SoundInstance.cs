namespace Marrowick.Engine;

/// <summary>
/// A sound in the hand of whoever wants it played. It can be started again and again, and needs no release: what plays
/// ends by itself or when it is stopped.
/// </summary>
public sealed class SoundInstance
{
    private readonly Sounds m_Sounds;
    private SoundRun? m_Run;
    private double m_StartPosition;

    internal SoundInstance(Sounds sounds, SoundEvent sound, SoundGroup? group = null)
    {
        m_Sounds = sounds;
        (Event, Group) = (sound, group ?? sound.Group);
        Parameters = [.. sound.Parameters.Select(parameter => parameter.Value)];
        (MinDistance, MaxDistance) = (sound.MinDistance, sound.MaxDistance);
    }

    /// <summary>
    /// Comes exactly once, at the start of the frame that follows the end or the stop. A sound that is started anew
    /// while it plays has not stopped.
    /// </summary>
    public event Action? Stopped;

    /// <summary>Comes at the start of the frame after the beat, with its number in the bar, from 1 on.</summary>
    public event Action<int>? BeatPassed;

    /// <summary>Comes at the start of the frame after the marker, with its name.</summary>
    public event Action<string>? MarkerPassed;

    public SoundEvent Event { get; }

    public SoundGroup Group { get; }

    /// <summary>A sound that has just ended counts as playing until <see cref="Stopped"/> comes.</summary>
    public SoundState State => Ask(static run => run.State, SoundState.Stopped);

    /// <summary>1 plays it as it is; more is allowed. At 0 it runs on unheard.</summary>
    public float Volume
    {
        get;
        set => field = value > 0 ? value : 0;
    } = 1;

    public bool IsPaused { get; set; }

    /// <summary>Where it comes from, if the event has a place. Without an object it is heard as it is.</summary>
    public SceneObject? Source { get; set; }

    /// <summary>By default that of the event.</summary>
    public float MinDistance { get; set; }

    /// <summary>By default that of the event.</summary>
    public float MaxDistance { get; set; }

    /// <summary>Measure <see cref="Level"/>, which costs a little.</summary>
    public bool IsMetered { get; set; }

    /// <summary>
    /// Root mean square of what is heard of it, over the last 50 ms. 0 unless it is metered, and where nobody listens.
    /// </summary>
    public float Level => IsMetered ? Ask(static run => run.Level, 0) : 0;

    /// <summary>
    /// Seconds from the start of the event; a loop counts on. Set before a start, it is where that begins.
    /// </summary>
    public double Position
    {
        get => Ask(static run => run.Position, m_StartPosition) / Mixer.SampleRate;
        set
        {
            var samples = Math.Max(0, value * Mixer.SampleRate);
            if (m_Run is null)
                m_StartPosition = samples;
            else
                m_Sounds.Move(m_Run, samples);
        }
    }

    /// <summary>Where the parameters are to go, in their order. Read by the thread that mixes.</summary>
    internal float[] Parameters { get; }

    /// <summary>How the place of its source changes it. Read by the thread that mixes.</summary>
    internal SoundPlace Place { get; private set; } = SoundPlace.Near;

    public void Start()
    {
        Stop(atOnce: true);
        FollowSource();
        m_Run = m_Sounds.Start(this, m_StartPosition);
        m_StartPosition = 0;
    }

    /// <param name="atOnce">Without the fade that the event has for it.</param>
    public void Stop(bool atOnce = false)
    {
        if (m_Run is null)
            return;
        lock (m_Sounds.Mixer.Gate)
            m_Run.Stop(atOnce ? 0 : Event.FadeOut);
    }

    /// <summary>Null when the event has no such parameter.</summary>
    public float? GetParameter(string name) =>
        Event.FindParameter(name) is >= 0 and var index ? Parameters[index] : null;

    /// <summary>Nothing happens when the event has no such parameter.</summary>
    public void SetParameter(string name, float value)
    {
        if (Event.FindParameter(name) is >= 0 and var index)
            Parameters[index] = value;
    }

    /// <summary>The number of the take that the parameters ask for, if they do.</summary>
    internal float? FindWantedTake(SoundLayer layer)
    {
        var response = layer.Responses.Concat(Event.Responses).FirstOrDefault(r => r.Property == SoundProperty.Take);
        return response is not null && GetParameter(response.Parameter) is { } value ? response.Curve.At(value) : null;
    }

    /// <summary>Where its source is by now, as the listener hears it.</summary>
    internal void FollowSource()
    {
        // One whose source is gone is heard from where that was last.
        if (Event.Is3D && (Source is null || Live.Exists(Source)))
            Place = SoundPlace.Find(m_Sounds.Listeners.LastOrDefault(), this);
    }

    /// <summary>Tells all beats and markers between two samples; the last one is still to come.</summary>
    internal void TellPassed(double from, double to)
    {
        foreach (var marker in Event.Markers)
        {
            for (var i = CountBefore(from, marker.Place, marker.Interval);
                i < CountBefore(to, marker.Place, marker.Interval); i++)
                Guard.Raise(MarkerPassed, marker.Name, static (listener, name) => listener(name));
        }
        if (Event.BeatLength <= 0)
            return;
        for (var i = CountBefore(from, 0, Event.BeatLength); i < CountBefore(to, 0, Event.BeatLength); i++)
        {
            var number = (int)(i % Math.Max(1, Event.BeatsInBar)) + 1;
            Guard.Raise(BeatPassed, number, static (listener, beat) => listener(beat));
        }
    }

    internal void TellEnded(SoundRun run)
    {
        if (run != m_Run)
            return;
        m_Run = null;
        Guard.Raise(Stopped);
    }

    /// <summary>How often something has come that comes first at a place, and then at intervals.</summary>
    private static long CountBefore(double position, int place, int interval) =>
        position <= place ? 0 : interval > 0 ? (long)Math.Ceiling((position - place) / interval) : 1;

    private T Ask<T>(Func<SoundRun, T> question, T whileStopped)
    {
        if (m_Run is null)
            return whileStopped;
        lock (m_Sounds.Mixer.Gate)
            return question(m_Run);
    }
}
