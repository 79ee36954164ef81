using System.Numerics;

namespace Marrowick.Engine;

/// <summary>An object under a finger.</summary>
/// <param name="Camera">The camera that shows it; null for overlays.</param>
public readonly record struct RayHit(SceneObject Target, RayCaster Caster, Camera? Camera, Vector3 WorldPoint)
{
    /// <summary>Position in the camera's drawing order.</summary>
    internal UInt128 DrawingKey { get; init; }

    /// <summary>Drawing order within a sorting group, whose members share a <see cref="DrawingKey"/>.</summary>
    internal UInt128 InnerKey { get; init; }

    /// <summary>False when a hook has destroyed the target or disabled its caster since the hit.</summary>
    internal bool IsValid => Target != null && Target.IsActiveInTree && Caster.IsOn;

    /// <summary>Compares by camera, then drawing order, then position in the tree.</summary>
    public bool IsInFrontOf(in RayHit other)
    {
        var order = (DepthOf(Camera), DrawingKey, InnerKey)
            .CompareTo((DepthOf(other.Camera), other.DrawingKey, other.InnerKey));
        return order != 0 ? order > 0 : Target.ComesAfter(other.Target);
    }

    /// <summary>Overlays are drawn last.</summary>
    private static long DepthOf(Camera? camera) =>
        camera is null ? long.MaxValue : (long)camera.Depth << 32 | (uint)camera.Id;
}
