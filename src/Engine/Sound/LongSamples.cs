namespace Marrowick.Engine;

/// <summary>
/// A long clip as far as it was needed. It stays decoded while anybody plays it, so that only the first time round costs
/// anything: the decoder leaves much litter in memory.
/// </summary>
/// <remarks>One thread decodes, any may read.</remarks>
internal sealed class LongSamples(SoundClip clip)
{
    /// <summary>Samples of a channel that are decoded in one go.</summary>
    private const int ChunkLength = 1 << 11;

    private readonly float[] m_Chunk = new float[ChunkLength * clip.Channels];
    private SoundFile? m_File;

    /// <summary>A minute of them takes 11 MB, half as much as with full precision.</summary>
    private short[] m_Samples = [];
    private volatile int m_Count;

    /// <summary>Samples of a channel that are there, from the start of the clip on.</summary>
    public int Count => m_Count;

    public void DecodeTo(int count)
    {
        if (m_Samples.Length == 0)
            m_Samples = GC.AllocateUninitializedArray<short>(clip.FrameCount * clip.Channels);
        while (m_Count < count)
        {
            m_File ??= new SoundFile(clip);
            m_File.Read(m_Chunk);
            var rest = m_Samples.AsSpan(m_Count * clip.Channels);
            var length = Math.Min(m_Chunk.Length, rest.Length);
            for (var i = 0; i < length; i++)
                rest[i] = (short)MathF.Round(Math.Clamp(m_Chunk[i], -1, 1) * short.MaxValue);
            m_Count += length / clip.Channels;
        }
        if (m_Count == clip.FrameCount)
            Close();
    }

    public void CopyTo(Span<float> into, int first)
    {
        var samples = m_Samples.AsSpan(first, into.Length);
        for (var i = 0; i < into.Length; i++)
            into[i] = samples[i] * (1f / short.MaxValue);
    }

    private void Close()
    {
        m_File?.Dispose();
        m_File = null;
    }
}
