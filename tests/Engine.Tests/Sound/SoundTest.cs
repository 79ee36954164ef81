namespace Marrowick.Engine.Tests;

/// <summary>A test that hears what the engine plays.</summary>
public abstract class SoundTest : EngineTest
{
    /// <summary>Pairs of samples in a frame of the game.</summary>
    protected const int Frame = Mixer.SampleRate / Clock.FrameRate;

    /// <summary>Pairs of samples by which the limiter holds everything back.</summary>
    protected const int Delay = Mixer.BlockLength;

    protected SoundRecorder Recorder { get; } = new();

    protected override HostOptions Options() => new() { SoundRecorder = Recorder };

    /// <summary>Through a bank, as the game does.</summary>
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

    /// <summary>What is heard on the left at the end of some frames.</summary>
    protected float Hear(int frames)
    {
        Step(frames);
        return Recorder.Samples[^2];
    }

    /// <summary>The loudest sample of the next frames.</summary>
    protected float Peak(int frames)
    {
        var start = Recorder.Samples.Length;
        Step(frames);
        var peak = 0f;
        foreach (var sample in Recorder.Samples[start..])
            peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }

    /// <summary>The same value for some seconds.</summary>
    protected static SoundClip Steady(float level, double seconds, int? loopStart = null)
    {
        var samples = new float[(int)(seconds * Mixer.SampleRate) * Mixer.Channels];
        Array.Fill(samples, level);
        return new SoundClip(samples, loopStart);
    }

    /// <summary>One channel of a pure tone.</summary>
    internal static float[] Tone(double pitch, int length, float level = 0.5f)
    {
        var samples = new float[length];
        for (var i = 0; i < length; i++)
            samples[i] = level * (float)Math.Sin(i * pitch * Math.Tau / Mixer.SampleRate);
        return samples;
    }
}
