/*
 * Listens to what the game plays during a shift. One test gathers the kinds of lines that guests
 * speak, from the paths asked of the AudioManager; the other follows the radio, its animation and
 * the music volume through taps and a pause.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests sounds of the diner besides the music.</summary>
public sealed class DinerSoundTests : PlayTest
{
    /// <summary>
    /// Filled by the handler and emptied between the two levels of the test, because the handler
    /// stays attached.
    /// </summary>
    private readonly HashSet<string> m_Lines = [];

    [Fact]
    public void Guests_ask_eat_and_tell_how_they_liked_it()
    {
        Run.Start();
        Run.EnterLevel(3);
        // The folder before the file name tells the kind of line, so a path ending in "asks/" and
        // a file adds "asks".
        AudioManager.Instance.Asked += path =>
        {
            // Skips sounds that do not exist.
            if (path.Contains("/customers/") && Run.Host.Sounds.Find(path) is not null)
                m_Lines.Add(path.Split('/')[^2]);
        };
        new Waiter(Run, Pace.Quick).PlayShift();
        Assert.Superset(new HashSet<string> { "asks", "eats" }, m_Lines);
        Assert.Contains(m_Lines, static line => line is "happy" or "very_happy");

        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        m_Lines.Clear();
        Run.EnterLevel(9);
        Run.BeginShift();
        // Nobody serves in this level, so patience runs out.
        Run.Until(() => m_Lines.Contains("angry"), 120);
    }

    [Fact]
    public void The_radio_plays_while_the_music_is_hushed_and_waits_in_a_pause()
    {
        Run.Start();
        Run.EnterLevel(3);
        var radio = Run.Find("Radio")!.GetComponent<VenueTapAnimationAudio>()!;
        Run.BeginShift();
        Run.Wait(2.5);
        Tap();
        Assert.Equal((true, "playing", 0f), State());

        Run.Tap("icon-pause");
        // Longer than the 15 seconds after which the radio ends by itself below. That it still
        // counts as playing shows that the pause holds it.
        Run.Wait(20);
        Assert.Equal((true, "playing", 1f), State());
        Run.Tap("Continue");
        Run.Wait(1);
        Assert.Equal((true, "playing", 0f), State());

        Tap();
        Assert.Equal((false, "idle", 1f), State());
        Tap();
        Assert.True(radio.IsAudioPlaying());
        Run.Wait(15);
        Assert.Equal((false, "idle", 1f), State());

        void Tap()
        {
            Run.Tap("Radio");
            Run.Wait(1.5);
        }

        (bool IsPlaying, string? Pose, float Music) State() => (
            radio.IsAudioPlaying(), radio.m_SpineSkeleton.AnimationName, MusicManager.Instance.CurrentMusicEvent!.Volume);
    }
}
