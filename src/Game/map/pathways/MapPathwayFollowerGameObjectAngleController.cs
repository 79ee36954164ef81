using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rotates an object in the direction of travel.</summary>
public sealed class MapPathwayFollowerGameObjectAngleController : Component
{
    /// <summary>Null for the follower on the same object.</summary>
    [Authored] internal MapPathwayFollower? mapPathwayFollower;

    /// <summary>Null for the component's own object.</summary>
    [Authored] internal SceneObject? targetGameObject;

    protected override void Started()
    {
        if (mapPathwayFollower == null)
            mapPathwayFollower = GetComponent<MapPathwayFollower>();
        if (targetGameObject == null)
            targetGameObject = SceneObject;
    }

    protected override void Frame()
    {
        if (mapPathwayFollower != null && targetGameObject != null)
            targetGameObject.Transform.Angles = new Vector3(0, 0, mapPathwayFollower.GetForwardAngle());
    }
}
