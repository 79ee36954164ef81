/*
 * Checks stations that process over time or change supplies at once: one that passes its product
 * to another station, one that fills a stand, one that changes what is carried, and one that sends
 * its product to a shelf. The constructor registers one common list of systems, and the components
 * and flags that a test adds decide which of them act on its stations. Waits are measured against
 * the processing time of 1000 ms in the station rows.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests stations that work without a visitor.</summary>
public sealed class MakingTests : KitchenTest
{
    public MakingTests()
    {
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new VisitInstantModStationSystem(Contexts),
            new SupplyGeneratorStationCountdownSystem(Contexts), new OccupySupplyGeneratorStationSystem(Contexts),
            new VisitRecipeSelectorSystem(Contexts), new SupplyTransferStationSystem(Contexts),
            new ProcessReceivedSupplySystem(Contexts), new ProcessReceivedSupplyCountdownSystem(Contexts),
            new ModExternalSupplySystem(Contexts), new SendToStorageSlotSystem(Contexts),
            new DelayedStationStateTransitionSystem(Contexts));
    }

    [Fact]
    public void What_a_button_orders_goes_on_to_the_freezer_and_waits_until_that_is_free()
    {
        var (churn, freezer) = (WithTimer(StationOf(Kiln)), WithTimer(StationOf(Machine)));
        // The text must match the name that StationOf gives the freezer, "Station " followed by
        // the id of Machine, 21.
        churn.AddSupplyTransferStation(1, "Station 21");
        freezer.isSupplyTransferRecipientStation = true;
        var slot = Slot(freezer);
        var buttons = new[] { Place("First", churn), Place("Second", churn), Place("None", churn) };
        // The index picks the recipe: on Kiln 0 is Burger and 1 is Toast. Kiln has two recipes, so
        // button 2 points past the end and its visit changes nothing.
        foreach (var (i, button) in buttons.Index())
            button.AddRecipeSelector(i);

        Visit(buttons[2]);
        Assert.Equal(StationState.WaitingForRequest, churn.stationState.value);
        Visit(buttons[0]);
        Visit(buttons[1]);
        Assert.True(WasDenied(churn));
        // Half a second beyond the processing time, both stations are in the transfer; the 2
        // seconds that follow let it finish.
        Wait(1.5f);
        Assert.Equal(
            (StationState.Transferring, StationState.Transferring),
            (churn.stationState.value, freezer.stationState.value));
        Wait(2);

        Assert.Equal([Burger], Held(freezer));
        Assert.Equal(StationState.Occupied, freezer.stationState.value);
        // The churn is free again and accepts this order, but the Burger still fills the freezer's
        // one slot, so the finished Toast has to stay in the churn.
        Visit(buttons[1]);
        Wait(3);
        Assert.Equal(StationState.Occupied, churn.stationState.value);
        Assert.False(WasDenied(freezer), "nobody waits for the second one");
        // Emptying the slot is paired with setting the state by hand, as the freezer is still
        // marked Occupied. After both, the waiting Toast moves over.
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(slot, Game)!, Game);
        freezer.ReplaceStationState(StationState.WaitingForRequest);
        Wait(2.5f);
        Assert.Equal([Toast], Held(freezer));
    }

    [Fact]
    public void A_bench_makes_one_unit_after_the_other_until_its_stand_is_full_or_she_leaves()
    {
        // Bench and stand are two entities with the same config, so the stand's limit is that
        // row's maxCapacity of 4. Starting from 2 leaves room for two units.
        var (bench, stand) = (WithTimer(StationOf(Machine)), StationOf(Machine));
        bench.AddSupplyGeneratorStation("Knead", false, "", "");
        stand.AddSupplyStation();
        stand.AddQuantity(2);

        Visit(bench);
        Assert.True(Waitress.hasPlayerOccupyingStation);
        Wait(0.5f);
        // She leaves after half of the first second, before a unit is done, so the bench starts to
        // decay. The stand reaches 3 after her return.
        bench.isPlayerStoppedOccupying = true;
        Wait(0.1f);
        Assert.True(bench.hasDecayTime);
        Visit(bench);
        Wait(1.1f);
        Assert.Equal((3, true), (stand.quantity.amount, Waitress.hasPlayerOccupyingStation));
        Wait(1);

        // The fourth unit fills the stand, which ends the work by itself: she is released and no
        // countdown is left to start a fifth.
        Assert.Equal(
            (4, StationState.WaitingForRequest, false, false),
            (stand.quantity.amount, bench.stationState.value, Waitress.hasPlayerOccupyingStation, bench.hasCountdown));
        Visit(bench);
        Assert.True(WasDenied(bench));
    }

    /// <summary>
    /// With stock 1, the first Bun becomes Toast and the second stays, as the one unit is used up.
    /// With stock 0, both hands keep their Bun and the visit is denied.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { Toast, Bun }, false)]
    [InlineData(0, new[] { Bun, Bun }, true)]
    public void A_board_changes_the_first_fitting_thing_while_its_stock_lasts(int stock, int[] after, bool isDenied)
    {
        var board = StationOf(Griddle);
        board.isInstantModStation = true;
        board.AddQuantity(stock);
        Carry(Bun, Bun);

        Visit(board);

        Assert.Equal(after, Held(Waitress));
        Assert.Equal((isDenied, 0), (WasDenied(board), board.quantity.amount));
    }

    [Fact]
    public void What_is_made_moves_to_the_shelf_where_another_station_finishes_it()
    {
        var (oven, bag, shelf) = (StationOf(Oven), StationOf(Griddle), Place("Shelf"));
        var (source, slot) = (Place("Source", oven), Slot(shelf));
        slot.AddGameEntityTags([GameEntityTag.StationStorageSlot, GameEntityTag.AllowsExternalSupplyMod]);
        bag.isInstantModExternalSupplyStation = true;
        EntitySupplyUtils.SpawnInNode(source, Bun, Game, AssetInBundle.kSupply);
        EntitySupplyUtils.SpawnInNode(source, Bun, Game, AssetInBundle.kSupply);
        oven.AddCountdown(1);
        // Two Buns compete for one slot. The first moves when the countdown of 1 second ends, so
        // the shelf is empty at 0.5 and filled at 1.5.
        oven.AddSendToStorageSlot([source.id.value], [slot.id.value]);

        Wait(0.5f);
        Assert.Equal([0], Held(shelf));
        Wait(1);
        Visit(bag);
        Assert.False(WasDenied(bag));
        // Griddle turns Bun into Toast, and the shelf now holds Toast, so a second visit finds no
        // ingredient there.
        Visit(bag);

        Assert.Equal([Toast], Held(shelf));
        Assert.True(WasDenied(bag), "nothing is left to finish");
        Assert.Single(GameNodeUtils.GetChildren(source, Game));
        // The second Bun has been waiting in the source; once the slot is free it follows within
        // two steps, without another countdown.
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(slot, Game)!, Game);
        Step(2);
        Assert.Equal([Bun], Held(shelf));
    }

    private static GameEntity WithTimer(GameEntity station)
    {
        Place("Timer", station, GameEntityTag.CustomStationTimerParent);
        return station;
    }
}
