/*
 * Checks how a party that orders the whole stock of the dispensers is served and billed. The
 * constructor sets a table with a bubble, a party without a state and the fling, refill and serve
 * systems. A test then creates its dispensers and calls Order, which puts the party into the
 * waiting state. From there the supplies fly to the table, and the party eats and owes money only
 * once they have landed.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests a party that orders everything the dispensers hold.</summary>
public sealed class DrainTests : KitchenTest
{
    private readonly GameEntity m_Table;
    private readonly GameEntity m_Party;

    public DrainTests()
    {
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        // Both text effects get a FlashAnimController, so that they can be created from a template
        // while supplies are drained.
        foreach (var notice in (string[])["OneTakenTextAnim", "AllTakenTextAnim"])
            Template(notice, static effect => effect.AddComponent<FlashAnimController>());
        m_Table = Place("Table");
        m_Table.AddCustomerStation("Table", newAlwaysInLayout: true);
        Place("Bubble", m_Table, GameEntityTag.CustomerRequestLocation);
        m_Party = Place("Party", m_Table);
        m_Party.AddCustomerParty(0, 0, 0, []);
        var refiller = new TimedDispenserRefiller(Game);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new FlingSystem(Contexts),
            new FullRefillStationDepletedSystem(Contexts), new FullRefillStationRefillSystem(Contexts, refiller),
            new DrainAllDispensersFlingSystem(Contexts), new DrainOneDispensersFlingSystem(Contexts),
            new DrainDispensersServeSystem(Contexts));
        Game.isLevelStarted = true;
    }

    /// <summary>
    /// Puts the extra supply row in front of those of the base tables, and the comma joins it to
    /// them. This relies on the exact text 'supplies':[ in the base tables, as Replace returns the
    /// text unchanged when it finds no match.
    /// </summary>
    protected override string Tables => base.Tables.Replace("'supplies':[", $"'supplies':[{Everything},");

    private static string Everything => """
        {'id':-999, 'locIdName':'', 'type':'Food', 'composition':[], 'isHelperOrder':false,
         'isBindToCustomerStation':false, 'cooldownWithoutOrderInSeconds':0, 'isAvailableWithoutOrder':false,
         'maxServings':1, 'orderDelayInMilliseconds':0, 'processingTimeInMilliseconds':0, 'levels':[]}
        """;

    /// <summary>
    /// The share scales the price of each single item, which is then rounded: a coffee at 1 becomes
    /// 2 with a share of 1.5. The first row bills 3 coffees at 2 and 2 toasts at 8, which is 22.
    /// Without wantsAll only the fuller dispenser is emptied: 3 coffees in the second row, 2 toasts
    /// in the third.
    /// </summary>
    [Theory]
    [InlineData(true, 3, 2, 1.5f, 3 * 2 + 2 * 8)]
    [InlineData(false, 3, 2, 1.5f, 3 * 2)]
    [InlineData(false, 1, 2, 0.5f, 2 * 2)]
    public void All_that_the_dispensers_hold_flies_to_the_table_and_is_paid_when_it_lands(
        bool wantsAll, int coffees, int toasts, float share, int bill)
    {
        GameEntity[] dispensers = [Dispenser(Machine, coffees), Dispenser(Griddle, toasts)];
        // Ingredient stations are not emptied.
        var board = Dispenser(Oven, 4);
        board.isInstantModStation = true;

        Order(wantsAll, share);
        Step();
        // After one step the supplies are still on their way, so nothing is owed and the party
        // goes on waiting.
        Assert.Equal(0, CustomerUtils.GetPendingEarnings(m_Party));
        Assert.Equal(CustomerState.WaitingForRequest, m_Party.customerState.state);
        Wait(1);

        Assert.Equal((CustomerState.Consuming, bill), (m_Party.customerState.state, CustomerUtils.GetPendingEarnings(m_Party)));
        Assert.Equal(4, board.quantity.amount);
        // Landing has to clean up as well: the table no longer expects anything, and no supply
        // keeps the connector of its flight.
        Assert.False(m_Table.hasDrainedSuppliesIncoming);
        Assert.DoesNotContain(SupplyUtils.GetSupplyGroup(Game).GetEntities(), supply => supply.hasConnector);
    }

    [Fact]
    public void Who_finds_nothing_waits_for_the_first_dispenser_that_is_full_again()
    {
        // A null stock leaves the dispenser without a quantity, so the party finds nothing to take
        // at first. The refill then gives one coffee for each of the two slots, hence the bill of
        // 2 * Coffee.
        var tray = Dispenser(Machine, null);
        Slot(tray);
        Slot(tray);
        Order(wantsAll: true, 1);
        Wait(0.8f);
        Assert.Equal(CustomerState.WaitingForRequest, m_Party.customerState.state);

        Wait(1);

        Assert.Equal((CustomerState.Consuming, 2 * Coffee), (m_Party.customerState.state, CustomerUtils.GetPendingEarnings(m_Party)));
    }

    private static GameEntity Dispenser(int id, int? stock)
    {
        var dispenser = StationOf(id);
        dispenser.AddFullRefillStation("", "", "", null);
        var station = dispenser.stationConfig;
        // Takes the supply from the station's own output, so that the dispenser holds what its
        // station makes.
        dispenser.ReplaceStationConfig(
            station.config, station.level, StationUtils.GetSupplyForStationOutput(station.config));
        Place("Timer", dispenser, GameEntityTag.CustomStationTimerParent);
        if (stock is { } amount)
            dispenser.AddQuantity(amount);
        return dispenser;
    }

    /// <summary>
    /// Gives the table its request list and the party its ability before the waiting state, so that
    /// both are in place when the systems first see the party waiting.
    /// </summary>
    private void Order(bool wantsAll, float share)
    {
        CustomerStationUtils.CreateRequestList(m_Table, Game, [SupplyUtils.kDispenserDrain]);
        m_Party.AddDispenserDrainerAbility(share, wantsAll);
        m_Party.AddCustomerState(CustomerState.WaitingForRequest);
    }
}
