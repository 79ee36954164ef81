/*
 * Queues a character's intro waypoint during setup and switches it to the outro waypoint on
 * request.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Destinations of a character at the start and end of a level.</summary>
public sealed class Destination2DComponentView : AComponentView<Destination2DComponent>
{
    [Authored] internal Waypoint2DComponentView? m_IntroWaypoint;
    [Authored] internal Waypoint2DComponentView m_OutroWaypoint;

    /// <summary>Returns -1 when there is none.</summary>
    public int GetOutroDestinationId() => m_OutroWaypoint.Entity.id.value;

    public void AddIntroWaypoint()
    {
        if (m_IntroWaypoint != null)
            DestinationUtils.AddDestinationEntityToQueue(Entity, m_IntroWaypoint.Entity);
    }

    public void ReplaceWithOutroWaypoint()
    {
        // The current destination is removed before the queue is replaced with the outro waypoint.
        DestinationUtils.Remove(Entity);
        DestinationUtils.ReplaceQueue(Entity, GetOutroDestinationId(), Contexts.sharedInstance.game);
    }

    protected override void Complete()
    {
        // Setup reads this flag only after Complete, so clearing it here keeps the authored
        // component from replacing the destination queued below.
        m_ReplaceComponentDuringSetupEnabled = false;
        AddIntroWaypoint();
    }
}
