/*
 * Buys chests in the shop and compares what they hold with the player's balances. Each test opens
 * the shop, reads the balances, scrolls to an offer with Buy and confirms it, and the chest's
 * window then gives the content through Boxes.Current. The balances must be read before the
 * purchase, since what was won is added to them.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.GlobalStoreManager;

namespace Marrowick.Play.Tests;

/// <summary>Tests buying and opening the harbour shop's chests.</summary>
public sealed class ChestTests : PlayTest
{
    private const int Coins = 1, Price = 1500, OtisCrate = 3201, CaptainsChest = 3202;

    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    private static int Energy => Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: true);

    [Fact]
    public void A_crate_shows_its_odds_and_opens_thing_by_thing_until_the_counters_have_all_of_it()
    {
        OpenShop();
        var (coins, energy) = (Player.GetCurrencyBalance(Coins), Energy);
        // Scrolls on until a chest's info button can be tapped.
        while (!Run.TryTap("Chest/icon-info"))
            GoOn();
        Run.AwaitScene("GachaOddsModal");
        Assert.Contains(Run.Texts(), text => text.Contains("Always: 10 energy"));
        Run.Press(Key.Escape);
        Run.AwaitScene("GlobalStore");

        Buy(OtisCrate);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("MysteryBoxModal");
        // Copied before the crate is opened, as the number of things shown is compared with it
        // afterwards.
        var items = Boxes.Current.Items.ToArray();
        // A crate may hold energy more than once, so the quantities are added up.
        var won = items.Where(static item => item.type == AwardableItemType.Energy).Sum(static item => item.quantity);
        // The counter does not tell what is inside.
        Assert.Equal(won, HudDeferredCurrency.Energy);
        // It would stay behind while the crate hops.
        Run.Wait(2);
        Assert.False(Run.Sees("Count/Badge"));
        Run.Tap("Tap");
        Run.Await("Count/Badge");
        var shown = Boxes.Open(Run);

        Assert.Equal(items.Length, shown);
        Assert.Equal(coins - Price, Player.GetCurrencyBalance(Coins));
        Assert.Equal(energy + won, Energy);
        // The balance is already complete, but the counter on the screen gets time to catch up.
        Run.Wait(2);
        Assert.Contains($"{energy + won}", Run.Text("energy/Chip"));
    }

    [Fact]
    public void A_crate_with_a_single_thing_shows_it_once()
    {
        OpenShop();
        Buy(OtisCrate);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("MysteryBoxModal");
        // Leaves only the first thing in the crate, whatever was drawn.
        Boxes.Current.SetItems([Boxes.Current.Items[0]]);
        // Checked before each step: a summary would show the single thing a second time. While
        // another scene is on top the state is null, and the check passes.
        Run.Stepping += static () => Assert.False(
            SceneManager.Instance.GetTopLoadedScene()?.Find<MysteryBoxModal>()?.ModalState
                is MysteryBoxModal.MysteryBoxModalState.Summary);
        Assert.Equal(1, Boxes.Open(Run));
    }

    [Fact]
    public void Who_leaves_while_a_chest_is_open_has_what_was_in_it()
    {
        OpenShop();
        var (coins, energy) = (Player.GetCurrencyBalance(Coins), Energy);
        Buy(OtisCrate);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("MysteryBoxModal");
        var won = Boxes.Current.Items.Where(static item => item.type == AwardableItemType.Energy).Sum(static item => item.quantity);

        // Restarts with the crate still unopened. Its content must already belong to the player
        // and not depend on the taps that show it.
        Run.Restart();
        Run.StartInTown();

        Assert.Equal((coins - Price, energy + won), (Player.GetCurrencyBalance(Coins), Energy));
    }

    [Fact]
    public void A_chest_whose_answer_was_lost_is_paid_once_and_holds_the_same()
    {
        OpenShop();
        var coins = Player.GetCurrencyBalance(Coins);
        BadLine.LoseNextAnswer<StorePurchasePackageRequest>();
        Buy(OtisCrate);
        Run.Tap("PurchaseConfirm/Buy");
        // The purchase has to be sent a second time because its answer is lost, yet the price may
        // be taken only once.
        Run.AwaitSceneOrObject("Retry");
        Run.Tap("Retry");
        Run.AwaitScene("MysteryBoxModal");
        Boxes.Open(Run);

        Assert.Equal(coins - Price, Player.GetCurrencyBalance(Coins));
    }

    [Fact]
    public void A_captains_chest_is_the_last_one_until_the_next_day()
    {
        const int pearls = 2;
        OpenShop();
        var before = Player.GetCurrencyBalance(pearls);
        Buy(CaptainsChest);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("MysteryBoxModal");
        // Counts the pearls in the chest, which may be none. The chest costs 15, so a player with
        // 40 who wins 5 must have 30.
        var won = Boxes.Current.Items.Where(static item => (int)item.type == 1 && item.refId == pearls).Sum(static item => item.quantity);
        Assert.InRange(Boxes.Open(Run), 2, 4);
        Assert.Equal(before - 15 + won, Player.GetCurrencyBalance(pearls));

        Run.Await("Sold out");
        Run.Wait(0.5);
        // A second purchase on the same day must end in a message and leave the pearls as they
        // are.
        Buy(CaptainsChest);
        Run.AwaitScene("GenericMessage");
        Run.Tap("OK");
        Run.AwaitScene("GlobalStore");
        Assert.Equal(before - 15 + won, Player.GetCurrencyBalance(pearls));

        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // A day later the confirmation must appear again, which shows that the chest is back on
        // sale.
        Run.Skip(24 * 3600);
        OpenShop(isInTown: true);
        Buy(CaptainsChest);
        Run.Await("PurchaseConfirm/Buy");
    }

    [Fact]
    public void The_catch_of_a_Saturday_comes_in_a_piggy_bank()
    {
        const int saturdayCatch = 3402;
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // Goes on day by day until the server's calendar, not that of the machine, says Saturday.
        while (ServerTimeController.Instance.GetServerDateTime().DayOfWeek != DayOfWeek.Saturday)
            Run.Skip(24 * 3600);
        OpenShop(isInTown: true);
        var coins = Player.GetCurrencyBalance(Coins);
        Buy(saturdayCatch);
        Run.Tap("PurchaseConfirm/Buy");
        Run.AwaitScene("PigOpenModal");
        // The number of taps that break the bank is left open. TryTap may find nothing to tap, and
        // the loop ends once the window has closed.
        while (Run.TopScene == "PigOpenModal")
        {
            Run.TryTap("Break");
            Run.Wait(0.6);
        }
        Run.AwaitScene("GlobalStore");
        Assert.Equal(coins + 600, Player.GetCurrencyBalance(Coins));
        // The counter may lag behind the balance, so it is waited for. It groups its digits, hence
        // N0.
        Run.Until(() => Run.Text("coins/Chip") == $"{coins + 600:N0}");
    }

    /// <summary>
    /// Taps the offer's button only, so the caller has to deal with the confirmation or message
    /// that follows. Exactly one slot must offer the package; slots without a package are passed
    /// over.
    /// </summary>
    private void Buy(int packageId)
    {
        var window = Run.Host.Display.SafeArea;
        var button = SceneManager.Instance.GetTopLoadedScene()!.FindAll<StoreOfferSlot>()
            .Single(offer => offer.Package?.id == packageId).PurchaseButton!.SceneObject;
        // The button must lie at least 100 inside the right edge: with an edge at 1920, it has to
        // reach 1820. Its position is read anew in each round, as scrolling moves it.
        while (button.Transform.Position.X > window.Max.X - 100)
            GoOn();
        Run.Tap(button);
    }

    /// <summary>Scrolls to the next stall.</summary>
    private void GoOn()
    {
        Run.Drag(new Vector2(1000, 500), new Vector2(600, 500));
        // Lets the scrolling come to rest, so that positions read afterwards are final.
        Run.Wait(3);
    }

    /// <summary>
    /// Pass true if the game is already in the town, as after a skipped day or with a start of the
    /// test's own. Otherwise this picks the player and starts the game first.
    /// </summary>
    private void OpenShop(bool isInTown = false)
    {
        if (!isInTown)
        {
            Options = Options with { Player = "diner" };
            Run.StartInTown();
        }
        Run.Wait(3);
        Run.Tap("Shop/icon-shop");
        // The shop is usable only once its state is Open, and the further wait lets it settle
        // before anything is tapped.
        Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        Run.Wait(2);
    }
}
