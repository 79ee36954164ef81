using Marrowick.Game;

namespace Marrowick.Driver;

internal static class MiniGameStops
{
    [Stop("ProgressModal.Games", From = "Map", Player = "2-1-4", Trial = "arcade")]
    public static void ToGames(GameRun run)
    {
        run.Tap("Quests");
        run.Tap("ProgressModal/Games");
        run.Await("MiniGamesSlot");
        run.Wait(0.5);
    }

    [Stop("MiniGamesIntroModal", From = "Map", Player = "2-1-4", Trial = "arcade")]
    public static void ToIntro(GameRun run)
    {
        AwaitGames(run);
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

    [Stop("MiniGameOutro", From = "MiniGameplay1", Back = "ProgressModal", ChangesPlayer = true)]
    public static void ToOutro(GameRun run)
    {
        MiniGameplayManager.Instance!.WonGame(0);
        run.AwaitScene("MiniGameOutro");
        run.Wait(1);
    }

    /// <summary>Until it is in full swing.</summary>
    /// <param name="game">Its number in the tables.</param>
    internal static void Play(GameRun run, int game)
    {
        AwaitGames(run);
        MiniGameplayManager.LoadMinigame(MiniGamesUtil.AllMiniGamesList.Find(one => one.id == game)!, null);
        run.Until(() => MiniGameplayManager.IsPlaying, 30, "the game");
        run.Wait(6);
    }

    private static void AwaitGames(GameRun run) =>
        run.Until(() => MiniGamesUtil.AllMiniGamesList.Count > 0, what: "the games");
}
