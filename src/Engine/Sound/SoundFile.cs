using NVorbis;

namespace Marrowick.Engine;

/// <summary>Reads a clip once, from its start to its end.</summary>
internal sealed class SoundFile : IDisposable
{
    private readonly VorbisReader m_Reader;

    public SoundFile(SoundClip clip)
    {
        m_Reader = new VorbisReader(new MemoryStream(clip.File));
        Skip(clip.Start);
    }

    /// <summary>By reading: the library's own search misses places by some samples.</summary>
    /// <param name="count">Samples of a channel.</param>
    public void Skip(int count)
    {
        Span<float> skipped = stackalloc float[1024];
        for (var rest = count * m_Reader.Channels; rest > 0; rest -= skipped.Length)
            Read(skipped[..Math.Min(rest, skipped.Length)]);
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
