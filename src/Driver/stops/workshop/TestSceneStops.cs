/*
 * Opens the test scenes from TestMain, each by a single tap on the button with the given text. The
 * text is the only link to the button, so renaming one there means changing it here. The methods
 * add no waiting of their own after the tap.
 */
namespace Marrowick.Driver;

internal static class TestSceneStops
{
    [Stop("LevelRolls", From = "TestMain")]
    public static void ToRolls(GameRun run) => run.Tap("Level rolls");

    [Stop("TestErrors", From = "TestMain")]
    public static void ToErrors(GameRun run) => run.Tap("Errors");

    [Stop("TestContent", From = "TestMain")]
    public static void ToContent(GameRun run) => run.Tap("Tutorials and placements");

    [Stop("TestAssets", From = "TestMain")]
    public static void ToAssets(GameRun run) => run.Tap("Assets");

    [Stop("TestLooks", From = "TestMain")]
    public static void ToLooks(GameRun run) => run.Tap("Looks");

    [Stop("TestWalk", From = "TestMain")]
    public static void ToWalk(GameRun run) => run.Tap("Walk");

    [Stop("TestSpeed", From = "TestMain")]
    public static void ToSpeed(GameRun run) => run.Tap("Speed");

    [Stop("TestOutro", From = "TestMain")]
    public static void ToOutro(GameRun run) => run.Tap("Outro");

    /// <summary>Leaving them restarts the game.</summary>
    [Stop("TestServerEnvironment", From = "TestMain", Back = "Main")]
    public static void ToServers(GameRun run) => run.Tap("Servers");

    /// <summary>
    /// Names Main as the way back, like the stop for servers, while the other test scenes leave
    /// Back out.
    /// </summary>
    [Stop("TestServerCalls", From = "TestMain", Back = "Main")]
    public static void ToCalls(GameRun run) => run.Tap("Calls");
}
