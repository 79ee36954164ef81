/*
 * Takes a running game to the offers of its shops: store samples, hampers, chests, mystery boxes
 * and the pig. Each method expects the game to be at the stop that From names and does only the
 * last part of the way, by a tap, a deep link or a direct call into the game. The mystery box is a
 * chain in which MysteryBoxModal.Open and then MysteryBoxModal.All continue from the taps of the
 * stop before.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class OfferStops
{
    [Stop("StoreSample", From = "Map", Player = "diner")]
    public static void ToSample(GameRun run) =>
        SceneManager.Instance.PushScene(new AssetPath("bundle_store_sample_scene", "StoreSample"));

    [Stop("IapModal", From = "Map", Player = "diner")]
    public static void ToHamper(GameRun run) => DeepLinkManager.HandleUrl("marrowick://iap_modal?package=3401");

    [Stop("IapModal.Chest", From = "Map", Player = "diner")]
    public static void ToChest(GameRun run) => DeepLinkManager.HandleUrl("marrowick://iap_modal?package=3202");

    [Stop("PriorityOfferStore", From = "StoreSample")]
    public static void ToBestOffers(GameRun run)
    {
        run.Tap("Best offers");
        // Watches the store's own state instead of waiting a fixed time, so the stop ends only
        // when the store is Open.
        run.Until(() => GlobalStoreManager.Instance.POStoreState == GlobalStoreManager.StoreState.Open);
    }

    [Stop("GachaOddsModal", From = "GlobalStore", Back = "GlobalStore")]
    public static void ToOdds(GameRun run)
    {
        // A failed tap means that the icon is not in reach yet, so the row is dragged on and the
        // tap tried again. If the first tap succeeds, nothing is dragged.
        while (!run.TryTap("Chest/icon-info"))
            ShopStops.GoOn(run);
    }

    [Stop("GlobalStore.Hamper", From = "GlobalStore", Back = "GlobalStore")]
    public static void ToContents(GameRun run) => run.Tap("Offer/icon-info");

    /// <summary>Offered when there are few other recommendations.</summary>
    [Stop("VenueStore.Basket", From = "LevelIntro", Player = "1-1-8", Back = "VenueStore")]
    public static void ToBasket(GameRun run)
    {
        VenueStoreStops.ToStore(run);
        run.Settle();
        var store = SceneUtils.GetComponentInScene<VenueStoreView>(SceneManager.Instance.GetTopLoadedScene())!;
        // First throws if no fallback recommendation has package 3203, so the stop fails here
        // rather than showing another basket.
        var basket = VenueStoreManager.Instance.VenueStoreResponse!.FallbackRecommendations
            .First(static item => item.StorePackage is { id: 3203 }).StorePackage!;
        store.DisplayGachaInfoModal(basket, "any", 1, null);
        run.Wait(1);
    }

    [Stop("MysteryBoxModal", From = "StoreSample", Back = "MysteryBoxModal")]
    public static void ToBox(GameRun run)
    {
        run.Tap("Open a box");
        run.AwaitScene("MysteryBoxModal");
        run.Wait(1);
    }

    /// <summary>Opens the box and reveals the first item.</summary>
    [Stop("MysteryBoxModal.Open", From = "MysteryBoxModal", Back = "MysteryBoxModal")]
    public static void ToFirstThing(GameRun run)
    {
        run.Tap("Tap");
        run.Wait(1);
    }

    /// <summary>Reveals all items, which are then shown side by side.</summary>
    [Stop("MysteryBoxModal.All", From = "MysteryBoxModal.Open", Back = "StoreSample")]
    public static void ToAllThings(GameRun run)
    {
        // One item was revealed by ToFirstThing already; these five taps make six, with a second
        // between them.
        for (var i = 0; i < 5; i++)
        {
            run.Tap("Tap");
            run.Wait(1);
        }
        run.Wait(6);
    }

    /// <summary>
    /// The rewards come from this list and not from the player's progress, so the modal shows the
    /// same ones on each run.
    /// </summary>
    [Stop("PigOpenModal", From = "Map", Player = "diner", Back = "PigOpenModal")]
    public static void ToPig(GameRun run) => SceneUtils.DisplayPigOpenModal(
        StaticConfig.QualityType.kRare,
        [
            new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kCoins, 250),
            new(AwardableItemType.Energy, (int)EnergyType.Standard, 10),
            new(AwardableItemType.Boost, 1, 2),
            new(AwardableItemType.Currency, 10, 30),
        ],
        null);

    [Stop("PigOpenModal.Broken", From = "PigOpenModal", Back = "Map")]
    public static void ToRewards(GameRun run)
    {
        run.Tap("Break");
        run.Wait(1.5);
    }
}
