using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the part of the floor from which guests can be shown to a table.</summary>
public sealed class CustomerTravelPermitterCollider2D : Component
{
    [Authored] internal Collider? m_ReadyToTravelBounds;

    protected override void Enabled() => CustomerTravelPermitter.Instance.ReadyToTravelBounds = m_ReadyToTravelBounds;

    protected override void Disabled()
    {
        if (CustomerTravelPermitter.InstanceOrNull is { } permitter)
            permitter.ReadyToTravelBounds = null;
    }
}
