/*
 * Combines scales factor by factor, with heights kept apart from the floor.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Scale along the floor and for heights.</summary>
public record struct Scale
{
    public float x;
    public float y;
    public float height;

    public Scale(float x, float y, float height) => (this.x, this.y, this.height) = (x, y, height);

    /// <summary>
    /// Has to be spelled out, because the default value is all zeros and would collapse whatever it
    /// multiplies.
    /// </summary>
    public static Scale Identity => new(1, 1, 1);

    public Vector2 Scale2d
    {
        readonly get => new(x, y);
        set => (x, y) = (value.X, value.Y);
    }

    public static Scale operator *(Scale a, Scale b) => new(a.x * b.x, a.y * b.y, a.height * b.height);

    /// <summary>
    /// Undoes the multiplication only for factors other than 0.
    /// </summary>
    public static Scale operator /(Scale a, Scale b) => new(a.x / b.x, a.y / b.y, a.height / b.height);
}
