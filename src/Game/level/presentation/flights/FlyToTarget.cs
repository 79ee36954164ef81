using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class FlyToTarget
{
    public FlyToTargetType targetType;
    public Transform? targetTransform;

    /// <summary>True when the target is on a canvas overlay and the flying objects are in the world.</summary>
    public bool targetIsInCanvas;
}
