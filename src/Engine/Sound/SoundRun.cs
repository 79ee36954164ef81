namespace Marrowick.Engine;

/// <summary>
/// Playback of a sound from one start to its end. Access it only while holding the mixer's lock. All changes are faded
/// over some milliseconds to avoid clicks.
/// </summary>
internal sealed class SoundRun
{
    /// <summary>
    /// Duration of volume changes in seconds. The game sets volumes once a frame, so they change evenly in between.
    /// </summary>
    private const float VolumeGlide = (float)Clock.FrameLength;

    /// <summary>
    /// In samples. Parameters that are set this soon after the start apply almost at once, without their own glide.
    /// </summary>
    private const int Beginning = Mixer.SampleRate / 10;

    private const float SlowestSpeed = 0.1f;

    /// <summary>Weight of the latest block in the running average, which covers about 50 ms.</summary>
    private const float LevelRenewal = Mixer.BlockLength / (0.05f * Mixer.SampleRate);

    private readonly SoundVoice[] m_Voices;

    /// <summary>Buffer for sounds that are mixed separately, to be measured or panned.</summary>
    private readonly float[] m_Own = new float[Mixer.BlockLength * Mixer.Channels];
    private readonly SoundBus m_Bus;
    private readonly SoundResponder m_Responder;
    private readonly Glide[] m_Parameters;
    private readonly float m_BaseGain;
    private readonly float m_BaseSpeed;
    private readonly double m_End;
    private Glide m_Volume;
    private Glide m_Fade = new(1);
    private Glide m_Left;
    private Glide m_Right;
    private float m_MeanSquare;

    /// <summary>Position up to which events for beats and markers were raised. Main thread only.</summary>
    private double m_ToldPosition;
    private float m_FadeOut;
    private double m_Position;
    private double? m_JumpTo;
    private int m_Age;
    private bool m_HasBegun;
    private bool m_Moves;

    /// <param name="volume">In dB, added to that of the event.</param>
    public SoundRun(SoundInstance instance, SoundVoice[] voices, SoundBus bus, float volume, float speed)
    {
        Instance = instance;
        m_Voices = voices;
        m_Bus = bus;
        m_Responder = new SoundResponder(Event, Event.Responses);
        m_Parameters = Array.ConvertAll(instance.Parameters, value => new Glide(value));
        m_BaseGain = Decibels.ToGain(Event.Volume + volume);
        m_BaseSpeed = speed;
        m_End = voices.Select(voice => voice.End).DefaultIfEmpty().Max();
        m_Volume = new Glide(instance.Volume * bus.Volume);
        (m_Left, m_Right) = (new Glide(instance.Place.Left), new Glide(instance.Place.Right));
    }

    public SoundInstance Instance { get; }

    public SoundEvent Event => Instance.Event;

    public IEnumerable<SoundSource> Sources => m_Voices.Select(voice => voice.Source);

    /// <summary>True for a sound that ends by itself.</summary>
    public bool IsPassing => m_End is > 0 and < double.PositiveInfinity;

    /// <summary>True when the last block was not silent.</summary>
    public bool IsHeard { get; private set; }

    public bool IsStopping { get; private set; }

    /// <summary>Root mean square of its output.</summary>
    public float Level => MathF.Sqrt(m_MeanSquare);

    /// <summary>In samples; limited to the end of the sound.</summary>
    public double PlayedUntil => Math.Min(Position, m_End);

    public SoundState State =>
        IsStopping ? SoundState.Stopping : m_HasBegun ? SoundState.Playing : SoundState.Starting;

    /// <summary>In samples, including loops.</summary>
    public double Position
    {
        get => m_JumpTo ?? m_Position;
        set
        {
            m_JumpTo = m_ToldPosition = value;
            if (!m_Moves)
                Jump();
        }
    }

