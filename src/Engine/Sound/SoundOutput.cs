namespace Marrowick.Engine;

/// <summary>
/// Drives the mixer: a sound device pulls samples, or without one the game's time advances the sounds, silently or into
/// a recorder.
/// </summary>
internal sealed class SoundOutput : IDisposable
{
    private const double BlockSeconds = Mixer.BlockLength / (double)Mixer.SampleRate;

    /// <summary>Seconds without a request after which the device counts as lost.</summary>
    private const double DeviceTimeout = 1;

    /// <summary>
    /// Maximum time in seconds by which sounds advance at once, after a jump of the clock. All sounds that end by
    /// themselves are shorter.
    /// </summary>
    private const double LongestGap = 60;

    /// <summary>
    /// Maximum that is recorded at once: one second. After a longer jump of the clock, the machine was asleep.
    /// </summary>
    private const int MostRecordedBlocks = Mixer.SampleRate / Mixer.BlockLength;

    private readonly Mixer m_Mixer = new();
    private readonly Clock m_Clock;
    private readonly ISoundDevice? m_Device;
    private readonly SoundDecoder? m_Decoder;
    private readonly SoundRecorder? m_Recorder;
    private double m_LastTime;
    private double m_TimeUnheard;
    private double m_TimeSincePull = DeviceTimeout;

    public SoundOutput(Clock clock, HostOptions options)
    {
        m_Clock = clock;
        if (options.Time.IsDriven)
            m_Recorder = options.SoundRecorder;
        else if (options.SoundDevice is not null)
            (m_Device, m_Decoder) = (options.SoundDevice, new SoundDecoder());
        Sounds = new Sounds(clock, m_Mixer, m_Decoder);
        m_Device?.Open(m_Mixer);
    }

    public Sounds Sounds { get; }

    /// <summary>Pauses all sounds while the game is in the background.</summary>
    public void Hold(bool isAway) => m_Mixer.IsHeld = isAway;

    public void Advance()
    {
        var elapsed = m_Clock.RealTime - m_LastTime;
        m_LastTime = m_Clock.RealTime;
        if (m_Mixer.IsHeld || m_Device is not null && IsPulling(elapsed))
            return;
        m_TimeUnheard += m_Recorder is null ? Math.Min(elapsed, LongestGap) : elapsed;
        var blocks = (int)(m_TimeUnheard / BlockSeconds + 1e-6);
        m_TimeUnheard -= blocks * BlockSeconds;
        var recorded = m_Recorder is null ? 0 : Math.Min(blocks, MostRecordedBlocks);
        m_Mixer.Skip(blocks - recorded);
        m_Recorder?.Take(m_Mixer, recorded * Mixer.BlockLength);
    }

    public void Dispose()
    {
        m_Device?.Dispose();
        m_Decoder?.Dispose();
    }

    private bool IsPulling(double elapsed)
    {
        m_TimeSincePull = m_Mixer.TakeWasPulled() ? 0 : m_TimeSincePull + elapsed;
        return m_TimeSincePull < DeviceTimeout;
    }
}
