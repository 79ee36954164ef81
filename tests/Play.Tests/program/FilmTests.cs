/*
 * Opens the game as a new player and checks that neither Escape nor a tap can cut the film short,
 * then restarts to see that it is skipped.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class FilmTests : PlayTest
{
    [Fact]
    public void New_players_see_the_film_to_its_end_and_never_again()
    {
        Run.Open(GameScenes.Intro);
        Run.Wait(0.2);
        var player = Run.Host.Scenes.Find<VideoPlayer>()!;
        var start = Run.Host.Clock.GameTime;
        Assert.True(player.IsPlaying);
        for (var i = 0; i < 6; i++)
        {
            // The film must still be playing after each of six attempts to end it.
            Run.Wait(1);
            Run.Press(Key.Escape);
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Assert.True(player.IsPlaying);
        }
        Run.AwaitScene(GameScenes.First);
        // Allows 7.6 to 8.4 seconds, because the measurement begins shortly after the film.
        Assert.Equal(8, Run.Host.Clock.GameTime - start, 0.4);
        Run.Await("Play");

        Run.Restart();
        Run.Open(GameScenes.Intro);
        Run.Wait(0.2);
        Assert.Equal(GameScenes.First, Run.TopScene);
    }
}
