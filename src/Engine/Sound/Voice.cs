namespace Marrowick.Engine;

/// <summary>
/// One start of a clip, until its end or a stop. Whatever changes does so over a few milliseconds, so that nothing
/// clicks.
/// </summary>
public sealed class Voice
{
    private const int Nowhere = -1;

    private readonly Lock m_Gate;
    private int m_Position;
    private int m_JumpTo = Nowhere;
    private float m_Gain;
    private bool m_IsStopping;

    internal Voice(SoundClip clip, float volume, Lock gate)
    {
        Clip = clip;
        m_Gate = gate;
        Volume = volume;
    }

    /// <summary>Comes exactly once, at the start of the frame that follows the end or the stop.</summary>
    public event Action? Ended;

    public SoundClip Clip { get; }

    /// <summary>True until <see cref="Ended"/> comes.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>1 plays the clip as it is; more is allowed. At 0 it runs on unheard.</summary>
    public float Volume
    {
        get;
        set
        {
            lock (m_Gate)
                field = value > 0 ? value : 0;
        }
    }

    public bool IsPaused
    {
        get;
        set
        {
            lock (m_Gate)
                field = value;
        }
    }

    /// <summary>Seconds from the start of the clip.</summary>
    public double Position
    {
        get
        {
            lock (m_Gate)
                return (m_JumpTo == Nowhere ? m_Position : m_JumpTo) / (double)Mixer.SampleRate;
        }
        set
        {
            lock (m_Gate)
                m_JumpTo = (int)Math.Clamp(value * Mixer.SampleRate, 0, Clip.End);
        }
    }

    public void Stop()
    {
        lock (m_Gate)
            m_IsStopping = true;
    }

    /// <summary>Adds the next stretch, or only lets it pass where nobody listens. False when this was the last.</summary>
    internal bool Mix(Span<float> block, bool isHeld)
    {
        var stands = IsPaused || isHeld;
        if (!stands || m_Gain > 0)
            Advance(block, fadesOut: stands || m_IsStopping || m_JumpTo != Nowhere);
        if (m_JumpTo != Nowhere)
        {
            m_Position = m_JumpTo;
            m_JumpTo = Nowhere;
        }
        return !m_IsStopping && m_Position < Clip.End;
    }

    internal void TellEnded()
    {
        IsPlaying = false;
        Guard.Raise(Ended, static listener => listener());
    }

    private void Advance(Span<float> block, bool fadesOut)
    {
        var count = Math.Min(Mixer.BlockLength, Clip.End - m_Position);
        var restAfter = Clip.End - m_Position - count;
        var gain = fadesOut ? 0 : Volume * Math.Min(1, restAfter / (float)Mixer.BlockLength);
        if (!block.IsEmpty && (m_Gain > 0 || gain > 0))
            AddSamples(block, count, (gain - m_Gain) / count);
        m_Gain = gain;
        m_Position += count;
    }

    private void AddSamples(Span<float> block, int count, float gainStep)
    {
        var samples = Clip.Samples.Slice(m_Position * Mixer.Channels, count * Mixer.Channels);
        var gain = m_Gain;
        for (var i = 0; i < samples.Length; i += Mixer.Channels)
        {
            gain += gainStep;
            block[i] += samples[i] * gain;
            block[i + 1] += samples[i + 1] * gain;
        }
    }
}
