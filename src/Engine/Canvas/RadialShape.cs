/*
 * Builds a fan of triangles around the centre, walking along the edge from start to end; one
 * fraction gives both position and texture point.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Sector of a rectangle. Angles are full turns, clockwise from the bottom.</summary>
internal static class RadialShape
{
    public static void Add(Shape shape, Rect place, Rect texturePoints, Side origin, bool clockwise, float amount)
    {
        // Left gives 0.25, Bottom 0, Right -0.25, Top -0.5. A counterclockwise sector ends at its
        // origin instead.
        var start = (Side.Bottom - origin) / 4f - (clockwise ? 0 : amount);
        var end = start + amount;
        var middle = AddPoint(new Vector2(0.5f));
        var last = AddPoint(EdgeAt(start));
        // In quarter turns, corners lie at halves: from 0 to 2 this adds 0.5 and 1.5. Without them
        // the triangles would cut corners off.
        for (var corner = MathF.Floor(start * 4 + 0.5f) + 0.5f; corner < end * 4; corner++)
            AddPiece(corner / 4);
        AddPiece(end);

        void AddPiece(float turn)
        {
            var next = AddPoint(EdgeAt(turn));
            shape.AddTriangle(middle, last, next);
            last = next;
        }

        int AddPoint(Vector2 share) => shape.Add(new Vertex(
            new Vector3(place.Min + place.Size * share, 0),
            texturePoints.Min + texturePoints.Size * share, Colour.White));
    }

    /// <summary>Returns the point on the edge, as a fraction of the rectangle.</summary>
    private static Vector2 EdgeAt(float turn)
    {
        // Dividing by twice the larger part reaches the edge: turn 0.125 gives (0, 0).
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(0.5f) - new Vector2(x, y) / (2 * Math.Max(Math.Abs(x), Math.Abs(y)));
    }
}
