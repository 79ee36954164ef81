using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where a figure walks by itself, when the level begins and when it is over.</summary>
public sealed class Destination2DComponentView : AComponentView<Destination2DComponent>
{
    [Authored] internal Waypoint2DComponentView? m_IntroWaypoint;
    [Authored] internal Waypoint2DComponentView? m_OutroWaypoint;

    /// <summary>-1 when there is none.</summary>
    public int GetOutroDestinationId() => m_OutroWaypoint == null ? -1 : m_OutroWaypoint.Entity.id.value;

    public void AddIntroWaypoint()
    {
        if (m_IntroWaypoint != null)
            DestinationUtils.AddDestinationEntityToQueue(Entity, m_IntroWaypoint.Entity);
    }

    public void ReplaceWithOutroWaypoint()
    {
        if (m_OutroWaypoint == null)
            return;
        DestinationUtils.Remove(Entity);
        DestinationUtils.ReplaceQueue(Entity, GetOutroDestinationId(), Contexts.sharedInstance.game);
    }

    protected override void Complete()
    {
        m_ReplaceComponentDuringSetupEnabled = false;
        AddIntroWaypoint();
    }
}
