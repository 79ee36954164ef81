using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.Game.Bench;

/// <summary>
/// Measures memory over a hundred trips from the town into a busy shift and back. No column may grow.
/// </summary>
internal static class RoundTrips
{
    private const int Trips = 100;

    public static void Measure()
    {
        using var run = new GameRun();
        run.StartInTown();
        Console.WriteLine("trip  memory (KB)  objects  entities");
        for (var trip = 1; trip <= Trips; trip++)
        {
            run.Do("level 6", "tap Begin", "wait 5", "tap table_1", "tap v1_coffee", "tap v1_bun", "wait 4");
            run.Do("tap table_1", "wait 2", "key Escape", "tap Quit", "tap LevelQuitConfirm/Quit", "await Map");
            run.Do("skip 600", "wait 1");
            if (trip % 10 == 0)
                Print(trip);
        }
    }

    private static void Print(int trip) => Console.WriteLine(
        $"{trip,4}  {GC.GetTotalMemory(forceFullCollection: true) / 1024,11}  "
        + $"{Runtime.Scenes.FindAll<Transform>(withInactive: true).Count,7}  "
        + $"{Contexts.sharedInstance.game.GetEntities().Length,8}");
}
