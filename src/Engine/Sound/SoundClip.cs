using NVorbis;

namespace Marrowick.Engine;

/// <summary>Recorded sound at <see cref="Mixer.SampleRate"/>. Any number of voices may play it at once.</summary>
/// <remarks>Places in it are counted in samples of one channel.</remarks>
public sealed class SoundClip : EngineObject
{
    /// <summary>Longer ones are decoded while they play.</summary>
    private const int LongestHeld = 5 * Mixer.SampleRate;

    private readonly Lazy<float[]> m_Samples;
    private readonly WeakReference<LongSamples> m_LongSamples = new(null!);

    /// <param name="file">Ogg Vorbis, mono or stereo.</param>
    /// <param name="start">What is heard first. Whatever lies before it only leads the decoder in.</param>
    /// <param name="end">The first that is not heard any more; by default the end of the file.</param>
    /// <param name="loopStart">Where a clip without end goes on when it comes to <paramref name="end"/>.</param>
    public SoundClip(byte[] file, int start = 0, int? end = null, int? loopStart = null)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        if (reader.SampleRate != Mixer.SampleRate)
            throw new ArgumentException($"Sounds have {Mixer.SampleRate} samples a second.", nameof(file));
        if (end > reader.TotalSamples)
            throw new ArgumentOutOfRangeException(nameof(end), "The file is shorter.");
        (File, Channels, Start, End, LoopStart) =
            (file, reader.Channels, start, end ?? checked((int)reader.TotalSamples), loopStart);
        m_Samples = new Lazy<float[]>(DecodeAll);
        Check();
    }

    /// <summary>Computed sound, which is not stored.</summary>
    /// <param name="samples">Left and right in turn; kept, not copied.</param>
    public SoundClip(float[] samples, int? loopStart = null)
    {
        if (samples.Length % Mixer.Channels != 0)
            throw new ArgumentException("A sample of one side is missing.", nameof(samples));
        (File, Channels, End, LoopStart) = ([], Mixer.Channels, samples.Length / Mixer.Channels, loopStart);
        m_Samples = new Lazy<float[]>(samples);
        Check();
    }

    /// <summary>The facts are known already; the file is opened when somebody is to hear it.</summary>
    internal SoundClip(byte[] file, int channels, int start, int end, int? loopStart)
    {
        (File, Channels, Start, End, LoopStart) = (file, channels, start, end, loopStart);
        m_Samples = new Lazy<float[]>(DecodeAll);
        Check();
    }

    public string Name { get; internal set; } = "";

    /// <summary>Seconds, of a loop once through.</summary>
    public double Length => FrameCount / (double)Mixer.SampleRate;

    public bool Loops => LoopStart is not null;

    internal byte[] File { get; }

    internal int Channels { get; }

    internal int Start { get; }

    internal int End { get; }

    internal int? LoopStart { get; }

    internal int FrameCount => End - Start;

    internal bool IsStreamed => FrameCount > LongestHeld && !IsDecoded;

    internal bool IsDecoded => m_Samples.IsValueCreated;

    /// <summary>From the start to the end, channels in turn. The first call decodes them.</summary>
    internal float[] Samples => m_Samples.Value;

    /// <summary>
    /// Where the clip is after so many samples, counted from its start as they are; at its end when it is over.
    /// </summary>
    internal int PlaceAfter(long passed)
    {
        if (passed < FrameCount)
            return (int)passed;
        return LoopStart is { } loopStart
            ? loopStart - Start + (int)((passed - FrameCount) % (End - loopStart))
            : FrameCount;
    }

    /// <summary>Those of a clip that is streamed. They go when nobody plays it any more.</summary>
    internal LongSamples ShareLongSamples()
    {
        lock (m_LongSamples)
        {
            if (!m_LongSamples.TryGetTarget(out var samples))
                m_LongSamples.SetTarget(samples = new LongSamples(this));
            return samples;
        }
    }

    public override string ToString() => Name;

    private float[] DecodeAll()
    {
        using var file = new SoundFile(this);
        var samples = new float[FrameCount * Channels];
        file.Read(samples);
        return samples;
    }

    private void Check()
    {
        if (Channels is not (1 or 2))
            throw new ArgumentException("Sounds have one channel or two.");
        if (Start < 0 || End <= Start || LoopStart < Start || LoopStart >= End)
            throw new ArgumentException($"{Start} to {End}, back to {LoopStart}: that is no way through a sound.");
    }
}
