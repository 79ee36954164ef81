/*
 * Assembles the tap stage of a seated venue as a fixed list of child systems, so the order of the
 * Add calls decides which of them sees a tap first and which finds only what the others left.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that handle taps on stations, in order of priority.</summary>
public sealed class HandleStationTapSystems_DinerHotel : Feature
{
    public HandleStationTapSystems_DinerHotel(Contexts contexts)
    {
        Add(new EarlyTapSystem(contexts));
        Add(new OnAttendantVisitedEndCustomerActivitySystem(contexts));
        Add(new OnCountdownRemovedEndCustomerActivitySystem(contexts));
        Add(new OnCustomerLeavingEndActivitySystem(contexts));
        Add(new ExpediteCustomerLeavingOnTappedSystem(contexts));
        Add(new SpawnCustomerSystem(contexts));
        Add(new CustomerLeavesAfterConsumingSystem(contexts));

        Add(new InterceptLootSpawnSystem(contexts));
        Add(new CleaningRequestStationSystem(contexts));
        Add(new ConsumeTappedIfInterceptedLootSystem(contexts));
        Add(new StationSpawnerSystem(contexts));
        Add(new LootSystems(contexts));
        Add(new RedirectTapToOccupiedContainerSystem(contexts));
        Add(new TapToCancelRuinTimerSystem(contexts));
        // Instance is read once, while the tree is built, so a controller that replaces it later
        // does not reach this system through this argument.
        Add(new TapRepairsStationSystem(contexts, StaticConfigController.Instance));
        Add(new HandleTapSystem(contexts));
    }
}
