/*
 * Hands its collider to CustomerTravelPermitter while enabled and takes it back when disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the area from which guests can be seated.</summary>
public sealed class CustomerTravelPermitterCollider2D : Component
{
    [Authored] internal Collider m_ReadyToTravelBounds;

    protected override void Enabled() => CustomerTravelPermitter.Instance.ReadyToTravelBounds = m_ReadyToTravelBounds;

    protected override void Disabled()
    {
        // InstanceOrNull skips the reset when there is no permitter left to update.
        if (CustomerTravelPermitter.InstanceOrNull is { } permitter)
            permitter.ReadyToTravelBounds = null;
    }
}
