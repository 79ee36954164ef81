/*
 * Plays through the shop in a running game: starts as a prepared player, taps objects found by
 * name or price, and compares scenes, texts and currency balances before and after. EnterTown has
 * to come first, and a test that changes the clock, language or trial sets Options before it,
 * because EnterTown starts the game. OpenShop then taps a button in town and polls
 * Store.GlobalStoreState, while the offers that appear when a currency runs short have a state of
 * their own, ICStoreState, watched by AwaitOffers. Balances are read from Player, so a test can
 * tell a purchase that took place from one that the screen merely shows.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.GlobalStoreManager;

namespace Marrowick.Play.Tests;

/// <summary>Tests the harbour shop.</summary>
public sealed class ShopTests : PlayTest
{
    /// <summary>
    /// Ids for Player.GetCurrencyBalance: crates are paid with 1, the packs that bring coins with
    /// 2.
    /// </summary>
    private const int Coins = 1, Pearls = 2;

    /// <summary>Price of a crate.</summary>
    private const int Crate = 1500;

    /// <summary>Weekly offer with its own button in town.</summary>
    private const int Hamper = 3401;

    /// <summary>
    /// Looked up at each use instead of being kept, so a condition polled by Run.Until works with
    /// the current instance, even after Run.Restart.
    /// </summary>
    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    /// <summary>
    /// Both cases first take a free card to bring up RewardsModal, then click on the kit's price.
    /// They differ only in whether the modal is still there at the time of the click.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_price_can_be_clicked_while_a_gift_flies_away_or_right_after_but_buys_nothing_without_a_question(bool isFlying)
    {
        // The kit costs so little that there is no question otherwise.
        const int kit = 460;
        EnterTown("diner");
        OpenShop("Shop/icon-shop");
        Run.Tap("Card/Buy");
        Run.AwaitScene("RewardsModal");
        // Half a second is meant to hit the modal while it still shows the gift. The other case
        // clicks as soon as the shop is the top scene again.
        if (isFlying)
            Run.Wait(0.5);
        else
            Run.AwaitScene("GlobalStore");
        // Taken after the gift, so that its own pearls don't count as a change.
        var balance = (Player.GetCurrencyBalance(Coins), Player.GetCurrencyBalance(Pearls));

        // Clicks on a place on the screen, not on a named button, so whatever lies on top there
        // receives the click, as it would from a player.
        Run.Tap(Run.PlaceOf(OfferFor(kit)));

        Run.Until(() => Run.Sees("Panel/Buy"), 2, "the question");
        // Waiting for the question alone would not show that the click had not already bought the
        // kit. Equal balances do.
        Assert.Equal(balance, (Player.GetCurrencyBalance(Coins), Player.GetCurrencyBalance(Pearls)));
    }

    /// <summary>
    /// Each free deal is worth 2 pearls, so the balance goes from pearls to pearls + 2 on the first
    /// day and to pearls + 4 on the second.
    /// </summary>
    [Fact]
    public void A_free_deal_is_had_once_a_day_and_the_next_day_brings_new_ones()
    {
        EnterTown("diner");
        OpenShop("Shop/icon-shop");
        var pearls = Player.GetCurrencyBalance(Pearls);

        Run.Tap("Card/Buy");
        Run.AwaitScene("RewardsModal");
        // The other prices must not look as if the player could not afford them.
        Assert.Contains(Run.FindAll("Buy"), static buy => buy.GetComponent<Control>() is { State: ControlState.Normal });
        Run.AwaitScene("GlobalStore");

        Assert.Equal(pearls + 2, Player.GetCurrencyBalance(Pearls));
        // The balance is already checked above. The number on the screen is polled because it may
        // follow later.
        Run.Until(() => Run.Text("gems/Chip") == $"{pearls + 2}");
        Assert.True(Run.Sees("Card/Bought"));

        // A new start shows that the purchase was stored and is not just remembered by the open
        // shop.
        Run.Restart();
        Run.StartInTown();
        OpenShop("Shop/icon-shop");
        Assert.True(Run.Sees("Card/Bought"));

        // Remembers the third deal of the first day, to compare it after the clock has moved. A
        // new free deal alone would not prove that the other cards changed too.
        var third = PictureOf(Deal(3));
        // Moves on by 86,400 seconds, one whole day, while the shop stays open.
        Run.Skip(24 * 3600);
        Run.Until(() => !Run.Sees("Card/Bought"), what: "new deals");
        // Deal looks its card up again at each poll, so this also works if the row is built anew.
        Run.Until(() => PictureOf(Deal(3)) != third, what: "the picture of another deal");
        Run.Tap("Card/Buy");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
        Assert.Equal(pearls + 4, Player.GetCurrencyBalance(Pearls));
    }

    /// <summary>
    /// Clicks a card while the state is still Opening, which OpenShop can't do because it waits for
    /// Open.
    /// </summary>
    [Fact]
    public void A_deal_can_be_clicked_while_the_row_still_fills_up()
    {
        EnterTown("diner");
        Run.Tap("Shop/icon-shop");
        Run.Until(static () => !SceneManager.Instance.IsTransitioning && Store.GlobalStoreState == StoreState.Opening);
        Run.Until(() => Run.Sees("Card/Buy"), what: "the first stall");
        // Secures the premise: if the shop were already Open here, the tap would only test an
        // ordinary purchase.
        Assert.Equal(StoreState.Opening, Store.GlobalStoreState);

        Run.Tap(Run.Find("Card/Buy")!);

        Run.AwaitScene("RewardsModal");
    }

    /// <summary>
    /// Follows an offer through its end, its return a week later and its purchase. The button must
    /// be there exactly while the offer can be had in town.
    /// </summary>
    [Fact]
    public void An_offer_that_comes_with_a_level_opens_from_its_button_until_it_is_bought()
    {
        const string button = "HudOfferButton";
        // A Sunday at 21:00 UTC. Skipping four hours leads to Monday 01:00, past the end of the
        // offer, and restarting six days later leads to Sunday 01:00, the last day of the next
        // one.
        var sunday = new DateTimeOffset(2026, 6, 14, 21, 0, 0, TimeSpan.Zero);
        Options = Options with { Time = new DrivenTime(sunday) };
        EnterTown("1-2-3");
        Assert.False(Run.Sees(button));
        // The && finishes the level only if it could be started.
        Assert.True(Run.StartLevel(new LevelPath(1, 2, 3)) && Run.FinishLevel());
        OpenOffer();

        // It ends while the town is open. The one of the next week has a button on its last day.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Skip(4 * 3600);
        Run.Until(() => !Run.Sees(button), what: "the end of the offer");
        Run.Restart(6 * 24 * 3600);
        Run.StartInTown();
        OpenOffer();

        // The way through the offer's own window must end at its card in the shop, marked and with
        // the question already open. That is why Panel/Buy is tapped below without a tap on the
        // card.
        Run.Tap("IapModal/To the shop");
        Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        Run.Wait(2);
        Assert.Equal(Hamper, FindMarked());
        Picture("shop-asks-at-once");
        Run.Tap("Panel/Buy");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        // The offer's last day is not over yet, so only the purchase can have removed the button.
        Assert.False(Run.Sees(button));

        void OpenOffer()
        {
            Run.TapInColumn(button);
            Run.AwaitScene("IapModal");
            Run.Wait(1);
        }
    }

    /// <summary>
    /// The day is added to a Monday, so 0 is Monday, 5 Saturday and 6 Sunday. Saturday and Sunday
    /// share an icon, and only Sunday has the label.
    /// </summary>
    [Theory]
    [InlineData(0, "Offer/icon-shop", false)]
    [InlineData(5, "Offer/icon-paper-fish", false)]
    [InlineData(6, "Offer/icon-paper-fish", true)]
    public void Its_button_shows_an_offer_or_a_collection_and_points_out_its_last_day(int day, string icon, bool isLastDay)
    {
        var monday = new DateTimeOffset(2026, 6, 8, 9, 0, 0, TimeSpan.Zero);
        Options = Options with { Time = new DrivenTime(monday.AddDays(day)), Language = "de" };
        EnterTown("diner");
        Run.Wait(1);
        Picture($"shop-button-{day}");
        string[] icons = ["Face/icon-shop", "Offer/icon-shop", "Offer/icon-paper-fish"];
        // Filters the three candidates and expects exactly one to remain, so an icon that is
        // wrongly shown as well fails the test too.
        Assert.Equal([icon], icons.Where(Shows));
        Assert.Equal(isLastDay, Run.Sees("Offer/Label"));

        // A disabled Image does not count as shown. Run.Await is reached only for something
        // already seen, so an absent icon costs no waiting.
        bool Shows(string name) => Run.Sees(name) && Run.Await(name).GetComponent<Image>()!.IsEnabled;
    }

    [Fact]
    public void A_tap_on_a_boost_says_what_it_does_and_so_does_the_resting_mouse()
    {
        EnterTown("diner");
        OpenShop("coins/Plus");
        Run.Point("DiscoverySlot/Item info");
        Run.Wait(1);
        // If no hint is shown, the null text makes the assertion fail instead of throwing a
        // NullReferenceException.
        Assert.StartsWith("<b>Quick shoes</b>", HoverHints.Instance.Shown?.Text);
        Run.Tap("DiscoverySlot/Item info");
        Run.Wait(0.5);
        Assert.Contains("<b>Quick shoes</b>\nNell walks 30% faster. Choose this before a shift.", Run.Texts());
    }

    /// <summary>
    /// The same shop opens at another place, depending on the button: here the packs must be in
    /// sight and the row scrolled beyond 0.5.
    /// </summary>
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

    /// <summary>
    /// Leaves during Opening, returns and leaves again. Anything left over from the interrupted
    /// filling would show when the second Escape does not lead to the Map.
    /// </summary>
    [Fact]
    public void A_shop_that_was_left_while_it_filled_can_be_left_again_when_it_is_back()
    {
        EnterTown("new");
        Run.Tap("coins/Plus");
        Run.Until(static () => Store.GlobalStoreState == StoreState.Opening && !SceneManager.Instance.IsTransitioning);
        Run.Press(Key.Escape);
        // Waits for both the state and the transition, so that the next tap does not fall into the
        // change of scenes.
        Run.Until(static () => Store.GlobalStoreState == StoreState.Closed && !SceneManager.Instance.IsTransitioning);
        Run.Tap(Run.Find("coins/Plus")!);
        Run.AwaitScene("GlobalStore");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    /// <summary>
    /// Starts with fewer coins than a crate costs. With 300 coins, the pack for 10 pearls makes
    /// 1000 and leaves 500 missing, the pack for 20 makes 2600, and the crate leaves 1100, which is
    /// coins + 800.
    /// </summary>
    [Fact]
    public void Who_lacks_coins_buys_some_and_then_gets_what_he_wanted()
    {
        EnterTown("first");
        OpenShopWithoutCoins();
        var (coins, pearls) = (Player.GetCurrencyBalance(Coins), Player.GetCurrencyBalance(Pearls));
        Run.Tap("Chest/Buy");
        AwaitOffers();

        // Not enough: the rest is offered at once.
        Run.Tap(OfferFor(10));
        Run.Tap("Panel/Buy");
        // Holds only if the player starts with fewer than 800 coins. Otherwise the first pack
        // would suffice and no rest would be offered.
        AwaitOffersForRest(Crate - coins - 700);
        Assert.Equal((coins + 700, pearls - 10), (Player.GetCurrencyBalance(Coins), Player.GetCurrencyBalance(Pearls)));
        Run.Tap(OfferFor(20));
        Run.Tap("Panel/Buy");
        Run.Until(() => Player.GetCurrencyBalance(Coins) == coins + 700 + 1600, what: "enough coins");
        // This question is about the crate, which the shop comes back to by itself once the coins
        // suffice. The earlier ones were about packs.
        Run.Tap("Panel/Buy");
        Run.Until(() => Player.GetCurrencyBalance(Coins) == coins + 700 + 1600 - Crate, what: "the crate");
        Boxes.Open(Run);
        Assert.Equal(pearls - 30, Player.GetCurrencyBalance(Pearls));
        Run.Until(() => Run.Text("coins/Chip") == $"{coins + 800:N0}");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    /// <summary>
    /// Leaves the offers by a deep link, not by their own button, and does so twice: the second
    /// round fails if the first left them in a state from which they can't open again.
    /// </summary>
    [Fact]
    public void A_way_out_of_the_offers_does_not_end_them_for_good()
    {
        EnterTown("1-2-1");
        for (var i = 0; i < 2; i++)
        {
            OpenShopWithoutCoins();
            Run.Tap("Chest/Buy");
            AwaitOffers();
            // Handed over as a method for Run.Ask to call, unlike the taps by which the other
            // tests leave.
            Run.Ask(DeepLinkHelper.NavigateToMapAndRemovePopups);
            Run.AwaitScene("Map");
            Run.Wait(1);
        }
    }

    /// <summary>
    /// Changes only the width of the window. The first BankSlot must keep its distance from the
    /// middle to within 1, not its position on the screen.
    /// </summary>
    [Fact]
    public void A_short_row_stays_in_the_middle_when_the_window_grows()
    {
        EnterTown("1-2-1");
        OpenShopWithoutCoins();
        Run.Tap("Chest/Buy");
        AwaitOffers();
        var way = WayFromMiddle();
        Run.Resize(2000, Run.Host.Display.Size.Height);
        Run.Wait(0.2);
        Assert.Equal(way, WayFromMiddle(), 1f);

        // Reads the position and the width anew at each call, since both change with the window.
        float WayFromMiddle() => Run.PlaceOf(Run.Host.Scenes.Active!.Find<BankSlot>()!.SceneObject).X - Run.Host.Display.Size.Width / 2f;
    }

    [Fact]
    public void Without_pearls_the_shop_tells_where_to_earn_them()
    {
        EnterTown("1-2-1");
        SpendPearls();

        Run.Tap(OfferFor(10));
        Run.AwaitScene("GenericMessage");
        // Looks the text up by its key, so that a new wording does not break the test.
        Assert.Contains(StringManager.Instance.GetString("NoCurrencyOffers:Body"), Run.Texts());
        Run.Tap("OK");
        Run.AwaitScene("GlobalStore");
        Run.Wait(0.5);
        // A second attempt must bring the message again, not just the first one.
        Run.Tap(OfferFor(10));
        Run.AwaitScene("GenericMessage");
    }

    /// <summary>
    /// The free deal among the offers brings 2 pearls, so of a price of 10 another 8 are missing.
    /// The deal must then count as taken in the shop as well, which shows the same one.
    /// </summary>
    [Fact]
    public void A_deal_bought_for_want_of_pearls_is_gone_from_the_shop_too()
    {
        EnterTown("diner");
        SpendPearls();

        Run.Tap(OfferFor(10));
        AwaitOffers();
        Run.Tap("Card/Buy");
        AwaitOffersForRest(8);
        Run.Press(Key.Escape);
        Run.AwaitScene("GlobalStore");
        var middle = Run.Host.Display.SafeArea.Size / 2;
        // Drags from the middle to 10 short of the right edge, again and again, until the row has
        // moved far enough back to show the deals.
        Run.Until(() =>
        {
            Run.Drag(middle, middle with { X = middle.X * 2 - 10 });
            return Run.Sees("Card/Bought");
        });

        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        OpenShop("coins/Plus");
        Assert.DoesNotContain(Run.Host.Scenes.FindAll<StoreOfferSlot>(), static card => card is BankMoreOffers);
    }

    /// <summary>
    /// Without a server the shop can't open. Declining to try again must leave it Closed, with the
    /// music of the town playing.
    /// </summary>
    [Fact]
    public void A_shop_that_cannot_open_leaves_the_town_its_music()
    {
        EnterTown("diner");
        Run.Until(() => MusicManager.Instance.IsMusicPlaying, what: "music");
        Run.Skip(700);
        Run.StopServer();
        Run.Tap("Shop/icon-shop");
        Run.Await("Try again");
        Run.Tap("Others/Later");
        Run.Wait(1);
        Assert.Equal((StoreState.Closed, true), (Store.GlobalStoreState, MusicManager.Instance.IsMusicPlaying));
    }

    /// <summary>
    /// First declines the question and keeps the pearls, then accepts it. The chest must still be
    /// sold out when the shop is opened again.
    /// </summary>
    [Fact]
    public void The_captains_chest_asks_first_and_is_sold_once_a_day()
    {
        EnterTown("diner");
        OpenAtChests();
        var pearls = Player.GetCurrencyBalance(Pearls);
        Run.Tap(OfferFor(15));
        Run.Tap("Panel/Cancel");
        Run.Wait(0.5);
        Assert.Equal(pearls, Player.GetCurrencyBalance(Pearls));

        Run.Tap(OfferFor(15));
        Run.Tap("Panel/Buy");
        Boxes.Open(Run);
        Run.Await("Sold out");
        Run.Tap("close/icon-close");
        Run.AwaitScene("Map");
        OpenAtChests();
        // Uses FindOfferFor because an absent card is the expected result here.
        Assert.Null(FindOfferFor(15));
    }

    /// <summary>
    /// Compares the content of the shop before and after the level 1-2-4, without a restart in
    /// between.
    /// </summary>
    [Fact]
    public void Once_the_wardrobe_is_open_the_chest_holds_clothes_at_once()
    {
        const int wings = 3009;
        EnterTown("1-2-4");
        // Without a response there would be nothing to search, and the check below would pass for
        // the wrong reason.
        Run.Until(static () => Store.CurrentGlobalStoreResponse is not null);
        Assert.False(HoldsWings());

        Assert.True(Run.StartLevel(new LevelPath(1, 2, 4)) && Run.FinishLevel());
        OpenShop("Shop/icon-shop");

        Assert.True(HoldsWings());

        // The item may come in a package or in a chest, and either will do.
        static bool HoldsWings() =>
            (Store.FindPackageWith(AwardableItemType.AvatarItem, wings)
                ?? Store.FindChestWith(AwardableItemType.AvatarItem, wings)) is not null;
    }

    /// <summary>
    /// The kit is cheap enough to be bought without a question, so there is no tap on Panel/Buy.
    /// Its place must be empty at once and at the next visit.
    /// </summary>
    [Fact]
    public void The_griddle_kit_is_gone_once_the_griddle_is_better()
    {
        EnterTown("diner");
        OpenShop("Shop/icon-shop");
        Run.Tap(OfferFor(460));
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
        Run.Until(() => !Run.Sees("SpecialBundleSlot"), what: "an empty place");
        Run.Tap("close/icon-close");
        Run.AwaitScene("Map");
        OpenShop("Shop/icon-shop");
        Assert.False(Run.Sees("SpecialBundleSlot"));
    }

    [Fact]
    public void The_daily_deals_lead_to_friends_too_once_they_can_be_invited()
    {
        // EnterTown replaces only the player in Options, so this trial stays in force.
        Options = Options with { Trial = "friends=none" };
        EnterTown("2-2-8");
        OpenShop("Shop/icon-shop");
        Picture("shop-friends");
        Run.Tap("Invite");
        Assert.Equal(StoreState.Open, Store.GlobalStoreState);
    }

    /// <summary>Even while the row shows that it can be scrolled, or is about to move to the coins.</summary>
    [Theory]
    [InlineData("Shop/icon-shop")]
    [InlineData("coins/Plus")]
    public void The_first_click_on_a_stall_stops_the_row_and_counts(string button)
    {
        EnterTown("diner");
        Run.Tap(button);
        Run.Until(static () => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        var row = Run.Host.Scenes.Active!.Find<GlobalStoreScrollRect>()!.Content!;
        // The click is timed to come soon after the row begins to take input, not after the two
        // seconds that OpenShop would wait.
        Run.Until(() => row.SceneObject.GetComponent<CanvasGroup>()!.TakesRays, 1);
        Run.Wait(0.3);
        var place = row.AnchoredPosition;
        // Repeats until a tap finds its target, since the card may not be reachable at first.
        Run.Until(() => Run.TryTap("Card/Buy"));
        // The free deal may be out of sight.
        Run.Until(() => Run.TopScene == "RewardsModal" || Run.TryTap("Panel/Buy"));
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
        Run.Wait(2);
        // A scroll that was merely delayed would have moved the row by now. Up to 20 units of
        // drift are accepted.
        Assert.Equal(place.X, row.AnchoredPosition.X, 20f);
    }

    [Fact]
    public void Whoever_is_sent_to_an_offer_finds_it_marked()
    {
        EnterTown("diner");
        // Opens the shop from code with a target, without the button and window that the weekly
        // offer uses.
        Store.OpenGlobalStore($"package:{Hamper}");
        Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        Run.Wait(2);
        Picture("shop-marked");
        Assert.Equal(Hamper, FindMarked());
    }

    /// <summary>
    /// Reads the stalls once from the town and once from the wardrobe. The lists are compared in
    /// order, so a stall in another place fails as well.
    /// </summary>
    [Fact]
    public void It_has_the_same_stalls_in_town_and_for_whoever_comes_from_the_wardrobe()
    {
        Options = Options with { Trial = "friends=none" };
        EnterTown("all");
        var inTown = ReadStalls("");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        Marrowick.Driver.Stop.Find("AvatarUI")!.Open(Run);
        Run.Wait(1);
        Assert.Equal(inTown, ReadStalls($"package:{Hamper}"));
        // Makes sure that the lists are not equal merely because both lack the collection.
        Assert.Contains("collection", inTown);

        string[] ReadStalls(string scrollTo)
        {
            Store.OpenGlobalStore(scrollTo);
            Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
            Run.Wait(1);
            Assert.True(Run.Host.Scenes.Active!.FindAll<DailyDealSlot>().Single().m_IAFShortcutButton.SceneObject.IsActiveInTree);
            return [.. Run.Host.Scenes.Active!.FindAll<GlobalStoreSlot>().Select(static slot => slot.OfferType)];
        }
    }

    /// <summary>
    /// Fails unless exactly one stall is marked. Returns the id of its first offer's package, or
    /// null if that offer has none.
    /// </summary>
    private int? FindMarked()
    {
        var marked = Run.Host.Scenes.Active!.FindAll<GlobalStoreSlot>().Where(
            static slot => slot.SceneObject.FindBelow<GlobalStoreSlotHighlight>() is { IsShowing: true });
        return Assert.Single(marked).Offers.First().Package?.id;
    }

    /// <summary>
    /// Counts from 1, so Deal(3) is the card at index 2.
    /// </summary>
    private DailyDealOffer Deal(int number) => Run.Host.Scenes.Active!.FindAll<DailyDealOffer>()[number - 1];

    private static string? PictureOf(StoreOfferSlot offer) =>
        offer.m_SwappableAssets[0].GetComponent<Image>()!.Sprite?.Name;

    /// <summary>
    /// Changes only the player and keeps the other options that a test has set before.
    /// </summary>
    private void EnterTown(string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
    }

    /// <summary>Buys crates until the coins don't suffice for another one.</summary>
    private void OpenShopWithoutCoins()
    {
        OpenShop("Shop/icon-shop");
        // Ends with 0 to 1499 coins: 3200, for example, allow two crates and leave 200. On a later
        // call with fewer than 1500 it buys nothing and just opens the shop.
        while (Player.GetCurrencyBalance(Coins) >= Crate)
        {
            Run.Tap("Chest/Buy");
            Run.Tap("Panel/Buy");
            Boxes.Open(Run);
            Run.AwaitScene("GlobalStore");
        }
    }

    /// <summary>Spends all thirty pearls on the largest pack of coins.</summary>
    private void SpendPearls()
    {
        OpenShop("coins/Plus");
        Run.Tap(OfferFor(30));
        Run.Tap("Panel/Buy");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene("GlobalStore");
    }

    /// <summary>
    /// Open does not mean that the row stands still: it may yet move to its target or show that it
    /// can be scrolled. The two seconds let that pass before a test uses positions.
    /// </summary>
    private void OpenShop(string button)
    {
        Run.Tap(button);
        Run.Until(() => Store.GlobalStoreState == StoreState.Open, what: "an open shop");
        Run.Wait(2);
    }

    /// <summary>Scrolls to the chests, which are before the coins.</summary>
    private void OpenAtChests()
    {
        OpenShop("coins/Plus");
        // Pulls the row 600 to the right within a second, which brings what lies before the coins
        // into view.
        Run.Drag(new Vector2(300, 130), new Vector2(900, 130), seconds: 1);
        Run.Wait(1.5);
    }

    /// <summary>
    /// Watches ICStoreState, because GlobalStoreState tells about the shop itself and not about the
    /// offers.
    /// </summary>
    private void AwaitOffers()
    {
        Run.Until(() => Store.ICStoreState == StoreState.Open, what: "offers");
        Run.Wait(2);
    }

    private void AwaitOffersForRest(int missing)
    {
        // Waits for the text with the new amount first. The state alone could not tell these
        // offers from the ones that were open before the purchase.
        Run.Until(
            () => Run.Texts().Any(text => text.EndsWith($">{missing:N0} missing", StringComparison.Ordinal)), 20,
            "offers for the rest");
        AwaitOffers();
    }

    /// <summary>
    /// For cards that must be there; use FindOfferFor to test for absence. The price has to follow
    /// a "&gt;" at the end of the label, so 10 matches "…&gt;10" but not "…&gt;110".
    /// </summary>
    private SceneObject OfferFor(int price) => FindOfferFor(price)!;

    /// <summary>Finds the card with this price anywhere in the row.</summary>
    private SceneObject? FindOfferFor(int price) => Run.FindAll("Buy").Find(button =>
        button.FindBelow<Label>()?.Text.TrimEnd().EndsWith($">{price}") == true);
}
