namespace Marrowick.Engine;

/// <summary>A long clip, decoded ahead of the one place where it is read.</summary>
internal sealed class StreamedSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    /// <summary>Samples of a channel: 0.7 seconds.</summary>
    private const int Capacity = 1 << 15;

    /// <summary>Decoded in one go.</summary>
    private const int ChunkLength = 1 << 11;

    /// <summary>So much is there before a sound begins, should the machine be busy just then.</summary>
    private const int Reserve = 4 * ChunkLength;

    private readonly Lock m_Gate = new();
    private readonly float[] m_Ring = new float[Capacity * clip.Channels];
    private readonly float[] m_Chunk = new float[ChunkLength * clip.Channels];
    private readonly SoundFile m_File = new(clip.File, clip.Channels);

    // What the ring holds, and the place from which on it is needed.
    private long m_From;
    private long m_To;
    private long m_Wanted;

    protected override bool HasNext
    {
        get
        {
            lock (m_Gate)
                return m_Wanted >= m_From && m_Wanted + Reserve <= m_To;
        }
    }

    public override void PassTo(long place)
    {
        lock (m_Gate)
            m_Wanted = place;
    }

    protected override void Decode()
    {
        while (FindNext() is { } next)
        {
            DecodeChunk(next);
            lock (m_Gate)
            {
                var head = Math.Min(m_Chunk.Length, m_Ring.Length - InRing(next));
                m_Chunk.AsSpan(0, head).CopyTo(m_Ring.AsSpan(InRing(next)));
                m_Chunk.AsSpan(head).CopyTo(m_Ring);
                m_To = next + ChunkLength;
            }
        }
    }

    protected override void Copy(long first, Span<float> into)
    {
        lock (m_Gate)
        {
            var count = (int)Math.Clamp(m_To - first, 0, into.Length / Channels) * Channels;
            if (first < m_From)
                count = 0;
            var head = Math.Min(count, m_Ring.Length - InRing(first));
            m_Ring.AsSpan(InRing(first), head).CopyTo(into);
            m_Ring.AsSpan(0, count - head).CopyTo(into[head..]);
            into[count..].Clear();
        }
    }

    private int InRing(long place) => (int)(place % Capacity) * Channels;

    /// <summary>The place to decode next; none while the ring is full. A reader who is elsewhere is followed.</summary>
    private long? FindNext()
    {
        lock (m_Gate)
        {
            if (m_Wanted < m_From || m_Wanted > m_To)
                m_To = m_Wanted;
            m_From = m_Wanted;
            return m_To + ChunkLength - m_From <= Capacity ? m_To : null;
        }
    }

    private void DecodeChunk(long next)
    {
        var rest = m_Chunk.AsSpan();
        while (!rest.IsEmpty && Clip.PlaceAfter(next) is var place && place < Clip.End)
        {
            var count = Math.Min(rest.Length / Channels, Clip.End - place);
            m_File.Read(place, rest[..(count * Channels)]);
            rest = rest[(count * Channels)..];
            next += count;
        }
        rest.Clear();
    }
}
