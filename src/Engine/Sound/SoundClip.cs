using NVorbis;

namespace Marrowick.Engine;

/// <summary>
/// A recording with a sample rate of <see cref="Mixer.SampleRate"/>. Several voices can play it at once.
/// </summary>
/// <remarks>Positions are in samples per channel.</remarks>
public sealed class SoundClip : EngineObject
{
    /// <summary>Maximum length of clips that are decoded completely; longer ones are streamed.</summary>
    private const int LongestHeld = 5 * Mixer.SampleRate;

    /// <summary>
    /// Maximum length of clips that are decoded in advance and stay in memory, such as clicks. Others are decoded when
    /// they are played, which takes about a hundredth of their length.
    /// </summary>
    private const int LongestKept = Mixer.SampleRate / 2;

    private readonly Lock m_Lock = new();
    private readonly float[]? m_Computed;

    /// <summary>
    /// Only kept while something plays it, or until the next garbage collection. 16 bits are half the size of floats,
    /// without an audible difference.
    /// </summary>
    private volatile WeakReference<short[]>? m_Decoded;
    private short[]? m_Kept;

    /// <param name="file">Ogg Vorbis, mono or stereo.</param>
    /// <param name="start">First audible sample. Earlier ones only prepare the decoder.</param>
    /// <param name="end">End of the audible part (exclusive); by default the end of the file.</param>
    /// <param name="loopStart">
    /// Position to which a looping clip returns at <paramref name="end"/>; null for no loop.
    /// </param>
    public SoundClip(byte[] file, int start = 0, int? end = null, int? loopStart = null)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        if (reader.SampleRate != Mixer.SampleRate)
            throw new ArgumentException($"Sounds have {Mixer.SampleRate} samples a second.", nameof(file));
        if (end > reader.TotalSamples)
            throw new ArgumentOutOfRangeException(nameof(end), "The file is shorter.");
        (File, Channels, Start, End, LoopStart) =
            (new StoredBytes(file), reader.Channels, start, end ?? checked((int)reader.TotalSamples), loopStart);
        Check();
    }

    /// <summary>Creates a clip from computed samples. It cannot be stored in a bundle.</summary>
    /// <param name="samples">Left and right alternating; used without a copy.</param>
    public SoundClip(float[] samples, int? loopStart = null)
    {
        if (samples.Length % Mixer.Channels != 0)
            throw new ArgumentException("A sample of one side is missing.", nameof(samples));
        (File, Channels, End, LoopStart) =
            (new StoredBytes([]), Mixer.Channels, samples.Length / Mixer.Channels, loopStart);
        m_Computed = samples;
        Check();
    }

    /// <summary>Uses stored properties, so that the file is only opened when it is played.</summary>
    internal SoundClip(StoredBytes file, int channels, int start, int end, int? loopStart)
    {
        (File, Channels, Start, End, LoopStart) = (file, channels, start, end, loopStart);
        Check();
    }

    public string Name { get; internal set; } = "";

    /// <summary>In seconds; for a loop, the length of one round.</summary>
    public double Length => FrameCount / (double)Mixer.SampleRate;

    public bool Loops => LoopStart is not null;

    internal StoredBytes File { get; }

    internal int Channels { get; }

    internal int Start { get; }

    internal int End { get; }

    internal int? LoopStart { get; }

    internal int FrameCount => End - Start;

    internal bool IsStreamed => !IsComputed && FrameCount > LongestHeld;

    internal bool IsKept => FrameCount <= LongestKept;

    internal bool IsComputed => m_Computed is not null;

    /// <summary>The decoded samples, while they are in memory.</summary>
    internal short[]? Decoded =>
        m_Kept ?? (m_Decoded is { } last && last.TryGetTarget(out var samples) ? samples : null);

    /// <summary>Decodes the whole clip, unless that is still in memory.</summary>
    internal short[] Decode()
    {
        lock (m_Lock)
        {
            if (Decoded is { } known)
                return known;
            var samples = DecodeAll();
            m_Kept = IsKept ? samples : null;
            m_Decoded = new WeakReference<short[]>(samples);
            return samples;
        }
    }

    /// <summary>Copies samples with interleaved channels.</summary>
    /// <param name="decoded">Not used for a computed clip.</param>
    /// <param name="place">Relative to the start of the clip.</param>
    internal void CopyTo(Span<float> into, short[] decoded, int place)
    {
        if (m_Computed is not null)
        {
            m_Computed.AsSpan(place * Channels, into.Length).CopyTo(into);
            return;
        }
        var samples = decoded.AsSpan(place * Channels, into.Length);
        for (var i = 0; i < into.Length; i++)
            into[i] = samples[i] * (1f / short.MaxValue);
    }

    /// <summary>
    /// Returns the position in the clip after a number of samples, including loops; the end when it is over.
    /// </summary>
    internal int PlaceAfter(long passed)
    {
        if (passed < FrameCount)
            return (int)passed;
        return LoopStart is { } loopStart
            ? loopStart - Start + (int)((passed - FrameCount) % (End - loopStart))
            : FrameCount;
    }

    public override string ToString() => Name;

    private short[] DecodeAll()
    {
        using var file = new SoundFile(this);
        var samples = new float[FrameCount * Channels];
        file.Read(samples);
        return Array.ConvertAll(
            samples, static sample => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    private void Check()
    {
        if (Channels is not (1 or 2))
            throw new ArgumentException("Sounds have one channel or two.");
        if (Start < 0 || End <= Start || LoopStart < Start || LoopStart >= End)
            throw new ArgumentException($"{Start} to {End}, back to {LoopStart}: that is no way through a sound.");
    }
}
