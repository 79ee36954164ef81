using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What flies to a target: a template with a <see cref="SimpleFlyToHUDMovementController"/>.</summary>
public sealed class EmitPrefab
{
    public FlyToTargetType targetType;
    public SceneObject? emitPrefab;
}
