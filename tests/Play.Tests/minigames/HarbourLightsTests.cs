/*
 * Tests the mini-game with number 6, where the player clicks lanterns that match the colour of a
 * lamp. MG6Colors.Shared holds the current colours, and the tests compare it with what is on the
 * screen. Clicks go to lanterns found by FindLantern, which takes those that can be clicked and
 * either match the lamp or do not. The tests also cover the hand that gives hints, the countdown
 * to new colours, the music and the pause.
 */
using System.Numerics;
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
    public void The_hand_points_at_lanterns_of_the_right_colour_until_the_player_has_found_three()
    {
        Begin(Lights);
        // Samples ten seconds, four times a second. The lantern nearest to the hand on the screen
        // is taken as the one it points at.
        for (var i = 0; i < 40; i++)
        {
            Run.Wait(0.25);
            var hand = Run.PlaceOf(Run.Await("Hint"));
            var shown = Things.Where(static thing => thing.Name == "Lantern")
                .MinBy(lantern => Vector2.Distance(Run.PlaceOf(lantern), hand))!;
            Assert.Equal(MG6Colors.Shared.CurrentColor, shown.GetComponent<MG6ColorTile>()!.Color);
        }

        for (var i = 0; i < 3; i++)
        {
            Run.Until(() => FindLantern(isSought: true) is not null);
            Run.Tap(FindLantern(isSought: true)!);
            Run.Wait(0.1);
        }

        Assert.False(Run.Sees("Hint"));
    }

    [Fact]
    public void Once_all_lanterns_of_a_colour_are_lit_the_next_colour_comes_at_once()
    {
        Begin(Lights);
        for (var colours = 0; colours < 5; colours++)
        {
            var colour = MG6Colors.Shared.CurrentColor;
            // Ends when the colour changes or no matching lantern is left. Either way, a new one
            // must be there 0.6 seconds later.
            while (MG6Colors.Shared.CurrentColor == colour && FindLantern(isSought: true) is { } lantern)
            {
                Run.Tap(lantern);
                Run.Wait(0.05);
            }
            Run.Wait(0.6);
            Assert.NotNull(FindLantern(isSought: true));
        }
        Assert.Contains(Run.Texts(), static text => text.StartsWith("New lanterns\nin ", StringComparison.Ordinal) && text.EndsWith('s'));
    }

    [Fact]
    public void The_countdown_leads_to_the_next_change_even_if_that_comes_early()
    {
        Begin(Lights);
        for (var changes = 0; changes < 6; changes++)
        {
            // A copy, so that the comparison below still holds the old colours if the list is
            // changed in place.
            var colors = MG6Colors.Shared.RandomColors.ToArray();
            var shown = "";
            while (MG6Colors.Shared.RandomColors.SequenceEqual(colors))
            {
                Assert.True(MiniGameplayManager.IsPlaying);
                // Keeps the last countdown seen: in a frame without such a text, the default is
                // the previous value.
                shown = Run.Texts().FirstOrDefault(
                    static text => text.StartsWith("New lanterns\nin ", StringComparison.Ordinal), shown);
                // In odd rounds it clicks matching lanterns to bring the change forward, in even
                // ones it just waits. Both must count down to 1s.
                if (changes % 2 == 1 && FindLantern(isSought: true) is { } lantern)
                    Run.Tap(lantern);
                Run.Wait(0.02);
            }
            Assert.Equal("New lanterns\nin 1s", shown);
        }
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
        // All texts must be the same after ten seconds, including any that show time.
        Assert.Equal(before, Run.Texts());
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();

        Assert.False(Play(() =>
        {
            // Picks a lantern that can be clicked but differs from the lamp.
            if (FindLantern(isSought: false) is { } lantern)
                Run.Tap(lantern);
            Run.Wait(0.5);
        }));
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
        Run.Tap("Give up");
        Run.AwaitScene("MiniGameOutro");
    }
}
