/*
 * Checks what the waitress holds after visiting dispensers, bins, griddles and counters. The
 * constructor registers the systems that handle visits; a test then sets up a station, fills her
 * hands with Carry, places requests with Ask and calls Visit. Held lists the supply in each slot,
 * with 0 for an empty one, so hands and counters can be compared in one array. Refusals are seen
 * in two ways, as a denial on the station or as a notice that her hands are full.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests how a visit changes what the waitress carries.</summary>
public sealed class VisitTests : KitchenTest
{
    public VisitTests()
    {
        Template("HandsFullTextAnim", static effect => effect.AddComponent<FlashAnimController>());
        Run(
            new SwapContainersSystem(Contexts), new VisitTimedModStationSystem(Contexts),
            new VisitDiscardStationSystem(Contexts), new InstantDispenserStationSystem(Contexts),
            new HandleHandsFullSystem(Contexts), new DiscardedSupplySystem(Contexts));
    }

    /// <summary>
    /// Any notification at all counts, so a test that reads this must not cause others.
    /// </summary>
    private static bool SaysHandsAreFull => InGameNotificationUtils.GetCurrentNotifications().Length > 0;

    /// <summary>
    /// Each row makes two visits. Machine with a stock of 1 or a limit of 1 gives one Coffee and
    /// denies the second visit, while Lobby hands out a Key only for a request that is still
    /// without one.
    /// </summary>
    [Theory]
    [InlineData(Machine, 5, 2, 0, new[] { Coffee, Coffee }, false)]
    [InlineData(Machine, 1, 2, 0, new[] { Coffee, 0 }, true)]
    [InlineData(Machine, 5, 1, 0, new[] { Coffee, 0 }, true)]
    [InlineData(Lobby, 5, 2, 1, new[] { Key, 0 }, true)]
    [InlineData(Lobby, 5, 2, 0, new[] { 0, 0 }, true)]
    public void A_dispenser_gives_while_its_stock_its_limit_and_the_demand_allow(
        int id, int stock, int limit, int keysAskedFor, int[] held, bool isDenied)
    {
        var dispenser = Dispenser(id);
        dispenser.AddQuantity(stock);
        dispenser.AddLimitDispensedSupplies(limit);
        dispenser.AddSupplyPrefabCustomizer(AssetInBundle.kSupply.name!, AssetInBundle.kInGameBundle, 0);
        Ask([.. Enumerable.Repeat(Key, keysAskedFor)]);

        Visit(dispenser);
        Visit(dispenser);

        Assert.Equal(held, Held(Waitress));
        // Stock must fall by exactly what reached her hands: 5 with two Coffees held leaves 3.
        Assert.Equal(
            (isDenied, stock - held.Count(supply => supply != 0)), (WasDenied(dispenser), dispenser.quantity.amount));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Full_hands_are_told_unless_something_can_go_home(bool holdsPot)
    {
        var (dispenser, stand) = (Dispenser(Machine), Place("Stand"));
        // The pot needs this empty slot to return to.
        Slot(stand);
        Carry(Bun, Soup);
        if (holdsPot)
        {
            // A refillable supply with a location can be sent back there, which frees the second
            // hand for Coffee.
            var pot = ContainerUtils.GetOccupant(Hands[1], Game)!;
            pot.AddRefillableSupply(false);
            pot.AddLocationEntity(stand.id.value);
        }

        Visit(dispenser);

        Assert.Equal(holdsPot ? [Bun, Coffee, Soup] : [Bun, Soup, 0], Held(Waitress).Concat(Held(stand)));
        // Full hands bring a notice rather than a denial, and the request component must not
        // linger after the visit.
        Assert.Equal((!holdsPot, false, false),
            (SaysHandsAreFull, WasDenied(dispenser), dispenser.hasInstantDispenserRequestFull));
    }

    /// <summary>
    /// Burnt supplies go first, and all of them at once; otherwise a single one goes, preferably
    /// one that nobody asked for. If both are wanted, the first hand is emptied. Soup and Key are
    /// never taken, so with Soup and a wanted Coffee it is Coffee that goes. A null result means a
    /// denial and unchanged hands.
    /// </summary>
    [Theory]
    [InlineData(new[] { Bun, Coffee }, new int[0], new[] { 0, Coffee })]
    [InlineData(new[] { Bun, Coffee }, new[] { Bun }, new[] { Bun, 0 })]
    [InlineData(new[] { Bun, Coffee }, new[] { Coffee, Bun }, new[] { 0, Coffee })]
    [InlineData(new[] { Soup, Coffee }, new[] { Coffee }, new[] { Soup, 0 })]
    [InlineData(new[] { Bun, Cheese }, new int[0], new[] { Bun, 0 })]
    [InlineData(new[] { Cheese, Cheese }, new int[0], new[] { 0, 0 })]
    [InlineData(new[] { Bun, Bun }, new int[0], new[] { 0, Bun })]
    [InlineData(new[] { Soup, Key }, new int[0], null)]
    [InlineData(new[] { 0, 0 }, new int[0], null)]
    public void The_bin_takes_what_is_burnt_first_spares_what_is_asked_for_and_refuses_what_the_helper_made(int[] held, int[] asked, int[]? after)
    {
        var bin = Place("Bin");
        bin.AddDiscardStation("", []);
        // A station that ruins its contents into Cheese is what makes Cheese count as burnt here.
        Place("Oven").AddRuinStation(Cheese, [], "", "");
        Carry(held);
        Ask(asked);

        Visit(bin);

        Assert.Equal(after ?? held, Held(Waitress));
        Assert.Equal(after is null, WasDenied(bin));
        // Supplies thrown away must be gone from the game too, not just from her hands.
        Assert.Equal(Held(Waitress).Count(id => id != 0), SupplyUtils.GetSupplyGroup(Game).Count);
    }

    /// <summary>
    /// Had both supplies been asked for through Ask, Bun in the first hand would go. Here the party
    /// placed first wants Bun, so Coffee goes, whether the second party is still thinking or
    /// already waiting.
    /// </summary>
    [Theory]
    [InlineData(CustomerState.ThinkingAboutRequest)]
    [InlineData(CustomerState.WaitingForRequest)]
    public void The_bin_spares_what_the_first_guests_want_when_others_decide_for_the_rest(CustomerState others)
    {
        var bin = Place("Bin");
        bin.AddDiscardStation("", []);
        Carry(Bun, Coffee);
        Order(Bun, CustomerState.WaitingForRequest);
        Order(Coffee, others);

        Visit(bin);

        Assert.Equal([Bun, 0], Held(Waitress));

        // Party and request hang under the same table, which links the state of the guests to what
        // they want.
        static void Order(int supplyId, CustomerState state)
        {
            var table = Place("Table");
            table.AddCustomerStation("Table", newAlwaysInLayout: true);
            var party = Place("Party", table);
            party.AddCustomerParty(0, 0, 0, []);
            party.AddCustomerState(state);
            var request = Place("Request", table);
            request.AddRequest(RequestState.Pending);
            EntitySupplyUtils.AddSupply(request, supplyId);
        }
    }

    [Fact]
    public void A_busy_griddle_takes_no_second_bun()
    {
        var griddle = CreateTimedGriddle();
        Carry(Bun, Bun);

        Visit(griddle);
        Visit(griddle);

        // The first visit turns one Bun into Toast; the second must leave the other alone.
        Assert.Equal([Toast, Bun], Held(Waitress));
        // A pause counter of 1 shows that the denied visit did not halt her a second time.
        Assert.Equal(
            (true, 1, 1f), (WasDenied(griddle), Waitress.pausePathing.pauseCounter, Waitress.countdown.totalTime));
    }

    /// <summary>Players may click it again to fetch the toast that she already has.</summary>
    [Theory]
    [InlineData(Toast, new[] { Toast, Bun }, Bun)]
    [InlineData(Toast, new[] { Toast, Toast, Bun }, Toast)]
    [InlineData(Toast, new[] { Toast }, Toast)]
    [InlineData(Coffee, new[] { Bun }, Toast)]
    public void A_bun_that_is_ordered_plain_stays_so_while_she_carries_enough_toast(int inFirstHand, int[] asked, int after)
    {
        var griddle = CreateTimedGriddle();
        Carry(inFirstHand, Bun);
        // With Toast and Bun asked for, the Toast in hand is enough and Bun stays plain. A second
        // order for Toast, or no order for Bun, lets it be toasted. Without any Toast in hand it
        // is toasted even though Bun is what was ordered.
        Ask(asked);

        Visit(griddle);

        Assert.Equal([inFirstHand, after], Held(Waitress));
    }

    /// <summary>
    /// Two free hands take 2 of 5 and leave 3; with Coffee in one hand only 1 of 2 is taken.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 3)]
    [InlineData(2, Coffee, 1)]
    [InlineData(2, 0, 0)]
    public void A_stack_fills_every_free_hand(int stacked, int inFirstHand, int left)
    {
        var counter = StationOf(Oven);
        counter.ReplaceStationState(StationState.Occupied);
        var slot = Slot(counter);
        var stack = Fill(slot, Bun)!;
        stack.ReplaceQuantity(stacked);
        stack.AddSupplyStackable(stacked, false, null, "", "", []);
        Carry(inFirstHand);

        Visit(counter);

        Assert.Equal([inFirstHand == 0 ? Bun : inFirstHand, Bun], Held(Waitress));
        Assert.Equal(left, ContainerUtils.GetSupplyStackableQuantity(slot, Game));
        // Taking the last piece must release the station for its next use, while a remainder keeps
        // it occupied.
        Assert.Equal(left == 0 ? StationState.WaitingForRequest : StationState.Occupied, counter.stationState.value);
    }

    /// <summary>
    /// The last supply carried is the newest, so Coffee goes unless it alone is wanted, in which
    /// case Bun goes. If both are wanted, the newest goes again. A full slot that takes drop-offs
    /// swaps; one that does not leaves everything in place and brings the notice.
    /// </summary>
    [Theory]
    [InlineData(0, true, new int[0], new[] { Bun, 0, Coffee })]
    [InlineData(0, true, new[] { Coffee }, new[] { 0, Coffee, Bun })]
    [InlineData(0, true, new[] { Coffee, Bun }, new[] { Bun, 0, Coffee })]
    [InlineData(0, false, new int[0], new[] { Bun, Coffee, 0 })]
    [InlineData(Toast, true, new int[0], new[] { Bun, Toast, Coffee })]
    [InlineData(Toast, false, new int[0], new[] { Bun, Coffee, Toast })]
    public void With_full_hands_she_puts_down_the_newest_thing_that_nobody_wants(
        int there, bool takes, int[] asked, int[] after)
    {
        var counter = Place("Counter");
        Fill(Slot(counter, takes), there);
        Carry(Bun, Coffee);
        Ask(asked);

        Visit(counter);

        Assert.Equal(after, Held(Waitress).Concat(Held(counter)));
        Assert.Equal(there != 0 && !takes, SaysHandsAreFull);
        // The visible object must move along with the entity, so each supply has to hang under the
        // hand that holds it.
        Assert.All(Hands.Where(ContainerUtils.IsOccupied), hand =>
            Assert.Same(hand.view.gameObject, ContainerUtils.GetOccupant(hand, Game)!.view.gameObject!.Parent));
    }

    /// <summary>
    /// The first visit swaps Coffee, the newest, for Toast. The second keeps Toast although it is
    /// now the newest, and swaps Bun for Coffee.
    /// </summary>
    [Fact]
    public void What_was_just_swapped_in_stays_and_the_other_hand_goes_next()
    {
        var counter = Place("Counter");
        Fill(Slot(counter, acceptsDropoffs: true), Toast);
        Carry(Bun, Coffee);

        Visit(counter);
        Visit(counter);

        Assert.Equal([Coffee, Toast, Bun], Held(Waitress).Concat(Held(counter)));
    }

    [Fact]
    public void Nothing_moves_from_a_slot_that_is_off_or_into_a_hand_that_refuses_or_after_closing_time()
    {
        var counter = Place("Counter");
        var slot = Slot(counter);
        Fill(slot, Bun);

        ContainerUtils.SetEnabled(slot, false);
        Visit(counter);
        Assert.True(WasDenied(counter));

        ContainerUtils.SetEnabled(slot, true);
        // The first hand now accepts only "Plate", so the transfer fails with an error, which has
        // to be announced beforehand.
        Hands[0].container.typesAccepted.Add("Plate");
        ExpectErrors("Receiver is not configured");
        Visit(counter);

        // The hand accepts anything again, which leaves the end of the level as the only obstacle.
        Hands[0].container.typesAccepted.Clear();
        Game.CreateEntity().AddLevelEndDelay(false);
        Visit(counter);
        Visit(Dispenser(Machine));
        // This one check covers all the visits above, since anything picked up earlier would still
        // be in her hands.
        Assert.Equal([0, 0], Held(Waitress));
    }

    /// <summary>
    /// The timer child carries the tag under which a custom timer is looked up.
    /// </summary>
    private GameEntity CreateTimedGriddle()
    {
        var griddle = StationOf(Griddle);
        griddle.isTimedModStation = true;
        Place("Timer", griddle, GameEntityTag.CustomStationTimerParent);
        return griddle;
    }

    private static GameEntity Dispenser(int id)
    {
        var dispenser = StationOf(id);
        dispenser.isInstantDispenserStation = true;
        return dispenser;
    }
}
