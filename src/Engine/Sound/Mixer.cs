namespace Marrowick.Engine;

/// <summary>
/// Adds up all that sounds. Who needs the sum pulls it: a sound device on its own thread, or a recorder.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 48_000;

    /// <summary>Left and right.</summary>
    public const int Channels = 2;

    /// <summary>
    /// Pairs of samples over which volumes change, a stop included. A frame of the game holds ten blocks.
    /// </summary>
    internal const int BlockLength = 160;

    /// <summary>More only make noise: the oldest gives way.</summary>
    private const int MostEffects = 12;
    private const int MostOfOneEvent = 3;

    /// <summary>Seconds in which a sound goes that is not needed any more.</summary>
    private const float QuickFade = 0.03f;

    /// <summary>In dB for each block, when music makes way: 4 dB go in 60 ms and come back in 500.</summary>
    private const float MusicSinking = 4 / 0.06f * BlockLength / SampleRate;
    private const float MusicRising = 4 / 0.5f * BlockLength / SampleRate;

    private readonly List<SoundRun> m_Runs = [];
    private readonly List<SoundRun> m_Ended = [];
    private readonly Limiter m_Limiter = new();
    private readonly float[] m_Block = new float[BlockLength * Channels];
    private readonly float[] m_Scratch = new float[SoundVoice.ScratchLength];
    private int m_Used = BlockLength * Channels;
    private float m_MusicVolume;
    private bool m_WasPulled;

    internal Mixer() { }

    /// <summary>Behind it runs are changed. Nobody stays there for long: the device's thread may wait.</summary>
    internal Lock Gate { get; } = new();

    /// <summary>All sounds stand still and are silent.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>Fills the span with the next samples, left and right in turn. From any thread.</summary>
    public void Render(Span<float> into)
    {
        lock (Gate)
        {
            m_WasPulled = true;
            while (!into.IsEmpty)
            {
                if (m_Used == m_Block.Length)
                    MixBlock();
                var count = Math.Min(into.Length, m_Block.Length - m_Used);
                m_Block.AsSpan(m_Used, count).CopyTo(into);
                m_Used += count;
                into = into[count..];
            }
        }
    }

    /// <summary>Lets blocks pass that nobody hears.</summary>
    internal void Skip(int blocks)
    {
        lock (Gate)
        {
            for (; blocks > 0 && m_Runs.Count > 0; blocks--)
                Advance([]);
        }
    }

    /// <summary>Whether anybody has pulled since the last call.</summary>
    internal bool TakeWasPulled()
    {
        lock (Gate)
        {
            var wasPulled = m_WasPulled;
            m_WasPulled = false;
            return wasPulled;
        }
    }

    /// <summary>Lets a sound in. Where there are too many effects already, the oldest goes.</summary>
    internal void Add(SoundRun run)
    {
        lock (Gate)
        {
            if (IsPassingEffect(run))
            {
                MakeRoom(MostOfOneEvent, run.Event);
                MakeRoom(MostEffects, null);
            }
            m_Runs.Add(run);
            // The thread that mixes must not wait for memory.
            m_Ended.EnsureCapacity(m_Ended.Count + m_Runs.Count);
        }
    }

    /// <summary>Moves those that have ended since the last call.</summary>
    internal void TakeEnded(List<SoundRun> into)
    {
        lock (Gate)
        {
            into.AddRange(m_Ended);
            m_Ended.Clear();
        }
    }

    /// <summary>A loop is not one: whoever started it would miss it.</summary>
    private static bool IsPassingEffect(SoundRun run) =>
        run is { IsPassing: true, IsStopping: false, Instance.Group: SoundGroup.Effects };

    /// <param name="sound">Only this one counts; null: all effects.</param>
    private void MakeRoom(int most, SoundEvent? sound)
    {
        var rivals = m_Runs.FindAll(run => IsPassingEffect(run) && (sound is null || run.Event == sound));
        foreach (var run in rivals.Take(rivals.Count - most + 1))
            run.Stop(QuickFade);
    }

    private void MixBlock()
    {
        Array.Clear(m_Block);
        Advance(m_Block);
        m_Limiter.Exchange(m_Block);
        m_Used = 0;
    }

    private void Advance(Span<float> block)
    {
        var musicGain = Decibels.ToGain(m_MusicVolume);
        var musicVolume = 0f;
        for (var i = 0; i < m_Runs.Count; i++)
        {
            var run = m_Runs[i];
            var isOver = !run.Mix(block, m_Scratch, run.Instance.Group == SoundGroup.Music ? musicGain : 1, IsHeld);
            if (run.IsHeard)
                musicVolume = Math.Min(musicVolume, run.Event.MusicVolume);
            if (!isOver)
                continue;
            m_Runs.RemoveAt(i--);
            m_Ended.Add(run);
            run.Close();
        }
        m_MusicVolume += Math.Clamp(musicVolume - m_MusicVolume, -MusicSinking, MusicRising);
    }
}
