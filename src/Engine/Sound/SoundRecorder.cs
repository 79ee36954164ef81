using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Records the output in tests.</summary>
public sealed class SoundRecorder
{
    private readonly List<float> m_Samples = [];

    /// <summary>Left and right alternating.</summary>
    public ReadOnlySpan<float> Samples => CollectionsMarshal.AsSpan(m_Samples);

    public void Clear() => m_Samples.Clear();

    /// <summary>Saves a WAV file with 16 bits per sample.</summary>
    public void Save(string path)
    {
        const int SampleSize = sizeof(short);
        using var file = new BinaryWriter(File.Create(path));
        var size = m_Samples.Count * SampleSize;
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Mixer.Channels);
        file.Write(Mixer.SampleRate);
        file.Write(Mixer.SampleRate * Mixer.Channels * SampleSize);
        file.Write((short)(Mixer.Channels * SampleSize));
        file.Write((short)(8 * SampleSize));
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in m_Samples)
            file.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    /// <param name="count">Samples per channel.</param>
    internal void Take(Mixer mixer, int count)
    {
        var start = m_Samples.Count;
        CollectionsMarshal.SetCount(m_Samples, start + count * Mixer.Channels);
        mixer.Render(CollectionsMarshal.AsSpan(m_Samples)[start..]);
    }
}
