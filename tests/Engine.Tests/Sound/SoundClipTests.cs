/*
 * Checks how clips are decoded, looped and read ahead, mostly by comparing the output with a sine
 * wave whose value is known at each place. Some tests play through the mixer, others read a
 * SoundSource directly. A source that is served only hands out what Prepare has decoded before,
 * while one that isn't decodes during Read.
 */
namespace Marrowick.Engine.Tests;

public class SoundClipTests : SoundTest
{
    /// <summary>Samples per wave, so that equal positions are easy to find.</summary>
    private const int Wave = 100;

    [Theory]
    [InlineData(1, 1)]
    [InlineData(6, 1)]
    [InlineData(6, 1.25)]
    public void Loops_have_no_seam_whether_held_or_streamed(int seconds, float speed)
    {
        var length = seconds * Mixer.SampleRate;
        var file = VorbisFile.Make(Tone(Mixer.SampleRate / Wave, length + 80 * Wave));
        // Start, end and loop start are all whole waves, so a correct loop continues the sine
        // without a break. A single sample too many or too few shifts all that follows.
        var loop = Event(new SoundClip(file, start: 40 * Wave, end: length + 40 * Wave, loopStart: 60 * Wave));
        loop.Layers[0].Takes[0].Speed = speed;
        Play(loop);
        // After 2.5 times its length even the slower loop has passed its end twice.
        Step((int)(2.5 * seconds * Clock.FrameRate));

        for (var i = Delay * 2; i < Recorder.Samples.Length / 2; i++)
        {
            var expected = 0.5 * Math.Sin(Math.Tau * speed * (i - Delay) / Wave);
            var difference = Recorder.Samples[2 * i] - expected;
            if (Math.Abs(difference) > 0.01f || Recorder.Samples[2 * i] != Recorder.Samples[2 * i + 1])
                Assert.Fail($"{difference} at sample {i}.");
        }
    }

    [Fact]
    public void A_late_decoder_leaves_silence_and_goes_on_in_step()
    {
        var clip = new SoundClip(VorbisFile.Make(Tone(Mixer.SampleRate / Wave, 6 * Mixer.SampleRate)));
        // Nothing else calls Prepare here, so the test decides when the decoder is late.
        var source = SoundSource.Open(clip, isServed: true);
        var (heard, expected) = (new float[Wave], Tone(Mixer.SampleRate / Wave, Wave));
        Assert.False(source.IsReady);
        source.Prepare();
        Assert.True(source.IsReady);

        var place = 0;
        void Read()
        {
            source.Read(place, heard);
            place += Wave;
        }

        Read();
        // Sample 25 of a wave of 100 is its crest, 0.5. Each read starts at a whole wave, so this
        // value holds at any place, and zero there can only mean silence.
        Assert.Equal(expected[25], heard[25], 0.01f);
        while (heard[25] != 0)
            Read();
        // One Prepare decodes between half a second and a second ahead.
        Assert.InRange(place, Mixer.SampleRate / 2, Mixer.SampleRate);
        for (var i = 0; i < 1000; i++)
            Read();
        // The place has moved on by 100000 samples in silence. The sound must continue where it
        // would be by now, not where it broke off.
        source.Prepare();
        Read();
        Assert.Equal(expected[25], heard[25], 0.01f);
        // A jump is silent at first. This read also tells the source where the next Prepare has to
        // decode, and the same holds for the jump back to 0 below.
        source.Read(5 * Mixer.SampleRate, heard);
        Assert.Equal(0, heard[25]);
        source.Prepare();
        source.Read(5 * Mixer.SampleRate, heard);
        Assert.Equal(expected[25], heard[25], 0.01f);
        source.Read(0, heard);
        source.Prepare();
        source.Read(0, heard);
        Assert.Equal(expected[25], heard[25], 0.01f);
    }

    [Fact]
    public void A_long_loop_sounds_the_same_in_each_round_however_it_is_reached()
    {
        // Neither the pitch nor the loop start fits whole waves, so a seam that is off by one
        // sample gives other values.
        var file = VorbisFile.Make(Tone(443, 6 * Mixer.SampleRate));
        var clip = new SoundClip(file, loopStart: 1001);
        var whole = new float[clip.FrameCount * clip.Channels];
        using var reader = new SoundFile(clip);
        reader.Read(whole);
        var source = SoundSource.Open(clip, isServed: false);
        var heard = new float[1000 * clip.Channels];
        var steady = Enumerable.Range(0, 700).Select(i => i * 1000L);

        // The steady reads cover 700000 samples, more than two rounds of 288000. Then come a place
        // a hundred lengths on, a jump back almost to the start, and a read across the seam.
        foreach (var place in steady.Concat([100L * clip.FrameCount, 5, clip.FrameCount - 500]))
        {
            source.Read(place, heard);
            var expected = Enumerable.Range(0, heard.Length)
                .Select(i => whole[clip.PlaceAfter(place + i / clip.Channels) * clip.Channels + i % clip.Channels]);
            Assert.True(expected.SequenceEqual(heard), $"At {place}");
        }
    }

    [Fact]
    public void A_damaged_clip_is_reported_once_and_silent()
    {
        var file = VorbisFile.Make(Tone(440, 4000));
        // Only the first 100 bytes survive.
        file.AsSpan(100).Clear();
        var clip = new SoundClip(new StoredBytes(file), channels: 1, start: 0, end: 4000, loopStart: null);
        ExpectError("cannot be played");
        Play(clip);
        // The second start must not report the error again.
        Play(clip);
        Assert.Equal(0, Peak(3));
    }
}
