namespace Marrowick.Engine;

/// <summary>Mixes all playing sounds. A sound device pulls samples on its own thread, or a recorder does.</summary>
public sealed class Mixer
{
    public const int SampleRate = 48_000;

    /// <summary>Stereo.</summary>
    public const int Channels = 2;

    /// <summary>
    /// Samples per channel that are mixed at a time. Volumes change linearly within a block. A frame of the game has
    /// ten blocks.
    /// </summary>
    internal const int BlockLength = 160;

    /// <summary>Maximum number of simultaneous effects; the oldest one is stopped for a new one.</summary>
    private const int MostEffects = 12;
    private const int MostOfOneEvent = 3;

    /// <summary>Fade-out in seconds for sounds that are stopped to make room.</summary>
    private const float QuickFade = 0.03f;

    /// <summary>
    /// Change of the music's volume per block, in dB, while other sounds lower it: 4 dB down in 60 ms, and up again in
    /// 500 ms.
    /// </summary>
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

    /// <summary>Locks the list of running sounds. Hold it briefly, as the device's thread may be waiting.</summary>
    internal Lock Gate { get; } = new();

    /// <summary>Pauses all sounds.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>
    /// Fills the span with the next samples, alternating left and right. Can be called from any thread.
    /// </summary>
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

    /// <summary>Advances the time without output.</summary>
    internal void Skip(int blocks)
    {
        lock (Gate)
        {
            for (; blocks > 0 && m_Runs.Count > 0; blocks--)
                Advance([]);
        }
    }

    /// <summary>Returns true when samples were pulled since the last call.</summary>
    internal bool TakeWasPulled()
    {
        lock (Gate)
        {
            var wasPulled = m_WasPulled;
            m_WasPulled = false;
            return wasPulled;
        }
    }

    /// <summary>Starts a sound. With too many effects, the oldest one is stopped.</summary>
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
            // Allocates memory here, because the mixing thread must not.
            m_Ended.EnsureCapacity(m_Ended.Count + m_Runs.Count);
        }
    }

    /// <summary>Moves the sounds that have ended since the last call to the list.</summary>
    internal void TakeEnded(List<SoundRun> into)
    {
        lock (Gate)
        {
            into.AddRange(m_Ended);
            m_Ended.Clear();
        }
    }

    /// <summary>Excludes loops, whose owner would notice that they were stopped.</summary>
    private static bool IsPassingEffect(SoundRun run) =>
        run is { IsPassing: true, IsStopping: false, Instance.Group: SoundGroup.Effects };

    /// <param name="sound">Counts only this event; null for all effects.</param>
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
