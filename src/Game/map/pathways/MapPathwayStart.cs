using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves a follower to this position whenever the object is enabled, so that the player sees it.</summary>
public sealed class MapPathwayStart : Component
{
    [Authored] internal MapPathwayFollower follower;

    protected override void Enabled() => follower.MoveToClosest(Transform.Position.AsVector2());
}
