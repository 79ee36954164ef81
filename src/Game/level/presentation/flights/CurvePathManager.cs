using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Path of connected cubic curves. The children of its template are the waypoints; each except the first has its two
/// control points as children. Current positions are used, so scaling the template stretches the path.
/// </summary>
public sealed partial class CurvePathManager : Component
{
    /// <summary>Parent of templates.</summary>
    public Transform? wayPointsLocation;

    private WayPoint[] m_WayPoints = [];
    private Transform? m_WayPointsRoot;

    public bool HasRoot => m_WayPointsRoot != null;

    public static Vector3 CalculateLinearBezierPoint(float t, Vector3 p0, Vector3 p1) => p0 + (p1 - p0) * t;

    public static Vector3 CalculateQuadraticBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        var u = 1 - t;
        return u * u * p0 + 2 * u * t * p1 + t * t * p2;
    }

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

    /// <summary>Interpolates between two values, decelerating towards the end.</summary>
    public static float EaseOutCirc(float start, float end, float value) =>
        (end - start) * MathF.Sqrt(1 - (value - 1) * (value - 1)) + start;

    /// <summary>Loads the existing template, unless one is already loaded.</summary>
    /// <returns>False when there is no path.</returns>
    public bool LoadWayPoints() =>
        HasRoot ? GetPathCount() > 0
        : wayPointsLocation != null && wayPointsLocation.SceneObject.Children is [var first, ..] && LoadWayPoints(first);

    /// <returns>False when the template has fewer than two waypoints.</returns>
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

    /// <summary>Returns the number of curves.</summary>
    public int GetPathCount() => HasRoot ? Math.Max(m_WayPoints.Length - 1, 0) : 0;

    public Transform? GetStartPoint() => m_WayPoints.Length > 0 ? m_WayPoints[0].wayPt : null;

    /// <summary>Returns the index of the curve at this point of the path, and the relative position on it.</summary>
    public int GetCurrentWayPoint(float t, out float percentage)
    {
        var curve = Math.Min((int)t, GetPathCount() - 1);
        percentage = Math.Min(t - curve, 1);
        return curve;
    }

    /// <summary>Removes the path. A pooled one returns to its pool.</summary>
    public void ClearWayPoints()
    {
        if (m_WayPointsRoot == null)
            return;
        if (GameEntityLink.GetLinkedEntity(m_WayPointsRoot.SceneObject) is { } entity)
            EntityAssetPoolerUtils.Remove(entity);
        else
            m_WayPointsRoot.SceneObject.Destroy();
        (m_WayPointsRoot, m_WayPoints) = (null, []);
    }

    /// <summary>Scales the path horizontally and vertically, so that it ends at the target.</summary>
    public void EndAt(Vector3 target)
    {
        if (m_WayPointsRoot != null && GetPathCount() > 0)
            AdjustWayPointsScale((target - m_WayPointsRoot.Position).AsVector2() / GetRadio());
    }

    /// <summary>Returns the original end position.</summary>
    public Vector2 GetRadio() => m_WayPoints[^1].wayPt.LocalPosition.AsVector2();

    public void AdjustWayPointsScale(Vector2 radio)
    {
        if (m_WayPointsRoot != null)
            SetGlobalScale(m_WayPointsRoot, new Vector3(radio, 1));
    }

    public static void SetGlobalScale(Transform transform, Vector3 scale)
    {
        transform.LocalScale = Vector3.One;
        transform.LocalScale = scale / transform.Scale;
    }

    /// <param name="t">The integer part is the index of the curve, the fraction the position on it.</param>
    public Vector3 GetCurrentPosition(float t, out Vector3 derivative)
    {
        var curve = GetCurrentWayPoint(t, out var along);
        var end = m_WayPoints[curve + 1];
        var (p0, p1, p2, p3) =
            (m_WayPoints[curve].wayPt.Position, end.ctrlPt1!.Position, end.ctrlPt2!.Position, end.wayPt.Position);
        derivative = CalculateCubicBezierDerivative(along, p0, p1, p2, p3);
        return CalculateCubicBezierPoint(along, p0, p1, p2, p3);
    }
}
