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
    public static void ToGuest(GameRun run) => OfferStamp(run, guestLevel: 2);

    /// <summary>At the last guest level, a stamp is sold for the mood that it brings.</summary>
    [Stop("VenueStore.Friend", From = "LevelIntro", Player = "2-2-4", Back = "VenueStore")]
    public static void ToFriend(GameRun run)
    {
        OfferStamp(run, guestLevel: 5);
        run.Tap("character_1_store_button");
        run.Await("Close card");
    }

    private static void OfferStamp(GameRun run, int guestLevel)
    {
        const int odette = 1;
        ToStore(run);
        run.Settle();
        CharacterDataUtils.GetCharacterData(odette)!.Level = guestLevel;
        var guest = StaticConfigController.Instance.GetCharacterById(odette)!;
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            guest, LevelSelectionController.Instance.SelectedVenue, PlayerDataController.Instance.GetCurrentVenueProgress(),
            out var current, out var next);
        Runtime.Scenes.Find<VenueStoreRecommendedCell>()!.PopulateForCharacterUpgrade(guest, current, next);
        run.Wait(1);
    }
}
