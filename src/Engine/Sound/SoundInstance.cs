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
    }

    /// <summary>
    /// Comes exactly once, at the start of the frame that follows the end or the stop. A sound that is started anew
    /// while it plays has not stopped.
    /// </summary>
    public event Action? Stopped;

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

    public void Start()
    {
        Stop(atOnce: true);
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

    internal void TellEnded(SoundRun run)
    {
        if (run != m_Run)
            return;
        m_Run = null;
        Guard.Raise(Stopped);
    }

    private T Ask<T>(Func<SoundRun, T> question, T whileStopped)
    {
        if (m_Run is null)
            return whileStopped;
        lock (m_Sounds.Mixer.Gate)
            return question(m_Run);
    }
}
