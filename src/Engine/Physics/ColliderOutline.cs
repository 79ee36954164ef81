using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Outline of a collider or a part of it, in world space. A circle is one point with a radius.</summary>
/// <param name="isClosed">True for an area, false for an open line.</param>
internal sealed class ColliderOutline(bool isClosed)
{
    private Vector2[] m_Points = [];
    private float m_Radius;

    /// <summary>Cached input: the outline is only calculated again when it has changed.</summary>
    private Vector2[] m_Given = [];
    private (Vector2 Offset, float Radius, Matrix4x4 ToWorld) m_GivenPlace;

    /// <summary>Incremented with every change.</summary>
    public int Version { get; private set; }

    public Vector2 Min { get; private set; }

    public Vector2 Max { get; private set; }

    public ReadOnlySpan<Vector2> Points => m_Points;

    /// <summary>0 for everything except a circle.</summary>
    public float Radius => m_Radius;

    public bool IsClosed => isClosed;

    private int EdgeCount => m_Points.Length - (isClosed || m_Points.Length == 1 ? 0 : 1);

    /// <param name="offset">Added to all points.</param>
    /// <param name="radius">In the owner's space; multiplied with the larger scale.</param>
    public void Place(ReadOnlySpan<Vector2> points, Vector2 offset, in Matrix4x4 toWorld, float radius = 0)
    {
        if (Version > 0 && offset == m_GivenPlace.Offset && radius == m_GivenPlace.Radius
            && toWorld == m_GivenPlace.ToWorld && points.SequenceEqual(m_Given))
            return;
        Version++;
        m_GivenPlace = (offset, radius, toWorld);
        if (m_Points.Length != points.Length)
            (m_Points, m_Given) = (new Vector2[points.Length], new Vector2[points.Length]);
        points.CopyTo(m_Given);
        var (right, up) = (new Vector2(toWorld.M11, toWorld.M12), new Vector2(toWorld.M21, toWorld.M22));
        m_Radius = radius * Math.Max(right.Length(), up.Length());
        (Min, Max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < points.Length; i++)
        {
            m_Points[i] = Vector2.Transform(points[i] + offset, toWorld);
            Min = Vector2.Min(Min, m_Points[i] - new Vector2(m_Radius));
            Max = Vector2.Max(Max, m_Points[i] + new Vector2(m_Radius));
        }
    }

    public bool Contains(Vector2 point)
    {
        if (!isClosed || point.X < Min.X || point.Y < Min.Y || point.X > Max.X || point.Y > Max.Y)
            return false;
        if (m_Points.Length == 1)
            return Vector2.DistanceSquared(point, m_Points[0]) <= m_Radius * m_Radius;
        // Point in polygon test: a ray from an inner point to the right crosses the outline an odd number of times.
        var isInside = false;
        for (var i = 0; i < EdgeCount; i++)
        {
            var (a, b) = EdgeAt(i);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>Returns the distance at which a ray hits the outline: 0 from inside, infinity for a miss.</summary>
    /// <param name="direction">Has a length of 1.</param>
    public float Cast(Vector2 origin, Vector2 direction)
    {
        if (Contains(origin))
            return 0;
        if (m_Points.Length == 1)
            return CastAtCircle(m_Points[0] - origin, direction);
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < EdgeCount; i++)
        {
            var (a, b) = EdgeAt(i);
            if (Crossing(origin, direction, a, b - a) is { X: >= 0, Y: >= 0 and <= 1 } crossing)
                nearest = Math.Min(nearest, crossing.X);
        }
        return nearest;
    }

    public ColliderDistance DistanceTo(ColliderOutline other)
    {
        if (Contains(other.m_Points[0]))
            return new ColliderDistance(0, other.m_Points[0], other.m_Points[0]);
        if (other.Contains(m_Points[0]))
            return new ColliderDistance(0, m_Points[0], m_Points[0]);
        var (own, theirs) = (Vector2.Zero, new Vector2(float.PositiveInfinity));
        for (var i = 0; i < EdgeCount; i++)
        {
            for (var j = 0; j < other.EdgeCount; j++)
            {
                var pair = FindNearest(EdgeAt(i), other.EdgeAt(j));
                if (Vector2.DistanceSquared(pair.A, pair.B) < Vector2.DistanceSquared(own, theirs))
                    (own, theirs) = pair;
            }
        }
        var gap = Vector2.Distance(own, theirs);
        if (gap <= m_Radius + other.m_Radius)
            return new ColliderDistance(0, own, own);
        var way = (theirs - own) / gap;
        return new ColliderDistance(
            gap - m_Radius - other.m_Radius, own + way * m_Radius, theirs - way * other.m_Radius);
    }

    private float CastAtCircle(Vector2 toCentre, Vector2 direction)
    {
        var along = Vector2.Dot(toCentre, direction);
        var inside = m_Radius * m_Radius - (toCentre.LengthSquared() - along * along);
        return along >= 0 && inside >= 0 ? along - MathF.Sqrt(inside) : float.PositiveInfinity;
    }

    private (Vector2 A, Vector2 B) EdgeAt(int i) => (m_Points[i], m_Points[(i + 1) % m_Points.Length]);

    private static (Vector2 A, Vector2 B) FindNearest((Vector2 A, Vector2 B) one, (Vector2 A, Vector2 B) other)
    {
        var way = one.B - one.A;
        if (Crossing(one.A, way, other.A, other.B - other.A) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } crossing)
            return (one.A + way * crossing.X, one.A + way * crossing.X);
        // Line segments that do not cross are closest at one of their ends.
        ReadOnlySpan<(Vector2 A, Vector2 B)> pairs =
        [
            (one.A, PointNear(one.A, other)), (one.B, PointNear(one.B, other)),
            (PointNear(other.A, one), other.A), (PointNear(other.B, one), other.B),
        ];
        var nearest = pairs[0];
        foreach (var pair in pairs)
        {
            if (Vector2.DistanceSquared(pair.A, pair.B) < Vector2.DistanceSquared(nearest.A, nearest.B))
                nearest = pair;
        }
        return nearest;
    }

    private static Vector2 PointNear(Vector2 point, (Vector2 A, Vector2 B) edge)
    {
        var way = edge.B - edge.A;
        var length = way.LengthSquared();
        return length == 0 ? edge.A : edge.A + way * Math.Clamp(Vector2.Dot(point - edge.A, way) / length, 0, 1);
    }

    /// <summary>Returns where two lines cross, as fractions of their vectors; NaN when they are parallel.</summary>
    private static Vector2 Crossing(Vector2 a, Vector2 wayA, Vector2 b, Vector2 wayB)
    {
        var turn = Cross(wayA, wayB);
        return new Vector2(Cross(b - a, wayB), Cross(b - a, wayA)) / (turn == 0 ? float.NaN : turn);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
