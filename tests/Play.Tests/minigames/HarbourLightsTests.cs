using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class HarbourLightsTests : MiniGameTest
{
    private const int Lights = 6;

    [Fact]
    public void Whoever_clicks_the_colour_of_the_lamp_wins()
    {
        Begin(Lights);
        Assert.True(Play(ClickLantern));
        Picture("lights-won");
    }

    [Fact]
    public void Its_music_ends_when_the_player_goes_back_to_town()
    {
        Begin(Lights);
        Assert.Equal(MusicManager.MusicState.Minigame6, MusicManager.Instance.CurrentMusicState);
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        Run.Tap("GenericConfirmation/Yes");
        Run.AwaitScene("ProgressModal");
        Assert.Equal(MusicManager.MusicState.Map, MusicManager.Instance.CurrentMusicState);
    }

    [Fact]
    public void Three_clicks_on_other_colours_lose_and_time_stands_still_while_the_player_thinks()
    {
        Begin(Lights);
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        var before = Run.Texts();
        Run.Wait(10);
        Assert.Equal(before, Run.Texts());
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();

        Assert.False(Play(() =>
        {
            if (FindLantern(isSought: false) is { } lantern)
                Run.Tap(lantern);
            Run.Wait(0.5);
        }));
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
        Run.Tap("Give up");
        Run.AwaitScene("MiniGameOutro");
    }
}
