using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Orders that wait to be prepared.</summary>
public sealed class SupplyQueueSystems : Feature
{
    public SupplyQueueSystems(Contexts contexts)
    {
        Reserve("SpawnRequestEnqueueSystem");
        Reserve("SupplyQuantityDequeueSystem");
        Reserve("SupplyDequeueSystem");
        Reserve("TicketQueueSystem");
        Reserve("TicketQueueConveyorSystem");
        Reserve("HelperBoostShouldEndSystem");
        Reserve("StartHelperBoostSystem");
        Reserve("EndHelperBoostSystem");
        Reserve("TransferTicketsToVenueHelperSystem");
        Reserve("ClearVenueHelperProcessSystem");
    }
}
