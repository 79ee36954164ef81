using Marrowick.Engine;

namespace Marrowick.Driver;

internal static class WorkshopStops
{
    [Stop("Cheats", From = "Map", IsDeveloper = true)]
    public static void ToCheats(GameRun run) => run.Press(Key.F12);

    [Stop("TestMain", From = "Cheats")]
    public static void ToTests(GameRun run)
    {
        run.Tap("Services");
        run.Tap("All test scenes");
    }
}
