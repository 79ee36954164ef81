/*
 * Follows the mini-games from their entry in the town or the list, through a play, to the
 * scoreboard and the prize. Find sets Game, which the helpers for the card, the wins and the
 * target depend on, so it comes before them. Plays are won with ClickLantern, or ended directly
 * through GameOver where just the way back matters. Tests about the week's end replace the clock
 * in Options before the town is started, and move it on from there.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests mini-games from their list to the prize.</summary>
public sealed class MiniGameListTests : MiniGameTest
{
    private const int Lights = 6;

    [Fact]
    public void Three_wins_bring_the_prize_once_and_a_place_on_the_board()
    {
        Run.StartInTown();
        Find(Lights);
        Run.Wait(3);
        Run.TapInDock("Games/icon-minigames");
        // Balance before the first win. The check at the end allows exactly 200 more, so a prize
        // paid twice would fail.
        var before = Coins;
        for (var win = 1; win <= 3; win++)
        {
            PlayFromCard();
            AwaitPlay();
            Assert.True(Play(ClickLantern));
            var points = MiniGamesManager.Instance.PointsOfLastPlay;
            // Points and scoreboard are checked after the first win. That round also enters the
            // name, and goes back to the list by the board's Play button.
            if (win == 1)
                Assert.Contains($"Scoreboard: +{points} points", Run.Texts());
            // After the third win the button reads differently, since the prize comes next instead
            // of another play.
            Assert.Contains(win < 3 ? "To the games" : "Continue", Run.Texts());
            Assert.True(ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.MiniGames_Intro, Game.instanceId));
            Run.Tap("MiniGameOutro/Continue");
            if (win == 1)
            {
                AwaitList();
                Run.Tap("Scoreboard");
                Run.Tap("NameEntryModal/That's me!");
                Run.AwaitScene("MinigameLeaderboardModal");
                Assert.Contains("You", Run.Texts());
                Assert.Contains($"{points}", Run.Texts());
                Run.Tap("MinigameLeaderboardModal/Play");
            }
        }
        // The claim is awaited before the window is used, as it is the sign that the third win was
        // counted.
        Run.Until(() => MiniGamesUtil.IsRewardClaimedForMiniGame(Game.instanceId), 30, "the prize");
        Run.Wait(2);
        Picture("minigame-prize");
        Run.Tap("Collect");
        CloseBoard();
        Picture("minigame-list-after");
        Assert.Contains("Play on for the scoreboard", Run.Texts());
        Assert.Equal(before + 200, Coins);
    }

    [Fact]
    public void The_board_opened_in_town_on_its_last_day_leads_back_to_the_town()
    {
        // Must be set before StartInTown for the town to start on the week's last day.
        Options = Options with { Time = new DrivenTime(new DateTimeOffset(2026, 6, 14, 12, 0, 0, TimeSpan.Zero)) };
        Run.StartInTown();
        Run.Until(static () => MiniGamesUtil.AllMiniGamesList.Count > 0, what: "the games");
        Run.TapInColumn("HudGamesButton");
        Run.AwaitScene("MinigameLeaderboardModal");
        Run.Wait(1);
        Run.Tap("MinigameLeaderboardModal/icon-info");
        Run.AwaitScene("MinigameStreakInfoModal");
        Run.Wait(1);
        Assert.Contains(Run.Texts(), static text => text.Contains("your best round counts", StringComparison.Ordinal));
        Run.Tap("MinigameStreakInfoModal/icon-close");
        Run.AwaitScene("MinigameLeaderboardModal");
        Run.Wait(1);
        Run.Tap("MinigameLeaderboardModal/icon-close");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void A_lost_play_leads_back_to_its_card_in_the_list_which_shows_the_score()
    {
        const int score = 17;
        Run.StartInTown();
        Find(Lights);
        Run.Wait(3);
        Run.TapInDock("Games/icon-minigames");
        Run.AwaitScene("ProgressModal");
        Run.Await("MiniGamesSlot");
        Run.Wait(1.5);
        var play = FindOnCard("Play");
        // Remembers where the button was, to check after the play that the list is scrolled to the
        // same height.
        var place = Run.PlaceOf(play);
        Run.Tap(play);
        AwaitPlay();
        // Ends the play with a known score, for lack of lives, so no real play is needed.
        MiniGameplayManager.Instance!.GameOver(score, GameOverType.Life);
        Run.AwaitScene("PayToContinueForMinigame");
        var result = $"{score}/{MiniGamesUtil.GetTarget(Game.instanceId)}";
        Assert.Contains(result, Run.Texts());
        // Declines the offer to continue, which leads to the result.
        Run.Press(Key.Escape);
        Run.Tap("MiniGameOutro/Continue", 30);
        Run.AwaitScene("ProgressModal", 30);
        Run.Wait(3);
        Assert.Equal("ProgressModal", Run.TopScene);
        // The button is looked up again after the return. A difference in height of one is
        // tolerated.
        Assert.Equal(place.Y, Run.PlaceOf(FindOnCard("Play")).Y, 1f);
        Assert.Contains($"{score}", Run.Texts());
    }

    /// <summary>Starts on a Sunday and ends on Monday.</summary>
    [Fact]
    public void The_games_are_announced_and_the_week_s_board_pays_once()
    {
        const int anHour = 60 * 60;
        // Replaces the trial set by the base class with none and turns news on, so that the games
        // are announced by a window.
        Options = Options with
        {
            Player = "1-3-8", Trial = null, HasNews = true,
            Time = new DrivenTime(new DateTimeOffset(2026, 6, 14, 20, 0, 0, TimeSpan.Zero)),
        };
        Run.StartInTown();
        AwaitNews("MiniGamesIntroModal");
        Run.Tap("MiniGamesIntroModal/Play");
        Run.AwaitScene("ProgressModal", 30);
        Run.Wait(1);
        Assert.Equal(7, Things.Count(static thing => thing.GetComponent<MiniGamesSlot>() != null));
        Find(Lights);
        PlayFromCard();
        AwaitPlay();
        Assert.True(Play(ClickLantern));

        // The clock starts at 20:00, so five hours lead to 01:00 on the next day, when the week is
        // over. The result is still open meanwhile.
        Run.Skip(5 * anHour);
        Run.Tap("MiniGameOutro/Continue");
        AwaitList();
        // Of the seven games open before, one is still active in the new week.
        Assert.Single(MiniGamesUtil.AllMiniGamesList, static game => game.IsActive(ServerTimeController.Instance.GetServerDateTime()));
        Run.Press(Key.Escape);
        AwaitNews("MinigameLeaderboardModal");
        Run.Wait(1);
        Picture("minigame-week-over");
        var before = Coins;
        Run.Tap("Collect");
        // Waits for the balance to rise, so the prize has been paid before the restart.
        Run.Until(() => Coins > before, what: "the prize");
        Run.Restart(anHour);
        Run.StartInTown();
        // For 20 seconds the board must not appear again. Other windows are closed with Escape
        // once they are at rest, so that they cannot hold it back.
        for (var seconds = 0; seconds < 20; seconds++)
        {
            Run.Wait(1);
            Assert.NotEqual("MinigameLeaderboardModal", Run.TopScene);
            if (Run.TopScene != "Map" && Run.IsAtRest)
                Run.Press(Key.Escape);
        }
    }

    private static int Coins => PlayerDataController.Instance.GetCurrencyBalance(1);

    private void CloseBoard()
    {
        Run.Tap("MinigameLeaderboardModal/icon-close");
        AwaitList();
    }

    /// <summary>
    /// The list must also be at rest: its scene can be on top while it still moves, and a tap could
    /// then miss.
    /// </summary>
    private void AwaitList() => Run.Until(() => Run.TopScene == "ProgressModal" && Run.IsAtRest, what: "the list");

    private void PlayFromCard()
    {
        Run.AwaitScene("ProgressModal");
        Run.Await("MiniGamesSlot");
        // Gives the list time to settle before FindOnCard reads the place of the button.
        Run.Wait(1.5);
        Picture("minigame-list-before");
        Run.Tap(FindOnCard("Play"));
    }
}
