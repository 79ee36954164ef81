/*
 * Checks what a playing sound tells its owner and how its place in the scene changes what is
 * heard. Listen creates an instance without starting it and writes beats, markers and the end into
 * m_News in the order they come. The timeline tests step a number of frames, 30 to a second, and
 * compare that list, while the last two tests read the output and the level instead.
 */
namespace Marrowick.Engine.Tests;

/// <summary>Events that a playing sound raises for its owner: beats, markers, position and level.</summary>
public class SoundTimelineTests : SoundTest
{
    private readonly List<string> m_News = [];

    [Fact]
    public void Beats_and_markers_are_told_in_time_also_over_the_seam_of_a_loop()
    {
        var sound = Event(Steady(0, seconds: 1, loopStart: 0));
        (sound.BeatLength, sound.BeatsInBar) = (Mixer.SampleRate / 2, 4);
        sound.Markers.Add(new() { Name = "once", Place = Mixer.SampleRate / 4 });
        sound.Markers.Add(new() { Name = "round", Place = Mixer.SampleRate * 3 / 4, Interval = Mixer.SampleRate });
        Listen(sound).Start();
        Step(62);
        // Beats come every 0.5 s and count on over the seam at 1 s up to the four of a bar.
        // "round" is due at 0.75 s and again an interval later, at 1.75 s. "once" has no interval,
        // so it stays away in the second round.
        Assert.Equal(["1", "once", "2", "round", "3", "4", "round", "1"], m_News);
    }

    [Fact]
    public void A_jump_leaves_out_what_lies_between_and_the_end_begins_no_bar()
    {
        var sound = Event(Steady(0, seconds: 2));
        sound.BeatLength = Mixer.SampleRate / 2;
        var played = Listen(sound);
        played.Start();
        Step(3);
        played.Position = 1.4;
        Step(40);
        // The jump from 0.1 s to 1.4 s passes over beats 2 and 3. Beat 4 follows at 1.5 s. Another
        // beat would fall on 2 s, exactly where the sound ends, and isn't told.
        Assert.Equal(["1", "4", "end"], m_News);
    }

    [Fact]
    public void Music_goes_on_at_the_marker_after_the_part_where_it_was_left()
    {
        var sound = Event(Steady(0, seconds: 3, loopStart: 0));
        sound.StartsAtMarkers = true;
        sound.Markers.AddRange(Enumerable.Range(0, 3).Select(second => new SoundMarker
        {
            Name = $"{second}", Place = second * Mixer.SampleRate, Interval = 3 * Mixer.SampleRate,
        }));
        for (var i = 0; i < 8; i++)
        {
            var heard = Listen(sound);
            heard.Start();
            // A tenth of a second, so only the marker at which the music begins is passed.
            Step(3);
            heard.Stop(atOnce: true);
            // The end is told during a step, so it needs one before the next sound starts.
            Step();
        }
        // The event has no beat length, so all news but the ends are marker names and can be
        // parsed.
        var begun = m_News.Where(static news => news != "end").Select(int.Parse).ToArray();
        // The first part may be any of the three. From there they must follow in turn, such as 2,
        // 0, 1, 2.
        Assert.Equal(Enumerable.Range(begun[0], 8).Select(static part => part % 3), begun);

        // A given position is kept.
        var played = Listen(sound);
        played.Position = 0.5;
        played.Start();
        Assert.Equal(0.5, played.Position, 0.01);
    }

    [Fact]
    public void A_sound_with_a_place_is_softer_far_away_and_heard_on_its_side()
    {
        SceneObject.Create("Listener").AddComponent<SoundListener>();
        var source = SceneObject.Create("Source");
        var sound = Event(Steady(0.25f, seconds: 1, loopStart: 0));
        (sound.Is3D, sound.MinDistance, sound.MaxDistance) = (true, 4, 12);
        var played = Create(sound);
        played.Source = source;
        played.Start();
        Assert.Equal((0.25f, 0.25f), HearAt(0, 0), IsNear);
        // Between the two distances the level falls in a straight line: at 8 it is (12 - 8) / (12
        // - 4), half of 0.25.
        Assert.Equal((0.125f, 0.125f), HearAt(0, 8), IsNear);
        var (left, right) = HearAt(4, 0);
        Assert.InRange(right, 1.5f * left, 3 * left);
        Assert.Equal((0, 0), HearAt(-13, 0), IsNear);
        // The instance can replace the distance of its event. The same place, silent at a limit of
        // 12, is now well within reach.
        played.MaxDistance = 40;
        Assert.InRange(HearAt(-13, 0).Left, 0.1f, 0.3f);

        (float Left, float Right) HearAt(float x, float depth)
        {
            source.Transform.Position = new(x, 0, depth);
            // Gives the change time to settle and to pass the limiter before the last stereo
            // sample is read.
            Step(4);
            return (Recorder.Samples[^2], Recorder.Samples[^1]);
        }

        static bool IsNear((float Left, float Right) one, (float Left, float Right) other) =>
            Math.Abs(one.Left - other.Left) < 0.001f && Math.Abs(one.Right - other.Right) < 0.001f;
    }

    [Fact]
    public void The_level_is_that_of_the_one_sound()
    {
        Play(Steady(0.5f, seconds: 1, loopStart: 0));
        var played = Play(Steady(0.2f, seconds: 1, loopStart: 0));
        Step(10);
        // Nothing is measured until the owner asks for it.
        Assert.Equal(0, played.Level);
        played.IsMetered = true;
        Step(10);
        // The mix of both sounds would be 0.7.
        Assert.Equal(0.2f, played.Level, 0.01f);
        played.Volume = 0.5f;
        Step(10);
        Assert.Equal(0.1f, played.Level, 0.01f);
        played.IsPaused = true;
        Step(3);
        Assert.Equal(0, played.Level);
    }

    private SoundInstance Listen(SoundEvent sound)
    {
        // Starting is left to the caller, who may set a position first.
        var played = Create(sound);
        played.BeatPassed += beat => m_News.Add($"{beat}");
        played.MarkerPassed += m_News.Add;
        played.Stopped += () => m_News.Add("end");
        return played;
    }
}
