/*
 * Plays one level from the first guest to the end with the complete set of systems, where the
 * other customer tests run chosen ones. The constructor adds what those systems need beyond the
 * scene of GuestTest: effect templates, loot spot, positions and walking speed. The test then acts
 * as a player through Tap and uses Await to let the level run until a party reaches a given state.
 */
using System.Numerics;

namespace Marrowick.Game.Tests;

/// <summary>Runs a whole level with all systems of a diner, with one table and one station.</summary>
public sealed class TinyLevelTests : GuestTest
{
    private readonly GameEntity m_Machine;
    private bool m_HasEnded;

    public TinyLevelTests()
    {
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        Template(DestinationUtils.CheckMarkAsset);
        // These dishes have no pictures.
        ExpectErrors($"[{AssetInBundle.kInGameBundle}/]");
        Template("Loot");
        Template(AssetInBundle.kSupplyWithPlate);
        Template("hearts_gain_anim", effect => effect.AddComponent<FlashAnimController>());
        Template("hearts_lose_anim", effect => effect.AddComponent<FlashAnimController>());
        Place("Bubble", Table, GameEntityTag.CustomerRequestLocation);
        Place("Meter", Table, GameEntityTag.CustomerHappinessMeterLocation);
        Table.AddLootSpawn(Place("Spot", Table).id.value);
        Table.AddStationState(StationState.Vacant);
        m_Machine = StationOf(Machine);
        m_Machine.isInstantDispenserStation = true;
        Waitress.isAttendant = true;
        Waitress.isMoveToTap = true;
        Waitress.AddPathFollowSpeed(4);
        // Table, waitress and machine stand in a row at x = 0, 1 and 2, so she has to walk one
        // unit to either side.
        foreach (var (x, thing) in new[] { Table, Waitress, m_Machine }.Index())
            GameTransformUtils.SetEntityPosition2d(thing, new Vector2(x, 0));
        Table.AddNavigable(null);
        m_Machine.AddNavigable(null);
        // The end of the level is noticed through its event, so the observer must be registered
        // before the level runs.
        GameEventManager.AddObserver<VenueLevelEnded>(_ => m_HasEnded = true);
    }

    [Fact]
    public void One_party_is_served_and_pays_one_is_neglected_and_then_the_level_is_over()
    {
        // The first party has no decay and cannot be lost by waiting. The second loses patience by
        // itself, and as the last in the list its long delay does not hold up the end of the
        // level.
        Deal(Party(happiness: 100, decay: 0, dish: Coffee), Party(happiness: 50, delay: 600000, dish: Coffee));
        Run(new InputSystems(Contexts), new VenueSystems_DinerHotel(Contexts));
        LevelOutroController.InstanceOrNull?.Destroy();
        Game.isLevelStarted = true;
        Wait(1.5f);
        // Both are kept now, since the indexes in Parties shift when the first one leaves.
        var (served, neglected) = (Parties[0], Parties[1]);

        Tap(Table);
        Await(served, CustomerState.WaitingForRequest);
        Tap(m_Machine);
        // Comes one step after the tap on the machine, before the waitress can have covered the
        // way, so she has to take the two errands in order.
        Tap(Table);
        Await(served, CustomerState.Consuming);
        Await(served, CustomerState.None);
        Wait(1);
        // The payment lies on the table and counts as collected only after the next tap.
        Assert.Equal((StationState.SpawnedLoot, 0), (Table.stationState.value, Stats.coinsCollected));

        Tap(Table);
        Wait(0.5f);
        // The tap before this one cleared the loot; this one seats the second party at the freed
        // table.
        Tap(Table);
        Await(neglected, CustomerState.WaitingForRequest);
        Await(neglected, CustomerState.Leaving);
        // A party that is still leaving keeps the level open; it ends within the following second.
        Assert.False(m_HasEnded);
        Wait(1);

        Assert.Equal((true, StationState.Vacant), (m_HasEnded, Table.stationState.value));
        Assert.Equal((1, 1, 1), (Stats.customersServed, Stats.customersLost, Stats.suppliesServed[Coffee]));
        Assert.Equal(1, Stats.coinsCollected);
    }

    private void Tap(GameEntity place)
    {
        place.isTapped = true;
        Step();
    }

    private void Await(GameEntity party, CustomerState state)
    {
        // Looks at the state before each step and gives up after 300, so a state that never comes
        // fails the assertion below with the actual one instead of hanging. A state that begins
        // and ends within one step would be missed.
        for (var frames = 0; frames < 300 && !CustomerUtils.HasCustomerState(party, state); frames++)
            Step();
        Assert.Equal(state, CustomerUtils.GetCustomerState(party));
    }
}
