using Marrowick.Engine;
using Marrowick.Game;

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

    /// <summary>Puts the loyalty card of a guest with a long name on the shelf.</summary>
    [Stop("VenueStore.Guest", From = "LevelIntro", Player = "2-2-3")]
    public static void ToGuest(GameRun run)
    {
        const int odette = 1;
        ToStore(run);
        run.Settle();
        CharacterDataUtils.GetCharacterData(odette)!.Level = 2;
        var guest = StaticConfigController.Instance.GetCharacterById(odette)!;
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            guest, LevelSelectionController.Instance.SelectedVenue, PlayerDataController.Instance.GetCurrentVenueProgress(),
            out var current, out var next);
        Runtime.Scenes.Find<VenueStoreRecommendedCell>()!.PopulateForCharacterUpgrade(guest, current, next);
        run.Wait(1);
    }
}
