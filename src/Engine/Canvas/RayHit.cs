using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Something that lies under a finger.</summary>
/// <param name="Camera">Through which it is seen; none for overlays.</param>
public readonly record struct RayHit(SceneObject Target, RayCaster Caster, Camera? Camera, Vector3 WorldPoint)
{
    /// <summary>Greater ones lie in front: by camera, then by what that draws, then by the place inside of it.</summary>
    internal (long Camera, UInt128 Shown, int Place) Front { get; init; }

    /// <summary>A handler may have ended it, or switched its caster off, since it was hit.</summary>
    internal bool IsValid => Target != null && Target.IsActiveInTree && Caster.IsOn;

    /// <summary>The order in which cameras draw; overlays are drawn last.</summary>
    internal static long PlaceOf(Camera? camera) =>
        camera is null ? long.MaxValue : (long)camera.Depth << 32 | (uint)camera.Id;
}
