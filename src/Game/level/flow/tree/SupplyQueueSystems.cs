/*
 * Moves requests through the supply and ticket queues to the helper, and handles the helper's
 * boost between the queues and the transfer.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for orders waiting to be prepared.</summary>
public sealed class SupplyQueueSystems : Feature
{
    public SupplyQueueSystems(Contexts contexts)
    {
        Add(new SpawnRequestEnqueueSystem(contexts));
        Add(new SupplyQuantityDequeueSystem(contexts));
        Add(new SupplyDequeueSystem(contexts));
        // SupplyQueueSystems_Cooking has its own version of this one system and otherwise the same
        // list, so a change of order usually concerns both.
        Add(new TicketQueueSystem(contexts));
        Add(new TicketQueueConveyorSystem(contexts));
        Add(new HelperBoostShouldEndSystem(contexts));
        Add(new StartHelperBoostSystem(contexts));
        Add(new EndHelperBoostSystem(contexts));
        Add(new TransferTicketsToVenueHelperSystem(contexts));
        Add(new ClearVenueHelperProcessSystem(contexts));
        Add(new BoostHasTargetSystem(contexts));
    }
}
