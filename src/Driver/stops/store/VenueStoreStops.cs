namespace Marrowick.Driver;

/// <summary>Stops in the store of a venue.</summary>
internal static class VenueStoreStops
{
    [Stop("VenueStore", From = "LevelIntro", Player = "1-1-10")]
    public static void ToStore(GameRun run)
    {
        run.Tap("To the store");
        run.AwaitScene("VenueStore");
    }

    [Stop("VenueStore.Card", From = "VenueStore", Back = "VenueStore")]
    public static void ToUpgrade(GameRun run)
    {
        run.Tap("supply_101_store_button");
        run.Await("Buy");
    }
}
