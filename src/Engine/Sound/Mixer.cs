namespace Marrowick.Engine;

/// <summary>
/// Adds up all voices. Who needs the sum pulls it: a sound device on its own thread, or a tool that writes a file.
/// </summary>
/// <param name="deliver">Gets the notices of ended voices, on the thread that pulls.</param>
public sealed class Mixer(Action<Action> deliver)
{
    public const int SampleRate = 48_000;

    /// <summary>Left and right.</summary>
    public const int Channels = 2;

    /// <summary>
    /// Pairs of samples over which volumes change, a start and a stop included. A frame of the game holds ten blocks.
    /// </summary>
    internal const int BlockLength = 160;

    private readonly Lock m_Gate = new();
    private readonly List<Voice> m_Voices = [];
    private readonly float[] m_Block = new float[BlockLength * Channels];
    private int m_Used = BlockLength * Channels;
    private bool m_WasPulled;

    /// <summary>All voices stand still and are silent.</summary>
    internal bool IsHeld
    {
        get;
        set
        {
            lock (m_Gate)
                field = value;
        }
    }

    public Voice Play(SoundClip clip, float volume = 1)
    {
        var voice = new Voice(clip, volume, m_Gate);
        lock (m_Gate)
            m_Voices.Add(voice);
        return voice;
    }

    /// <summary>Fills the span with the next samples, left and right in turn. From any thread.</summary>
    public void Render(Span<float> into)
    {
        lock (m_Gate)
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
        lock (m_Gate)
        {
            for (; blocks > 0 && m_Voices.Count > 0; blocks--)
                AdvanceVoices([]);
        }
    }

    /// <summary>Whether anybody has pulled since the last call.</summary>
    internal bool TakeWasPulled()
    {
        lock (m_Gate)
        {
            var wasPulled = m_WasPulled;
            m_WasPulled = false;
            return wasPulled;
        }
    }

    private void MixBlock()
    {
        Array.Clear(m_Block);
        AdvanceVoices(m_Block);
        for (var i = 0; i < m_Block.Length; i++)
            m_Block[i] = Math.Clamp(m_Block[i], -1, 1);
        m_Used = 0;
    }

    private void AdvanceVoices(Span<float> block)
    {
        for (var i = 0; i < m_Voices.Count; i++)
        {
            var voice = m_Voices[i];
            if (voice.Mix(block, IsHeld))
                continue;
            m_Voices.RemoveAt(i--);
            deliver(voice.TellEnded);
        }
    }
}
