/*
 * Opens the cheat menu in town and, from its tabs, the pages for levels, server settings and test
 * scenes. Where two taps follow each other, the first selects the tab that holds the second
 * button. TestMain is in turn the start for the single test scenes.
 */
using Marrowick.Engine;

namespace Marrowick.Driver;

internal static class WorkshopStops
{
    /// <summary>
    /// Only this stop is marked IsDeveloper here; the others start from it, directly or through
    /// TestMain.
    /// </summary>
    [Stop("Cheats", From = "Map", IsDeveloper = true)]
    public static void ToCheats(GameRun run) => run.Press(Key.F12);

    [Stop("CheatsVIP", From = "Cheats")]
    public static void ToVIPCheats(GameRun run)
    {
        run.Tap("Levels");
        run.Tap("VIP levels");
    }

    [Stop("CheatsEpisode", From = "Cheats")]
    public static void ToEpisodeCheats(GameRun run)
    {
        run.Tap("Levels");
        run.Tap("Episode levels");
    }

    [Stop("LocalDevSettings", From = "Cheats")]
    public static void ToServerSettings(GameRun run)
    {
        run.Tap("Services");
        run.Tap("Server settings");
    }

    [Stop("ResponseSnapshotsSettings", From = "Cheats")]
    public static void ToKeptAnswers(GameRun run)
    {
        run.Tap("Services");
        run.Tap("Kept answers");
    }

    [Stop("TestMain", From = "Cheats")]
    public static void ToTests(GameRun run)
    {
        run.Tap("Services");
        run.Tap("All test scenes");
    }

    [Stop("TestLoading", From = "TestMain")]
    public static void ToLoading(GameRun run) => run.Tap("Scenes and canvases");
}
