using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings a follower back to this place whenever it appears, so that the player sees him.</summary>
public sealed class MapPathwayStart : Component
{
    [Authored] internal MapPathwayFollower? follower;

    protected override void Enabled()
    {
        if (follower != null)
            follower.MoveToClosest(Transform.Position.AsVector2());
    }
}
