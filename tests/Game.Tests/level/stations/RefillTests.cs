/*
 * Checks three ways to restock: a dispenser that refills itself when empty, one that needs an
 * ingredient, and a pot that gains units while it stands at its station. The constructor registers
 * the systems for all three and marks the level as started; the stations' flags and components
 * decide which systems apply. A refill takes the row's 1000 ms, hence the waits of 1.1 seconds,
 * and stops at the maxCapacity of 4 or at the number of slots.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests stations that refill within a second, up to four units.</summary>
public sealed class RefillTests : KitchenTest
{
    public RefillTests()
    {
        var refiller = new TimedDispenserRefiller(Game);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new FullRefillStationInputSupplySystem(Contexts), new InstantDispenserStationSystem(Contexts),
            new FullRefillStationDepletedSystem(Contexts), new FullRefillStationAutoStartSystem(Contexts),
            new RefillableSupplyStationAutoStartSystem(Contexts), new RefillableSupplyCountdownSystem(Contexts),
            new RefillableSupplyDeltaSystem(Contexts), new TransferRefillableSupplySystem(Contexts),
            new FullRefillStationRefillSystem(Contexts, refiller));
        Game.isLevelStarted = true;
    }

    /// <summary>
    /// Stock is kept either as supplies in slots or as a number. Two slots cap the refill at 2,
    /// while the plain quantity goes up to 4; until then the slots are disabled and a visit is
    /// denied.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_empty_dispenser_fills_itself_and_gives_nothing_meanwhile(bool hasSlots)
    {
        var dispenser = Dispenser(Machine);
        var slots = hasSlots ? new[] { Slot(dispenser), Slot(dispenser) } : [];
        if (hasSlots)
            Fill(slots[0], Coffee);
        else
            dispenser.AddQuantity(1);
        Step();

        if (hasSlots)
            DeliveryUtils.Remove(ContainerUtils.GetOccupant(slots[0], Game)!, Game);
        else
            Visit(dispenser);
        Step();
        Assert.Equal(StationState.Requesting, dispenser.stationState.value);
        Assert.All(slots, slot => Assert.False(slot.container.enabled));
        if (!hasSlots)
        {
            Visit(dispenser);
            Assert.True(WasDenied(dispenser));
        }
        Wait(1.1f);

        Assert.Equal(
            (StationState.WaitingForRequest, hasSlots ? 2 : 4),
            (dispenser.stationState.value, StationUtils.GetStationQuantity(dispenser, Game)));
    }

    /// <summary>
    /// Griddle makes Toast from Bun. At stock 0 the Bun is used up and nothing served; at 1 it is
    /// used up and the last Toast handed over; at 2 she keeps it and gets a Toast beside it,
    /// leaving 1. Cheese does not fit, so the empty bar denies the visit and stays at 0.
    /// </summary>
    [Theory]
    [InlineData(0, Bun, new[] { 0, 0 }, false)]
    [InlineData(1, Bun, new[] { Toast, 0 }, false)]
    [InlineData(2, Bun, new[] { Bun, Toast }, false)]
    [InlineData(0, Cheese, new[] { Cheese, 0 }, true)]
    public void An_ingredient_fills_what_is_nearly_empty_and_the_last_unit_is_served_too(
        int stock, int carried, int[] after, bool isDenied)
    {
        var bar = Dispenser(Griddle);
        bar.AddQuantity(stock);
        Carry(carried);

        Visit(bar);

        Assert.Equal(after, Held(Waitress));
        Assert.Equal(isDenied, WasDenied(bar));
        Assert.Equal(stock < 2 && !isDenied, StationUtils.IsRefillStationRefilling(bar));
        Wait(1.1f);
        Assert.Equal(isDenied ? 0 : stock < 2 ? 4 : 1, bar.quantity.amount);
    }

    [Fact]
    public void A_pot_fills_at_its_station_only_and_flies_home_when_it_is_empty()
    {
        var station = StationOf(Machine);
        station.isRefillableSupplyStation = true;
        Place("Timer", station, GameEntityTag.CustomStationTimerParent);
        var stand = Slot(station);
        var pot = Fill(stand, Soup)!;
        pot.AddLocationEntity(station.id.value);
        // The pot starts with two units, and 1.5 seconds allow one refill of a second, which makes
        // 3.
        EntitySupplyUtils.CreateSupplyChildren(pot, [Coffee, Coffee], Game);
        pot.AddRefillableSupply(false);
        Wait(1.5f);
        Assert.Equal(3, pot.quantity.amount);

        // Away from its stand the pot gains nothing, however long the wait, and the station's
        // countdown is gone.
        ContainerUtils.Transfer(stand, Hands[0], Game);
        Wait(3);
        Assert.Equal((3, false), (pot.quantity.amount, station.hasCountdown));
        foreach (var unit in GameNodeUtils.GetChildren(pot, Game))
            DeliveryUtils.Remove(unit, Game);
        Step(2);

        Assert.True(pot.hasFling);
        Assert.Single(InGameNotificationUtils.GetCurrentNotifications());
        // The stand is already taken by the pot while it still flies, so nothing else can claim
        // the place.
        Assert.Equal(pot.id.value, stand.container.occupantId);
        // Time enough for the flight and for four units at one a second, after which the countdown
        // ends and the stand is enabled again.
        Wait(4.5f);
        Assert.Equal((4, false, true), (pot.quantity.amount, station.hasCountdown, stand.container.enabled));
    }

    /// <summary>
    /// StationOf leaves the output supply unset, so the config component is replaced with the same
    /// config and level plus the resolved supply: Coffee for Machine, Toast for Griddle.
    /// </summary>
    private static GameEntity Dispenser(int id)
    {
        var dispenser = StationOf(id);
        dispenser.isInstantDispenserStation = true;
        dispenser.AddFullRefillStation("", "", "", null);
        var station = dispenser.stationConfig;
        dispenser.ReplaceStationConfig(
            station.config, station.level, StationUtils.GetSupplyForStationOutput(station.config));
        Place("Timer", dispenser, GameEntityTag.CustomStationTimerParent);
        return dispenser;
    }
}
