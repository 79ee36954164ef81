/*
 * Turns destinations into movement in stages that hand over through the shared contexts: grids are
 * assigned first, then destinations are cancelled, extended and taken from the queue, and finally
 * paths are generated and followed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for walking, from queued taps to movement.</summary>
public sealed class NavigationSystems_DinerHotel : Feature
{
    public NavigationSystems_DinerHotel(Contexts contexts)
    {
        Add(new AssignCollider2DWaypointsOnNavigableSystem(contexts));
        Add(new AssignNavigableOnCollider2DWaypointsSystem(contexts));
        Add(new AssignNavGridsToConnectorsSystem(contexts));
        Add(new AssignNavGridsToWaypointsSystem(contexts));
        Add(new AssignNavGridsToUndefinedAgentsSystem(contexts));
        // The instance that runs is also the one kept in the property, which lets the owner of the
        // tree reach it.
        Add(CancelDestination = new CancelDestinationSystem(contexts));
        Add(new InsertElevatorIntoRouteSystem(contexts));
        Add(new FollowDestinationQueueSystem(contexts));
        Add(new EnableNavGridLayerSystem(contexts));
        Add(new BlockNavGridSystem(contexts));
        // Must stay ahead of FollowPath2DSystem, or a new path would be followed one frame late.
        Add(new GeneratePath2DSystem(contexts));
        Add(new FollowPath2DSystem(contexts));
        Add(new ResumePathingSystem(contexts));
        Add(new VisitNavGridConnectorSystem(contexts));
        Add(new ExitNavGridConnectorSystem(contexts));
        Add(new DestinationQueueUISystem(contexts));
    }

    public CancelDestinationSystem CancelDestination { get; }
}
