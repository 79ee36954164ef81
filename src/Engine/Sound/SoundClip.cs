using NVorbis;

namespace Marrowick.Engine;

/// <summary>Recorded sound at <see cref="Mixer.SampleRate"/>. Any number of voices may play it at once.</summary>
/// <remarks>Places in it are counted in samples of one channel.</remarks>
public sealed class SoundClip : EngineObject
{
    /// <summary>Longer ones are decoded while they play.</summary>
    private const int LongestHeld = 5 * Mixer.SampleRate;

    /// <summary>Half as large as with full precision, and nobody hears a difference.</summary>
    private readonly Lazy<short[]>? m_Decoded;
    private readonly float[]? m_Computed;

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
        m_Decoded = new Lazy<short[]>(DecodeAll);
        Check();
    }

    /// <summary>Computed sound, which is not stored.</summary>
    /// <param name="samples">Left and right in turn; kept, not copied.</param>
    public SoundClip(float[] samples, int? loopStart = null)
    {
        if (samples.Length % Mixer.Channels != 0)
            throw new ArgumentException("A sample of one side is missing.", nameof(samples));
        (File, Channels, End, LoopStart) = ([], Mixer.Channels, samples.Length / Mixer.Channels, loopStart);
        m_Computed = samples;
        Check();
    }

    /// <summary>The facts are known already; the file is opened when somebody is to hear it.</summary>
    internal SoundClip(byte[] file, int channels, int start, int end, int? loopStart)
    {
        (File, Channels, Start, End, LoopStart) = (file, channels, start, end, loopStart);
        m_Decoded = new Lazy<short[]>(DecodeAll);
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

    internal bool IsDecoded => m_Decoded is not { IsValueCreated: false };

    internal void Decode() => _ = m_Decoded?.Value;

    /// <summary>Channels in turn. The first call decodes all of the clip.</summary>
    /// <param name="place">Counted from its start.</param>
    internal void CopyTo(Span<float> into, int place)
    {
        if (m_Decoded is null)
        {
            m_Computed.AsSpan(place * Channels, into.Length).CopyTo(into);
            return;
        }
        var samples = m_Decoded.Value.AsSpan(place * Channels, into.Length);
        for (var i = 0; i < into.Length; i++)
            into[i] = samples[i] * (1f / short.MaxValue);
    }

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
