using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests come to the counter by themselves, and leave their pay there.</summary>
public sealed class HandleStationTapSystems_Cooking : Feature
{
    public HandleStationTapSystems_Cooking(Contexts contexts)
    {
        Reserve("ScheduleCustomerSpawnSystem", "cooking");
        Add(new SpawnCustomerSystem(contexts));
        Reserve("TravelToCustomerStationOnSpawnSystem", "cooking");
        Add(new CustomerLeavesAfterConsumingSystem(contexts));
        Add(new LootSystems(contexts));
        Add(new CustomerOccupiesStationOnVisitedSystem(contexts));
    }
}
