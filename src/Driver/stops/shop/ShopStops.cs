/*
 * Opens the global store from the town, either at its front or at the coins, and goes on from
 * there to a purchase or to the store for missing coins. The ways into a store end in AwaitStalls,
 * so that later taps meet a row that has stopped moving. GoOn is shared with other stops that
 * search the row.
 */
using Marrowick.Engine;
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class ShopStops
{
    [Stop("GlobalStore", From = "Map", Player = "diner")]
    public static void ToShop(GameRun run)
    {
        run.Tap("Shop/icon-shop");
        AwaitStalls(run, () => GlobalStoreManager.Instance.GlobalStoreState);
    }

    [Stop("GlobalStore.Bank", From = "Map", Player = "diner")]
    public static void ToBank(GameRun run)
    {
        run.Tap("coins/Plus");
        AwaitStalls(run, () => GlobalStoreManager.Instance.GlobalStoreState);
    }

    /// <summary>
    /// Taps a Buy button whose label ends in "&gt;30" once trailing white space is cut. The "&gt;"
    /// keeps longer numbers out: a text that ends in "&gt;130" does not match.
    /// </summary>
    [Stop("GlobalStore.Confirm", From = "GlobalStore.Bank", Back = "GlobalStore")]
    public static void ToConfirmation(GameRun run) =>
        run.Tap(run.FindAll("Buy").Find(static button =>
            button.FindBelow<Label>() is var price && price != null && price.Text.TrimEnd().EndsWith(">30"))!);

    /// <summary>Tries to pay more coins than the player has.</summary>
    [Stop("InsufficientCurrencyStore", From = "Map", Player = "1-1-5", Back = "GlobalStore")]
    public static void ToLackOfCoins(GameRun run)
    {
        ToBank(run);
        StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            [new ItemQuantity(AwardableItemType.Currency, 1, 1_000_000)], "chest", null, null);
        AwaitStalls(run, () => GlobalStoreManager.Instance.ICStoreState);
    }

    /// <summary>Scrolls to the next stall.</summary>
    public static void GoOn(GameRun run)
    {
        // Drags 400 to the left across the middle: in a safe area 1000 wide, from x = 700 to x =
        // 300.
        var middle = run.Host.Display.SafeArea.Size / 2;
        run.Drag(middle + new Vector2(200, 0), middle - new Vector2(200, 0));
        run.Wait(3);
    }

    /// <summary>Waits until the row of stalls is complete and at rest.</summary>
    private static void AwaitStalls(GameRun run, Func<GlobalStoreManager.StoreState> getState)
    {
        // The delegate reads the state anew at each check; a value passed in would never change.
        run.Until(() => getState() == GlobalStoreManager.StoreState.Open);
        run.Wait(2);
    }
}
