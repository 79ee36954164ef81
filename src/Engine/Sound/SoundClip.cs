using NVorbis;

namespace Marrowick.Engine;

/// <summary>Recorded sound at <see cref="Mixer.SampleRate"/>. Any number of voices may play it at once.</summary>
/// <remarks>Places in it are counted in samples of one channel.</remarks>
public sealed class SoundClip : EngineObject
{
    private readonly float[] m_Samples = [];

    /// <param name="file">Ogg Vorbis, mono or stereo.</param>
    /// <param name="start">What is heard first. Whatever lies before it only leads the decoder in.</param>
    /// <param name="end">The first that is not heard any more; by default the end of the file.</param>
    /// <param name="loopStart">Where a clip without end goes on when it comes to <paramref name="end"/>.</param>
    public SoundClip(byte[] file, int start = 0, int? end = null, int? loopStart = null)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        if (reader.SampleRate != Mixer.SampleRate)
            throw new ArgumentException($"Sounds have {Mixer.SampleRate} samples a second.", nameof(file));
        File = file;
        Channels = reader.Channels;
        Start = start;
        End = end ?? checked((int)reader.TotalSamples);
        LoopStart = loopStart;
        if (End > reader.TotalSamples)
            throw new ArgumentOutOfRangeException(nameof(end), "The file is shorter.");
        Check();
    }

    /// <summary>Computed sound, which is not stored.</summary>
    /// <param name="samples">Left and right in turn; kept, not copied.</param>
    public SoundClip(float[] samples)
    {
        if (samples.Length % Mixer.Channels != 0)
            throw new ArgumentException("A sample of one side is missing.", nameof(samples));
        (File, Channels, End, m_Samples) = ([], Mixer.Channels, samples.Length / Mixer.Channels, samples);
        Check();
    }

    /// <summary>The facts are known already; the file is opened when somebody hears it.</summary>
    internal SoundClip(byte[] file, int channels, int start, int end, int? loopStart)
    {
        (File, Channels, Start, End, LoopStart) = (file, channels, start, end, loopStart);
        Check();
    }

    public string Name { get; internal set; } = "";

    /// <summary>Seconds, of a loop once through.</summary>
    public double Length => (End - Start) / (double)Mixer.SampleRate;

    public bool Loops => LoopStart is not null;

    internal ReadOnlySpan<float> Samples => m_Samples;

    internal byte[] File { get; }

    internal int Channels { get; }

    internal int Start { get; }

    internal int End { get; }

    internal int? LoopStart { get; }

    public override string ToString() => Name;

    private void Check()
    {
        if (Channels is not (1 or 2))
            throw new ArgumentException("Sounds have one channel or two.");
        if (Start < 0 || End <= Start || LoopStart < Start || LoopStart >= End)
            throw new ArgumentException($"{Start} to {End}, back to {LoopStart}: that is no way through a sound.");
    }
}
