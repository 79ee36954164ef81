/*
 * Follows the regatta from the button on the map over the welcome and the name to its home screen,
 * from which the levels, the rules and the board are opened. The stops for a prize and for clothes
 * share OpenNextLevel, which plays the levels before the wanted one. The notice of the next
 * regatta and the shortage of its currency are shown by direct calls.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for the regatta, which runs on Mondays.</summary>
internal static class RegattaStops
{
    [Stop("NIPIntroOutroModal", From = "Map", Player = "1-3-12")]
    public static void ToGreeting(GameRun run) => run.TapInColumn("HudRegattaButton");

    /// <summary>Closes the welcome and enters a name first.</summary>
    [Stop("NIPEventHomeModal", From = "NIPIntroOutroModal", Back = "Map")]
    public static void ToHome(GameRun run)
    {
        run.Tap("NIPIntroOutroModal/Play");
        run.AwaitScene("NameEntryModal");
        run.Tap("NameEntryModal/That's me!");
        run.AwaitScene("NIPEventHomeModal");
    }

    [Stop("NIPEventLevelSelectModal_NIP1", From = "NIPEventHomeModal")]
    public static void ToLevels(GameRun run) => run.Tap("NIPEventHomeModal/Play");

    /// <summary>The second level, whose prize are clothes for Finn.</summary>
    [Stop("NIPEventLevelSelectModal_NIP1.Prize", From = "NIPEventHomeModal", ChangesPlayer = true)]
    public static void ToPrize(GameRun run) => OpenNextLevel(run, won: 1);

    /// <summary>The third level, for which Finn gets new clothes in the second.</summary>
    [Stop("NIPEventLevelSelectModal_NIP1.Clothes", From = "NIPEventHomeModal", ChangesPlayer = true)]
    public static void ToClothes(GameRun run) => OpenNextLevel(run, won: 2);

    [Stop("PPInfoModal", From = "NIPEventLevelSelectModal_NIP1")]
    public static void ToPoints(GameRun run) => run.Tap("NIPEventLevelSelectModal_NIP1/icon-info");

    [Stop("EventInfoModal", From = "NIPEventHomeModal")]
    public static void ToRules(GameRun run) => run.Tap("NIPEventHomeModal/icon-info");

    /// <summary>
    /// Passes through the leaderboard, so the back key leads there and not to the home screen.
    /// </summary>
    [Stop("StreakInfoModal", From = "NIPEventHomeModal", Back = "LeaderboardModal")]
    public static void ToStreak(GameRun run)
    {
        run.Tap("NIPEventHomeModal/Board");
        run.Tap("LeaderboardModal/icon-info");
    }

    [Stop("NIPEventComingSoonModal", From = "Map", Player = "1-3-12")]
    public static void ToNextOne(GameRun run) => NIPEventComingSoonModal.Show(1);

    [Stop("NotEnoughNIPCurrencyModal", From = "Map", Player = "1-3-12")]
    public static void ToShortage(GameRun run) => NotEnoughNIPCurrencyModal.PushModal(5, 1);

    /// <summary>Wins the first levels and opens the one after them.</summary>
    private static void OpenNextLevel(GameRun run, int won)
    {
        // Levels count from 1 here: with won = 2, levels 1 and 2 are played and finished, and the
        // third is opened below.
        for (var level = 1; level <= won; level++)
        {
            run.StartLevel(new LevelPath(1, 201, level));
            run.FinishLevel();
        }
        // Refreshes the events before the list of levels opens, so that the list is built with the
        // wins just made. Ask passes on the callback that reports the end of the refresh.
        run.Ask(static done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        // Taps in NIPEventHomeModal, so that has to be the scene to which the last finished level
        // returns.
        ToLevels(run);
        run.AwaitScene("NIPEventLevelSelectModal_NIP1");
        run.Settle();
        // The list counts from 0, unlike the levels: won = 1 picks index 1, the second level. This
        // relies on the nodes being found in the order of the levels.
        run.Tap(run.Host.Scenes.FindAll<EventLevelSelectNode>()[won].SceneObject);
        run.Wait(1);
    }
}
