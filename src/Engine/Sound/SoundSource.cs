namespace Marrowick.Engine;

/// <summary>
/// Provides the samples of a clip for one voice, with loops unrolled. The mixer reads on the device's thread, while
/// another thread decodes in advance.
/// </summary>
/// <param name="isServed">True when a <see cref="SoundDecoder"/> decodes; otherwise reading does.</param>
internal abstract class SoundSource(SoundClip clip, bool isServed)
{
    private long m_Wanted;
    private volatile bool m_HasFailed;
    private volatile bool m_IsClosed;

    public int Channels { get; } = clip.Channels;

    /// <summary>True when it is no longer needed.</summary>
    public bool IsClosed
    {
        get => m_IsClosed;
        set => m_IsClosed = value;
    }

    /// <summary>True when the next samples are available, or will be decoded when they are read.</summary>
    public bool IsReady => !isServed || m_HasFailed || HasEnough;

    protected SoundClip Clip { get; } = clip;

    /// <summary>True when enough is decoded to start playing, even if the machine is busy.</summary>
    protected abstract bool HasEnough { get; }

    /// <summary>Next position that is needed, with loops unrolled.</summary>
    protected long Wanted => Math.Max(0, Volatile.Read(ref m_Wanted));

    public static SoundSource Open(SoundClip clip, bool isServed) =>
        clip.IsStreamed ? new StreamedSound(clip, isServed) : new HeldSound(clip, isServed);

    /// <summary>Decodes the samples that will be read next. A clip that cannot be decoded is silent.</summary>
    public void Prepare()
    {
        try
        {
            if (!m_HasFailed)
                Decode();
        }
        catch (Exception fault)
        {
            m_HasFailed = true;
            // Its bundle may have been closed in this moment.
            if (!Clip.IsGone)
                Log.ErrorOnce($"The sound {Clip} cannot be played: {fault.Message}");
        }
    }

    /// <summary>Reads samples. Parts before the start, after the end or not yet decoded are silent.</summary>
    /// <param name="first">In samples per channel from the start of the clip; can be negative.</param>
    public void Read(long first, Span<float> into)
    {
        var before = (int)Math.Min(Math.Max(-first, 0) * Channels, into.Length);
        into[..before].Clear();
        into = into[before..];
        first = Math.Max(first, 0);
        PassTo(first);
        if (!isServed)
            Prepare();

        while (!into.IsEmpty && !m_HasFailed && Copy(first, into) is > 0 and var length)
        {
            into = into[(length * Channels)..];
            first += length;
        }
        into.Clear();
    }

    /// <summary>Sets the next position that is needed.</summary>
    public void PassTo(long place) => Volatile.Write(ref m_Wanted, place);

    protected abstract void Decode();

    /// <returns>Number of contiguous samples per channel that were copied; 0 when none are decoded.</returns>
    protected abstract int Copy(long first, Span<float> into);
}
