/*
 * Drives the mini-games: the list with its leaderboard, the intro windows, the games themselves
 * and their endings. Stops that start in the town first go through AwaitGames, because the list of
 * games may still be empty. The gameplay stops hand a game's id to Play, and ToContinue, ToOutro
 * and ToWin end a running game through MiniGameplayManager. ToBoard opens the leaderboard above
 * the list, and ToGames closes it to uncover the list.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class MiniGameStops
{
    /// <summary>The weekly leaderboard opens above the list of games.</summary>
    [Stop("MinigameLeaderboardModal", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToBoard(GameRun run)
    {
        AwaitGames(run);
        run.TapInDock("Games/icon-minigames");
        // The list has to be on top before the leaderboard opens, so that closing the leaderboard
        // leads back to ProgressModal, as ToGames expects.
        run.AwaitScene("ProgressModal");
        run.Wait(1);
        MiniGamesManager.Instance.ShowCurrentLeaderboard();
        run.AwaitScene("MinigameLeaderboardModal");
        run.Wait(1);
    }

    [Stop("ProgressModal.Games", From = "MinigameLeaderboardModal", Back = "Map", ChangesPlayer = true)]
    public static void ToGames(GameRun run)
    {
        run.Tap("MinigameLeaderboardModal/icon-close");
        run.AwaitScene("ProgressModal");
        run.Wait(0.5);
    }

    [Stop("MinigameLeaderboardTierInfoModal", From = "MinigameLeaderboardModal", ChangesPlayer = true)]
    public static void ToPrizes(GameRun run) => run.Tap("Prize");

    [Stop("MinigameStreakInfoModal", From = "MinigameLeaderboardModal", ChangesPlayer = true)]
    public static void ToStreaks(GameRun run) => run.Tap("MinigameLeaderboardModal/icon-info");

    [Stop("MiniGamesIntroModal", From = "Map", Player = "2-1-4", Trial = "arcade")]
    public static void ToIntro(GameRun run)
    {
        AwaitGames(run);
        // Indexing with [0] throws on an empty list, which the wait above rules out.
        MiniGamesIntroModal.Show(MiniGamesUtil.AllMiniGamesList[0], null);
    }

    [Stop("MiniGamesPreIntro", From = "Map", Player = "2-1-4", Trial = "arcade")]
    public static void ToPreIntro(GameRun run)
    {
        AwaitGames(run);
        MiniGamePreIntro.Open(MiniGamesUtil.AllMiniGamesList[0]);
    }

    [Stop("MiniGameplay1", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToFeeding(GameRun run) => Play(run, 1);

    [Stop("MiniGameplay2", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToGulls(GameRun run) => Play(run, 2);

    [Stop("MiniGameplay5", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToWinches(GameRun run) => Play(run, 5);

    [Stop("MiniGameplay6", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToLights(GameRun run) => Play(run, 6);

    /// <summary>
    /// With the wait of 6 at the end of Play, the stop is reached at least 6 + 0.8 = 6.8 after the
    /// game began.
    /// </summary>
    [Stop("MiniGameplay7", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToRun(GameRun run)
    {
        Play(run, 7);
        // The boat has just hit a rock.
        run.Wait(0.8);
    }

    [Stop("MiniGameplay8", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToClams(GameRun run) => Play(run, 8);

    [Stop("MiniGameplay9", From = "Map", Player = "2-1-4", Trial = "arcade", Back = "GenericConfirmation", ChangesPlayer = true)]
    public static void ToCrabs(GameRun run) => Play(run, 9);

    /// <summary>Before any game of the week is open.</summary>
    [Stop("ProgressModal.SoonGames", From = "Map", Player = "2-1-4", Trial = "arcade=soon", Back = "Map", ChangesPlayer = true)]
    public static void ToNoGames(GameRun run)
    {
        // Even while no game is open the list must hold entries, or this wait would not be met.
        AwaitGames(run);
        run.TapInDock("Games/icon-minigames");
        run.AwaitScene("ProgressModal");
        run.Wait(3.5);
    }

    /// <summary>
    /// Takes the same steps as ToIntro; only the trial differs, so the window shows the state
    /// before the games open.
    /// </summary>
    [Stop("MiniGamesIntroModal.Soon", From = "Map", Player = "2-1-4", Trial = "arcade=soon")]
    public static void ToComingSoon(GameRun run) => ToIntro(run);

    [Stop("PayToContinueForMinigame", From = "MiniGameplay1", Back = "MiniGameOutro", ChangesPlayer = true)]
    public static void ToContinue(GameRun run)
    {
        // Ends the game with Life as the reason instead of a win, which brings up the offer to
        // continue and not the outro. The instance must exist, hence the start from a running
        // game.
        MiniGameplayManager.Instance!.GameOver(0, GameOverType.Life);
        run.AwaitScene("PayToContinueForMinigame");
        run.Wait(0.5);
    }

    [Stop("MiniGameOutro", From = "MiniGameplay1", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToOutro(GameRun run)
    {
        MiniGameplayManager.Instance!.WonGame(4);
        run.AwaitScene("MiniGameOutro");
        run.Wait(1);
    }

    /// <summary>
    /// Play has already waited 6 when this stop begins, so the win is reported at least 6 + 37 = 43
    /// after the game began. ToOutro reports its win without a further wait.
    /// </summary>
    [Stop("MiniGameOutro.Won", From = "MiniGameplay6", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToWin(GameRun run)
    {
        // The server accepts no earlier win.
        run.Wait(37);
        MiniGameplayManager.Instance!.WonGame(30);
        run.AwaitScene("MiniGameOutro");
        run.Wait(1);
    }

    /// <summary>Plays the mini-game until it is well under way.</summary>
    /// <param name="game">Number of the game in the tables.</param>
    internal static void Play(GameRun run, int game)
    {
        AwaitGames(run);
        // Find compares ids and not positions, so id 5 is found wherever it stands in the list. It
        // returns null for an unknown id, so the caller must pass one that the list holds.
        MiniGameplayManager.LoadMinigame(MiniGamesUtil.AllMiniGamesList.Find(one => one.id == game)!, null);
        // The game may still be loading when LoadMinigame returns, so the last wait counts only
        // from the moment play begins.
        run.Until(() => MiniGameplayManager.IsPlaying, 30, "the game");
        run.Wait(6);
    }

    private static void AwaitGames(GameRun run) =>
        run.Until(() => MiniGamesUtil.AllMiniGamesList.Count > 0, what: "the games");
}
