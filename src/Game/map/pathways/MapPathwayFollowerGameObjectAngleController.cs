using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Turns something the way in which it goes.</summary>
public sealed class MapPathwayFollowerGameObjectAngleController : Component
{
    /// <summary>None: the one on its object.</summary>
    [Authored] internal MapPathwayFollower? mapPathwayFollower;

    /// <summary>None: its object.</summary>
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
