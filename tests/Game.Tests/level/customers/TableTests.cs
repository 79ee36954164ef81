/*
 * Checks what happens to tables around a visit: breaking and repair, the choice between small and
 * large ones, and a bonus that waits for a free table. Each test extends the scene of GuestTest,
 * lets parties arrive through Open and then looks at the state of the station. Two of them pass a
 * second list of systems to Run after the first party has come, because Open does not run those
 * for breaking, repairing or bonuses.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests tables apart from their guests.</summary>
public sealed class TableTests : GuestTest
{
    /// <summary>
    /// Character 4 has the breakCustomerStation ability and character 1 has none, so the same loss
    /// of happiness ends in a broken table or a vacant one.
    /// </summary>
    [Theory]
    [InlineData("4", StationState.CustomerBroken)]
    [InlineData("1", StationState.Vacant)]
    public void A_goon_leaves_his_table_broken_until_a_tap_has_it_mended(string character, StationState after)
    {
        Template(AssetInBundle.kStationTimer);
        Place("Timer", Table, GameEntityTag.CustomStationTimerParent);
        Table.AddColor(StationColor.kRed);
        Open(Party(character));
        Wait(0.5f);
        Assert.True(TapTable());
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new TapRepairsStationSystem(Contexts, StaticConfigController.Instance),
            new HappinessChangeSystem(Contexts), new CustomerBreaksStationSystem(Contexts),
            new HappinessExhaustedSystem(Contexts), new BreakingCustomerLeavesSystem(Contexts),
            new StationBrokenOnCountdownSystem(Contexts), new StationVacantOnCountdownSystem(Contexts));

        // Far more than the party can have, so the meter is empty whatever it gained by sitting
        // down.
        EntityHappinessUtils.Add(Parties[0], -200, Game, playAnim: false);
        Wait(1.5f);
        Assert.Equal(after, Table.stationState.value);
        Assert.False(CustomerUtils.IsInActiveState(Parties[0]));
        if (after == StationState.Vacant)
            return;

        // A broken table loses the red it was given above.
        Assert.Equal(StationColor.kNone, Table.color.color);
        Table.isTapped = true;
        Step();
        // The tap is used up by starting the repair, whose three seconds come from
        // customerStationRepairSeconds.
        Assert.Equal(
            (StationState.CustomerRepairing, false, 3f),
            (Table.stationState.value, Table.isTapped, Table.countdown.totalTime));
        Wait(3.1f);
        Assert.Equal(StationState.Vacant, Table.stationState.value);
    }

    /// <summary>
    /// Too large depends on who else waits. With two large tables and one pair in line, one large
    /// table is left over, so a single guest may have it; with two pairs both are needed, so he may
    /// not. The small table comes first for him in either case.
    /// </summary>
    [Theory]
    [InlineData(1, true, "1")]
    [InlineData(1, false, "11")]
    [InlineData(2, false, "1", "1")]
    [InlineData(2, false, "1", "11")]
    [InlineData(2, true, "1", "11", "11")]
    public void A_single_guest_is_shown_the_small_table_unless_large_ones_are_left(
        int numLarge, bool isTooLarge, params string[] parties)
    {
        var small = AddTable("Small");
        AddSeats(2, Table);
        if (numLarge == 2)
            AddSeats(2, AddTable("Large"));
        Open([.. parties.Select(static characters => Party(characters))]);
        // Parties come one second apart, so after four seconds up to three of them are in line and
        // count in the choice.
        Wait(4);

        Assert.Equal(isTooLarge, TableChoice.IsTooLarge(Table, Parties[0]));
        Assert.Same(parties[0] == "1" ? small : Table, TableChoice.FindFor(Parties[0]).First());

        static GameEntity AddTable(string name)
        {
            var table = Place(name);
            table.AddCustomerStation(name, newAlwaysInLayout: true);
            AddSeats(1, table);
            return table;
        }
    }

    [Fact]
    public void A_treat_waits_on_its_stand_for_a_free_table_and_there_for_a_party()
    {
        Template(new AssetPath("bundle_venue_5_binding", "v5_table_bonus"));
        Template(AssetInBundle.kStationTimer);
        var stand = StationOf(Machine);
        Place("Timer", stand, GameEntityTag.CustomStationTimerParent);
        stand.AddCustomerPlacementBonusGenerator("Pick", false, 1, [], "", "", 1.5f, "", "", "", "");
        stand.AddNumberDeck([1], []);
        Waitress.AddPlayerAvatar();
        Open(Party(), Party());
        Wait(0.5f);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new GenerateCustomerPlacementBonusSystem(Contexts),
            new VisitCustomerPlacementBonusGeneratorSystem(Contexts),
            new PlaceBonusAtEmptyCustomerStationSystem(Contexts), new HoldCustomerPlacementBonusSystem(Contexts),
            new DelayedStationStateTransitionSystem(Contexts));
        // Uncollected loot keeps the table from being free, so the finished treat has to stay on
        // its stand.
        Table.ReplaceStationState(StationState.SpawnedLoot);

        Visit(stand);
        // The waitress is held at the stand while the treat is made. After 1.1 s she may walk
        // again, and a further visit is refused because the stand is still holding one.
        Assert.True(LevelPauseUtils.IsPathingPaused(Waitress));
        Wait(1.1f);
        Assert.Equal((StationState.Holding, false), (stand.stationState.value, Waitress.hasPausePathing));
        Visit(stand);
        Assert.True(WasDenied(stand));

        Table.ReplaceStationState(StationState.Vacant);
        // The value stays the same, but replacing the component counts as a change, so systems
        // that react to customer states look at the table again.
        Parties[0].ReplaceCustomerState(Parties[0].customerState.state);
        Step(2);
        Assert.Equal(StationState.HoldReleased, stand.stationState.value);
        // Half a coin is rounded to the even number, and so is half a heart.
        var treat = GameNodeUtils.FindFirst(Table, Game, static entity => entity.hasCustomerPlacementBonus)!;
        Assert.Equal((8, 2), (treat.customerPlacementBonus.instantCoins, treat.customerPlacementBonus.instantHearts));
        Assert.True(TapTable());

        Assert.Equal(CustomerAnimationOverrideType.Cheer, Parties[0].customerAnimationOverride.overrideType);
        // The treat is spent the moment the party sits down, while its entity stays enabled until
        // the stand is ready for a new request.
        Assert.Equal(0, treat.quantity.amount);
        Wait(1.1f);
        Assert.Equal((StationState.WaitingForRequest, false), (stand.stationState.value, treat.isEnabled));
    }
}
