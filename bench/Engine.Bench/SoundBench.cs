/*
 * Starts 16 sounds once and then steps the host for a second of frames per measurement. The
 * recorder handed to the host receives the mixed sound. Events 0 to 3 share the ten-second clip
 * made from two sample arrays, and the other twelve share the one-second clip made from one.
 */
using BenchmarkDotNet.Attributes;
using Marrowick.Engine.Tests;

namespace Marrowick.Engine.Bench;

/// <summary>
/// Measures mixing one second of sound: 16 voices, 4 of them streamed and looping. 20 ms would be 2 % of the time.
/// </summary>
[MemoryDiagnoser]
public class SoundBench
{
    private readonly SoundRecorder m_Recorder = new();
    private EngineHost m_Host = null!;

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions { SoundRecorder = m_Recorder });
        var music = new SoundClip(VorbisFile.Make(Noise(seconds: 10), Noise(seconds: 10)), loopStart: 0);
        var effect = new SoundClip(VorbisFile.Make(Noise(seconds: 1)), loopStart: 0);
        var bank = new SoundBank();
        for (var i = 0; i < 16; i++)
            bank.Events.Add(new SoundEvent { Path = $"{i}", Layers = { new SoundLayer(i < 4 ? music : effect) } });
        m_Host.Sounds.Load(bank);
        // The events must be loaded from the bank before they can be created by path.
        foreach (var sound in bank.Events)
            m_Host.Sounds.Create(sound.Path)!.Start();
    }

    [GlobalCleanup]
    public void End() => m_Host.Dispose();

    [Benchmark]
    public void Second()
    {
        // As many steps as there are frames in a second, so the result reads directly as cost per
        // second of sound.
        for (var i = 0; i < Clock.FrameRate; i++)
            m_Host.Step();
        // Empties the recorder, which would otherwise keep growing from one call to the next.
        m_Recorder.Clear();
    }

    private static float[] Noise(int seconds)
    {
        var random = new RandomSource();
        return [.. Enumerable.Range(0, seconds * Mixer.SampleRate).Select(_ => random.Range(-0.1f, 0.1f))];
    }
}
