/*
 * Follows a party's order from thinking through requesting, waiting and eating to leaving, and
 * checks what the table's bubble and the waitress's hands hold on the way. Seat builds a party
 * from a table row, puts it at m_Table and starts its thinking; tests then let time pass, fill the
 * hands with Carry and call the delivery, acknowledge or leave helpers directly. State, Bubble,
 * Look and Open read the entities afresh each time, so they follow m_Table and m_Party when a test
 * points these at another table or party.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests a table with a bubble of three slots, and a party that sits down at it.</summary>
public sealed class OrderTests : KitchenTest
{
    /// <summary>
    /// Not readonly, because a test with two tables points it at the second one. Seat, Bubble and
    /// Open then work on that table.
    /// </summary>
    private GameEntity m_Table;
    private GameEntity m_Party = null!;

    public OrderTests()
    {
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        m_Table = AddTable();
        Waitress.isAttendant = true;
        Waitress.AddPlayerAvatar();
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new CustomerLeavesAfterConsumingSystem(Contexts), new InsertOrderOnCustomerVisitedSystem(Contexts),
            new AddCustomerRequestListSystem(Contexts), new CustomerRequestListSystem(Contexts),
            new StartWaitingForCustomerRequestSystem(Contexts), new LayoutRequestsOnCustomerStateSystem(Contexts),
            new HighlightCustomerRequestListSystem(Contexts));
    }

    private CustomerState State => m_Party.customerState.state;

    private GameEntity Bubble => CustomerRequestLayoutUtils.FindList(m_Table, Game)!;

    /// <summary>
    /// The look is kept on a node of the bubble's tree rather than on a fixed entity, so the first
    /// one that has it is searched for. Reading it fails if there is no bubble or no such node.
    /// </summary>
    private CustomerRequestListState Look =>
        GameNodeUtils.FindFirst(Bubble, Game, entity => entity.hasCustomerRequestListState)!
            .customerRequestListState.state;

    /// <summary>
    /// Ids of the dishes still waited for, in the order of the bubble's layout. That order can
    /// differ from the party's own, since a served dish gives up its place to the last one.
    /// </summary>
    private int[] Open =>
    [
        .. CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(Bubble, Game)
            .Select(open => open.supply.config!.id),
    ];

    /// <summary>
    /// Exact matches are served first, whichever hand holds them. In the second row Coffee leaves
    /// the first place and Toast, the last, moves there, so Toast and Bun remain in that order. A
    /// Burger passes for a Cheeseburger when nothing else fits, but stays in the hand when Coffee
    /// is right. In the last row only three of the four dishes have a slot, so the Bun is never
    /// asked for and is not taken.
    /// </summary>
    [Theory]
    [InlineData(new[] { Coffee, Bun }, new[] { Bun, Coffee }, new int[0], new[] { 0, 0 })]
    [InlineData(new[] { Coffee, Bun, Toast }, new[] { Coffee }, new[] { Toast, Bun }, new[] { 0, 0 })]
    [InlineData(new[] { Coffee, Bun, Toast }, new[] { Coffee, Bun }, new[] { Toast }, new[] { 0, 0 })]
    [InlineData(new[] { Coffee, Coffee }, new[] { Coffee, Toast }, new[] { Coffee }, new[] { 0, Toast })]
    [InlineData(new[] { Coffee }, new[] { Coffee, Coffee }, new int[0], new[] { 0, Coffee })]
    [InlineData(new[] { Coffee }, new[] { Bun }, new[] { Coffee }, new[] { Bun, 0 })]
    [InlineData(new[] { Cheeseburger }, new[] { Burger }, new int[0], new[] { 0, 0 })]
    [InlineData(new[] { Cheeseburger, Coffee }, new[] { Burger, Coffee }, new[] { Cheeseburger },
        new[] { Burger, 0 })]
    [InlineData(new[] { Coffee, Coffee, Coffee, Bun }, new[] { Bun }, new[] { Coffee, Coffee, Coffee },
        new[] { Bun, 0 })]
    public void Guests_take_what_fits_and_something_near_only_when_nothing_is_right(
        int[] order, int[] carried, int[] stillOpen, int[] stillCarried)
    {
        Seat(order);
        // Thinking takes 1000 ms, so 1.2 seconds are enough for the order to be open.
        Wait(1.2f);
        Carry(carried);

        var isDelivered = DeliveryUtils.TryDeliverSupplies(Waitress, m_Table, Game);

        Assert.Equal(stillOpen, Open);
        Assert.Equal(stillCarried, Held(Waitress));
        // Held gives 0 for an empty hand, so the dishes left are counted without zeros. One Bun
        // carried and still held gives 1 < 1, so nothing was delivered.
        Assert.Equal(stillCarried.Count(id => id != 0) < carried.Length, isDelivered);
        Assert.Equal(stillOpen.Length == 0 ? CustomerState.Consuming : CustomerState.WaitingForRequest, State);
    }

    [Fact]
    public void The_table_shows_what_was_served_instead_of_the_order()
    {
        Seat([Cheeseburger]);
        Wait(1.2f);
        Carry(Burger);

        DeliveryUtils.TryDeliverSupplies(Waitress, m_Table, Game);

        // Asks for all requests, not just the pending ones, since the served dish is no longer
        // pending. The Burger has to take the place of the Cheeseburger that was ordered.
        var served = CustomerRequestLayoutUtils.GetAllSupplyRequestsFromLayoutList(Bubble, Game)!;
        Assert.Equal([Burger], served.Select(dish => dish.supply.config!.id));
    }

    [Fact]
    public void Nothing_is_taken_while_the_party_thinks_and_the_bubble_is_lit_only_while_the_dish_is_carried()
    {
        // The dish is in the hand before the order is open. After 0.5 of the 1 second neither
        // delivery nor highlight may happen; 0.7 more bring the order and, without a new pickup,
        // the highlight.
        Seat([Coffee]);
        Carry(Coffee);
        Wait(0.5f);
        Assert.False(DeliveryUtils.TryDeliverSupplies(Waitress, m_Table, Game));
        Assert.Equal(CustomerRequestListState.None, Look);

        Wait(0.7f);
        Assert.Equal(CustomerRequestListState.TransitToHighLight, Look);

        // Taking the dish out of the hand must undo the highlight, though the order itself stays
        // open.
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(Hands[0], Game)!, Game);
        Step();
        Assert.Equal(CustomerRequestListState.Static, Look);
    }

    [Fact]
    public void A_second_order_follows_the_meal_at_once_is_counted_once_and_keeps_nothing_of_the_first()
    {
        Seat([Coffee, Bun], [Toast]);
        Wait(1.2f);
        Carry(Coffee, Bun);
        DeliveryUtils.TryDeliverSupplies(Waitress, m_Table, Game);

        // This covers the meal of one second but not another second of thinking after it, so the
        // second order must open without a delay.
        Wait(1.2f);

        Assert.Equal(CustomerState.WaitingForRequest, State);
        Assert.Equal([Toast], Open);
        // A single request in the list, pending or not, shows that the dishes of the first order
        // were cleared.
        Assert.Single(CustomerRequestLayoutUtils.GetAllSupplyRequestsFromLayoutList(Bubble, Game)!);
        // Only the meal that was served is owed. The statistics already count the Toast, as they
        // count what is ordered.
        Assert.Equal(Coffee + Bun, CustomerUtils.GetPendingEarnings(m_Party));
        var stats = Game.GetGroup(GameMatcher.LevelStats).First!.levelStats;
        Assert.Equal(new() { [Coffee] = 1, [Bun] = 1, [Toast] = 1 }, stats.suppliesOrdered);
    }

    [Fact]
    public void An_order_for_the_kitchen_waits_until_it_is_taken_at_the_table()
    {
        Seat([Soup]);
        Wait(1.2f);
        Assert.Equal((CustomerState.Requesting, false), (State, Bubble.hasRequestList));

        // Called with onlyAcknowledgeRemoteOrders, the helper turns this order down and the party
        // stays as it is. The second call, without that limit, opens the list and makes the party
        // wait.
        Assert.False(
            CustomerStationUtils.TryAcknowledgeRequest(Waitress, m_Table, onlyAcknowledgeRemoteOrders: true, Game));
        Assert.True(
            CustomerStationUtils.TryAcknowledgeRequest(Waitress, m_Table, onlyAcknowledgeRemoteOrders: false, Game));

        Assert.Equal((CustomerState.WaitingForRequest, true), (State, Bubble.hasRequestList));
    }

    [Fact]
    public void A_party_that_has_lost_all_patience_while_thinking_leaves_as_others_do()
    {
        Template("customer_leaves_angry");
        Seat([Coffee]);
        // The happiness drops to zero while the party still thinks, before it has any open order.
        m_Party.ReplaceHappiness(0, newIsVisible: false);

        // Stops as soon as the party no longer thinks. The limit of 40 steps makes the test fail
        // rather than hang if that never happens.
        for (var i = 0; i < 40 && State == CustomerState.ThinkingAboutRequest; i++)
            Step();

        Assert.Equal(CustomerState.Leaving, State);
        Assert.Empty(Open);
    }

    [Fact]
    public void The_bubble_of_a_party_that_gives_up_waiting_closes_and_serves_the_next()
    {
        Seat([Coffee, Bun]);
        Wait(1.2f);
        // Kept to show at the end that the next party gets this same entity again and not a new
        // one.
        var bubble = Bubble;

        CustomerUtils.Leave(m_Party, Game);
        Step();
        Assert.Equal((CustomerRequestListState.Outro_UNUSED, false, 0), (Look, bubble.hasRequestList, Open.Length));

        // The first party has to be gone from the table before the next one sits down there.
        EntityAssetPoolerUtils.Remove(m_Party);
        Seat([Toast]);
        Wait(1.2f);
        Assert.Same(bubble, Bubble);
        Assert.Equal([Toast], Open);
    }

    [Fact]
    public void What_was_made_for_a_party_alone_is_taken_out_of_play_when_it_leaves()
    {
        Place("Tickets").isTicketQueueSpawnStation = true;
        Seat([Key, Coffee]);
        Wait(1.2f);
        // The Key was made for this party alone and disappears when it leaves, whereas the Coffee
        // could go to anybody and stays in the first hand.
        Carry(Coffee, Key);

        CustomerUtils.Leave(m_Party, Game);

        Assert.Equal([Coffee, 0], Held(Waitress));
    }

    [Fact]
    public void All_that_the_cook_has_begun_for_a_party_goes_with_it()
    {
        Place("Tickets").isTicketQueueSpawnStation = true;
        SeatAndAcknowledge([Soup]);
        var other = Slot(Place("Counter"));
        Fill(other, Soup);
        // From here on m_Table and, after seating, m_Party mean the second table and its party.
        // The first party still waits for its Soup, and one lies on the counter.
        m_Table = AddTable();
        SeatAndAcknowledge([Stew, Soup]);
        Carry(Soup, Soup);

        CustomerUtils.Leave(m_Party, Game);

        // The second party ordered just one Soup, yet both that are carried go, so the other
        // counts towards its Stew.
        Assert.Equal([0, 0], Held(Waitress));
    }

    /// <summary>
    /// A self-serve order of Coffee goes straight to eating and the bubble gets no list. Soup comes
    /// from the kitchen, so even self-serving guests have to request it.
    /// </summary>
    [Theory]
    [InlineData(Coffee, CustomerState.Consuming)]
    [InlineData(Soup, CustomerState.Requesting)]
    public void Guests_help_themselves_unless_the_kitchen_is_needed(int dish, CustomerState state)
    {
        Seat([dish]);
        // Has to be set before the thinking time is over, as the next state depends on it.
        CustomerStationUtils.GetPartyOrder(m_Party)!.isSelfServe = true;

        Wait(1.2f);

        Assert.Equal((state, false), (State, Bubble.hasRequestList));
    }

    [Fact]
    public void A_table_turns_only_what_belongs_to_a_table_into_its_own_kind()
    {
        MakeTableA(Suite);
        Seat([Key, Bun]);
        // One step is far less than the thinking time, so the dishes must already be converted and
        // counted while the party thinks. Key becomes Menu, and Bun stays Bun.
        Step();

        var asked = new List<Supply>();
        CustomerRequestLayoutUtils.GetPendingComposableSupplyRequests(Game, [m_Table], asked);
        Assert.Equal([Menu, Bun], asked.Select(supply => supply.id));
        // The party's own order is rewritten too, not just the list of what is asked for.
        Assert.Equal([Menu, Bun], CustomerStationUtils.GetPartyOrder(m_Party)!.values);
    }

    /// <summary>
    /// Orders are split by spaces and dishes of one order joined by a plus sign; 5 is what the
    /// table adds. Without a coin target it joins the second order, and with one it becomes an
    /// order of its own after the first.
    /// </summary>
    [Theory]
    [InlineData(false, "1 2+5 3")]
    [InlineData(true, "1 5 2 3")]
    public void A_table_adds_its_speciality_once_after_what_goes_before_it(bool countsCoins, string orders)
    {
        MakeTableA(Lobby);
        Seat([Coffee], [Bun], [Patty]);
        if (countsCoins)
        {
            // There is no progress bar in this test.
            ExpectErrors("Failed to immediate");
            ExpectErrors("CoinMeterUtils.CreateCoinMeterFill");
            m_Party.AddCoinMeterTarget(new CoinMeterLink { maxCoins = 100 });
        }
        Step();

        // Sets the same table again, which counts as another arrival. The speciality must not be
        // added a second time.
        m_Party.ReplaceLocationEntity(m_Table.id.value);
        Step();

        Assert.Equal(
            orders.Split(' '),
            m_Party.requestSequenceData.partyOrders.Select(order => string.Join('+', order.supplies)));
    }

    /// <summary>
    /// Meals are cut to 2 seconds only if the last customer is seated and the others are eating: 9
    /// becomes 2 for this party and 7 becomes 2 for the others. If either condition is missing,
    /// both times stay as they were.
    /// </summary>
    [Theory]
    [InlineData(true, CustomerState.Consuming, 2, 2)]
    [InlineData(false, CustomerState.Consuming, 9, 7)]
    [InlineData(true, CustomerState.WaitingForRequest, 9, 7)]
    public void The_last_guests_eat_up_quickly_once_nothing_is_left_to_do(
        bool areAllSeated, CustomerState othersState, float ownSeconds, float othersSeconds)
    {
        Seat([Coffee]);
        // Raised to 9 seconds, so that the shortened meal of 2 seconds can be told from a normal
        // one.
        CustomerStationUtils.GetPartyOrder(m_Party)!.processingTimeInMilliseconds = 9000;
        Wait(1.2f);
        Carry(Coffee);
        Game.isLastCustomerSeated = areAllSeated;
        var others = Place("Others");
        others.AddCustomerState(othersState);
        others.AddTimeRemaining(7);

        DeliveryUtils.TryDeliverSupplies(Waitress, m_Table, Game);

        Assert.Equal((ownSeconds, othersSeconds), (m_Party.countdown.totalTime, others.timeRemaining.time));
    }

    /// <summary>Creates a table whose guests think for a second and eat for a second.</summary>
    private static GameEntity AddTable()
    {
        var table = Place("Table");
        table.AddCustomerStation("Table", newAlwaysInLayout: true);
        table.AddTappable(null);
        Place("Bubble", table, GameEntityTag.CustomerRequestLocation);
        return table;
    }

    /// <summary>
    /// Waits until the thinking is over before it acknowledges, since kitchen orders are requested
    /// only then.
    /// </summary>
    private void SeatAndAcknowledge(int[] order)
    {
        Seat(order);
        Wait(1.2f);
        CustomerStationUtils.TryAcknowledgeRequest(Waitress, m_Table, onlyAcknowledgeRemoteOrders: false, Game);
    }

    /// <summary>
    /// Each array is one order, and the party goes through them in sequence: [Coffee, Bun], [Toast]
    /// means a meal of two dishes and then one of Toast. The orders are written as a table row and
    /// parsed, so they pass through the same reading code as other rows. Calling it again replaces
    /// m_Party.
    /// </summary>
    private void Seat(params int[][] orders)
    {
        var listed = orders.Select(
            order => $"{{'supplies':[{string.Join(',', order)}], 'orderDelayInMilliseconds':1000}}");
        var party = Rows.Read(Party.Parse, $$"""
            {'id':0, 'members':[], 'happiness':80, 'happinessDecayInMilliseconds':0, 'queueDelayInMilliseconds':0,
             'orders':[{{string.Join(',', listed)}}]}
            """);
        // Replaces the whole list of parties, so after a second call only the newest one is in it.
        TutorialManager.Instance.Parties = CustomerPartyUtils.CreatePartyInstances([party]);
        m_Party = Place("Party", m_Table);
        m_Party.AddCustomerParty(0, 0, 0, []);
        m_Party.AddCustomerState(CustomerState.ReadyToTravel);
        m_Party.AddHappiness(80, newIsVisible: false);
        m_Party.AddRequestSequenceData(party.orders);
        // The sequence begins at -1, in front of the first order. ThinkAboutRequest comes last,
        // when the party has its orders, its step and its table.
        m_Party.AddRequestSequenceStep(-1);
        m_Party.AddLocationEntity(m_Table.id.value);
        CustomerStationUtils.ThinkAboutRequest(m_Party);
    }

    /// <summary>
    /// Turns the table into a station of the given kind at its first level. The id has to be in the
    /// configuration.
    /// </summary>
    private void MakeTableA(int stationId)
    {
        var station = Config.GetStationById(stationId)!;
        m_Table.AddStationConfig(station, station.GetFirstLevel(), null);
    }
}
