using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for requests to the helper of a cooking venue, and for what the helper has made.</summary>
public sealed class SupplyQueueSystems_Cooking : Feature
{
    public SupplyQueueSystems_Cooking(Contexts contexts)
    {
        Add(new SpawnRequestEnqueueSystem(contexts));
        Add(new SupplyQuantityDequeueSystem(contexts));
        Add(new SupplyDequeueSystem(contexts));
        Add(new TicketQueueSystem_Cooking(contexts));
        Add(new TicketQueueConveyorSystem(contexts));
        Add(new HelperBoostShouldEndSystem(contexts));
        Add(new StartHelperBoostSystem(contexts));
        Add(new EndHelperBoostSystem(contexts));
        Add(new TransferTicketsToVenueHelperSystem(contexts));
        Add(new ClearVenueHelperProcessSystem(contexts));
        Add(new BoostHasTargetSystem(contexts));
    }
}
