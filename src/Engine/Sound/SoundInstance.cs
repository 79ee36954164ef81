namespace Marrowick.Engine;

/// <summary>
/// A sound that can be started, stopped and controlled. It can be started again and needs no disposal.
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
    /// Raised once, at the start of the frame after the end or stop. Restarting a playing sound does not raise it.
    /// </summary>
    public event Action? Stopped;

    /// <summary>Raised at the start of the frame after each beat, with its number in the bar, from 1.</summary>
    public event Action<int>? BeatPassed;

    /// <summary>Raised at the start of the frame after a marker, with its name.</summary>
    public event Action<string>? MarkerPassed;

    public SoundEvent Event { get; }

    public SoundGroup Group { get; }

    /// <summary>Reports Playing until <see cref="Stopped"/> is raised.</summary>
    public SoundState State => Ask(static run => run.State, SoundState.Stopped);

    /// <summary>Factor, which can be greater than 1. At 0 the sound continues without being heard.</summary>
    public float Volume
    {
        get;
        set => field = value > 0 ? value : 0;
    } = 1;

    public bool IsPaused { get; set; }

    /// <summary>Position of a 3D sound. Null plays it with full volume in the centre.</summary>
    public SceneObject? Source { get; set; }

    /// <summary>The default is that of the event.</summary>
    public float MinDistance { get; set; }

    /// <summary>The default is that of the event.</summary>
    public float MaxDistance { get; set; }

    /// <summary>Enables <see cref="Level"/>, which costs some time.</summary>
    public bool IsMetered { get; set; }

    /// <summary>
    /// Root mean square of its output over the last 50 ms. 0 unless it is metered, or without an audio device.
    /// </summary>
    public float Level => IsMetered ? Ask(static run => run.Level, 0) : 0;

    /// <summary>Seconds since the start, including loops. Set before a start, it is the start position.</summary>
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

    /// <summary>Target values of the parameters, by index. Read by the mixing thread.</summary>
    internal float[] Parameters { get; }

    /// <summary>Volume of both sides, calculated from the position of its source. Read by the mixing thread.</summary>
    internal SoundPlace Place { get; private set; } = SoundPlace.Near;

    public void Start()
    {
        Stop(atOnce: true);
        FollowSource();
        m_Run = m_Sounds.Start(this, m_StartPosition);
        m_StartPosition = 0;
    }

    /// <param name="atOnce">Skips the event's fade-out.</param>
    public void Stop(bool atOnce = false)
    {
        if (m_Run is null)
            return;
        lock (m_Sounds.Mixer.Gate)
            m_Run.Stop(atOnce ? 0 : Event.FadeOut);
    }

    /// <summary>Returns null when the event has no such parameter.</summary>
    public float? GetParameter(string name) =>
        Event.FindParameter(name) is >= 0 and var index ? Parameters[index] : null;

    /// <summary>Does nothing when the event has no such parameter.</summary>
    public void SetParameter(string name, float value)
    {
        if (Event.FindParameter(name) is >= 0 and var index)
            Parameters[index] = value;
    }

    /// <summary>Returns the index of the take that the parameters select, or null.</summary>
    internal float? FindWantedTake(SoundLayer layer)
    {
        var response = layer.Responses.Concat(Event.Responses).FirstOrDefault(r => r.Property == SoundProperty.Take);
        return response is not null && GetParameter(response.Parameter) is { } value ? response.Curve.At(value) : null;
    }

    /// <summary>Updates the volume of both sides after a movement of the source or the listener.</summary>
    internal void FollowSource()
    {
        // When the source was destroyed, its last position is used.
        if (Event.Is3D && (Source is null || Live.Exists(Source)))
            Place = SoundPlace.Find(m_Sounds.Listeners.LastOrDefault(), this);
    }

    /// <summary>Raises the events of all beats and markers between two positions; the end is exclusive.</summary>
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

    /// <summary>Counts how often a sound has passed a place by the time it reaches a position.</summary>
    /// <param name="interval">Distance at which the place repeats; 0 for never.</param>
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
