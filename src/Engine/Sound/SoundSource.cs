namespace Marrowick.Engine;

/// <summary>
/// The samples of a clip for one voice, loops unrolled. The mixer reads on the device's thread, while another one sees
/// to it that there is always enough to read.
/// </summary>
/// <param name="isServed">Whether a <see cref="SoundDecoder"/> does that; otherwise the reader decodes himself.</param>
internal abstract class SoundSource(SoundClip clip, bool isServed)
{
    private long m_Wanted;
    private volatile bool m_HasFailed;
    private volatile bool m_IsClosed;

    public int Channels { get; } = clip.Channels;

    /// <summary>Nobody reads any more.</summary>
    public bool IsClosed
    {
        get => m_IsClosed;
        set => m_IsClosed = value;
    }

    /// <summary>The next samples are there, or will be when they are read.</summary>
    public bool IsReady => !isServed || m_HasFailed || HasEnough;

    protected SoundClip Clip { get; } = clip;

    /// <summary>So much is decoded that the sound may begin, should the machine be busy just then.</summary>
    protected abstract bool HasEnough { get; }

    /// <summary>The place that is needed next, loops unrolled.</summary>
    protected long Wanted => Math.Max(0, Volatile.Read(ref m_Wanted));

    public static SoundSource Open(SoundClip clip, bool isServed) =>
        clip.IsStreamed ? new StreamedSound(clip, isServed) : new HeldSound(clip, isServed);

    /// <summary>Decodes what will be read soon. A clip that cannot be decoded is silent.</summary>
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
            Log.ErrorOnce($"The sound {Clip} cannot be played: {fault.Message}");
        }
    }

    /// <summary>What lies before the start, after the end or is not decoded yet is silence.</summary>
    /// <param name="first">Samples of a channel from the start of the clip; may be below 0.</param>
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

    /// <summary>What lies there is needed next, or would be if anybody listened.</summary>
    public void PassTo(long place) => Volatile.Write(ref m_Wanted, place);

    protected abstract void Decode();

    /// <returns>How many samples of a channel it had in one piece; none where nothing is decoded.</returns>
    protected abstract int Copy(long first, Span<float> into);
}
