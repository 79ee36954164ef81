
/*
 * Checks how kitchen orders are gathered on tickets, cooked and put on a counter, and what
 * interrupts or speeds up the cook. Order creates a request for Soup and steps, the supply queue
 * turns it into tickets on the rail, and the helper systems work through them as time passes. Most
 * tests compare Shown, which gives the two places of the counter and then the dishes on each
 * ticket. The kitchen bell is a boost that Ring triggers through a button entity.
 */
namespace Marrowick.Game.Tests;

/// <summary>
/// Tests a cook with a rail for three tickets and a counter for two dishes. Each ticket takes a second.
/// </summary>
public sealed class CookTests : KitchenTest
{
    private const int Bell = 5;

    private readonly GameEntity m_Rail;
    private readonly GameEntity m_Counter;
    private readonly GameEntity m_Cook;
    private readonly GameEntity m_Clock;

    public CookTests()
    {
        (m_Rail, m_Counter, m_Cook, m_Clock) = (Place("Rail"), Place("Counter"), Place("Cook"), Place("Clock"));
        Template(AssetInBundle.kTicketRequest);
        Template("OrderCombineAnim", static effect => effect.AddComponent<FlashAnimController>());
        m_Rail.isTicketQueueSpawnStation = true;
        var slots = Place("Slots");
        slots.isTicketQueueSlotsParent = true;
        for (var i = 0; i < 3; i++)
            Place("Slot", slots);
        m_Cook.isVenueHelper = true;
        m_Clock.isHelperTimer = true;
        // Each slot has to be a supply station, and the counter below names itself in its queue,
        // so that the cook's dishes end up here.
        foreach (var slot in new[] { Slot(m_Counter), Slot(m_Counter) })
            slot.AddSupplyStation();
        m_Counter.isVenueHelperSupplyStations = true;
        m_Counter.AddSupplyQueue([m_Counter.id.value], [], 0);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new SupplyQueueSystems(Contexts),
            new StartHelperPrepareOrderSystem(Contexts), new StartHelperCoolDownTimerSystem(Contexts),
            new EndHelperPrepareOrderSystem(Contexts), new FreezeVenueHelperSystem(Contexts));
    }

    /// <summary>
    /// Adds a boost that sets the cook's time for an order to 400 ms, instead of the usual second.
    /// The leading comma joins it to the base tables.
    /// </summary>
    protected override string Tables => base.Tables + $$"""
        , 'boosts':[{'id':{{Bell}}, 'name':'', 'locIdName':'', 'locIdDescription':'', 'venueId':0, 'isMicro':true, 'effects':[{'type':'fixedHelperOrderInMilliseconds', 'value':400}]}]
        """;

    /// <summary>Dishes on the counter, then the tickets.</summary>
    private string Shown => $"{string.Join(' ', Held(m_Counter))}, {string.Join(' ', Tickets)}";

    /// <summary>
    /// Amounts in rail order. A ticket is the first child of its conveyor, so every conveyor must
    /// have one.
    /// </summary>
    private int[] Tickets =>
    [
        .. GameNodeUtils.GetChildren(m_Rail, Game)
            .Select(conveyor => GameNodeUtils.GetChildren(conveyor, Game)[0].quantity.amount),
    ];

    [Fact]
    public void Equal_orders_share_a_ticket_as_long_as_nobody_works_on_it()
    {
        // The frozen cook leaves the tickets alone while they fill up. A ticket takes three dishes
        // at most, so four orders give 3 and 1.
        m_Cook.isFrozen = true;
        for (var i = 0; i < 4; i++)
            Order();
        Assert.Equal([3, 1], Tickets);

        m_Cook.isFrozen = false;
        Wait(0.3f);
        Order(2);

        // The first ticket is in progress, and the second has room for two more dishes.
        Assert.Equal([3, 3], Tickets);
    }

    [Fact]
    public void The_cook_puts_all_of_a_ticket_on_his_counter_or_waits_until_there_is_room()
    {
        Order();
        Wait(1.5f);
        Assert.Equal([Soup, 0], Held(m_Counter));

        Order(2);
        // The ticket needs two places and only one is free. It is kept whole rather than served in
        // part, even after the second of cooking is over.
        Wait(2);
        Assert.Equal("6 0, 2", Shown);

        DeliveryUtils.Remove(ContainerUtils.GetOccupants(m_Counter, Game)[0]!, Game);
        // Much less than the second a ticket takes, so both dishes must have been ready and only
        // waiting for room.
        Wait(0.2f);

        Assert.Equal("6 6, ", Shown);
    }

    [Fact]
    public void What_a_party_leaves_behind_is_taken_off_its_ticket_then_off_the_stove_then_off_the_counter()
    {
        Order();
        Wait(1.5f);
        Order();
        Wait(0.3f);
        // The second ticket is being cooked, so these two dishes get a ticket of their own. Now
        // one Soup is on the counter, one on the stove and two wait.
        Order(2);

        Assert.True(CustomerUtils.RemoveRequestInProgressWithId(Soup, Game));
        // Each call takes away one dish, the least finished first: two from the waiting ticket,
        // then the one being cooked, then the one on the counter. With nothing left the call
        // returns false.
        Assert.Equal([1, 1], Tickets);
        Assert.True(CustomerUtils.RemoveRequestInProgressWithId(Soup, Game));
        Assert.True(CustomerUtils.RemoveRequestInProgressWithId(Soup, Game));
        Assert.Equal("6 0, ", Shown);
        Assert.True(CustomerUtils.RemoveRequestInProgressWithId(Soup, Game));

        Assert.Equal([0, 0], Held(m_Counter));
        Assert.False(CustomerUtils.RemoveRequestInProgressWithId(Soup, Game));
    }

    [Fact]
    public void He_stands_still_as_long_as_somebody_is_there_who_cannot_bear_him()
    {
        Order();
        Wait(0.3f);
        var guest = Place("Vera");
        guest.AddCustomerParty(0, 0, 0, []);
        guest.isFreezesHelperQueue = true;
        guest.AddCustomerState(CustomerState.ThinkingAboutRequest);
        // Three seconds would be enough for the ticket, but it stays on the rail while the guest
        // is there.
        Wait(3);
        Assert.Equal((true, "0 0, 1"), (m_Cook.isFrozen, Shown));

        // The guest need not be removed: the leaving state is enough to let the cook go on.
        guest.ReplaceCustomerState(CustomerState.Leaving);
        Wait(1.2f);

        Assert.Equal((false, "6 0, "), (m_Cook.isFrozen, Shown));
    }

    [Fact]
    public void What_the_kitchen_bell_hurries_is_finished_before_a_guest_stops_him()
    {
        ExpectError("ChangeLine");
        var button = Game.CreateEntity();
        button.AddItemQuantity(AwardableItemType.Boost, Bell, 1, null);
        Order();
        Wait(0.3f);
        // The first ticket is already being cooked, so this becomes a second one. The bell hurries
        // both, and they are finished although the guest arrives right after it.
        Order();
        Ring(button);
        var guest = Place("Vera");
        guest.AddCustomerParty(0, 0, 0, []);
        guest.isFreezesHelperQueue = true;
        guest.AddCustomerState(CustomerState.ThinkingAboutRequest);
        Wait(1.5f);
        Assert.Equal((true, "6 6, "), (m_Cook.isFrozen, Shown));

        Order();
        // The cook is frozen by now, so the bell does not start and the new ticket stays.
        Ring(button);
        Wait(1);

        Assert.Equal((false, "6 6, 1"), (button.isHelperBoostStart, Shown));
    }

    [Fact]
    public void The_kitchen_bell_is_used_up_only_when_there_is_something_to_hurry()
    {
        ExpectError("ChangeLine");
        var button = Game.CreateEntity();
        button.AddItemQuantity(AwardableItemType.Boost, Bell, 1, null);
        // Without any order the bell does not start, so the ring is not used up.
        Ring(button);
        Assert.False(button.isHelperBoostStart);

        Order();
        Wait(0.1f);
        Ring(button);
        Assert.True(button.isHelperBoostStart);
        // Only 0.7 seconds have passed since the order, less than a normal second but enough with
        // the 400 ms of the bell. The boost ends with the ticket.
        Wait(0.6f);

        Assert.Equal((false, "6 0, "), (button.isHelperBoostStart, Shown));
    }

    /// <summary>
    /// A made dish counts for one wanted dish only. In the third row Bun can still become the
    /// Cheeseburger while Burger serves as it is. Toast cannot become a Burger, and Upside cannot
    /// become a Cheeseburger, so the last two rows fail.
    /// </summary>
    [Theory]
    [InlineData(new[] { Soup }, new[] { Soup }, true)]
    [InlineData(new[] { Bun, Soup }, new[] { Burger, Soup }, true)]
    [InlineData(new[] { Bun, Burger }, new[] { Cheeseburger, Burger }, true)]
    [InlineData(new[] { Toast, Soup }, new[] { Burger, Soup }, false)]
    [InlineData(new[] { Burger, Upside }, new[] { Cheeseburger, Cheeseburger }, false)]
    public void Dishes_suffice_when_each_can_still_become_what_somebody_waits_for(
        int[] made, int[] wanted, bool isEnough) =>
        Assert.Equal(isEnough, HelperSuppliesTracker.AreHelperSuppliesValidForRequests([.. made], [.. wanted]));

    /// <summary>
    /// Nearer places come first, and at equal distance the left one. From 'd' that gives c and e at
    /// distance 1, then b and a. The tapped place itself is left out.
    /// </summary>
    [Theory]
    [InlineData('c', "bdae")]
    [InlineData('a', "bcde")]
    [InlineData('d', "ceba")]
    public void A_row_is_searched_from_the_tapped_place_outwards(char tapped, string expected)
    {
        var found = new List<char>();
        Assert.True(RedirectTapToOccupiedContainerSystem.GetSiblingsByProximity(
            [.. "abcde"], tapped, found, includesOrigin: false));
        Assert.Equal(expected, string.Concat(found));
    }

    private void Ring(GameEntity button)
    {
        // Cleared first, so that setting it is a change even if it is still set from an earlier
        // ring.
        button.isHelperBoostTap = false;
        button.isHelperBoostTap = true;
        Step();
    }

    /// <summary>
    /// One call makes one request, whatever the amount, so Order(2) asks for two dishes at once.
    /// The step lets the queue put them on a ticket before the test goes on.
    /// </summary>
    private void Order(int amount = 1)
    {
        var request = Game.CreateEntity();
        request.AddStationHelperRequest(Soup);
        request.AddQuantity(amount);
        Step();
    }
}
