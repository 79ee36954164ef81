namespace Marrowick.Engine;

/// <summary>A sound in memory, ready to be mixed. Any number of voices may play it at once.</summary>
public sealed class SoundClip
{
    private readonly float[] m_Samples;

    /// <param name="samples">At <see cref="Mixer.SampleRate"/>, left and right in turn; kept, not copied.</param>
    public SoundClip(float[] samples)
    {
        if (samples.Length % Mixer.Channels != 0)
            throw new ArgumentException("A sample of one side is missing.", nameof(samples));
        m_Samples = samples;
    }

    /// <summary>Seconds.</summary>
    public double Length => FrameCount / (double)Mixer.SampleRate;

    /// <summary>Pairs of left and right.</summary>
    internal int FrameCount => m_Samples.Length / Mixer.Channels;

    internal ReadOnlySpan<float> Samples => m_Samples;
}
