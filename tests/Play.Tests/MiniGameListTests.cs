/*
 * Follows a mini-game from its card in the list through play to the leaderboard and the payment,
 * and checks through the coin balance that the prize is paid once. The first test wins three times
 * from the list and collects there; the second wins once, moves the clock on by a week and
 * collects from the board that opens in town.
 */
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>From the list of mini-games to the prize.</summary>
public sealed class MiniGameListTests : MiniGameTest
{
    private const int Lights = 6;

    [Fact]
    public void Three_wins_bring_the_prize_once_and_a_place_on_the_board()
    {
        Run.StartInTown();
        Find(Lights);
        Run.Wait(3);
        Run.Tap("icon-minigames");
        var before = Coins;
        for (var win = 1; win <= 3; win++)
        {
            PlayFromCard();
            AwaitPlay();
            Assert.True(Play(ClickLantern));
            Run.Tap("MiniGameOutro/Continue");
            // The name is asked for after the first win only, before the board can be closed.
            if (win == 1)
                Run.Tap("NameEntryModal/That's me!");
            // After the third win the board stays open, because the prize is collected first and
            // the board closed afterwards.
            if (win < 3)
                CloseBoard();
        }
        Run.Until(() => MiniGamesUtil.IsRewardClaimedForMiniGame(Game.instanceId), 30, "the prize");
        Run.Wait(2);
        Picture("minigame-prize");
        Run.Tap("Collect");
        CloseBoard();
        Picture("minigame-list-after");
        Assert.Equal(before + 200, Coins);
    }

    [Fact]
    public void After_the_week_the_board_opens_in_town_and_pays_once()
    {
        Begin(Lights);
        Assert.True(Play(ClickLantern));
        const double week = 7 * 24 * 60 * 60;
        Run.Restart(week);
        Run.Start();
        Run.Tap("Play");
        Run.AwaitScene("MinigameLeaderboardModal", 60);
        Run.Wait(1);
        Picture("minigame-week-over");
        var before = Coins;
        Run.Tap("Collect");
        Run.AwaitScene("Map");
        Assert.True(Coins > before);
        // Ten more seconds in town give the board time to come back, which it must not do once its
        // prize is collected.
        Run.Wait(10);
        Assert.Equal("Map", Run.TopScene);
    }

    private static int Coins => PlayerDataController.Instance.GetCurrencyBalance(1);

    private void CloseBoard()
    {
        Run.Tap("MinigameLeaderboardModal/icon-close");
        Run.Until(() => Run.TopScene == "ProgressModal" && Run.IsAtRest, what: "the list");
    }

    private void PlayFromCard()
    {
        Run.AwaitScene("ProgressModal");
        Run.Await("MiniGamesSlot");
        Run.Wait(1.5);
        Picture("minigame-list-before");
        var card = Things.First(thing => thing.GetComponent<MiniGamesSlot>()?.Minigame == Game);
        var play = card.FindAllBelow<ButtonAdv>().First(static button => button.SceneObject.Name == "Play").SceneObject;
        // Turns the wheel until the button's Y is at least 15% of the display's height, for
        // example 135 of 900. After 20 turns it stops trying and taps where the button is.
        for (var turns = 0; Run.PlaceOf(play).Y < Run.Host.Display.Size.Height * 0.15f && turns < 20; turns++)
        {
            Run.Wheel(new Vector2(Run.Host.Display.Size.Width, Run.Host.Display.Size.Height) / 2, -1);
            Run.Wait(0.3);
        }
        Run.Tap(play);
    }
}
