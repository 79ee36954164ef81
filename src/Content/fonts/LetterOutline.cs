using System.Numerics;
using Marrowick.Engine;
using SkiaSharp;

namespace Marrowick.Content;

/// <summary>Outline of one letter as short line segments, relative to the font size.</summary>
internal sealed class LetterOutline
{
    private const int StepsOfCurve = 4;

    private readonly List<(Vector2 Start, Vector2 End)> m_Lines = [];

    /// <param name="path">Path with the y axis pointing down.</param>
    /// <param name="scale">Factor from units of the path to the font size.</param>
    public LetterOutline(SKPath path, float scale)
    {
        // Strokes of a letter may overlap; this leaves only the outer edge.
        using var whole = path.Simplify();
        using var steps = whole.CreateRawIterator();
        var points = new SKPoint[4];
        var first = Vector2.Zero;
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            var (a, b, c) = (At(points[0]), At(points[1]), At(points[2]));
            switch (verb)
            {
                case SKPathVerb.Move:
                    first = a;
                    break;
                case SKPathVerb.Line:
                    Add(a, b);
                    break;
                case SKPathVerb.Quad:
                    AddCurve(a, b, c);
                    break;
                case SKPathVerb.Close:
                    Add(m_Lines[^1].End, first);
                    break;
                default:
                    throw new NotSupportedException($"Letters are made of lines and simple curves, not of {verb}.");
            }
        }

        Vector2 At(SKPoint point) => new Vector2(point.X, -point.Y) * scale;
    }

    private LetterOutline(List<(Vector2 Start, Vector2 End)> lines) => m_Lines = lines;

    public Rect Bounds
    {
        get
        {
            if (m_Lines.Count == 0)
                return default;
            var low = m_Lines.Select(line => line.Start).Aggregate(Vector2.Min);
            var size = m_Lines.Select(line => line.Start).Aggregate(Vector2.Max) - low;
            return new Rect(low.X, low.Y, size.X, size.Y);
        }
    }

    /// <summary>
    /// Returns the segments within reach of a height. For points there, depths up to that reach stay correct.
    /// </summary>
    public LetterOutline Near(float y, float reach) => new(m_Lines.FindAll(line =>
        Math.Min(line.Start.Y, line.End.Y) < y + reach && Math.Max(line.Start.Y, line.End.Y) > y - reach));

    /// <summary>Signed distance from the edge: positive inside the letter, negative outside.</summary>
    public float DepthAt(Vector2 point)
    {
        var nearest = float.MaxValue;
        var isInside = false;
        foreach (var (start, end) in m_Lines)
        {
            var way = end - start;
            // Quick rejection by bounding box, since most segments are too far away.
            var corner = Vector2.Clamp(point, Vector2.Min(start, end), Vector2.Max(start, end));
            if (Vector2.DistanceSquared(point, corner) < nearest)
            {
                var share = Math.Clamp(Vector2.Dot(point - start, way) / way.LengthSquared(), 0, 1);
                nearest = Math.Min(nearest, Vector2.DistanceSquared(point, start + way * share));
            }
            if (start.Y > point.Y != end.Y > point.Y && point.X < start.X + (point.Y - start.Y) / way.Y * way.X)
                isInside = !isInside;
        }
        var distance = MathF.Sqrt(nearest);
        return isInside ? distance : -distance;
    }

    private void AddCurve(Vector2 start, Vector2 control, Vector2 end)
    {
        var last = start;
        for (var i = 1; i <= StepsOfCurve; i++)
        {
            var t = (float)i / StepsOfCurve;
            var next = Vector2.Lerp(Vector2.Lerp(start, control, t), Vector2.Lerp(control, end, t), t);
            Add(last, next);
            last = next;
        }
    }

    private void Add(Vector2 start, Vector2 end)
    {
        if (start != end)
            m_Lines.Add((start, end));
    }
}
