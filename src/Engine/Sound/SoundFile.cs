using NVorbis;

namespace Marrowick.Engine;

/// <summary>Reads samples at any place of an Ogg Vorbis file.</summary>
internal sealed class SoundFile(byte[] content, int channels) : IDisposable
{
    private readonly float[] m_Skipped = new float[4096 * channels];
    private VorbisReader? m_Reader;
    private int m_Place;

    /// <summary>What the file does not have is silence.</summary>
    public void Read(int place, Span<float> samples)
    {
        // The library's own search misses places by some samples. A minute is decoded in a tenth of a second.
        if (m_Reader is null || place < m_Place)
        {
            Dispose();
            m_Reader = new VorbisReader(new MemoryStream(content));
            m_Place = 0;
        }
        while (m_Place < place)
            Fill(m_Skipped.AsSpan(0, Math.Min(m_Skipped.Length, (place - m_Place) * channels)));
        Fill(samples);
    }

    public void Dispose() => m_Reader?.Dispose();

    private void Fill(Span<float> samples)
    {
        m_Place += samples.Length / channels;
        while (!samples.IsEmpty && m_Reader!.ReadSamples(samples) is > 0 and var count)
            samples = samples[count..];
        samples.Clear();
    }
}
