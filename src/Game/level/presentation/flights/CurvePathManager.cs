using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A chain of cubic curves. Its template's children are the waypoints, and each after the first has its two control
/// points as children. They are read where they are now, so scaling the template stretches the path.
/// </summary>
public sealed class CurvePathManager : Component
{
    /// <summary>Where templates are put.</summary>
    public Transform? wayPointsLocation;

    private WayPoint[] m_WayPoints = [];
    private Transform? m_WayPointsRoot;

    public bool HasRoot => m_WayPointsRoot != null;

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public static Vector3 CalculateCubicBezierDerivative(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        var u = 1 - t;
        return 3 * u * u * (p1 - p0) + 6 * u * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }

    /// <returns>False when it has less than two waypoints, and so is no path.</returns>
    public bool LoadWayPoints(SceneObject template)
    {
        template.SetParent(wayPointsLocation == null ? SceneObject : wayPointsLocation.SceneObject, keepWorld: false);
        m_WayPointsRoot = template.Transform;
        m_WayPoints =
        [
            .. template.Children.Select((point, i) => i == 0
                ? new WayPoint(point.Transform, null, null)
                : new WayPoint(point.Transform, point.Children[0].Transform, point.Children[1].Transform)),
        ];
        return GetPathCount() > 0;
    }

    /// <summary>The number of curves.</summary>
    public int GetPathCount() => HasRoot ? Math.Max(m_WayPoints.Length - 1, 0) : 0;

    /// <summary>Stretches the path, in each direction by itself, until it ends there.</summary>
    public void EndAt(Vector3 target)
    {
        if (m_WayPointsRoot == null || GetPathCount() == 0)
            return;
        m_WayPointsRoot.LocalScale = Vector3.One;
        var (wanted, authored) = (m_WayPointsRoot.FromWorld(target), m_WayPoints[^1].wayPt.LocalPosition);
        m_WayPointsRoot.LocalScale = new Vector3(wanted.X / authored.X, wanted.Y / authored.Y, 1);
    }

    /// <param name="t">Its whole part names the curve, the rest says how far along that.</param>
    public Vector3 GetCurrentPosition(float t, out Vector3 derivative)
    {
        var curve = Math.Min((int)t, GetPathCount() - 1);
        var (along, end) = (Math.Min(t - curve, 1), m_WayPoints[curve + 1]);
        var (p0, p1, p2, p3) =
            (m_WayPoints[curve].wayPt.Position, end.ctrlPt1!.Position, end.ctrlPt2!.Position, end.wayPt.Position);
        derivative = CalculateCubicBezierDerivative(along, p0, p1, p2, p3);
        return CalculateCubicBezierPoint(along, p0, p1, p2, p3);
    }
}
