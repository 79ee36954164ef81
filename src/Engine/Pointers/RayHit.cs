using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Something that lies under a finger.</summary>
/// <param name="Camera">Through which it is seen; none for overlays.</param>
public readonly record struct RayHit(SceneObject Target, RayCaster Caster, Camera? Camera, Vector3 WorldPoint)
{
    /// <summary>The place of what was drawn there among all that the camera draws.</summary>
    internal UInt128 DrawingKey { get; init; }

    /// <summary>Its place within what is drawn there as a whole.</summary>
    internal UInt128 InnerKey { get; init; }

    /// <summary>A handler may have ended it, or switched its caster off, since it was hit.</summary>
    internal bool IsValid => Target != null && Target.IsActiveInTree && Caster.IsOn;

    /// <summary>The order of drawing decides: by camera, then by what that draws, then by the tree.</summary>
    internal bool IsInFrontOf(in RayHit other)
    {
        var order = (DepthOf(Camera), DrawingKey, InnerKey)
            .CompareTo((DepthOf(other.Camera), other.DrawingKey, other.InnerKey));
        return order != 0 ? order > 0 : Target.ComesAfter(other.Target);
    }

    /// <summary>Overlays are drawn last.</summary>
    private static long DepthOf(Camera? camera) =>
        camera is null ? long.MaxValue : (long)camera.Depth << 32 | (uint)camera.Id;
}
