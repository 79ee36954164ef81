/*
 * Turns the paths directly under an SVG root into one mesh with coloured vertices. Read hands each
 * path to Add, which flattens it to lines of points, then fills or strokes each line by itself.
 * These steps append to two lists shared by all paths, so triangles keep the document's order.
 * Geometry is computed in drawing pixels with y down, and AddVertices alone converts it to world
 * units with y up.
 */
using System.Numerics;
using System.Xml.Linq;
using Marrowick.Engine;
using SkiaSharp;

namespace Marrowick.Content;

/// <summary>
/// Triangulates the paths of an SVG document, for drawings that are too large for a picture. Paths are filled or
/// stroked, have no holes, and get a soft edge against aliasing.
/// </summary>
internal sealed class ShapeMesher
{
    /// <summary>Width of the soft edge, in drawing pixels.</summary>
    private const float Fringe = 1.3f;

    /// <summary>Largest distance between a curve and its straight segments, in drawing pixels.</summary>
    private const float Tolerance = 0.08f;

    /// <summary>
    /// Rungs added beyond each end of an open line. Cap divides the quarter turn by half a step
    /// more than this, so the last rung stands at 83 degrees and keeps 12 % of the width. Its two
    /// ends stay apart, which gives the fringe a direction at the tip.
    /// </summary>
    private const int CapSteps = 6;

    private readonly List<Vertex> m_Vertices = [];
    private readonly List<int> m_Corners = [];
    private readonly XElement m_Document;

    private ShapeMesher(XElement document) => m_Document = document;

    /// <summary>Returns a mesh of the size that a sprite of the drawing would have.</summary>
    public static Mesh Read(string file)
    {
        var mesher = new ShapeMesher(XElement.Load(file));
        foreach (var path in mesher.m_Document.Elements().Where(part => part.Name.LocalName == "path"))
            mesher.Add(path);
        return new Mesh([.. mesher.m_Vertices], [.. mesher.m_Corners]);
    }

    /// <summary>
    /// A path with a stroke is only stroked, and its fill is ignored. The stroke then needs a
    /// stroke-width, and a path without stroke needs a fill.
    /// </summary>
    private void Add(XElement path)
    {
        var stroke = (string?)path.Attribute("stroke");
        foreach (var (line, isClosed) in Flatten((string)path.Attribute("d")!))
        {
            var paint = PaintOf(
                stroke ?? (string)path.Attribute("fill")!, (float?)path.Attribute("opacity") ?? 1, line);
            if (stroke is null)
                Fill(line, paint);
            else
                Stroke(line, isClosed, (float)path.Attribute("stroke-width")! / 2, paint);
        }
    }

    private Func<Vector2, Colour> PaintOf(string paint, float opacity, List<Vector2> line)
    {
        // The gradient must lie directly under the root, and just once, or Single throws. Its
        // first and last stops count; offsets and stops between them do not.
        var colours = paint.StartsWith("url(#", StringComparison.Ordinal)
            ? m_Document.Elements().Single(part => $"url(#{(string?)part.Attribute("id")})" == paint)
                .Elements().Select(stop => Colour.Parse((string)stop.Attribute("stop-color")!)).ToArray()
            : [Colour.Parse(paint)];
        // The gradient spans this line, not the whole path or document. From y 10 to 30, a point
        // at 25 gets a share of 0.75. Points of a stroke's edge or the fringe may lie beyond the
        // ends, hence the clamp.
        var (top, bottom) = (line.Min(point => point.Y), line.Max(point => point.Y));
        return point =>
            Colour.Mix(colours[0], colours[^1], Math.Clamp((point.Y - top) / (bottom - top), 0, 1)).WithAlpha(opacity);
    }

