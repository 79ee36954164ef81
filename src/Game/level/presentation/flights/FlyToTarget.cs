using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class FlyToTarget
{
    public FlyToTargetType targetType;
    public Transform? targetTransform;

    /// <summary>It lies on an overlay, while what flies to it is in the world.</summary>
    public bool targetIsInCanvas;
}
