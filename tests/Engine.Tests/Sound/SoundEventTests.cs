/*
 * Checks the rules by which sound events choose takes, combine layers and limit how many sounds
 * play at once. Most tests use steady clips, each with a level of its own, so the output level
 * tells which take or how many layers are heard. Takes makes an event with one short take for each
 * level, and LevelOf plays it and returns the peak. Rows, spacing and the last take are remembered
 * between starts, so the order of calls within a test matters. Times are counted in frames, 30 to
 * a second.
 */
namespace Marrowick.Engine.Tests;

public class SoundEventTests : SoundTest
{
    [Fact]
    public void Layers_stay_in_step_whatever_the_parameters_do()
    {
        var tone = Tone(500, 6 * Mixer.SampleRate);
        var streamed = new SoundClip(VorbisFile.Make(tone), loopStart: 0);
        // The same tone upside down. With both layers at full strength the sum is silence, but
        // only while they run in step to the sample, although one is streamed and the other held
        // in memory.
        var opposite = new SoundClip([.. tone.SelectMany(sample => new[] { -sample, -sample })], loopStart: 0);
        var music = Event(streamed, opposite);
        music.Layers[1].Responses.Add(SoundResponse.ToPresence("Layers", silentAt: 0, fullAt: 1));
        music.Responses.Add(SoundResponse.ToSpeed("Speed", 1.1225f));
        music.Responses.Add(SoundResponse.ToVolume("Volume"));
        music.Parameters.Add(new SoundParameter { Name = "Layers", Glide = 1.5f });
        music.Parameters.Add(new SoundParameter { Name = "Speed", Glide = 0.4f });
        music.Parameters.Add(new SoundParameter { Name = "Volume", Glide = 0.3f });

        var playing = Play(music);
        Assert.Equal(0.5f, Peak(10), 0.01f);
        playing.SetParameter("layers", 1);
        Step(20);
        // A glide of 1.5 s takes 45 frames. After 20 to 24 of them the second layer is about half
        // present and cancels half of the 0.5.
        Assert.Equal(0.25f, Peak(4), 0.05f);
        Step(25);
        // These 200 frames also contain the seam of the loop at 6 s, where the layers could drift
        // apart.
        Assert.InRange(Peak(200), 0, 0.01f);
        playing.SetParameter("Speed", 1);
        Assert.InRange(Peak(200), 0, 0.02f);

        playing.SetParameter("Layers", 0);
        playing.SetParameter("Volume", -12);
        Step(60);
        // -12 dB is a factor of 0.251, and 60 frames are more than the longest glide.
        Assert.Equal(0.5f * 0.251f, Peak(30), 0.005f);
        // The last second of stereo output is counted.
        Assert.Equal(500 * 1.1225f, CountWaves(Recorder.Samples[^(2 * Mixer.SampleRate)..]), 1f);
    }

