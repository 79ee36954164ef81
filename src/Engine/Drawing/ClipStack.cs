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

    /// <summary>
    /// Lines in world space, one for each edge at which shapes fade out. The distance is 0 at the edge, and 1 where shapes
    /// are opaque.
    /// </summary>
    private readonly List<Vector3> m_Fades = [];

    /// <summary>Number of fades before each active area.</summary>
    private readonly List<int> m_FadesBefore = [];

    /// <summary>Fades that the current shape reaches.</summary>
    private readonly List<Vector3> m_Faded = [];

    private int[] m_Polygon = new int[8];
    private int[] m_Rest = new int[8];
    private int[] m_Strip = new int[8];

    /// <param name="fade">Distances from the edges over which shapes fade out.</param>
    public void Push(Rect area, Edges fade, in Matrix4x4 toWorld)
    {
        var origin = ToWorld(area.Min, toWorld);
        var right = ToWorld(area.Min with { X = area.Max.X }, toWorld) - origin;
        var up = ToWorld(area.Min with { Y = area.Max.Y }, toWorld) - origin;
        // Negative for a mirrored area, 0 for an empty one.
        var turn = right.X * up.Y - right.Y * up.X;
        if (turn == 0)
            right = up = Vector2.Zero;
        m_FadesBefore.Add(m_Fades.Count);
        AddEdge(origin, right, turn, up * (fade.Bottom / area.Height));
        AddEdge(origin + right, up, turn, -right * (fade.Right / area.Width));
        AddEdge(origin + right + up, -right, turn, -up * (fade.Top / area.Height));
        AddEdge(origin + up, -up, turn, right * (fade.Left / area.Width));
    }

    public void Pop()
    {
        m_Edges.RemoveRange(m_Edges.Count - EdgesOfArea, EdgesOfArea);
        m_Fades.RemoveRange(m_FadesBefore[^1], m_Fades.Count - m_FadesBefore[^1]);
        m_FadesBefore.RemoveAt(m_FadesBefore.Count - 1);
    }

    public ClipResult Test(ReadOnlySpan<Vertex> vertices)
    {
        m_Crossed.Clear();
        m_Faded.Clear();
        foreach (var edge in m_Edges)
        {
            var (least, most) = Range(edge, vertices);
            if (most <= 0)
                return ClipResult.Outside;
            if (least < 0)
                m_Crossed.Add(edge);
        }
        foreach (var fade in m_Fades)
        {
            if (Range(fade, vertices).Least < 1)
                m_Faded.Add(fade);
        }
        return m_Crossed.Count + m_Faded.Count == 0 ? ClipResult.Inside : ClipResult.Cut;
    }

    /// <summary>
    /// Adds the visible parts of triangles. Call it when <see cref="Test"/> returns <see cref="ClipResult.Cut"/>.
    /// </summary>
    /// <param name="first">Index of the first vertex, to which the corners are relative.</param>
    public void Cut(ReadOnlySpan<int> corners, int first, Shape target)
    {
        // Each line can add one corner, plus one by rounding errors.
        var most = 3 + (m_Crossed.Count + m_Faded.Count) * 2;
        if (m_Polygon.Length < most)
            (m_Polygon, m_Rest, m_Strip) = (new int[most], new int[most], new int[most]);
        for (var i = 0; i < corners.Length; i += 3)
        {
            for (var corner = 0; corner < 3; corner++)
                m_Polygon[corner] = first + corners[i + corner];
            var count = 3;
            foreach (var edge in m_Crossed)
                count = CutPolygon(edge, count, target).Left;
            // The strip that fades is separate, so that its alpha changes evenly.
            foreach (var fade in m_Faded)
            {
                (count, var strip) = CutPolygon(fade with { Z = fade.Z - 1 }, count, target);
                AddPolygon(m_Strip, strip, target);
            }
            AddPolygon(m_Polygon, count, target);
        }
    }

    /// <summary>Fades vertices near the edges. Call it after <see cref="Cut"/>.</summary>
    public void Fade(Span<Vertex> vertices)
    {
        foreach (var fade in m_Faded)
        {
            foreach (ref var vertex in vertices)
                vertex.Colour *= (PackedColour)Colour.White.WithAlpha(DistanceFrom(fade, vertex));
        }
    }

    private static void AddPolygon(int[] corners, int count, Shape target)
    {
        for (var corner = 2; corner < count; corner++)
            target.AddTriangle(corners[0], corners[corner - 1], corners[corner]);
    }

    private static (float Least, float Most) Range(Vector3 edge, ReadOnlySpan<Vertex> vertices)
    {
        var (least, most) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            var distance = DistanceFrom(edge, vertex);
            least = Math.Min(least, distance);
            most = Math.Max(most, distance);
        }
        return (least, most);
    }

    /// <returns>Number of corners that remain, and of those that were cut off, which are in <see cref="m_Strip"/>.</returns>
    private (int Left, int CutOff) CutPolygon(Vector3 edge, int count, Shape target)
    {
        var (left, cutOff) = (0, 0);
        for (var i = 0; i < count; i++)
        {
            var (here, next) = (m_Polygon[i], m_Polygon[(i + 1) % count]);
            var distance = DistanceFrom(edge, target.Vertices[here]);
            var nextDistance = DistanceFrom(edge, target.Vertices[next]);
            if (distance >= 0)
                m_Rest[left++] = here;
            else
                m_Strip[cutOff++] = here;
            if (distance < 0 != nextDistance < 0)
            {
                var share = distance / (distance - nextDistance);
                var between = target.Add(Vertex.Mix(target.Vertices[here], target.Vertices[next], share));
                m_Rest[left++] = m_Strip[cutOff++] = between;
            }
        }
        (m_Polygon, m_Rest) = (m_Rest, m_Polygon);
        return (left, cutOff);
    }

    /// <param name="fade">From the edge to where shapes are opaque.</param>
    private void AddEdge(Vector2 start, Vector2 way, float turn, Vector2 fade)
    {
        var inwards = new Vector2(-way.Y, way.X) * MathF.Sign(turn);
        var edge = new Vector3(inwards, -Vector2.Dot(inwards, start));
        m_Edges.Add(edge);
        if (Vector2.Dot(inwards, fade) is > 0 and var distance)
            m_Fades.Add(edge / distance);
    }

    private static float DistanceFrom(Vector3 edge, in Vertex vertex) =>
        edge.X * vertex.Position.X + edge.Y * vertex.Position.Y + edge.Z;

    private static Vector2 ToWorld(Vector2 point, in Matrix4x4 toWorld) => Vector2.Transform(point, toWorld);
}
