using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Nine-slice sprite: its borders keep their width.</summary>
internal static class SlicedShape
{
    private const int Lines = 4;

    /// <summary>Sum of opposite borders, in world units.</summary>
    public static Vector2 BordersOf(Sprite sprite) =>
        new Vector2(sprite.Borders.Left + sprite.Borders.Right, sprite.Borders.Bottom + sprite.Borders.Top)
        / sprite.PixelsPerUnit;

    /// <summary>
    /// When there is not enough space, all four borders shrink by the same factor, so that corners stay round.
    /// </summary>
    /// <param name="worldUnit">Length of a world unit in the units of the place.</param>
    public static void Add(Shape shape, Rect place, Sprite sprite, float worldUnit)
    {
        var borders = sprite.Borders;
        var room = place.Size / (BordersOf(sprite) * worldUnit);
        var units = worldUnit / sprite.PixelsPerUnit * Math.Min(1, Math.Min(room.X, room.Y));
        var points = sprite.TexturePoints;
        Span<float> x = stackalloc float[Lines], y = stackalloc float[Lines];
        Span<float> u = stackalloc float[Lines], v = stackalloc float[Lines];
        Cut(place.X, place.Width, borders.Left * units, borders.Right * units, x);
        Cut(place.Y, place.Height, borders.Bottom * units, borders.Top * units, y);
        Cut(points.X, points.Width, borders.Left / sprite.Texture.Width, borders.Right / sprite.Texture.Width, u);
        Cut(points.Y, points.Height, borders.Bottom / sprite.Texture.Height, borders.Top / sprite.Texture.Height, v);

        var first = shape.Vertices.Length;
        for (var row = 0; row < Lines; row++)
        {
            for (var column = 0; column < Lines; column++)
                shape.Add(new Vertex(new Vector3(x[column], y[row], 0), new Vector2(u[column], v[row]), Colour.White));
        }
        for (var row = 0; row < Lines - 1; row++)
        {
            for (var column = 0; column < Lines - 1; column++)
            {
                if (x[column] == x[column + 1] || y[row] == y[row + 1])
                    continue;
                var corner = first + row * Lines + column;
                shape.AddTriangle(corner, corner + Lines, corner + Lines + 1);
                shape.AddTriangle(corner, corner + Lines + 1, corner + 1);
            }
        }
    }

    private static void Cut(float start, float length, float first, float last, Span<float> lines)
    {
        lines[0] = start;
        lines[1] = start + first;
        lines[2] = start + length - last;
        lines[3] = start + length;
    }
}
