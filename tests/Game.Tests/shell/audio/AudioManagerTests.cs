/*
 * Checks when AudioManager plays a sound, how it keeps the player's settings and how fades and
 * option controls act on it. Audio reads the shared instance anew at each use, so a test can
 * destroy the manager and go on. TestSounds supplies the events by name, and Step moves the time
 * on by frames.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class AudioManagerTests : GameTest
{
    private static AudioManager Audio => AudioManager.Instance;

    [Fact]
    public void What_no_loaded_bank_has_is_silent()
    {
        Assert.Null(Audio.PlaySound("bell"));
        TestSounds.Load("bell");
        Assert.NotNull(Audio.PlaySound("bell"));
        // Just "bell" was loaded, so "gong" and the empty name give null and do not throw.
        Assert.Null(Audio.PlaySound("gong"));
        Assert.Null(Audio.PlaySound(""));
    }

    /// <summary>
    /// Here -1 means that the sound did not start within 90 frames. Without an immediate start and
    /// without a delay it is left to whoever holds it.
    /// </summary>
    [Theory]
    [InlineData(true, 2, 0)]
    [InlineData(false, 2, 2)]
    [InlineData(false, 0, -1)]
    public void A_sound_starts_now_or_later_or_by_its_owner(bool now, float delay, int expectedSecond)
    {
        TestSounds.Load("bell");
        var bell = Audio.PlaySound("bell", startImmediately: now, startDelay: delay)!;
        var start = -1;
        // The sound is checked before each step, and the integer division gives whole seconds: a
        // start anywhere in the third second counts as 2.
        for (var frame = 0; frame < 90 && start < 0; frame++, Step())
            start = bell.IsPlaying() ? frame / Clock.FrameRate : -1;
        Assert.Equal(expectedSecond, start);
    }

    [Fact]
    public void The_players_choice_counts_at_once_and_is_kept()
    {
        TestSounds.Load("bell");
        var music = Audio.PlayMusic("bell")!;
        Audio.MusicEnabled = false;
        Step(30);
        Assert.Equal((0, 1), (Runtime.Sounds.Music.Volume, Runtime.Sounds.Effects.Volume));
        // Muted music runs on: its position has advanced by almost a second while the volume was
        // 0.
        Assert.InRange(music.GetTimelinePosition(), 900, 1000);

        Audio.Destroy();
        Assert.Equal((false, true), (Audio.MusicEnabled, Audio.SoundEffectsEnabled));
        // The stored choice is gone, yet the manager still reports music as off, so it holds the
        // value after reading it once.
        Runtime.Preferences.DeleteAll();
        Assert.Equal((false, 0), (Audio.MusicEnabled, Runtime.Sounds.Music.Volume));
        Audio.MusicEnabled = true;
        Assert.Equal(1, Runtime.Sounds.Music.Volume);
    }

    [Fact]
    public void A_sound_fades_and_then_tells_that_it_has_stopped()
    {
        TestSounds.Load("bell");
        var notices = new List<string>();
        var bell = Audio.PlaySound("bell")!;
        bell.EventStoppedDelegate += () => notices.Add("stopped");
        // The callback of Stop runs when the volume has reached 0. EventStoppedDelegate follows
        // within two more frames, so their order is fixed.
        bell.Stop(0.5f, () => notices.Add("told"));
        Step(9);
        Assert.InRange(bell.Volume, 0.15f, 0.3f);
        Step(8);
        Assert.Equal((0, "told"), (bell.Volume, notices[0]));
        Step(2);
        Assert.Equal(["told", "stopped"], notices);
        Assert.False(bell.IsPlaying());
    }

    [Fact]
    public void Check_boxes_and_switches_turn_sounds_on_and_off()
    {
        TestSounds.Load();
        var asked = new List<string>();
        // Keeps just the last part of the event path, after the final slash.
        Audio.Asked += sound => asked.Add(sound.Split('/')[^1]);
        Audio.MusicEnabled = false;

        var screen = SceneObject.Draft("Options", null, new CanvasTransform());
        var options = screen.AddComponent<AudioOptionsModal>();
        options.m_MusicCheckBox = AddCheckBox("Music");
        options.m_SfxCheckbox = AddCheckBox("Effects");
        // This box is in neither field of the modal, so pressing it must leave both settings
        // alone.
        AddCheckBox("Other");
        var mute = screen.AddComponent<AudioMuteToggle>();
        mute.m_MuteToggle = SceneObject.Draft("Switch", screen).AddComponent<Toggle>();
        // Starts out contrary to the setting, since music is off. After one step the copy must
        // show unchecked.
        mute.m_MuteToggle.IsChecked = true;
        mute.m_AudioTypeToToggle = AudioMuteToggle.AudioType.Music;
        // The draft is just the model; presses and checks go to the copy, whose fields must lead
        // to its own children.
        var present = screen.Copy();
        Step();

        var toggle = present.FindBelow<Toggle>()!;
        Assert.False(toggle.IsChecked);
        Press("Other");
        Press("Music");
        Press("Effects");
        Assert.Equal((true, false), (Audio.MusicEnabled, Audio.SoundEffectsEnabled));
        Press("Effects");
        // Checking turns music on and unchecking turns it off, so the last change leaves it off.
        // Effects came back with the second press above.
        toggle.IsChecked = true;
        toggle.IsChecked = false;
        Assert.Equal((false, true), (Audio.MusicEnabled, Audio.SoundEffectsEnabled));
        // Four presses and two changes of the switch lead to three tap sounds.
        Assert.Equal(["modal_generic_invoke_1", .. Enumerable.Repeat("tap_generic_positive_1", 3)], asked);

        // Both states get a button, since a box can be pressed while it is on or off.
        UICheckbox AddCheckBox(string name)
        {
            var box = SceneObject.Draft(name, screen).AddComponent<UICheckbox>();
            box.m_CheckedState = SceneObject.Draft("On", box.SceneObject);
            box.m_UncheckedState = SceneObject.Draft("Off", box.SceneObject);
            box.m_CheckedState.AddComponent<Button>();
            box.m_UncheckedState.AddComponent<Button>();
            return box;
        }

        void Press(string name) => present.FindChild(name)!.FindBelow<Button>()!.Clicked.Raise();
    }
}
