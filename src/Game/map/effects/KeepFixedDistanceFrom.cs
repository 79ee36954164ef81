/*
 * Puts its object back at the given radius from the target in LateFrame, along the direction it
 * currently has from there.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps a fixed distance from another object.</summary>
public sealed class KeepFixedDistanceFrom : Component
{
    private const float MinLength = 0.00001f;

    [Authored] internal SceneObject target;
    [Authored] internal float radius;

    protected override void LateFrame()
    {
        var way = Transform.Position - target.Transform.Position;
        // At the target itself there is no direction to keep.
        if (way.LengthSquared() <= float.Epsilon)
            return;
        var direction = way.Length() <= MinLength ? Vector3.Zero : Vector3.Normalize(way);
        Transform.Position = target.Transform.Position + direction * radius;
    }
}
