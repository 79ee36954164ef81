using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>From the queue of taps to steps on the floor.</summary>
public sealed class NavigationSystems_DinerHotel : Feature
{
    public NavigationSystems_DinerHotel(Contexts contexts)
    {
        Reserve("AssignCollider2DWaypointsOnNavigableSystem");
        Reserve("AssignNavigableOnCollider2DWaypointsSystem");
        Reserve("AssignNavGridsToConnectorsSystem");
        Reserve("AssignNavGridsToWaypointsSystem");
        Reserve("AssignNavGridsToUndefinedAgentsSystem");
        Reserve("CancelDestinationSystem");
        Reserve("InsertElevatorIntoRouteSystem");
        Reserve("FollowDestinationQueueSystem");
        Reserve("EnableNavGridLayerSystem");
        Reserve("BlockNavGridSystem");
        Reserve("GeneratePath2DSystem");
        Reserve("FollowPath2DSystem");
        Reserve("ResumePathingSystem");
        Reserve("VisitNavGridConnectorSystem");
        Reserve("ExitNavGridConnectorSystem");
        Reserve("DestinationQueueUISystem");
    }
}
