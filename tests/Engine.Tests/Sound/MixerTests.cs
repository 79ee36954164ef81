namespace Marrowick.Engine.Tests;

public class MixerTests
{
    private readonly Mixer m_Mixer = new(static notice => notice());
    private readonly List<float> m_Heard = [];

    [Fact]
    public void Nothing_that_happens_to_a_voice_clicks()
    {
        var ends = 0;
        var voice = m_Mixer.Play(Steady(0.5f, frames: 10_001));
        voice.Ended += () => ends++;
        Hear(1000, expected: 0.5f);
        voice.Volume = 0.2f;
        Hear(1000, expected: 0.1f);
        voice.Volume = 1;
        voice.IsPaused = true;
        Hear(1000, expected: 0);
        voice.IsPaused = false;
        Hear(1000, expected: 0.5f);
        m_Mixer.IsHeld = true;
        Hear(1000, expected: 0);
        m_Mixer.IsHeld = false;
        Hear(1000, expected: 0.5f);
        Assert.Equal(0, ends);
        Hear(7000, expected: 0);
        Assert.Equal(1, ends);

        var stopped = m_Mixer.Play(Steady(0.5f, frames: 10_000));
        stopped.Ended += () => ends++;
        Hear(1000, expected: 0.5f);
        stopped.Stop();
        stopped.Stop();
        Hear(1000, expected: 0);
        Assert.Equal(2, ends);

        var rising = m_Mixer.Play(Rising(0.5f, frames: 10_000));
        Hear(9000, expected: 0.45f);
        rising.Position = 0.02;
        Assert.Equal(0.02, rising.Position, 1e-9);
        Hear(160 + 1000, expected: 0.5f * (0.02f * Mixer.SampleRate + 1000) / 10_000);
        rising.Stop();
        Hear(1000, expected: 0);

        const float steepest = 0.5f / Mixer.BlockLength + 1e-4f;
        for (var i = 2; i < m_Heard.Count; i++)
            Assert.True(Math.Abs(m_Heard[i] - m_Heard[i - 2]) <= steepest, $"A click at sample {i}.");
    }

    [Fact]
    public void Voices_add_up_and_never_pass_the_loudest_sample()
    {
        m_Mixer.Play(Steady(0.25f, frames: 4000));
        var second = m_Mixer.Play(Steady(0.25f, frames: 4000), volume: 2);
        Hear(1000, expected: 0.75f);

        second.Volume = 5;
        Hear(1000, expected: 1);
        second.Volume = float.NaN;
        Hear(1000, expected: 0.25f);
    }

    [Fact]
    public void Left_and_right_stay_apart_and_play_in_order()
    {
        var samples = new float[2000];
        for (var i = 0; i < 1000; i++)
            (samples[2 * i], samples[2 * i + 1]) = (i / 1000f, -i / 1000f);
        m_Mixer.Play(new SoundClip(samples));

        Hear(500, expected: null);

        Assert.Equal(samples[320..1000], m_Heard[320..]);
    }

    /// <summary>Pulls an odd number of samples at a time, as devices do.</summary>
    private void Hear(int frames, float? expected)
    {
        var buffer = new float[frames * Mixer.Channels];
        for (var done = 0; done < buffer.Length; done += 77)
            m_Mixer.Render(buffer.AsSpan(done, Math.Min(77, buffer.Length - done)));
        m_Heard.AddRange(buffer);
        if (expected is not null)
            Assert.Equal(expected.Value, m_Heard[^1], 0.005f);
    }

    private static SoundClip Steady(float level, int frames)
    {
        var samples = new float[frames * Mixer.Channels];
        Array.Fill(samples, level);
        return new SoundClip(samples);
    }

    private static SoundClip Rising(float highest, int frames)
    {
        var samples = new float[frames * Mixer.Channels];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = highest * (i / 2) / frames;
        return new SoundClip(samples);
    }
}
