using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Template of what flies to a target. Needs a <see cref="SimpleFlyToHUDMovementController"/>.</summary>
public sealed class EmitPrefab
{
    public FlyToTargetType targetType;
    public SceneObject? emitPrefab;
}
