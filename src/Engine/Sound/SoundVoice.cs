namespace Marrowick.Engine;

/// <summary>
/// Playback of one layer of a sound. Its position is derived from that of the whole sound, so that layers stay
/// synchronised.
/// </summary>
internal sealed class SoundVoice
{
    /// <summary>Number of samples used for interpolation: two on each side of the position.</summary>
    private const int Neighbours = 4;

    private const float HighestSpeed = 4;

    /// <summary>
    /// Samples before the end of a round at which a pause begins and ends, so that an upbeat belongs to the next round.
    /// </summary>
    private const double RestLead = 0.75 * Mixer.SampleRate;

    /// <summary>Samples over which a loop fades out before a pause.</summary>
    private const double RestFade = 0.5 * Mixer.SampleRate;

    /// <summary>Buffer size for all samples that a block needs.</summary>
    public const int ScratchLength = ((int)HighestSpeed * Mixer.BlockLength + Neighbours) * Mixer.Channels;

    private readonly SoundLayer m_Layer;
    private readonly SoundResponder m_Responder;
    private readonly float m_BaseGain;
    private readonly float m_BaseSpeed;
    private readonly bool m_Loops;
    private readonly int m_RoundLength;
    private float m_Gain;

    public SoundVoice(SoundEvent sound, SoundLayer layer, SoundTake take, SoundClip clip, bool isServed)
    {
        m_Layer = layer;
        m_Responder = new SoundResponder(sound, layer.Responses);
        m_BaseGain = Decibels.ToGain(layer.Volume + take.Volume);
        m_BaseSpeed = take.Speed;
        m_Loops = clip.Loops;
        m_RoundLength = clip.FrameCount;
        Source = SoundSource.Open(clip, isServed);
        End = m_Loops ? double.PositiveInfinity : layer.EndOf(take);
    }

    public SoundSource Source { get; }

    /// <summary>Position of the whole sound, in samples, at which this layer ends.</summary>
    public double End { get; }

    /// <summary>Sets the next position that is needed.</summary>
    /// <param name="start">Position of the whole sound in samples.</param>
    public void PassTo(double start) => Source.PassTo((long)Math.Max(0, PlaceAt(start)));

    /// <param name="start">Position of the whole sound in samples.</param>
    /// <param name="speed">Source samples per output sample.</param>
    /// <param name="gain">Volume factor of the whole sound at the end of the block.</param>
    public void Mix(Span<float> block, Span<float> scratch, double start, float speed, float gain, Glide[] parameters)
    {
        var place = PlaceAt(start);
        var step = Math.Min(speed * m_BaseSpeed, HighestSpeed);
        if (place + step * Mixer.BlockLength <= 0 || start >= End)
            return;

        gain *= m_BaseGain * m_Responder.GainAt(parameters) * RestAt(place);
        // A sound that ends by itself starts with its recorded attack. Everything else is faded in and out within a
        // block.
        if (place <= 0 && !m_Loops)
            m_Gain = gain;
        var blocksLeft = (End - start) / (speed * Mixer.BlockLength) - 1;
        gain *= (float)Math.Clamp(blocksLeft, 0, 1);

        if (m_Gain > 0 || gain > 0)
            Add(block, scratch, place, step, gain);
        else
            PassTo(start);
        m_Gain = gain;
    }

    private double PlaceAt(double start) => (start - m_Layer.Delay) * m_BaseSpeed;

    /// <summary>
    /// Returns the factor for pauses of a loop: fades to 0 after the last round, and returns to 1 after the pause.
    /// </summary>
    private float RestAt(double place)
    {
        if (m_Layer.Rounds == 0 || place < 0)
            return 1;
        var cycle = (long)(m_Layer.Rounds + m_Layer.RestingRounds) * m_RoundLength;
        var rested = place % cycle + RestLead - (long)m_Layer.Rounds * m_RoundLength;
        return rested < 0 || rested >= (long)m_Layer.RestingRounds * m_RoundLength
            ? 1
            : (float)Math.Max(0, 1 - rested / RestFade);
    }

    private void Add(Span<float> block, Span<float> scratch, double place, float step, float gain)
    {
        var first = (long)Math.Floor(place);
        var offset = place - first;
        var count = (int)(offset + step * (double)(Mixer.BlockLength - 1)) + Neighbours;
        var samples = scratch[..(count * Source.Channels)];
        Source.Read(first - 1, samples);
        var gainStep = (gain - m_Gain) / Mixer.BlockLength;
        if (step == 1 && offset == 0)
            AddPlain(block, samples[Source.Channels..], gainStep);
        else
            AddBetween(block, samples, offset, step, gainStep);
    }

    private void AddPlain(Span<float> block, ReadOnlySpan<float> samples, float gainStep)
    {
        var channels = Source.Channels;
        var gain = m_Gain;
        for (int i = 0, at = 0; i < block.Length; i += Mixer.Channels, at += channels)
        {
            gain += gainStep;
            block[i] += samples[at] * gain;
            block[i + 1] += samples[at + channels - 1] * gain;
        }
    }

    private void AddBetween(Span<float> block, ReadOnlySpan<float> samples, double offset, float step, float gainStep)
    {
        var channels = Source.Channels;
        var gain = m_Gain;
        for (var i = 0; i < block.Length; i += Mixer.Channels)
        {
            gain += gainStep;
            var whole = (int)offset;
            var part = (float)(offset - whole);
            var at = whole * channels;
            block[i] += Between(samples, at, channels, part) * gain;
            block[i + 1] += Between(samples, at + channels - 1, channels, part) * gain;
            offset += step;
        }
    }

    /// <summary>Cubic interpolation between the second and third of four samples.</summary>
    private static float Between(ReadOnlySpan<float> samples, int at, int stride, float t)
    {
        var (a, b, c, d) = (samples[at], samples[at + stride], samples[at + 2 * stride], samples[at + 3 * stride]);
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }
}
