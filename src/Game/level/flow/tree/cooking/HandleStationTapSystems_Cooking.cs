using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Systems that handle taps in cooking venues, where guests come to the counter by themselves and leave their payment
/// there.
/// </summary>
public sealed class HandleStationTapSystems_Cooking : Feature
{
    public HandleStationTapSystems_Cooking(Contexts contexts)
    {
        Add(new ScheduleCustomerSpawnSystem(contexts));
        Add(new SpawnCustomerSystem(contexts));
        Add(new TravelToCustomerStationOnSpawnSystem(contexts));
        Add(new CustomerLeavesAfterConsumingSystem(contexts));
        Add(new LootSystems(contexts));
        Add(new CustomerOccupiesStationOnVisitedSystem(contexts));
    }
}
