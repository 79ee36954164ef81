/*
 * Opens the closet from the dock and, from there, its tabs and the paper fish of a collection. The
 * tabs all start at AvatarUI and belong to its scene, so the back key leads from them to the map
 * and not to the first tab.
 */
namespace Marrowick.Driver;

internal static class ClosetStops
{
    [Stop("AvatarUI", From = "Map", Player = "diner", Back = "Map")]
    public static void ToCloset(GameRun run)
    {
        run.TapInDock("Closet/icon-closet");
        run.AwaitScene("AvatarUI");
        run.Wait(1.5f);
        // The closet opens at its surprises while one is free.
        run.Tap("clothingTab");
    }

    [Stop("AvatarUI.Extras", From = "AvatarUI", Back = "Map")]
    public static void ToExtras(GameRun run) => run.Tap("accessoriesTab");

    [Stop("AvatarUI.Sets", From = "AvatarUI", Back = "Map")]
    public static void ToSets(GameRun run) => run.Tap("setsTab");

    [Stop("AvatarUI.Collections", From = "AvatarUI", Back = "Map")]
    public static void ToCollections(GameRun run)
    {
        run.Tap("collectionsTab");
        // Waiting for this card shows that the collections are there. ToPaperFish relies on it, as
        // it taps the button with the same number.
        run.Await("collection_card_3001");
        run.Wait(1);
    }

    [Stop("CollectionsPinataScene", From = "AvatarUI.Collections")]
    public static void ToPaperFish(GameRun run)
    {
        run.Tap("collection_free_button_3001");
        run.AwaitScene("CollectionsPinataScene");
        run.Wait(1);
    }

    [Stop("CollectionsPinataScene.Odds", From = "CollectionsPinataScene")]
    public static void ToOdds(GameRun run) => run.Tap("What is inside?");
}
