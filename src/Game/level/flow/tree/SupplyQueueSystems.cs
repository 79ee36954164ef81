using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Orders that wait to be prepared.</summary>
public sealed class SupplyQueueSystems : Feature
{
    public SupplyQueueSystems(Contexts contexts)
    {
        Add(new SpawnRequestEnqueueSystem(contexts));
        Reserve("SupplyQuantityDequeueSystem", "venues");
        Add(new SupplyDequeueSystem(contexts));
        Reserve("TicketQueueSystem", "venues");
        Reserve("TicketQueueConveyorSystem", "venues");
        Reserve("HelperBoostShouldEndSystem", "venues");
        Reserve("StartHelperBoostSystem", "venues");
        Reserve("EndHelperBoostSystem", "venues");
        Reserve("TransferTicketsToVenueHelperSystem", "venues");
        Reserve("ClearVenueHelperProcessSystem", "venues");
    }
}
