using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class RectUtils
{
    /// <summary>
    /// Returns the smallest rectangle that contains both. An infinite negative rectangle counts as empty.
    /// </summary>
    public static Rect Encapsulate(Rect r, Vector2 pt) =>
        Between(Vector2.MinNumber(r.Min, pt), Vector2.MaxNumber(r.Max, pt));

    public static Rect Encapsulate(Rect r, Rect r2) => Encapsulate(Encapsulate(r, r2.Min), r2.Max);

    public static Rect Encapsulate(Rect r, Box bounds) => Encapsulate(
        Encapsulate(r, new Vector2(bounds.Min.X, bounds.Min.Y)), new Vector2(bounds.Max.X, bounds.Max.Y));

    /// <summary>Moves each side outwards.</summary>
    public static Rect Expand(Rect r, float amount) =>
        Between(r.Min - new Vector2(amount), r.Max + new Vector2(amount));

    public static Rect Translate(Rect r, Vector2 offset) => r with { X = r.X + offset.X, Y = r.Y + offset.Y };

    /// <summary>Returns an empty rectangle at 0 when they do not overlap.</summary>
    public static Rect Intersect(Rect a, Rect b)
    {
        var (min, max) = (Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max));
        return max.X < min.X || max.Y < min.Y ? default : Between(min, max);
    }

    /// <summary>Touching edges do not count.</summary>
    public static bool Overlaps(Rect r, List<Rect> rects)
    {
        var (min, max) = (r.Min, r.Max);
        foreach (var other in rects)
        {
            if (min.X < other.Max.X && max.X > other.Min.X && min.Y < other.Max.Y && max.Y > other.Min.Y)
                return true;
        }
        return false;
    }

    private static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
}
