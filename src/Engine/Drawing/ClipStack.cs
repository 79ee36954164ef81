using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// The active clip areas of a batch. Triangles are cut at the edges, so that clipped and unclipped shapes can share a
/// draw call.
/// </summary>
internal sealed class ClipStack
{
    private const int EdgesOfArea = 4;

    /// <summary>Edge lines in world space. Points inside have a distance of 0 or more.</summary>
    private readonly List<Vector3> m_Edges = [];

    /// <summary>Edges that the current shape crosses.</summary>
    private readonly List<Vector3> m_Crossed = [];

    private int[] m_Polygon = new int[8];
    private int[] m_Rest = new int[8];

    public void Push(Rect area, in Matrix4x4 toWorld)
    {
        var origin = ToWorld(area.Min, toWorld);
        var right = ToWorld(area.Min with { X = area.Max.X }, toWorld) - origin;
        var up = ToWorld(area.Min with { Y = area.Max.Y }, toWorld) - origin;
        // Negative for a mirrored area, 0 for an empty one.
        var turn = right.X * up.Y - right.Y * up.X;
        if (turn == 0)
            right = up = Vector2.Zero;
        AddEdge(origin, right, turn);
        AddEdge(origin + right, up, turn);
        AddEdge(origin + right + up, -right, turn);
        AddEdge(origin + up, -up, turn);
    }

    public void Pop() => m_Edges.RemoveRange(m_Edges.Count - EdgesOfArea, EdgesOfArea);

    public ClipResult Test(ReadOnlySpan<Vertex> vertices)
    {
        m_Crossed.Clear();
        foreach (var edge in m_Edges)
        {
            var (least, most) = (float.MaxValue, float.MinValue);
            foreach (ref readonly var vertex in vertices)
            {
                var distance = DistanceFrom(edge, vertex);
                least = Math.Min(least, distance);
                most = Math.Max(most, distance);
            }
            if (most <= 0)
                return ClipResult.Outside;
            if (least < 0)
                m_Crossed.Add(edge);
        }
        return m_Crossed.Count == 0 ? ClipResult.Inside : ClipResult.Cut;
    }

    /// <summary>
    /// Adds the visible parts of triangles. Call it when <see cref="Test"/> returns <see cref="ClipResult.Cut"/>.
    /// </summary>
    /// <param name="first">Index of the first vertex, to which the corners are relative.</param>
    public void Cut(ReadOnlySpan<int> corners, int first, Shape target)
    {
        // Each edge can add one corner, plus one by rounding errors.
        if (m_Polygon.Length < 3 + m_Crossed.Count * 2)
        {
            m_Polygon = new int[3 + m_Crossed.Count * 2];
            m_Rest = new int[3 + m_Crossed.Count * 2];
        }
        for (var i = 0; i < corners.Length; i += 3)
        {
            for (var corner = 0; corner < 3; corner++)
                m_Polygon[corner] = first + corners[i + corner];
            var count = 3;
            foreach (var edge in m_Crossed)
                count = CutPolygon(edge, count, target);
            for (var corner = 2; corner < count; corner++)
                target.AddTriangle(m_Polygon[0], m_Polygon[corner - 1], m_Polygon[corner]);
        }
    }

    /// <returns>Number of remaining corners.</returns>
    private int CutPolygon(Vector3 edge, int count, Shape target)
    {
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var (here, next) = (m_Polygon[i], m_Polygon[(i + 1) % count]);
            var distance = DistanceFrom(edge, target.Vertices[here]);
            var nextDistance = DistanceFrom(edge, target.Vertices[next]);
            if (distance >= 0)
                m_Rest[left++] = here;
            if (distance < 0 != nextDistance < 0)
            {
                var share = distance / (distance - nextDistance);
                m_Rest[left++] = target.Add(Vertex.Mix(target.Vertices[here], target.Vertices[next], share));
            }
        }
        (m_Polygon, m_Rest) = (m_Rest, m_Polygon);
        return left;
    }

    private void AddEdge(Vector2 start, Vector2 way, float turn)
    {
        var inwards = new Vector2(-way.Y, way.X) * MathF.Sign(turn);
        m_Edges.Add(new Vector3(inwards, -Vector2.Dot(inwards, start)));
    }

    private static float DistanceFrom(Vector3 edge, in Vertex vertex) =>
        edge.X * vertex.Position.X + edge.Y * vertex.Position.Y + edge.Z;

    private static Vector2 ToWorld(Vector2 point, in Matrix4x4 toWorld) => Vector2.Transform(point, toWorld);
}
