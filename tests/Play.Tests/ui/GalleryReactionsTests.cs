/*
 * Checks components of a gallery scene that react to something else: to a button, to a layout, to
 * changed settings or to another scene on top. The test goes through them in sequence in one run,
 * and the waits after a tap are tuned to the animations that it starts.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class GalleryReactionsTests : PlayTest
{
    private const string Scene = "GalleryReactions";

    [Fact]
    public void Small_parts_follow_buttons_figures_words_and_screens()
    {
        Options = Options with { Player = "first" };
        Run.StartInTown();
        SceneManager.Instance.ForceChangeScene(new AssetPath("bundle_gallery", Scene));
        Run.AwaitScene(Scene);
        Run.Settle();
        Picture("gallery-reactions");

        var texts = Run.Texts();
        Assert.Contains("the settings", texts);
        Assert.Contains("Your choice: this page or the settings", texts);
        // The mean of the places is the middle of the pair: parts at 300 and 500 give 400, which
        // has to match the middle of the parent within 5 pixels.
        var pair = Find<NodeCenterer>().m_SubRects.Select(part => Run.PlaceOf(part!).X).Average();
        Assert.Equal(Run.PlaceOf(Find<NodeCenterer>().SceneObject.Parent!).X, pair, 5f);
        Assert.Equal(["1", "2", "3", "4"], Run.Host.Scenes.Active!.FindAll<ImageTextReusableCell>()
            .Where(cell => cell is { IsVisible: true, m_Image.Sprite: not null }).Select(cell => cell.m_Text.Text));

        // Collects the names of sounds from here on, so the buoy has to be asked for after this
        // point to count.
        var heard = new List<string>();
        AudioManager.Instance.Asked += heard.Add;
        // The resting place is kept to compare with it twice: 0.7 seconds after the tap the clock
        // is over 50 pixels further right, and 1.5 seconds later it is back.
        var clock = Run.PlaceOf(Run.Find("icon-clock")!).X;
        Run.Tap("Both");
        Run.Wait(0.7);
        Assert.True(Run.Sees("dish-cake") && !Run.Sees("dish-soup"));
        Assert.True(Run.PlaceOf(Run.Find("icon-clock")!).X > clock + 50);
        Run.Wait(1.5);
        Assert.True(Run.Sees("dish-soup") && !Run.Sees("dish-cake"));
        Assert.Equal(clock, Run.PlaceOf(Run.Find("icon-clock")!).X, 1f);
        Run.Wait(3);
        Assert.Contains("event:/sfx/map/ambience/buoy", heard);

        Run.Tap("Music");
        Assert.Equal((true, false), (AudioManager.Instance.SoundEffectsEnabled, AudioManager.Instance.MusicEnabled));

        Assert.True(Run.Sees("star-38") && !Run.Sees("icon-lock"));
        Run.Tap("Sound options");
        Run.AwaitScene(ScenePaths.kAudioOptions.name!);
        Run.Settle();
        // Star and lock have swapped while the options are on top, and swap back once Escape has
        // closed them.
        Assert.True(!Run.Sees("star-38") && Run.Sees("icon-lock"));
        Run.Press(Key.Escape);
        Run.AwaitScene(Scene);
        Assert.True(Run.Sees("star-38") && !Run.Sees("icon-lock"));
    }

    private T Find<T>() where T : class => Run.Host.Scenes.Find<T>(withInactive: true)!;
}