    /// <summary>Raises the events of beats and markers since the last call.</summary>
    public void TellPassed(double position)
    {
        var told = m_ToldPosition;
        m_ToldPosition = position;
        if (position > told)
            Instance.TellPassed(told, position);
    }

    /// <param name="fadeOut">In seconds.</param>
    public void Stop(float fadeOut)
    {
        m_FadeOut = IsStopping ? Math.Min(fadeOut, m_FadeOut) : fadeOut;
        IsStopping = true;
    }

    /// <summary>
    /// Adds the next block, or only advances the time when nothing listens. Returns false for the last block.
    /// </summary>
    /// <param name="gain">Volume factor of the mixer for the group.</param>
    public bool Mix(Span<float> block, Span<float> scratch, float gain, bool isHeld)
    {
        var stands = isHeld || Instance.IsPaused || m_Bus.IsPaused;
        var waits = !m_HasBegun && !block.IsEmpty && !Array.TrueForAll(m_Voices, static voice => voice.Source.IsReady);
        if (waits || stands && !m_Moves)
        {
            m_MeanSquare = 0;
            return !IsStopping;
        }

        MoveGlides();
        m_HasBegun = true;
        m_Moves = !stands && m_JumpTo is null;
        gain *= m_Moves ? m_Volume.Value * m_Fade.Value * m_BaseGain * m_Responder.GainAt(m_Parameters) : 0;
        var speed = Math.Max(m_BaseSpeed * m_Responder.SpeedAt(m_Parameters), SlowestSpeed);
        if (!block.IsEmpty && (Event.Is3D || Instance.IsMetered))
            MixApart(block, scratch, speed, gain);
        else if (!block.IsEmpty)
            MixVoices(block, scratch, speed, gain);
        IsHeard = gain > 0;
        m_Age += Mixer.BlockLength;
        m_Position += speed * Mixer.BlockLength;
        Jump();
        return m_Position < m_End && !(IsStopping && (stands || m_Fade.Value == 0));
    }

    /// <summary>Releases its decoders.</summary>
    public void Close()
    {
        foreach (var voice in m_Voices)
            voice.Source.IsClosed = true;
    }

    private void MixVoices(Span<float> block, Span<float> scratch, float speed, float gain)
    {
        foreach (var voice in m_Voices)
            voice.Mix(block, scratch, m_Position, speed, gain, m_Parameters);
    }

    private void MixApart(Span<float> block, Span<float> scratch, float speed, float gain)
    {
        Array.Clear(m_Own);
        MixVoices(m_Own, scratch, speed, gain);
        var (left, right) = (m_Left.Value, m_Right.Value);
        m_Left.Follow(Instance.Place.Left, VolumeGlide);
        m_Right.Follow(Instance.Place.Right, VolumeGlide);
        var (leftStep, rightStep) =
            ((m_Left.Value - left) / Mixer.BlockLength, (m_Right.Value - right) / Mixer.BlockLength);
        var sum = 0f;
        for (var i = 0; i < m_Own.Length; i += Mixer.Channels)
        {
            left += leftStep;
            right += rightStep;
            var (one, other) = (m_Own[i] * left, m_Own[i + 1] * right);
            block[i] += one;
            block[i + 1] += other;
            sum += one * one + other * other;
        }
        m_MeanSquare += (sum / m_Own.Length - m_MeanSquare) * LevelRenewal;
    }

    private void MoveGlides()
    {
        m_Volume.Follow(Instance.Volume * m_Bus.Volume, VolumeGlide);
        m_Fade.Follow(IsStopping ? 0 : 1, m_FadeOut);
        for (var i = 0; i < m_Parameters.Length; i++)
            m_Parameters[i].Follow(Instance.Parameters[i], m_Age < Beginning ? VolumeGlide : Event.Parameters[i].Glide);
    }

    private void Jump()
    {
        if (m_JumpTo is not { } place)
            return;
        m_Position = place;
        m_JumpTo = null;
        foreach (var voice in m_Voices)
            voice.PassTo(place);
    }
}