    /// <summary>Triangulates by ear clipping, small ears first, since slivers are slow to draw.</summary>
    private void Fill(List<Vector2> outline, Func<Vector2, Colour> paint)
    {
        // Must come before the vertices are added: IsEar expects right turns, AddFringe expects
        // the outside on the left, and vertex first + i has to be point i of the outline.
        TurnClockwise(outline);
        var first = AddVertices(outline, paint);
        var left = Enumerable.Range(0, outline.Count).ToList();
        while (left.Count >= 3)
        {
            // The ear with the shortest cut goes first. Each round removes one point, so n points
            // give n - 2 triangles. If no corner is an ear, as can happen when an outline crosses
            // itself, First throws.
            var ear = Enumerable.Range(0, left.Count)
                .OrderBy(i => Vector2.DistanceSquared(At(i - 1), At(i + 1))).First(IsEar);
            m_Corners.AddRange(first + IndexAt(ear - 1), first + IndexAt(ear), first + IndexAt(ear + 1));
            left.RemoveAt(ear);
        }
        AddFringe(outline, paint);

        int IndexAt(int i) => left[(i + left.Count) % left.Count];

        Vector2 At(int i) => outline[IndexAt(i)];

        // The last three points always count as an ear, which ends the loop. Otherwise the corner
        // must turn right or be straight, with no remaining point strictly inside; the ear's own
        // corners lie on its border and do not count.
        bool IsEar(int i)
        {
            var (a, b, c) = (At(i - 1), At(i), At(i + 1));
            return left.Count == 3 || Turn(a, b, c) >= 0
                && !left.Select(other => outline[other])
                    .Any(p => Turn(a, b, p) > 0 && Turn(b, c, p) > 0 && Turn(c, a, p) > 0);
        }
    }

    private void Stroke(List<Vector2> line, bool isClosed, float reach, Func<Vector2, Colour> paint)
    {
        // A rung is a point of the line with the offset to its left edge; the right edge is the
        // same offset subtracted.
        var rungs = line.Select((point, i) => (Middle: point, Half: NormalAt(line, i, isClosed) * reach)).ToList();
        if (!isClosed)
        {
            // Cap counts outward from the line's end, so the rungs at the start are reversed to
            // run from the tip inward.
            rungs.InsertRange(0, Cap(rungs[0], -1).Reverse());
            rungs.AddRange(Cap(rungs[^1], 1));
        }
        List<Vector2> left = [.. rungs.Select(rung => rung.Middle + rung.Half)];
        List<Vector2> right = [.. rungs.Select(rung => rung.Middle - rung.Half)];
        Join(AddVertices(left, paint), AddVertices(right, paint), rungs.Count, isClosed);
        // Turned round only after its vertices are added, since Join pairs both sides by index.
        // Reversed, this side too has the outside of the stroke on its left.
        right.Reverse();
        // A closed stroke has two separate edges. An open one has a single edge, along the left
        // side and back along the right.
        foreach (var outline in isClosed ? [left, right] : new List<Vector2>[] { [.. left, .. right] })
            AddFringe(outline, paint);
    }

    /// <summary>Ever shorter segments that round off the end of a line.</summary>
    private static IEnumerable<(Vector2 Middle, Vector2 Half)> Cap(
        (Vector2 Middle, Vector2 Half) last, int direction) =>
        from step in Enumerable.Range(1, CapSteps)
        let turn = MathF.SinCos(MathF.PI / 2 * step / (CapSteps + 0.5f))
        select (last.Middle + new Vector2(-last.Half.Y, last.Half.X) * direction * turn.Sin, last.Half * turn.Cos);

    /// <summary>Adds the soft edge on the left of the outline.</summary>
    private void AddFringe(List<Vector2> outline, Func<Vector2, Colour> paint)
    {
        var outside = outline.Select((point, i) => point + NormalAt(outline, i, isClosed: true) * Fringe);
        // The border points are added a second time so that they form one unbroken row, as Join
        // requires.
        var inner = AddVertices(outline, paint);
        Join(inner, AddVertices(outside, point => paint(point).WithAlpha(0)), outline.Count, isClosed: true);
    }

    /// <summary>Fills the strip between two rows of vertices.</summary>
    private void Join(int one, int other, int count, bool isClosed)
    {
        // Closed rows of 4 points get 4 quads, the last leading back to the start; open rows get
        // 3. Both rows must hold count consecutive vertices.
        for (var i = 0; i < (isClosed ? count : count - 1); i++)
        {
            var next = (i + 1) % count;
            m_Corners.AddRange(one + i, one + next, other + next, one + i, other + next, other + i);
        }
    }

    /// <returns>Index of the first vertex.</returns>
    private int AddVertices(IEnumerable<Vector2> points, Func<Vector2, Colour> paint)
    {
        var first = m_Vertices.Count;
        // At 133.3 pixels per unit, the point (400, 200) becomes (3, -1.5). The paint sees the
        // point before this conversion.
        m_Vertices.AddRange(points.Select(point =>
            new Vertex(new Vector3(point.X, -point.Y, 0) / Artwork.PixelsPerUnit, Vector2.Zero, paint(point))));
        return first;
    }

