using System.Numerics;

namespace Marrowick.Engine;

/// <summary>What lies behind a point of the screen.</summary>
internal readonly struct ScreenRay
{
    private readonly Vector3 m_Start;
    private readonly Vector3 m_Way;

    /// <param name="camera">None: the screen itself, where overlays lie.</param>
    public ScreenRay(Vector2 point, Camera? camera)
    {
        m_Start = new Vector3(point, 0);
        m_Way = Vector3.UnitZ;
        if (camera is null)
            return;
        m_Start = camera.ScreenToWorld(m_Start);
        m_Way = camera.Transform.DirectionToWorld(m_Way);
    }

    /// <summary>Where it crosses the plane of a rectangle, in the space of that; none when it runs along it.</summary>
    public Vector2? Cross(CanvasTransform place)
    {
        // What is pressed flat would lie everywhere when one looks back from it.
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
