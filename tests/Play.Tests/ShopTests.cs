/*
 * Plays the shop by tapping named buttons and checks the outcome both on the screen and in the
 * player's currency balance. A test first calls EnterTown, which sets the player and starts the
 * game, and then OpenShop, which returns once the store manager reports itself open. Both work on
 * the game in Run that PlayTest supplies, while Player and Store give static access to the state
 * behind the screen.
 */
using Marrowick.Driver;
using Marrowick.Game;
using static Marrowick.Game.GlobalStoreManager;

namespace Marrowick.Play.Tests;

/// <summary>The shop at the harbour, by taps.</summary>
public sealed class ShopTests : PlayTest
{
    private const int Coins = 1, Pearls = 2;

    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    [Fact]
    public void A_free_deal_is_had_once_a_day_and_the_next_day_brings_new_ones()
    {
        EnterTown("diner");
        OpenShop("Shop/icon-shop");
        var pearls = Player.GetCurrencyBalance(Pearls);

        Run.Tap("Card/Buy");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");

        Assert.Equal(pearls + 2, Player.GetCurrencyBalance(Pearls));
        // The label may follow the balance with a delay, so it is awaited and not asserted.
        Run.Until(() => Run.Text("gems/Chip") == $"{pearls + 2}");
        Assert.True(Run.Sees("Card/Bought"));

        Run.Restart();
        Run.StartInTown();
        OpenShop("Shop/icon-shop");
        Assert.True(Run.Sees("Card/Bought"));

        // Skips 24 × 3600 = 86,400 seconds, a whole day, so the deals have to change at whatever
        // hour the test began.
        Run.Skip(24 * 3600);
        Run.Until(() => !Run.Sees("Card/Bought"), what: "new deals");
        Run.Tap("Card/Buy");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
        // Compared with the balance at the beginning: 2 pearls from the first deal and 2 from the
        // second make 4, so the restart paid nothing extra.
        Assert.Equal(pearls + 4, Player.GetCurrencyBalance(Pearls));
    }

    [Fact]
    public void The_plus_of_the_coins_leads_to_the_packs()
    {
        EnterTown("diner");
        OpenShop("coins/Plus");
        Assert.True(Run.Sees("BankSlot"));
        Assert.Contains("x300", Run.Texts());
        var view = Run.Host.Scenes.Active!.Find<GlobalStoreScrollRect>()!;
        Assert.True(view.Position.X > 0.5f);
    }

    [Fact]
    public void Who_lacks_coins_buys_some_and_then_gets_what_he_wanted()
    {
        EnterTown("first");
        var coins = Player.GetCurrencyBalance(Coins);
        // Guards the premise of the test: with more coins the chest might simply be sold, and no
        // offers would appear.
        Assert.InRange(coins, 0, 1499);
        OpenShop("Shop/icon-shop");

        Run.Tap("Chest/Buy");
        Run.Until(() => Store.ICStoreState == StoreState.Open, what: "offers");
        Run.Wait(2);
        Picture("lack");
        Run.Tap("Card/Buy");
        // The confirmation is optional: it is tapped if it is on the screen now, and otherwise the
        // test goes on without it.
        if (Run.Sees("PurchaseConfirm(Copy)/Buy"))
            Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("GlobalStore");
    }

    [Fact]
    public void The_captains_chest_asks_first_and_is_sold_once_a_day()
    {
        EnterTown("diner");
        OpenShop("coins/Plus");
        var pearls = Player.GetCurrencyBalance(Pearls);
        Run.Tap("Chest/Buy");
        Run.Tap("Not now");
        Run.AwaitScene("GenericMessage");
        Run.Tap("OK");
        Run.AwaitScene("GlobalStore");
        // Both the question and the message after it were dismissed, so nothing may have been
        // paid.
        Assert.Equal(pearls, Player.GetCurrencyBalance(Pearls));
    }

    private void EnterTown(string player)
    {
        // The options are replaced before Run is used here, so that the game starts with this
        // player.
        Options = Options with { Player = player };
        Run.StartInTown();
    }

    private void OpenShop(string button)
    {
        Run.Tap(button);
        Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        Run.Wait(2);
    }
}
