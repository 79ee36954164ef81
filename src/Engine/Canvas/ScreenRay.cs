using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Ray from a point of the screen into the scene.</summary>
internal readonly struct ScreenRay
{
    private readonly Vector3 m_Start;
    private readonly Vector3 m_Way;

    /// <param name="camera">Null for overlays, which lie on the screen itself.</param>
    public ScreenRay(Vector2 point, Camera? camera)
    {
        m_Start = new Vector3(point, 0);
        m_Way = Vector3.UnitZ;
        if (camera is null)
            return;
        m_Start = camera.ScreenToWorld(m_Start);
        m_Way = camera.Transform.DirectionToWorld(m_Way);
    }

    /// <summary>
    /// Intersection with the plane of a rectangle, in its space. Null when the ray is parallel to it.
    /// </summary>
    public Vector2? Cross(CanvasTransform place)
    {
        // A scale of 0 has no inverse.
        if (place.Scale is { X: 0 } or { Y: 0 })
            return null;
        var way = place.VectorFromWorld(m_Way);
        if (way.Z == 0)
            return null;
        var start = place.FromWorld(m_Start);
        var point = start - way * (start.Z / way.Z);
        return new Vector2(point.X, point.Y);
    }
}
