/*
 * Describes a rectangle by corner and size, from which the other corner is computed on each read.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>An axis-aligned rectangle, given by its lower left corner and size.</summary>
public record struct Rect
{
    public float X;
    public float Y;
    public float Width;
    public float Height;

    public Rect(float x, float y, float width, float height)
    {
        X = x;
        Y = y;
        Width = width;
        Height = height;
    }

    public readonly Vector2 Min => new(X, Y);

    public readonly Vector2 Max => new(X + Width, Y + Height);

    public readonly Vector2 Size => new(Width, Height);

    /// <summary>
    /// The lower and left edges count as inside, the upper and right ones do not, so a point on the
    /// border between two neighbours belongs to one of them. With X = 2 and Width = 3, 2 is inside
    /// and 5 is not.
    /// </summary>
    public readonly bool Contains(Vector2 point) =>
        point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
}
