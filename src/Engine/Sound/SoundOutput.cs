namespace Marrowick.Engine;

/// <summary>Keeps sounds running and ending: a device pulls them, and where none does, time moves them on unheard.</summary>
internal sealed class SoundOutput : IDisposable
{
    private const double BlockSeconds = Mixer.BlockLength / (double)Mixer.SampleRate;

    /// <summary>Seconds after which a device that has stopped pulling counts as dead.</summary>
    private const double Patience = 1;

    private readonly Mixer m_Mixer;
    private readonly Clock m_Clock;
    private readonly ISoundDevice? m_Device;
    private double m_LastTime;
    private double m_TimeUnheard;
    private double m_TimeSincePull = Patience;

    public SoundOutput(Mixer mixer, Clock clock, ISoundDevice? device)
    {
        m_Mixer = mixer;
        m_Clock = clock;
        m_Device = device;
        device?.Open(mixer);
    }

    /// <summary>While the player is away sounds stand still.</summary>
    public void Hold(bool isAway) => m_Mixer.IsHeld = isAway;

    public void Advance()
    {
        var elapsed = m_Clock.RealTime - m_LastTime;
        m_LastTime = m_Clock.RealTime;
        if (m_Mixer.IsHeld)
            return;

        m_TimeSincePull = m_Mixer.TakeWasPulled() ? 0 : m_TimeSincePull + elapsed;
        if (m_TimeSincePull < Patience)
            return;
        m_TimeUnheard += elapsed;
        var blocks = (int)(m_TimeUnheard / BlockSeconds + 1e-6);
        m_TimeUnheard -= blocks * BlockSeconds;
        m_Mixer.Skip(blocks);
    }

    public void Dispose() => m_Device?.Dispose();
}