    /// <summary>Normal on the left of the direction.</summary>
    private static Vector2 NormalAt(List<Vector2> line, int i, bool isClosed)
    {
        // Sum of the directions before and after the point, scaled to length 1, so a corner gets
        // the normal halfway between its sides and no mitre.
        var way = Vector2.Normalize(Way(i - 1, i) + Way(i, i + 1));
        return new Vector2(way.Y, -way.X);

        // An open line has no segment before its first or after its last point; zero leaves the
        // direction to the one segment there is.
        Vector2 Way(int from, int to) => isClosed || from >= 0 && to < line.Count
            ? Vector2.Normalize(line[to % line.Count] - line[(from + line.Count) % line.Count])
            : Vector2.Zero;
    }

    private static void TurnClockwise(List<Vector2> outline)
    {
        // The sum is twice the signed area, from triangles around the first point. It is negative
        // for an anticlockwise outline, which is reversed in place.
        if (outline.Select((point, i) => Turn(outline[0], point, outline[(i + 1) % outline.Count])).Sum() < 0)
            outline.Reverse();
    }

    /// <summary>Positive for a right turn.</summary>
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b - a).X * (c - a).Y - (b - a).Y * (c - a).X;

    /// <summary>
    /// Starts a new line at every move. The other verbs repeat the current point as p[0], which is
    /// already in the line, so only the later points are added.
    /// </summary>
    private static List<(List<Vector2> Line, bool IsClosed)> Flatten(string data)
    {
        using var path = SKPath.ParseSvgPathData(data) ?? throw new InvalidDataException($"This is no path: {data}");
        using var steps = path.CreateRawIterator();
        var lines = new List<(List<Vector2> Line, bool IsClosed)>();
        var points = new SKPoint[4];
        for (SKPathVerb verb; (verb = steps.Next(points)) != SKPathVerb.Done;)
        {
            var p = Array.ConvertAll(points, point => new Vector2(point.X, point.Y));
            switch (verb)
            {
                case SKPathVerb.Move:
                    lines.Add(([p[0]], false));
                    break;
                case SKPathVerb.Line:
                    lines[^1].Line.Add(p[1]);
                    break;
                case SKPathVerb.Cubic:
                    lines[^1].Line.AddRange(Curve(p, [1, 3, 3, 1]));
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    lines[^1].Line.AddRange(
                        Curve(p[..3], [1, verb == SKPathVerb.Quad ? 2 : 2 * steps.ConicWeight(), 1]));
                    break;
                case SKPathVerb.Close:
                    var line = lines[^1].Line;
                    // An end that returns to the start, or nearly, is dropped: 0,0 10,0 10,10 0,0
                    // keeps three points. Two equal neighbours would leave NormalAt without a
                    // direction.
                    lines[^1] = (Vector2.Distance(line[0], line[^1]) < Fringe ? line[..^1] : line, true);
                    break;
            }
        }
        return lines;
    }

    /// <summary>Points of the curve without the first one.</summary>
    private static IEnumerable<Vector2> Curve(Vector2[] points, float[] weights)
    {
        // Largest second difference of the control points, zero for evenly spaced points on a
        // straight line.
        var bend = points.Skip(2).Select((point, i) => (points[i] - 2 * points[i + 1] + point).Length()).Max();
        // The error shrinks with the square of the count; 0.75 is the factor for cubic curves. A
        // bend of 10 gives the root of 93.75, about 9.7, and so 10 segments.
        var count = 1 + (int)MathF.Sqrt(0.75f * bend / Tolerance);
        // Weighted Bernstein sum. Dividing by the sum of the shares matters for conics: with
        // weight 0.707, a quarter circle from (1, 0) by (1, 1) to (0, 1) has shares 0.25, 0.354
        // and 0.25 halfway, and x is 0.604 / 0.854 = 0.707.
        return
            from step in Enumerable.Range(1, count)
            let t = (float)step / count
            let shares = weights.Select((weight, i) =>
                weight * MathF.Pow(t, i) * MathF.Pow(1 - t, weights.Length - 1 - i))
            select points.Zip(shares, (point, share) => point * share).Aggregate(Vector2.Add) / shares.Sum();
    }
}
