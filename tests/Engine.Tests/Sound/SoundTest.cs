namespace Marrowick.Engine.Tests;

/// <summary>Base class of tests that listen to the engine's output.</summary>
public abstract class SoundTest : EngineTest
{
    /// <summary>Stereo samples in a frame of the game.</summary>
    protected const int Frame = Mixer.SampleRate / Clock.FrameRate;

    /// <summary>Latency of the limiter in stereo samples.</summary>
    protected const int Delay = Mixer.BlockLength;

    protected SoundRecorder Recorder { get; } = new();

    protected override HostOptions Options() => new() { SoundRecorder = Recorder };

    /// <summary>Creates the sound through a bank, as the game does.</summary>
    protected SoundInstance Create(SoundEvent sound)
    {
        if (sound.Path.Length == 0)
            sound.Path = $"event:/{Guid.NewGuid()}";
        if (Host.Sounds.Find(sound.Path) != sound)
            Host.Sounds.Load(new SoundBank { Name = sound.Path, Events = { sound } });
        return Host.Sounds.Create(sound.Path)!;
    }

    protected SoundInstance Play(SoundEvent sound)
    {
        var instance = Create(sound);
        instance.Start();
        return instance;
    }

    protected SoundInstance Play(SoundClip clip) => Play(Event(clip));

    protected static SoundEvent Event(params SoundClip[] layers) =>
        new() { Layers = [.. layers.Select(clip => new SoundLayer(clip))] };

    /// <summary>Left output after some frames.</summary>
    protected float Hear(int frames)
    {
        Step(frames);
        return Recorder.Samples[^2];
    }

    /// <summary>Peak of the next frames.</summary>
    protected float Peak(int frames)
    {
        var start = Recorder.Samples.Length;
        Step(frames);
        var peak = 0f;
        foreach (var sample in Recorder.Samples[start..])
            peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }

    /// <summary>Clip with a constant value.</summary>
    protected static SoundClip Steady(float level, double seconds, int? loopStart = null)
    {
        var samples = new float[(int)(seconds * Mixer.SampleRate) * Mixer.Channels];
        Array.Fill(samples, level);
        return new SoundClip(samples, loopStart);
    }

    /// <summary>One channel of a sine wave.</summary>
    internal static float[] Tone(double pitch, int length, float level = 0.5f)
    {
        var samples = new float[length];
        for (var i = 0; i < length; i++)
            samples[i] = level * (float)Math.Sin(i * pitch * Math.Tau / Mixer.SampleRate);
        return samples;
    }
}
