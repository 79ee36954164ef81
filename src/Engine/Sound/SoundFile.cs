using NVorbis;

namespace Marrowick.Engine;

/// <summary>Decodes a clip sequentially.</summary>
internal sealed class SoundFile : IDisposable
{
    private readonly VorbisReader m_Reader;

    public SoundFile(SoundClip clip)
    {
        m_Reader = new VorbisReader(new MemoryStream(clip.File.Read()));
        Skip(clip.Start);
    }

    /// <summary>Skips samples by decoding them, because seeking in the library is inexact.</summary>
    /// <param name="count">In samples per channel.</param>
    public void Skip(int count)
    {
        Span<float> skipped = stackalloc float[1024];
        for (var rest = count * m_Reader.Channels; rest > 0; rest -= skipped.Length)
            Read(skipped[..Math.Min(rest, skipped.Length)]);
    }

    /// <summary>
    /// Reads samples with interleaved channels. Fills the rest with silence after the end of the file.
    /// </summary>
    public void Read(Span<float> samples)
    {
        while (!samples.IsEmpty && m_Reader.ReadSamples(samples) is > 0 and var count)
            samples = samples[count..];
        samples.Clear();
    }

    public void Dispose() => m_Reader.Dispose();
}
