/*
 * Judges music and sounds by the samples they produce. The host gets m_Recorder through Options,
 * Step moves the game on, and Record cuts out what was added meanwhile; Peak and Loudness reduce
 * that cut to one number. Listening therefore takes game time, and the order of steps and
 * measurements is part of each test. Tests that start music or sounds by name call LoadBanks
 * first, while the others open a gallery scene and work its buttons.
 */
using Marrowick.Engine;
using Marrowick.Game;
using State = Marrowick.Game.MusicManager.MusicState;

namespace Marrowick.Content.Tests;

/// <summary>Listens to the shipped sound banks.</summary>
public sealed class HearingTests : ContentTest
{
    /// <summary>
    /// A field initialiser runs before the base constructor, so the recorder exists even if Options
    /// is called from there.
    /// </summary>
    private readonly SoundRecorder m_Recorder = new();

    private static MusicManager Music => MusicManager.Instance;

    protected override HostOptions Options() => new()
    {
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
        SoundRecorder = m_Recorder,
    };

    [Fact]
    public void Music_can_be_turned_off_and_on_while_it_plays()
    {
        LoadBanks();
        Music.PlayMusicState(State.Map);
        // The lower bound shows that something is heard, the upper one that it stays within full
        // scale.
        Assert.InRange(Peak(), 0.05, 1);
        AudioManager.Instance.MusicEnabled = false;
        // Two frames pass before listening, because the next check wants exact silence and one
        // leftover sample would fail it.
        Step(2);
        Assert.Equal(0, Peak());
        AudioManager.Instance.MusicEnabled = true;
        // The state is not played again here, so the music has to come back through the switch
        // alone.
        Assert.InRange(Peak(), 0.05, 1);
    }

    [Theory]
    [InlineData("Gallery")]
    [InlineData("GalleryLists")]
    public void Buttons_of_the_galleries_are_heard(string scene)
    {
        Open(scene);
        Step(30);
        // Silence before the click proves that the sound afterwards comes from the button.
        Assert.Equal(0, Peak());
        Host.Scenes.Active!.FindAll<Button>()[0].Clicked.Raise();
        Assert.InRange(Peak(), 0.05, 1);
    }

    [Fact]
    public void Every_music_state_has_music_that_knows_its_parameters()
    {
        LoadBanks();
        var config = AudioConfigManager.Instance;
        State[] states =
        [
            State.LandingScreenIntro, State.Map, State.MapMellow, State.MapGlobalStore,
            State.MapBongosON, State.MapBongosOFF, State.MapBossaBeatON, State.MapBossaBeatOFF,
            State.VenuePreGame, State.VenueGameplayIntro, State.VenuePreGameRad, State.VenueGameplayIntroRad,
            State.VenueGameplay1, State.VenueGameplay2, State.VenueGameplay3,
            State.VenueGameplay2x, State.VenuePaused, State.VenueUnPaused, State.VenueOutroWin, State.VenueOutroLose,
            State.Minigame6,
        ];
        foreach (var state in states)
        {
            var info = config.GetMusicStateInfo(state)!;
            // A state with an empty path takes its music from the venue, and the test asks for
            // that of venue 1.
            var path = info.musicEventPath.Length > 0 ? info.musicEventPath : config.GetMusicForVenueId(1);
            Assert.Equal("Music", config.GetBankNameForMusicEvent(path));
            var music = Host.Sounds.Create(path)!;
            Assert.All(info.parameters, parameter => Assert.NotNull(music.GetParameter(parameter.name)));
        }
    }

    [Fact]
    public void The_landing_music_runs_into_the_town_whose_tune_rests_after_two_rounds()
    {
        // Both lengths are in seconds: the introduction is heard once, then the rounds follow one
        // another.
        const double introduction = 12.6, round = 100.8;
        LoadBanks();
        Music.PlayMusicState(State.LandingScreenIntro);
        var landing = Music.CurrentMusicEvent!;
        Step(30);
        Music.PlayMusicState(State.Map);
        // The town must carry on the event that the landing screen began, not start another.
        Assert.Same(landing, Music.CurrentMusicEvent);
        // Thirty steps are about one second, so a position near 1000 ms shows that the change of
        // state neither restarted the music nor moved it.
        Assert.InRange(landing.GetTimelinePosition(), 990, 1010);

        // The change between two states gets seventy steps to settle before a level is taken.
        Step(70);
        var whole = LoudnessOfRound(0);
        Music.PlayMusicState(State.MapMellow);
        Step(70);
        var bed = LoudnessOfRound(0);
        Music.PlayMusicState(State.Map);
        Step(70);
        Assert.InRange(whole - bed, 1.5, 8);
        // Round 0 was measured as whole, so rounds 0 and 1 have the tune and 2 rests, then 3 and 4
        // have it and 5 rests. Whole and bed lie at least 1.5 apart, so a tolerance of 0.3 cannot
        // mix them up.
        Assert.Equal(
            [whole, bed, whole, whole, bed],
            Enumerable.Range(1, 5).Select(LoudnessOfRound),
            (expected, actual) => Math.Abs(expected - actual) < 0.3);

        // The landing screen stops the tune, so it must not have begun yet.
        Music.PlayMusicState(State.LandingScreenIntro);
        Step(70);
        Assert.Equal(bed, LoudnessOfRound(0), 0.3);

        // Jumps one second into the round, in milliseconds: round 0 is heard from 13,600 and round
        // 1 from about 114,400. The two steps keep the jump itself out of the recording.
        double LoudnessOfRound(int number)
        {
            landing.SetTimelinePosition((int)((introduction + number * round + 1) * 1000));
            Step(2);
            return Loudness(5);
        }
    }