    [Fact]
    public void No_take_comes_twice_in_a_row()
    {
        var sound = Takes(0.1f, 0.2f, 0.3f);
        var levels = Enumerable.Range(0, 60).Select(_ => LevelOf(sound)).ToList();
        Assert.Equal([0.1, 0.2, 0.3], levels.Distinct().Order());
        Assert.DoesNotContain(levels.Zip(levels.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void Rows_climb_to_the_last_take_and_stay_there_softer()
    {
        var coins = Takes(0.1f, 0.2f, 0.4f);
        (coins.RowTime, coins.RowClimbs, coins.RowVolume) = (0.6f, true, -6.02f);
        // The fourth start repeats the last take at -6.02 dB, so 0.4 becomes 0.2. The fifth is no
        // softer than the fourth.
        Assert.Equal([0.1, 0.2, 0.4, 0.2, 0.2], Enumerable.Range(0, 5).Select(_ => LevelOf(coins)));
        // 20 frames are 0.67 s, longer than the row time, so the next start begins a new row.
        Step(20);
        Assert.Equal(0.1, LevelOf(coins));

        var refusal = Takes(0.4f);
        (refusal.RowTime, refusal.RowVolume) = (2, -6.02f);
        Assert.Equal([0.4, 0.2], Enumerable.Range(0, 2).Select(_ => LevelOf(refusal)));
    }

    [Fact]
    public void Events_of_one_row_climb_together_until_there_are_too_many()
    {
        var coins = Enumerable.Range(0, 4).Select(_ => Takes(0.1f, 0.2f, 0.4f)).ToList();
        coins.ForEach(coin => (coin.Row, coin.RowTime, coin.RowClimbs) = ("coin", 0.6f, true));
        // Each start comes from a different event, so the climb belongs to the shared row name.
        Assert.Equal([0.1, 0.2, 0.4], coins[..3].Select(LevelOf));

        Step(20);
        var crowd = coins.Concat(coins).Select(Play).ToList();
        Step();
        // A row holds six sounds, and further starts are refused. Each event comes only twice
        // here, which keeps clear of the limit of three for a single event.
        Assert.Equal([true, true, true, true, true, true, false, false], crowd.Select(IsPlaying));
    }

    [Fact]
    public void A_start_that_would_only_double_the_last_is_not_heard()
    {
        var grumble = Takes(0.2f);
        grumble.Spacing = 0.02f;
        SoundInstance[] together = [Play(grumble), Play(grumble)];
        Step();
        var later = Play(grumble);
        Step();
        // Two starts in one frame have no distance at all, while a frame later 0.033 s have
        // passed, more than the spacing of 0.02 s.
        Assert.Equal([true, false, true], together.Append(later).Select(IsPlaying));
    }

    [Fact]
    public void A_loop_that_was_heard_often_rests_for_a_while()
    {
        var music = Event(Steady(0.4f, seconds: 3, loopStart: 0));
        (music.Layers[0].Rounds, music.Layers[0].RestingRounds) = (2, 1);
        Play(music);
        // From 0.75 s before the end of a round.
        Assert.Equal(0.4f, Hear(157), 0.001f);
        // Frame 165, at 5.5 s, is in the middle of the fade before the second round ends at 6 s.
        Assert.Equal(0.2f, Hear(8), 0.02f);
        // The rest lasts one round of 3 s from where the fade began, 5.25 s to 8.25 s. Frame 246
        // is at 8.2 s, still silent, and frame 249 at 8.3 s is back at full level.
        Assert.Equal(0, Hear(81));
        Assert.Equal(0.4f, Hear(3), 0.001f);
    }

    [Fact]
    public void The_oldest_effects_give_way_but_loops_stay()
    {
        var loop = Play(Steady(0, seconds: 1, loopStart: 0));
        var coin = Event(Steady(0, seconds: 5));
        var coins = Enumerable.Range(0, 5).Select(_ => Play(coin)).ToList();
        Step(2);
        // Three sounds of one event may play together, and the newest stay.
        Assert.Equal([false, false, true, true, true], coins.Select(IsPlaying));

        var others = Enumerable.Range(0, 11).Select(_ => Play(Steady(0, seconds: 5))).ToList();
        Step(2);
        // Three coins and eleven others make 14, and twelve may stay, so the two oldest coins go.
        // The others are all different events, so the limit for one event doesn't touch them, and
        // the loop isn't counted.
        Assert.Equal([false, false, true], coins[2..].Select(IsPlaying));
        Assert.All(others.Append(loop), sound => Assert.True(IsPlaying(sound)));
    }

    [Fact]
    public void Music_makes_way_for_events_that_ask_for_it()
    {
        var music = Event(Steady(0.4f, seconds: 1, loopStart: 0));
        music.Group = SoundGroup.Music;
        Play(music);
        var star = Event(Steady(0, seconds: 1));
        star.MusicVolume = -6.02f;
        Assert.Equal(0.4f, Hear(5), 0.001f);
        Play(star);
        Assert.Equal(0.2f, Hear(5), 0.001f);
        // Frame 29 after the start of an event of 30 frames. Ten frames later the music is on its
        // way back up.
        Assert.Equal(0.2f, Hear(24), 0.001f);
        Assert.InRange(Hear(10), 0.21f, 0.39f);
        Assert.Equal(0.4f, Hear(20), 0.001f);
    }

    [Fact]
    public void A_delayed_layer_begins_on_its_sample()
    {
        var sound = Event(Steady(0.2f, seconds: 0.5), Steady(0.3f, seconds: 0.5));
        sound.Layers[1].Delay = 5000;
        Play(sound);
        Step(10);
        // Delays are given in samples. The second layer is missing on sample 4999 and at full
        // level on the next, with no fade.
        Assert.Equal(0.2f, Recorder.Samples[2 * (Delay + 4999)], 0.001f);
        Assert.Equal(0.5f, Recorder.Samples[2 * (Delay + 5000)], 0.001f);
    }

    private static bool IsPlaying(SoundInstance sound) => sound.State != SoundState.Stopped;

    private static SoundEvent Takes(params float[] levels) =>
        new() { Layers = { new SoundLayer(levels.Select(level => Steady(level, seconds: 0.1))) } };

    private double LevelOf(SoundEvent sound)
    {
        Play(sound);
        // Five frames outlast the takes of 0.1 s, so the next start is heard alone. Rounding lets
        // the levels be compared exactly.
        return Math.Round(Peak(5), 3);
    }

    private static int CountWaves(ReadOnlySpan<float> samples)
    {
        var count = 0;
        // Looks at the left channel only and counts each rise through zero as one wave.
        for (var i = 2; i < samples.Length; i += 2)
            count += samples[i - 2] < 0 && samples[i] >= 0 ? 1 : 0;
        return count;
    }
}
