namespace Marrowick.Engine;

/// <summary>
/// A long clip that is decoded into a ring buffer, slightly ahead of the playback position. Completely decoded, a
/// minute would take 23 MB. One thread decodes while another reads.
/// </summary>
internal sealed class StreamedSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    /// <summary>In samples per channel, like all numbers here: 0.7 seconds.</summary>
    private const int Lead = 1 << 15;

    private const int RingLength = 2 * Lead;

    /// <summary>Samples decoded at a time.</summary>
    private const int ChunkLength = 1 << 11;

    private readonly float[] m_Ring = new float[RingLength * clip.Channels];
    private SoundFile? m_File;

    /// <summary>Position of the decoder in the clip.</summary>
    private int m_FilePlace;

    /// <summary>Range of positions in the ring buffer, with loops unrolled.</summary>
    private long m_First, m_End;

    protected override bool HasEnough =>
        Wanted >= Volatile.Read(ref m_First) && Volatile.Read(ref m_End) >= Within(Wanted + Lead / 4);

    protected override void Decode()
    {
        var wanted = Wanted;
        if (!Clip.Loops && wanted >= Clip.FrameCount)
            return;
        if (wanted < m_First || wanted > m_End + RingLength)
            JumpTo(Math.Max(0, wanted - ChunkLength));
        while (m_End < Within(wanted + Lead))
            DecodeChunk();
    }

    protected override int Copy(long first, Span<float> into)
    {
        var end = Volatile.Read(ref m_End);
        if (first < Volatile.Read(ref m_First) || first >= end)
            return 0;
        var samples = RingFrom(first, (int)Math.Min(into.Length / Channels, end - first));
        samples.CopyTo(into);
        return samples.Length / Channels;
    }

    private long Within(long place) => Clip.Loops ? place : Math.Min(place, Clip.FrameCount);

    /// <summary>Returns at most this many samples, ending at the end of the ring buffer.</summary>
    private Span<float> RingFrom(long first, int count)
    {
        var start = (int)(first % RingLength);
        return m_Ring.AsSpan(start * Channels, Math.Min(count, RingLength - start) * Channels);
    }

    private void JumpTo(long place)
    {
        Volatile.Write(ref m_End, 0);
        Volatile.Write(ref m_First, place);
        Volatile.Write(ref m_End, place);
    }

    private void DecodeChunk()
    {
        var place = Clip.PlaceAfter(m_End);
        if (m_File is null || place < m_FilePlace)
        {
            // Opened first, so that it uses the bytes of the last one.
            var file = new SoundFile(Clip);
            m_File?.Dispose();
            (m_File, m_FilePlace) = (file, 0);
        }
        m_File.Skip(place - m_FilePlace);
        var chunk = RingFrom(m_End, Math.Min(ChunkLength, Clip.FrameCount - place));
        var count = chunk.Length / Channels;
        Volatile.Write(ref m_First, Math.Max(m_First, m_End + count - RingLength));
        m_File.Read(chunk);
        m_FilePlace = place + count;
        Volatile.Write(ref m_End, m_End + count);
    }
}