    /// <summary>Also during the crossfade from the landing music.</summary>
    [Theory]
    [InlineData(State.MapBongosON, State.MapBongosOFF)]
    [InlineData(State.MapBossaBeatON, State.MapBossaBeatOFF)]
    public void Drums_join_the_music_of_the_town_for_a_while(State on, State off)
    {
        LoadBanks();
        Music.PlayMusicState(State.LandingScreenIntro);
        Step(30);
        var before = HearTown();
        Music.PlayStateOfCurrentMusic(on);
        var with = HearTown();
        Music.PlayStateOfCurrentMusic(off);
        Assert.InRange(with - before, 0.3, 4);
        Assert.Equal(before, HearTown(), 0.2);

        // Returns to the same 20 seconds for each measurement, so that the levels come from the
        // same bars and can be compared. The seventy steps before it let the last change take
        // effect.
        double HearTown()
        {
            Step(70);
            Music.CurrentMusicEvent!.SetTimelinePosition(20_000);
            Step(2);
            return Loudness(5);
        }
    }

    [Fact]
    public void A_shower_of_coins_does_not_rattle()
    {
        LoadBanks();
        AudioBankUtils.Instance.LoadBank("SFX_Common_Venue");
        Step(10);
        string[] coins =
        [
            "general_ui/coin_fly2", "general_gameplay/drop_coin_reward_1", "general_gameplay/win_condition_coins_fly",
        ];
        // Seven sounds start within one frame and take turns among three names: 0, 1, 2, 0, 1, 2,
        // 0.
        var heard = Enumerable.Range(0, 7)
            .Select(i => AudioManager.Instance.PlaySound($"event:/sfx/{coins[i % coins.Length]}")!)
            .ToList();
        Step();
        // Looks at the sixth and seventh sound: the sixth still plays and the seventh has been
        // held back, so the limit lies at six.
        Assert.Equal([true, false], heard[5..].Select(coin => coin.IsPlaying()));
    }

    [Fact]
    public void Voices_are_as_loud_as_the_list_says_and_lights_follow_the_music()
    {
        Open("GallerySounds");
        Step(30);
        var root = Host.Scenes.Active!;
        var voices = root.FindAll<ButtonSfx>();
        // Without this count the loop would pass on a scene that has no voices at all.
        Assert.Equal(15, voices.Count);
        foreach (var voice in voices)
        {
            voice.GetComponent<Button>()!.Clicked.Raise();
            Assert.InRange(Peak(), 0.05, 0.9);
        }

        var lights = root.FindAll<TileBlink>();
        var flashes = new int[lights.Count];
        var before = new float[lights.Count];
        root.FindAll<AudioPlayer>().First(player => player.GetComponent<Button>() != null).OnButtonPressed();
        // Step stands in the loop header, so the lights are read once before the first step and
        // then after each one.
        for (var frame = 0; frame < 5.4 * Clock.FrameRate; frame++, Step())
        {
            foreach (var (i, light) in lights.Index())
            {
                var now = light.GetComponent<SpriteRenderer>()!.Colour.R;
                // A flash is a rise of red by more than 0.1 from one frame to the next: 0.2 to 0.5
                // counts, a slow glow does not. Frame 0 just fills before, or a light that is
                // already lit would count as a flash.
                flashes[i] += now > before[i] + 0.1f && frame > 0 ? 1 : 0;
                before[i] = now;
            }
        }
        // Three bars with four beats each. The music is loud at times, and its second half begins once.
        Assert.Equal([3, 3, 3, 3], flashes[..4]);
        Assert.InRange(flashes[4], 1, 12);
        Assert.Equal(1, flashes[5]);
    }

    /// <summary>Loads the banks by opening a gallery scene.</summary>
    private void LoadBanks()
    {
        Open("Gallery");
        Step(30);
        // A bank that is not ready fails here, rather than later as puzzling silence.
        Assert.True(AudioBankUtils.Instance.RequiredAndCriticalBanksLoaded());
    }

    /// <summary>Loudness of the next seconds.</summary>
    private double Loudness(int seconds)
    {
        var heard = Record(seconds);
        // Samples alternate between left and right, so the even places make one channel and the
        // odd ones the other. The class needs its namespace in front, because this method hides
        // its name.
        return Content.Loudness.OfMusic(
            [.. heard.Where((_, i) => i % 2 == 0)], [.. heard.Where((_, i) => i % 2 == 1)]);
    }

    /// <summary>Peak of the next second.</summary>
    private float Peak() => Record(1).Max(Math.Abs);

    /// <summary>
    /// Notes the length before stepping and returns just the samples added since, with both
    /// channels still interleaved.
    /// </summary>
    private float[] Record(int seconds)
    {
        var start = m_Recorder.Samples.Length;
        Step(seconds * Clock.FrameRate);
        return m_Recorder.Samples[start..].ToArray();
    }
}
