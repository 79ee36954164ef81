/*
 * Checks the mixed output sample by sample: smooth changes, the limit on loudness, separate
 * channels and the saved recording. The tests play clips through the helpers of SoundTest, step
 * the host and read the interleaved stereo samples that the recorder has collected. Hears checks
 * the level that a change settles on, and AssertSmooth then searches the whole recording for jumps
 * on the way there.
 */
namespace Marrowick.Engine.Tests;

public class MixerTests : SoundTest
{
    [Fact]
    public void Nothing_that_happens_to_a_sound_clicks()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        var sound = Play(Steady(0.5f, seconds: 1.5, loopStart: 0));
        Hears(0.5f);
        sound.Volume = 0.2f;
        Hears(0.1f);
        sound.Volume = 1;
        sound.IsPaused = true;
        Hears(0);
        sound.IsPaused = false;
        Hears(0.5f);
        Host.Sounds.Effects.Volume = 0.5f;
        Hears(0.25f);
        Host.Sounds.Effects.IsPaused = true;
        Hears(0);
        Host.Sounds.Effects.IsPaused = false;
        sound.Position = 0.7;
        Hears(0.25f);
        sound.Start();
        Hears(0.25f);
        sound.Stop();
        Hears(0);

        // Every change has to be spread over at least a block, even the largest one here, between
        // 0.5 and silence.
        AssertSmooth(steepest: 0.5f / Mixer.BlockLength);
    }

    [Fact]
    public void Sounds_add_up_and_never_pass_full_strength()
    {
        var (low, high) = (Tone(100, 48_000), Tone(300, 48_000));
        Play(Stereo(low, low));
        Assert.Equal(0.5f, Peak(10), 0.002f);
        var loud = Play(Stereo(high, high));
        // Unlimited, the two tones would reach 0.5 + 6 * 0.5 = 3.5.
        loud.Volume = 6;
        Assert.InRange(Peak(15), 0.8f, 0.8911f);
        // A slope far above that of a tone with this pitch and level would be a discontinuity.
        AssertSmooth(steepest: 0.891f * 300 * MathF.Tau / Mixer.SampleRate * 1.2f);
    }

    [Fact]
    public void Left_and_right_stay_apart_and_come_as_they_were_recorded()
    {
        var (left, right) = (Tone(1000, 4000), Tone(700, 4000));
        Play(Stereo(left, right));
        Step(2);
        // The limiter delays the output, so the last Delay samples of the clips haven't come out
        // yet. The comparison includes the very first sample, so a start from the beginning must
        // not be faded in.
        for (var i = 0; i < 2 * Frame - Delay; i++)
        {
            Assert.Equal(left[i], Recorder.Samples[2 * (i + Delay)], 1e-6f);
            Assert.Equal(right[i], Recorder.Samples[2 * (i + Delay) + 1], 1e-6f);
        }
    }

    [Fact]
    public void A_recording_is_an_ordinary_sound_file()
    {
        Play(Steady(0.5f, seconds: 1, loopStart: 0));
        Step(3);
        var path = Path.Combine(Directory.CreateDirectory(Host.Folders.Persistent).FullName, "mix.wav");
        Recorder.Save(path);

        var file = File.ReadAllBytes(path);

        // The header has 44 bytes, and each stereo sample takes 4, two channels of 16 bits.
        Assert.Equal(44 + 3 * Frame * 4, file.Length);
        Assert.Equal(file.Length - 8, BitConverter.ToInt32(file, 4));
        Assert.Equal(0.5, BitConverter.ToInt16(file, file.Length - 2) / 32768.0, 0.001);
    }

    private void Hears(float level) => Assert.Equal(level, Hear(4), 0.001f);

    private void AssertSmooth(float steepest)
    {
        var heard = Recorder.Samples;
        for (var i = 2; i < heard.Length; i++)
        {
            // Left and right alternate, so the previous sample of the same channel is two places
            // back.
            if (Math.Abs(heard[i] - heard[i - 2]) > steepest + 1e-4f)
                Assert.Fail($"A click at {i / 2}: {heard[i - 2]} to {heard[i]}.");
        }
    }

    private static SoundClip Stereo(float[] left, float[] right) => new([.. left.Zip(right).SelectMany(Both)]);

    private static IEnumerable<float> Both((float Left, float Right) pair) => [pair.Left, pair.Right];
}
