namespace Marrowick.Driver;

internal static class TownHallStops
{
    [Stop("TownHallModal", From = "Map", Player = "diner")]
    public static void ToMementos(GameRun run) => run.Tap("hall-sign");

    [Stop("TownHallModal.Details", From = "TownHallModal")]
    public static void ToDetails(GameRun run)
    {
        run.Tap("Memento");
        run.Await("MementoDetails");
    }

    [Stop("TownHallModal.Looks", From = "TownHallModal", Back = "Map")]
    public static void ToLooks(GameRun run)
    {
        run.Tap("Looks tab");
        run.Tap("MapItemButton401");
    }

    [Stop("TownHallModal.Locked", From = "TownHallModal", Back = "Map")]
    public static void ToLockedLook(GameRun run)
    {
        run.Tap("Looks tab");
        run.Tap("MapItemButton402");
    }

    [Stop("TownHallModal.Sets", From = "TownHallModal", Back = "Map")]
    public static void ToSets(GameRun run) => run.Tap("Sets tab");

    [Stop("TownHallModal.Venues", From = "TownHallModal", Back = "Map")]
    public static void ToVenues(GameRun run) => run.Tap("Venues tab");
}
