using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Plays the game and analyses its sound. Requests for missing sounds fail these tests.</summary>
public sealed class SoundTests : PlayTest
{
    private const string Town = "Map";
    private const string Intro = "LevelIntro";
    private const int Second = Mixer.SampleRate * Mixer.Channels;

    private readonly SoundRecorder m_Recorder = new();

    /// <summary>Last parts of the requested sounds' paths.</summary>
    private readonly List<string> m_Asked = [];

    private readonly List<string> m_Pieces = [];

    private static AudioEventInstance Music => MusicManager.Instance.CurrentMusicEvent!;

    [Fact]
    public void Nothing_on_the_road_is_silent_and_music_begins_anew_only_in_another_place()
    {
        Listen();
        Tap("Play", "icon-gear", "Music/On", "Music/Off", "icon-close");
        Tap("Venue 1", "LevelButton_1_5/icon-lock", "LevelButton_1_1/Number", $"{Intro}/Play");
        Run.AwaitScene("Venue_1");
        new Waiter(Run, Pace.Quick).PlayShift();
        WatchOutro();

        Tap("PlayButton/Play", $"{Intro}/Play", "Begin", "bin", "v1_coffee", "v1_coffee", "v1_coffee");
        Tap("icon-pause", "Continue");
        Run.Await("Way on/Try again", 120);
        Tap("Way on/Try again", "Begin", "icon-pause", "Quit", "LevelQuitConfirm/Quit");
        Run.AwaitScene(Town);

        Tap("energy/Plus", "Refill");

        const string Diner = "qmx_music_venue_1";
        Assert.Equal(["landing", Diner, "win", "town", Diner, "lose", "town", Diner, "lose", "town"], m_Pieces);
        Assert.Equal((2 * 20, 2 * 10), (Count("level_timer"), Count("level_timer_end")));
        Assert.Equal(1, Count("win_condition_achieved"));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(9)]
    public void The_mix_of_a_shift_never_clips_has_no_gap_and_leaves_nothing_sounding(int level)
    {
        Options = Options with { Recorder = m_Recorder };
        Listen();
        Run.EnterLevel(level);
        Run.Wait(1);
        m_Recorder.Clear();

        new Waiter(Run, Pace.Quick).PlayShift();

        var shift = m_Recorder.Samples.ToArray();
        Assert.InRange(LevelOf(shift), -26, -20);
        // The piece has one rest of less than a second, in which reverb is still audible.
        Assert.InRange(shift.Chunk(Second).SkipLast(1).Min(LevelOf), -40, 0);
        Assert.InRange(shift.Chunk(Second / 100).SkipLast(1).Min(LevelOf), -110, 0);
        Assert.Contains("customer_order_taken", m_Asked);

        // The rewards wait for a tap. Calm music follows the jingle of the stars.
        Run.Await("Rewards/Next");
        Run.Wait(15);
        Assert.InRange(m_Recorder.Samples[^(15 * Second)..].ToArray().Chunk(Second).Min(LevelOf), -50, -25);
        Run.GoThroughOutro();
        Run.AwaitScene(Town);

        // The limiter keeps the mix below 0.891, and should rarely be needed.
        var peaks = m_Recorder.Samples.ToArray().Select(Math.Abs).Where(static sample => sample > 0.88).ToArray();
        Assert.All(peaks, static peak => Assert.InRange(peak, 0, 0.9));
        Assert.InRange(peaks.Length, 0, 20);
    }

    [Fact]
    public void The_music_of_a_shift_loops_without_a_seam()
    {
        Options = Options with { Recorder = m_Recorder };
        Listen();
        Run.EnterLevel(9);
        Tap("Begin");
        AudioManager.Instance.SoundEffectsEnabled = false;
        // It begins with any of its themes.
        Music.SetTimelinePosition(110_000);
        Run.Wait(1);
        m_Recorder.Clear();
        var round = (int)Math.Round(Run.Host.Sounds.Find(Music.EventName)!.Length * Mixer.SampleRate);
        var seam = round - Music.GetTimelinePosition() * Mixer.SampleRate / 1000;

        Run.Wait(round / Mixer.SampleRate + 3);

        var left = m_Recorder.Samples.ToArray().Where(static (_, i) => i % Mixer.Channels == 0).ToArray();
        // No sample is lost or added: the second loop equals the first.
        Assert.InRange(Enumerable.Range(0, Mixer.SampleRate).Max(i => Math.Abs(left[i] - left[i + round])), 0, 1e-4);
        // A discontinuity is a single jump, while the notes of the first beat keep changing the slope.
        const int Reach = Mixer.SampleRate / 100;
        var bends = Enumerable.Range(seam - Reach, 2 * Reach)
            .Select(i => Math.Abs(left[i - 1] - 2 * left[i] + left[i + 1]))
            .OrderDescending()
            .ToArray();
        Assert.InRange(bends[0], 1e-5, 2 * bends[4]);
    }

    /// <summary>Mean power in dB.</summary>
    private static double LevelOf(float[] samples) =>
        10 * Math.Log10(samples.Average(static sample => sample * sample));

    private int Count(string sound) => m_Asked.Count(asked => asked == sound);

    /// <summary>Starts the game up to its play button.</summary>
    private void Listen()
    {
        Run.Open();
        AudioManager.Instance.Asked += Note;
        Run.Await("Play");
    }

    private void Note(string path)
    {
        if (Run.Host.Sounds.Find(path) is not { } sound)
            Log.Error($"{path} is silent in {Run.TopScene}.");
        else
            (sound.Group == SoundGroup.Music ? m_Pieces : m_Asked).Add(path.Split('/')[^1]);
    }

    private void Tap(params string[] names)
    {
        foreach (var name in names)
        {
            Run.Tap(name);
            Run.Wait(1);
        }
    }

    /// <summary>Waits until the outro has shown everything.</summary>
    private void WatchOutro()
    {
        Run.Await("Stars/Tap to continue");
        Run.Wait(1);
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.Until(() => Run.Sees("Rewards/Tap to continue") || Run.Sees("Rewards/Next"), what: "the rewards");
        Run.Wait(1);
        Run.GoThroughOutro();
        Run.AwaitScene(Town);
    }
}
