using NVorbis;

namespace Marrowick.Engine;

/// <summary>Reads a clip once, from its start to its end.</summary>
internal sealed class SoundFile : IDisposable
{
    private readonly VorbisReader m_Reader;

    public SoundFile(SoundClip clip)
    {
        m_Reader = new VorbisReader(new MemoryStream(clip.File));
        // The library's own search misses places by some samples.
        Span<float> skipped = new float[clip.Start * clip.Channels];
        Read(skipped);
    }

    /// <summary>Channels in turn. What the file does not have is silence.</summary>
    public void Read(Span<float> samples)
    {
        while (!samples.IsEmpty && m_Reader.ReadSamples(samples) is > 0 and var count)
            samples = samples[count..];
        samples.Clear();
    }

    public void Dispose() => m_Reader.Dispose();
}
