/*
 * Builds flat meshes at z = 0 from a closed ring of points, given directly or sampled from an
 * ellipse. Fill spans the ring with triangles and Line lays a band along it; both leave the points
 * unchanged, so one outline can serve for several meshes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Convex outline from which filled shapes and contours are made.</summary>
public sealed class Outline
{
    private const int StepsOfCircle = 48;

    private readonly Vector2[] m_Points;

    private Outline(IEnumerable<Vector2> points) => m_Points = [.. points];

    public static Outline Polygon(params Vector2[] points) => new(points);

    public static Outline Ellipse(float width, float height) =>
        new(Enumerable.Range(0, StepsOfCircle).Select(i =>
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / StepsOfCircle);
            return new Vector2(cosine * width / 2, sine * height / 2);
        }));

    /// <summary>Fills the outline with a vertical gradient.</summary>
    public Mesh Fill(Colour bottom, Colour top)
    {
        var (low, high) = (m_Points.Min(p => p.Y), m_Points.Max(p => p.Y));
        // The share runs from 0 at the lowest point to 1 at the highest, so the outline needs some
        // height.
        var vertices = m_Points.Select(p => VertexAt(p, Colour.Mix(bottom, top, (p.Y - low) / (high - low))));
        // A fan around point 0: four points give 0 1 2 and 0 2 3. It stays inside the outline only
        // if that is convex.
        var corners = Enumerable.Range(1, m_Points.Length - 2).SelectMany(i => new[] { 0, i, i + 1 });
        return new Mesh([.. vertices], [.. corners]);
    }

    public Mesh Fill(Colour colour) => Fill(colour, colour);

    /// <summary>Line centred on the outline, with mitred corners.</summary>
    public Mesh Line(float width, Colour colour)
    {
        var count = m_Points.Length;
        var vertices = new List<Vertex>();
        var corners = new List<int>();
        for (var i = 0; i < count; i++)
        {
            // Neighbouring points must differ, because a zero vector has no direction to
            // normalize.
            var before = Vector2.Normalize(m_Points[i] - m_Points[(i + count - 1) % count]);
            var after = Vector2.Normalize(m_Points[(i + 1) % count] - m_Points[i]);
            var across = Vector2.Normalize(new Vector2(-before.Y - after.Y, before.X + after.X));
            // Lengthened at corners to keep the band's width along both sides. At a right angle
            // the dot product is 0.707, so a line of width 2 reaches 1.41 instead of 1.
            var reach = width / 2 / Vector2.Dot(across, new Vector2(-after.Y, after.X));
            vertices.Add(VertexAt(m_Points[i] - across * reach, colour));
            vertices.Add(VertexAt(m_Points[i] + across * reach, colour));

            // Each point owns two vertices; the remainder joins the last pair to the first and
            // closes the band.
            var (here, next) = (i * 2, (i + 1) % count * 2);
            corners.AddRange([here, here + 1, next, next, here + 1, next + 1]);
        }
        return new Mesh([.. vertices], [.. corners]);
    }

    private static Vertex VertexAt(Vector2 point, Colour colour) => new(new Vector3(point, 0), default, colour);
}
