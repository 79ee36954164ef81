/*
 * Plays through the venue's store: how a shift or a button leads there, what it recommends, and
 * what a purchase changes in the player, the cards and the next shift. GoToStore opens it from the
 * town for a prepared player, while EndShift with LeaveOutro or AwaitUpgradesInResult comes to it
 * from a finished shift. Purchases are made either by taps or directly through
 * Player.UpgradeSupply and Player.UpgradeStation; in both cases the tests poll the level or
 * balance before they go on. Where a scene might flash by or a counter might jump, a handler on
 * Run.Stepped watches in between, because a check at the end would miss it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the store of a venue, from the end of a shift to the effects in the next one.</summary>
public sealed class VenueStoreTests : PlayTest
{
    private const string Store = "VenueStore";
    /// <summary>
    /// Names of parts begin with supply_ or station_ and the id, so this and CoffeePrice belong to
    /// the thing with CoffeeId.
    /// </summary>
    private const string Coffee = "supply_101_store_button";
    private const string CoffeePrice = "supply_101_price_button";
    private const int CoffeeId = 101;

    /// <summary>
    /// Read anew at each use. A test that needs the earlier balance has to copy it first.
    /// </summary>
    private static int Coins => Player.GetCurrencyBalance(1);

    /// <summary>
    /// The shift of level 2 ends on the Map, the one of level 3 in the store. Leaving the store
    /// must also clear the selected venue.
    /// </summary>
    [Fact]
    public void A_shift_ends_in_town_at_first_and_later_in_the_store_which_recommends_coffee()
    {
        Run.StartInTown();
        EndShift(level: 2);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");

        EndShift(level: 3);
        LeaveOutro();
        Assert.True(Run.Sees(Coffee));
        Picture("store-after-shift");

        Run.Tap("close/Face");
        Run.AwaitScene("Map");
        Assert.Null(LevelSelectionController.Instance.SelectedVenue);
    }

    [Fact]
    public void The_cross_of_a_result_leads_past_new_upgrades_to_the_town()
    {
        Options = Options with { Player = "1-1-3" };
        Run.StartInTown();
        var hasSeenStore = false;
        // Once true it stays true, so even a store that is on top for a single step is noticed.
        Run.Stepped += () => hasSeenStore |= Run.TopScene == Store;
        EndShift(level: 3);
        AwaitUpgradesInResult();
        Run.Tap("LevelOutro/icon-close");
        Run.AwaitScene("Map");
        // Gives a store that opens late the time to appear before the final check.
        Run.Wait(2);
        Assert.Equal((false, "Map"), (hasSeenStore, Run.TopScene));
    }

    [Fact]
    public void Upgrades_in_a_result_lead_to_the_store_even_if_the_coins_have_gone_to_a_guest_meanwhile()
    {
        Options = Options with { Player = "1-1-3" };
        Run.StartInTown();
        EndShift(level: 3);
        AwaitUpgradesInResult();
        // Takes the whole balance after the result has announced upgrades, so Continue must keep
        // to what was announced although nothing can be paid for any more.
        PlayerDataUtils.PayCost(Player.Inventory, [new ItemQuantity(AwardableItemType.Currency, 1, Coins)]);
        Run.Tap("Way on/Continue");
        Run.AwaitScene(Store);
    }

    [Fact]
    public void Who_comes_from_a_quest_in_town_returns_to_the_town()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        // Comes to the store from the Map without a level in between, so the cross has to lead
        // back there and not to LevelIntro.
        DeepLinkHelper.NavigateFromMapToVenueStore(new ChapterPath(1, 1));
        Run.AwaitScene(Store);
        Run.Settle();

        Run.Tap("close/Face");
        Run.AwaitScene("Map");
        Assert.Null(LevelSelectionController.Instance.SelectedVenue);
    }

    /// <summary>
    /// Buys what is open at 1-1-4, so that the next shift finds nothing for sale. The shift after
    /// it brings something new, and the store must be back.
    /// </summary>
    [Fact]
    public void The_way_to_town_leads_past_the_store_while_nothing_in_it_can_be_bought()
    {
        const int tableId = 10, bunId = 102;
        GoToStore("1-1-4");
        Player.UpgradeSupply(CoffeeId);
        Player.UpgradeSupply(bunId);
        Player.UpgradeStation(tableId);
        // The upgrades take effect later, so their levels are awaited before the store is left.
        Run.Until(static () => Player.GetSupplyLevel(CoffeeId) == 2 && Player.GetSupplyLevel(bunId) == 2
            && Player.GetStationLevel(tableId) == 2);
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // Starts only now, since the visit to the store above would already have set it.
        var hasSeenStore = false;
        Run.Stepped += () => hasSeenStore |= Run.TopScene == Store;

        EndShift(level: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        Assert.False(hasSeenStore);

        // Brings better lemonade.
        EndShift(level: 4);
        Run.GoThroughOutro();
        // The same flag proves the opposite: it can only have become true during the outro of
        // level 4.
        Assert.True(hasSeenStore);
    }

    [Fact]
    public void An_upgrade_costs_what_its_card_says_and_pays_off_in_the_next_shift()
    {
        GoToStore("1-1-4");
        var before = Coins;
        Run.Tap(Coffee);
        // The label holds markup before the number, so the part after the last ">" is the price:
        // "…>900" gives 900.
        var price = int.Parse(Run.Text("Buy").Split('>')[^1]);
        Run.Tap("Buy");
        Run.Until(() => Player.GetSupplyLevel(CoffeeId) == 2);
        Run.Wait(0.5);
        Picture("store-bought");

        Assert.Equal(before - price, Coins);
        Assert.StartsWith("1/", CountText());

        // The first Escape closes the open upgrade, the second leaves the store.
        Run.Press(Key.Escape);
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        // The orders come from the response that started the level, so this tests what the server
        // has made of the upgrade and not just what the store shows.
        var orders = LevelConfigController.Instance.CurrentStartResponse!.GetPartiesFromResponse()
            .SelectMany(static party => party.PartyData.orders)
            .Where(static order => order.supplies.Contains(CoffeeId));
        // The values run parallel to the supplies, so the index of coffee in one array finds its
        // value in the other.
        Assert.All(orders, static order => Assert.Equal(8, order.values[Array.IndexOf(order.supplies, CoffeeId)]));
    }

    /// <summary>
    /// 1500 becomes 1.5 seconds in each language. Only English has a point and no space; the others
    /// have a comma and a no-break space, which keeps number and unit on one line.
    /// </summary>
    [Theory]
    [InlineData("en", "> 1.5s")]
    [InlineData("de", "> 1,5\u00A0s")]
    [InlineData("fr", "> 1,5\u00A0s")]
    [InlineData("es", "> 1,5\u00A0s")]
    [InlineData("it", "> 1,5\u00A0s")]
    public void A_speed_has_one_unit(string language, string end)
    {
        Options = Options with { Player = "1-1-4", Language = language };
        Run.StartInTown();

        Assert.EndsWith(end, StoreUIUtils.FormatSpeedFullUpgradeDetail(1500));
    }

    /// <summary>
    /// Two quick taps on the same price must buy one level without opening the upgrade. The cards
    /// must not move, or a second click could hit something else.
    /// </summary>
    [Fact]
    public void A_price_on_the_shelf_buys_at_once_and_only_one_level_while_all_cards_stay()
    {
        const string table = "station_10_store_button";
        GoToStore("1-1-4");
        var places = (Run.PlaceOf(Run.Await(Coffee)), Run.PlaceOf(Run.Await(table)));
        var price = Run.PlaceOf(Run.Await(CoffeePrice));
        // The first element takes its name from the property, so before.Coins is the old balance
        // and Coins the present one.
        var before = (Coins, CountText());
        Run.Tap(price);
        Run.Tap(price);
        Run.Until(() => Coins < before.Coins);
        Run.Wait(1.5);
        Assert.StartsWith("1/", CountText());
        Assert.False(Run.Sees("Upgrade/Buy"));
        // The level after it is still locked.
        Assert.False(Run.Sees(CoffeePrice));
        Assert.True(Run.Sees("station_10_price_button"));
        Assert.Equal(places, (Run.PlaceOf(Run.Await(Coffee)), Run.PlaceOf(Run.Await(table))));
    }

    /// <summary>
    /// Compares the order of both groups of cards before and after buying the second recommended
    /// one. At the next visit recommendations may be exchanged, but those that remain must keep
    /// their index.
    /// </summary>
    [Fact]
    public void Cards_stay_in_their_places_after_a_purchase_and_recommended_ones_at_the_next_visit_too()
    {
        GoToStore("1-1-9");
        var (list, shelf) = (ListCards<VenueStoreRegularCell>(), ListCards<VenueStoreRecommendedCell>());
        Run.Tap($"{shelf[1]}_price_button");
        Run.Wait(2);
        Assert.Equal(list, ListCards<VenueStoreRegularCell>());
        Assert.Equal(shelf, ListCards<VenueStoreRecommendedCell>());
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Tap("To the store");
        Run.AwaitScene(Store);
        Run.Settle();
        var next = ListCards<VenueStoreRecommendedCell>();
        // Looks only at cards present in both lists: after [a, b, c], the list [a, d, c] passes
        // and [c, a] does not.
        Assert.All(next.Intersect(shelf), card => Assert.Equal(Array.IndexOf(shelf, card), Array.IndexOf(next, card)));

        // Reads the cards as they are seen, from top to bottom and then from left to right,
        // because the order in which FindAll returns them need not match the screen.
        string[] ListCards<T>() where T : AVenueStoreUpgradeCell =>
        [
            .. Run.Host.Scenes.Active!.FindAll<T>()
                .OrderByDescending(static cell => cell.Transform.Position.Y).ThenBy(static cell => cell.Transform.Position.X)
                .Select(static cell => cell.Station is { } station ? $"station_{station.id}" : $"supply_{cell.Supply?.id}"),
        ];
    }

    /// <summary>
    /// Level 10 is the last of chapter 1, so the store after it must already show the menu of
    /// chapter 2.
    /// </summary>
    [Fact]
    public void After_the_last_level_of_a_chapter_the_store_is_for_the_next_one()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        EndShift(level: 10);
        LeaveOutro();
        Run.Wait(1);
        Picture("store-next-chapter");
        Assert.Contains("Chapter 2 menu", Run.Texts());
        Assert.Contains("New chapter, new menu! All your upgrades stay yours.", Run.Texts());
    }

    /// <summary>The next goal is hearts.</summary>
    [Fact]
    public void The_host_promises_no_star_for_coins_where_they_bring_none()
    {
        GoToStore("1-1-5");
        Assert.Contains("Next shift: win guests’ hearts! These upgrades help later.", Run.Texts());
    }

    /// <summary>
    /// The advice has to be there together with an offer, so the offer is checked first.
    /// </summary>
    [Fact]
    public void Advice_for_the_next_shift_stays_beside_an_offer()
    {
        GoToStore("2-1-3");
        Assert.True(Run.Sees("Buy clothes"));
        Assert.Contains("Next shift: win guests’ hearts! Speed helps, more coins don’t.", Run.Texts());
    }

    [Fact]
    public void Upgrades_that_the_next_goal_does_not_count_come_last()
    {
        GoToStore("2-1-3");
        // Sorts by position, so the first and the last element are the leftmost and the rightmost
        // card that is for sale.
        var types = Run.Host.Scenes.Active!.FindAll<VenueStoreRecommendedCell>()
            .Where(static cell => cell.IsUpgradeForSale)
            .OrderBy(static cell => cell.Transform.Position.X).Select(static cell => cell.CellUpgradeType).ToArray();
        Assert.NotEqual(AVenueStoreUpgradeCell.UpgradeType.kCoin, types[0]);
        Assert.Equal(AVenueStoreUpgradeCell.UpgradeType.kCoin, types[^1]);
    }

    /// <summary>
    /// The button stays in place after a purchase. A tap right after it must not buy the following
    /// level, whereas a tap a second later must.
    /// </summary>
    [Fact]
    public void A_double_tap_buys_one_level()
    {
        GoToStore("1-1-9");
        Run.Tap(Coffee);
        var buy = Run.PlaceOf(Run.Await("Buy"));
        Run.Wait(1);
        Run.Tap(buy);
        Run.Until(() => Player.GetSupplyLevel(CoffeeId) == 2);
        Run.Tap(buy);
        Run.Wait(1);
        Assert.Equal(2, Player.GetSupplyLevel(CoffeeId));

        Run.Tap(buy);
        Run.Until(() => Player.GetSupplyLevel(CoffeeId) == 3);
    }

    [Fact]
    public void An_upgrade_that_the_server_does_not_answer_is_said_to_have_failed_and_can_be_tried_again()
    {
        GoToStore("1-1-4");
        Run.Tap(Coffee);
        // Stopped only after the upgrade is open, so the purchase is the request that fails.
        Run.StopServer();
        Run.Tap("Buy");
        Run.Tap("ConnectionErrorDialog/Later");
        Run.AwaitScene("GenericMessage");
        // Compares the whole list of texts, so nothing else may be readable beside the message.
        Assert.Equal(["That didn’t work", "Please try again later.", "OK"], Run.Texts());
        Run.Tap("GenericMessage/OK");
        Run.AwaitScene(Store);

        Run.StartServer();
        // Taps Buy without choosing coffee again: the upgrade must still be open after the
        // failure.
        Run.Tap("Buy");
        Run.Until(() => Player.GetSupplyLevel(CoffeeId) == 2);
        TakeErrors();
    }

    [Theory]
    [InlineData("1-1-4", 14, true)]
    [InlineData("1-1-4", 2, false)]
    // It counts hearts.
    [InlineData("1-1-5", 14, false)]
    public void Between_shifts_for_coins_a_bubble_tells_what_the_upgrade_would_have_added_if_it_soon_pays_off(
        string player, int coffees, bool isTold)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        // Takes the first of the levels 1 to 20 whose first condition is coins, so the test does
        // not depend on a certain level. A level that does not exist yields null and is passed
        // over.
        var level = Enumerable.Range(1, 20).Select(static id => new LevelInfo(1, 1, id)).First(static level =>
            StaticConfigController.Instance.GetLevelById(level)?.winConditions is [{ type: Level.WinConditionType.Coins }, ..]);
        // Sets the result of the last shift directly instead of playing it. Only the number of
        // coffees differs between the first two cases: 14 are enough for the bubble, 2 are not.
        VenueStoreRecommendationsStateTracker.Instance.SetLastLevelPlayedStats(
            new Dictionary<int, int> { [CoffeeId] = coffees }, new Dictionary<int, int>(), new Dictionary<int, int>(),
            level, heartsEarned: 0, coinsEarned: 140);
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene(Store);

        Run.Wait(1);
        Picture("store-tip");
        Assert.Equal(
            isTold, Run.Texts().Any(static text => text.Contains("Last time: ", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Checks the locked upgrades in the list first, then the explanation of one of them, and
    /// finally that a part which is not there yet is missing from the shift as well.
    /// </summary>
    [Fact]
    public void What_is_still_locked_comes_in_order_names_its_level_and_stays_out_of_earlier_shifts()
    {
        GoToStore("1-1-4");
        // Keeps cards whose label shows the gift sign, reads them from top to bottom and left to
        // right, and takes the last word of the label as the level.
        var locked = Run.Host.Scenes.Active!.FindAll<VenueStoreRegularCell>()
            // Below the row of machines.
            .Where(static cell => cell.CellUpgradeType == AVenueStoreUpgradeCell.UpgradeType.kCoin)
            .Select(static cell => (Place: cell.SceneObject.Transform.Position, Text: cell.m_UnlockLabel))
            .Where(static cell => cell.Text.IsOn && cell.Text.Text.Contains("\"gift\""))
            .OrderByDescending(static cell => cell.Place.Y).ThenBy(static cell => cell.Place.X)
            .Select(static cell => int.Parse(cell.Text.Text.Split(' ')[^1])).ToList();
        // Compares the list with a sorted copy of itself. Equal levels may follow one another.
        Assert.Equal(locked.Order(), locked);
        // The levels 6 and 8 must be among the locked ones; further levels are allowed.
        Assert.Superset(new HashSet<int> { 6, 8 }, locked.ToHashSet());
        // What comes with the next shift is no longer locked.
        Assert.DoesNotContain(4, locked);
        Run.Tap("VenueStoreRegularCell-supply_104_store_button");
        Run.Wait(0.4);
        Picture("store-locked");
        Assert.Contains("Comes free with level 6 of chapter 1.", Run.Texts());

        // The first one closes the explanation.
        Run.Press(Key.Escape);
        Run.Wait(0.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.EnterLevel(1);
        // Searches all scenes and not just the active one, so a griddle loaded elsewhere would be
        // found too.
        Assert.DoesNotContain(
            Run.Host.Scenes.All.SelectMany(static scene => scene.FindAll<Component>()),
            static part => part.SceneObject.Name.StartsWith("v1_griddle_", StringComparison.Ordinal));
    }

    /// <param name="upgrade">Thing that can be improved before the first shift.</param>
    [Theory]
    [InlineData("2-1-1", "station_250")]
    [InlineData("3-1-1", "station_350")]
    public void In_a_new_restaurant_there_is_something_to_buy_from_the_start(string player, string upgrade)
    {
        // The player stands before the first level of a restaurant, so nothing there can have been
        // earned yet.
        GoToStore(player);
        Assert.True(Run.Sees($"{upgrade}_store_button"));
    }

    [Fact]
    public void Closed_rooms_are_locked_and_name_the_level_that_opens_them()
    {
        GoToStore("3-1-1");
        // Covers the rooms 350 to 354 in this order; null stands for a room that is open.
        Assert.Equal(
            [null, null, "ch. 7, level 3", "ch. 7, level 3", "ch. 7, level 6"],
            Enumerable.Range(350, 5).Select(FindLock));

        static string? FindLock(int room)
        {
            // Tells whether a room is locked by its frame and reads the label only then. The part
            // after the last ">" leaves out the markup.
            var cell = Runtime.Scenes.FindAll<VenueStoreRegularCell>().Find(cell => cell.Station?.id == room)!;
            return cell.lockedFrame!.IsActive ? cell.m_UnlockLabel.Text.Split('>')[^1] : null;
        }
    }

    /// <summary>
    /// The two players are one level apart, which pins the unlocking to the step from 2-2-2 to
    /// 2-2-3.
    /// </summary>
    [Theory]
    [InlineData("2-2-2", true)]
    [InlineData("2-2-3", false)]
    public void The_table_at_the_window_is_locked_until_guests_can_sit_there(string player, bool isLocked)
    {
        GoToStore(player);
        VenueStoreUtils.GetOpening(StaticConfigController.Instance.GetStationById(260)!, out var isItem);
        Assert.Equal(isLocked, isItem);
    }

    /// <summary>
    /// Collects the reward with a double tap and a later third one, and expects 10 energy in total.
    /// Meanwhile each step checks that the visible counter does not fall.
    /// </summary>
    [Fact]
    public void The_third_upgrade_brings_a_reward_that_is_paid_once_however_often_it_is_tapped()
    {
        GoToStore("first");
        foreach (var thing in (string[])["supply_101", "supply_102", "supply_104"])
        {
            Run.Tap($"VenueStoreRegularCell-{thing}_store_button");
            Run.Wait(0.4);
            Run.Tap($"{thing}_dropdown_upgrade_button");
            Run.Wait(1);
        }
        Assert.StartsWith("3/", CountText());
        Run.Wait(2);
        Picture("store-reward");
        var energy = Player.GetEnergyAmount(EnergyType.Standard, false);
        // Kept apart from the amount above: this is what the counter shows, which may differ from
        // the player's energy while the reward is on its way.
        var shown = EnergyReading.Take(EnergyType.Standard)!.Value.Count;
        // Compares with the highest count so far and then raises it, so a fall is found even if
        // the counter recovers later.
        Run.Stepped += () =>
        {
            var now = EnergyReading.Take(EnergyType.Standard)!.Value.Count;
            Assert.True(now >= shown, $"the counter falls from {shown} to {now}");
            shown = now;
            // In the same frame as the energy lands, however long that frame is visible.
            if (Run.TopScene == "RewardsModal" && Run.Find("RewardsModal/energy/Chip") is { } chip && chip.IsActiveInTree)
                Assert.StartsWith($"{now}", Run.Text("RewardsModal/energy/Chip"));
        };
        // Remembers where the energy icon stands in the store, to compare it with the icon in the
        // modal that covers it.
        var counter = Run.PlaceOf(Run.Find("Top/icon-energy")!).X;
        var place = Run.PlaceOf(Run.Await("milestone_0_button"));
        Run.Tap(place);
        Run.Tap(place);

        Run.AwaitScene("RewardsModal");
        Run.Step(3);
        // The counter does not jump.
        Assert.Equal(counter, Run.PlaceOf(Run.Find("RewardsModal/icon-energy")!).X, tolerance: 1);
        Run.AwaitScene(Store);
        Run.Wait(1);
        // The place was taken before the reward was collected, so this hits the same spot again,
        // whatever is there now.
        Run.Tap(place);
        Run.Wait(1);
        Assert.Equal(
            (Store, energy + 10), (Run.TopScene, Player.GetEnergyAmount(EnergyType.Standard, false)));
    }

    /// <summary>
    /// Remembers the place of the price while it is visible and clicks there at two moments after
    /// the modal has come. One click has to be enough each time.
    /// </summary>
    [Theory]
    [InlineData(1.5)]
    [InlineData(3)]
    public void After_gifts_for_upgrades_the_first_click_on_a_price_buys(double secondsLater)
    {
        GoToStore("1-1-11");
        Array.ForEach([102, 104, 105], static id => Player.UpgradeSupply(id));
        Player.UpgradeStation(10);
        // The reward depends on the number of upgrades, so it is awaited before its button is
        // tapped.
        Run.Until(static () => VenueStoreManager.Instance.NumMilestoneRewardToCollect > 0);
        Run.Wait(1);
        var price = Run.PlaceOf(Run.Await(CoffeePrice));
        Run.Tap("milestone_0_button");
        Run.AwaitScene("RewardsModal");
        Run.Wait(secondsLater);
        Picture($"store-gifts-{secondsLater}");
        Run.Tap(price);
        Run.Until(static () => Player.GetSupplyLevel(CoffeeId) == 2, 3, "the upgrade");
    }

    /// <summary>Nobody can aim at the gifts yet.</summary>
    [Fact]
    public void A_click_on_a_price_buys_although_gifts_have_just_covered_it()
    {
        // Unlike the test above, this one opens the modal itself and clicks a tenth of a second
        // later.
        GoToStore("1-1-11");
        var price = Run.PlaceOf(Run.Await("station_15_price_button"));
        // Copied before the modal appears, so a lower balance later can only come from the
        // purchase.
        var coins = Coins;
        SceneUtils.DisplayRewardsModal(
            [
                new(AwardableItemType.Energy, 1, 10), new(AwardableItemType.Currency, 1, 500),
                new(AwardableItemType.Currency, 2, 18),
            ]);
        Run.AwaitScene("RewardsModal");
        Run.Wait(0.1);
        Run.Tap(price);
        Run.Until(() => Coins < coins, 3, "the upgrade");
    }

    /// <summary>
    /// The badge shows a number while something can be bought, and a gift when only a reward waits.
    /// The reward must also be reachable from the sign in town.
    /// </summary>
    [Fact]
    public void The_way_to_the_store_counts_upgrades_to_buy_and_shows_a_gift_when_only_rewards_are_left()
    {
        GoToStore("1-1-4");
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Wait(1);
        Assert.Equal((true, false), ReadBadge());

        Run.Tap("To the store");
        Run.AwaitScene(Store);
        // Buys all that is open for this player, which leaves the reward as the only reason for a
        // badge.
        Player.UpgradeSupply(CoffeeId);
        Player.UpgradeSupply(102);
        Player.UpgradeStation(10);
        Run.Until(static () => VenueStoreManager.Instance.NumMilestoneRewardToCollect == 1);
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Wait(1);
        Assert.Equal((false, true), ReadBadge());

        // Also for somebody who has gone on to another restaurant.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        Picture("store-gift-in-town");
        Run.Tap("Venue 1 sign/icon-gift");
        Run.AwaitScene(Store);
        Run.Wait(1);
        Picture("store-gift-from-town");
        Assert.Contains("Upgrades: Nell’s Diner", Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        (bool HasNumber, bool HasGift) ReadBadge()
        {
            // Expects exactly one badge in all scenes. The result is (number, gift), so (true,
            // false) means that there is something to buy.
            var badge = Run.Host.Scenes.FindAll<VenueStoreNotificationBadgeController>().Single();
            return (badge.m_StoreBadge.IsActive, badge.m_Gift.SceneObject.IsActive);
        }
    }

    /// <summary>
    /// Checks the announcement twice: as data from VenueStoreOrder and as text on the screen. The
    /// null is the cost, since this upgrade is not bought.
    /// </summary>
    [Fact]
    public void What_the_host_announces_next_is_named_with_the_level_of_its_tile()
    {
        GoToStore("1-2-2");
        var selection = LevelSelectionController.Instance;
        var next = VenueStoreOrder.FindNextToCome(selection.SelectedVenue!, selection.SelectedChapter!)!.Value;
        Assert.Equal(
            ("Burger grill", 3, null),
            (StringManager.Instance.GetString(next.LocIdName), next.Opening.levelId, next.Cost));
        Assert.Contains(Run.Texts(), static text => text.EndsWith("ch. 2, level 3"));
    }

    [Fact]
    public void The_host_names_an_upgrade_that_comes_with_a_gift_in_the_shop()
    {
        GoToStore("1-2-4");
        Assert.Contains("Burger grill? In town, under “Shop”, a gift comes with it!", Run.Texts());
        Picture("store-gift-in-shop");
    }

    /// <summary>
    /// Buys the three open upgrades and follows the host's words: first the goal, then the waiting
    /// gift, then the next upgrade with its level.
    /// </summary>
    [Fact]
    public void The_host_does_not_praise_packages_as_help_when_all_open_upgrades_are_bought()
    {
        GoToStore("1-1-4");
        Assert.Contains("Next shift: earn coins!", Run.Texts());
        foreach (var thing in (string[])["supply_101", "supply_102", "station_10"])
        {
            Run.Tap($"VenueStoreRegularCell-{thing}_store_button");
            Run.Wait(0.4);
            Run.Tap($"{thing}_dropdown_upgrade_button");
            Run.Wait(1);
        }
        Assert.Contains("Your gift is below! Take it even if your energy is full.", Run.Texts());
        Picture("store-energy-waiting");
        Run.Tap("milestone_0_button");
        Run.AwaitScene("RewardsModal");
        Run.AwaitScene(Store);
        Run.Wait(1);
        Assert.Contains(Run.Texts(), static text => text.StartsWith("Next upgrade: Coffee, at level 5, for"));
        Picture("store-all-bought");

        // The packages are checked at a fresh visit, after the gift has been taken.
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelIntro");
        Run.Tap("To the store");
        Run.AwaitScene(Store);
        Run.Settle();
        // Nobody needs more energy than there is room for, or more coins while nothing costs any.
        Assert.False(Run.Sees("package_3105_store_button") || Run.Sees("package_3101_store_button"));
    }

    /// <summary>
    /// The first tap must only show the content. The unchanged balance in between separates looking
    /// from buying.
    /// </summary>
    [Fact]
    public void A_surprise_is_only_paid_for_after_a_look_inside()
    {
        GoToStore("2-1-1");
        var before = Coins;
        Run.Tap("Look inside");
        Run.Wait(1);
        Assert.Equal(before, Coins);
        Run.Tap("Buy");
        Run.Until(() => Coins < before, what: "the surprise");
    }

    [Fact]
    public void Bought_upgrades_make_room_for_their_next_level_among_the_recommendations()
    {
        GoToStore("1-1-11");
        // Opens coffee before the upgrades arrive, so the recommendations have to make room once
        // it is closed and not only when the store opens.
        Run.Tap(Coffee);
        int[] supplies = [CoffeeId, 102, 104, 105];
        Array.ForEach(supplies, static id => Player.UpgradeSupply(id));
        Player.UpgradeStation(10);
        Run.Until(() => supplies.All(static id => Player.GetSupplyLevel(id) == 2) && Player.GetStationLevel(10) == 2);

        Run.Press(Key.Escape);
        Run.Wait(1);
        Assert.True(Run.Sees(CoffeePrice));
    }

    /// <summary>
    /// Buys from the first recommended card until another upgrade takes its place. The first click
    /// on the newcomer must do nothing and the second must buy it.
    /// </summary>
    [Fact]
    public void A_finished_upgrade_makes_room_for_another_which_cannot_be_bought_by_the_same_clicks()
    {
        GoToStore("1-1-11");
        // Ends when nothing is for sale any more, which leads to the failure below the loop. The
        // first card is looked up again in each round.
        while (ForSale() is [var next, ..])
        {
            var (place, coins) = (Run.PlaceOf(next.m_PriceButton!.SceneObject), Coins);
            Run.Tap(place);
            Run.Until(() => Coins < coins, what: "the upgrade");
            Run.Wait(0.5);
            // The same card has another level for sale, so nothing was replaced and the next round
            // goes on buying.
            if (next.IsUpgradeForSale)
            {
                Run.Wait(1);
                continue;
            }
            coins = Coins;
            Assert.NotEmpty(ForSale());
            Run.Wait(1.8);
            // The same cell is for sale again, now with the upgrade that has moved in.
            Assert.True(next.IsUpgradeForSale);
            Picture("store-replaced");
            // Stands for a click still meant for the old upgrade, so the balance must not change.
            Run.Tap(place);
            Run.Wait(1);
            Assert.Equal(coins, Coins);
            Assert.All(ForSale(), static cell => Assert.True(cell.m_PriceButton!.SceneObject.IsActive));
            Run.Tap(place);
            Run.Until(() => Coins < coins, what: "the next upgrade");
            return;
        }
        Assert.Fail("Nothing was for sale.");

        // Reads the cards from all scenes at each call, because purchases change which of them are
        // active and for sale.
        static VenueStoreRecommendedCell[] ForSale() =>
        [
            .. Runtime.Scenes.FindAll<VenueStoreRecommendedCell>()
                .Where(static cell => cell.SceneObject.IsActive && cell.IsUpgradeForSale),
        ];
    }

    /// <summary>
    /// First buys chests directly, then upgrades by taps until the coins run short and offers open.
    /// Buying one of them must also complete the upgrade that was asked for.
    /// </summary>
    [Fact]
    public void Who_lacks_coins_for_an_upgrade_is_offered_some_and_then_has_it()
    {
        GoToStore("first");
        var shop = GlobalStoreManager.Instance;
        // Spends most of the coins on chests.
        for (var i = 0; i < 2; i++)
        {
            // Null means that no answer has come yet, which keeps a refusal (false) apart from
            // waiting.
            bool? hasChest = null;
            StoreHttpController.Instance.IssueStorePurchasePackageRequest(
                "gacha", 3201, 0, (isDone, _, _) => hasChest = isDone);
            Run.Until(() => hasChest is not null);
            Assert.True(hasChest);
        }

        string[] things =
            ["supply_105", "supply_104", "supply_102", "supply_101", "station_10", "station_15"];
        var bought = 0;
        // The count is taken again after each round, including the one that opens the offers. So
        // bought does not contain the upgrade that could not be paid for, and one more is expected
        // at the end.
        for (var i = 0; shop.ICStoreState == GlobalStoreManager.StoreState.Closed; i++, bought = CountBought())
        {
            // Stops the test after about two rounds through the list if the coins never run short.
            Assert.InRange(i, 0, 2 * things.Length);
            Run.Tap($"VenueStoreRegularCell-{things[i % things.Length]}_store_button");
            Run.Wait(0.4);
            Run.Tap($"{things[i % things.Length]}_dropdown_upgrade_button");
            Run.Wait(1);
        }
        Run.Until(() => shop.ICStoreState == GlobalStoreManager.StoreState.Open, what: "offers");
        Run.Wait(2);
        Picture("store-short");
        Run.Tap("Card/Buy");
        Run.Tap("PurchaseConfirm/Buy");

        Run.Until(() => CountBought() == bought + 1, what: "the upgrade");
        Run.AwaitScene(Store);

        static int CountBought() => VenueStoreManager.Instance.VenueStoreResponse!.NumUpgradesCompleted;
    }

    /// <summary>
    /// Selecting an upgrade unfolds a further button beneath it. The lowest card is the most likely
    /// to make the list scroll, yet it must stay where it was.
    /// </summary>
    [Fact]
    public void The_list_stays_in_place_when_a_visible_upgrade_is_selected()
    {
        const string lowest = "VenueStoreRegularCell-supply_105_store_button";
        GoToStore("1-2-2");
        var place = Run.PlaceOf(Run.Await(lowest));
        Run.Tap(lowest);
        Run.Await("supply_105_dropdown_upgrade_button");
        Run.Wait(1);
        Assert.Equal(place, Run.PlaceOf(Run.Await(lowest)));
    }

    [Fact]
    public void Upgrades_do_not_change_the_order_of_the_list()
    {
        GoToStore("1-2-2");
        var before = List();
        // Looks for a dish that has a next level and is affordable now. OfType leaves out the
        // entries without a supply, which are stations.
        var dish = before.Select(static upgrade => upgrade.Supply).OfType<Supply>()
            .First(static dish => VenueStoreUtils.FindNextToBuy(dish) is { } next && PlayerDataUtils.CanAffordCost(next.cost));
        var level = Player.GetSupplyLevel(dish.id);
        Player.UpgradeSupply(dish.id);
        Run.Until(() => Player.GetSupplyLevel(dish.id) > level, what: "the upgrade");
        // Compares only which thing stands where, since other details of an entry may change with
        // its level.
        Assert.Equal(
            before.Select(static upgrade => (upgrade.Supply, upgrade.Station)),
            List().Select(static upgrade => (upgrade.Supply, upgrade.Station)));

        static VenueStoreCoinUpgrade[] List() =>
        [
            .. VenueStoreOrder.GetCoinUpgrades(
                LevelSelectionController.Instance.SelectedVenue!, LevelSelectionController.Instance.SelectedChapter!),
        ];
    }

    /// <summary>
    /// Marks the other upgrades as seen, so that only the guests are left as news, and expects the
    /// list to open scrolled down to them.
    /// </summary>
    [Fact]
    public void The_list_opens_at_the_guests_when_only_they_have_something_new()
    {
        const string guest = "VenueStoreRegularCell-character_1_store_button";
        Options = Options with { Player = "2-2-3" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        var (venue, chapter) =
            (LevelSelectionController.Instance.SelectedVenue!, LevelSelectionController.Instance.SelectedChapter!);
        // Leaves out the names beginning with loyalty, which therefore remain unseen.
        LocalSaveManager.Instance.MarkStoreOffersAsSeen(VenueStoreOrder.GetNamesOfUpgradesToBuy(venue, chapter)
            .Where(static name => !name.StartsWith("loyalty", StringComparison.Ordinal)));
        // A stamp needs a friend.
        Assert.False(VenueStoreOrder.HasNewsOnlyOfGuests(venue, chapter));
        // Raising the guest's level is what turns the unseen stamp into news; the check above was
        // still false without it.
        CharacterDataUtils.GetCharacterData(1)!.Level = 2;
        Run.Tap("To the store");
        Run.AwaitScene(Store);
        Run.Wait(1);
        Assert.True(Run.Sees(guest));
        Picture("store-guests");
        var list = Runtime.Scenes.Find<VenueStoreUpgradesView>()!;
        // The scrolled distance in rows. A remainder of at most 0.1 means that the list begins at
        // the edge of a row: 3.05 passes, 3.5 does not.
        var hiddenRows = list.scrollerContent.AnchoredPosition.Y / list.kCellHeight;
        Assert.True(hiddenRows > 1);
        Assert.InRange(hiddenRows % 1, 0, 0.1f);
    }

    /// <summary>
    /// Comes to the store through the town and the level's introduction, so Escape in the store
    /// leads to LevelIntro and not to the Map. Replaces the player in Options and keeps the rest.
    /// </summary>
    private void GoToStore(string player)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        // Continues to the next level, or to the list of levels after the last one.
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene(Store);
        Run.Settle();
    }

    private string CountText()
    {
        // Finds the counter by its end: with a total of 20 it is the text ending in "/20", such as
        // "1/20". Needs the store's response, so it works only after the store has opened.
        var total = VenueStoreManager.Instance.VenueStoreResponse!.TotalNumUpgrades;
        return Run.Texts().First(text => text.EndsWith($"/{total}", StringComparison.Ordinal));
    }

    /// <summary>
    /// One star is enough to finish. The level is given by its number alone, so the game has to be
    /// in town already.
    /// </summary>
    private void EndShift(int level)
    {
        Run.EnterLevel(level);
        Run.EndShift(stars: 1);
    }

    private void AwaitUpgradesInResult()
    {
        // Taps through the result without leaving it, at most 30 times, and stops as soon as
        // Continue is visible. The check afterwards fails if it never came or announces no
        // upgrades.
        for (var taps = 0; taps < 30 && !Run.Sees("Way on/Continue"); taps++)
        {
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.3);
        }
        Assert.Contains("Upgrades", Run.Texts());
    }

    private void LeaveOutro()
    {
        // Unlike AwaitUpgradesInResult, this also taps Continue and goes on until the store is on
        // top. After 30 attempts the wait below decides.
        for (var taps = 0; taps < 30 && Run.TopScene != Store; taps++)
        {
            if (!Run.TryTap("Way on/Continue"))
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.3);
        }
        Run.AwaitScene(Store);
    }
}
