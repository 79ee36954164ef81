/*
 * Holds a point as floor coordinates plus height, with the operators that GameTransformUtils uses
 * to apply (* then +) and remove (- then /) the pose of a parent.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Position on the floor of a venue, with a height.</summary>
public record struct Position
{
    public float x;
    public float y;
    public float height;

    public Position(float x, float y, float height) => (this.x, this.y, this.height) = (x, y, height);

    public Position(Vector2 position2d, float height) : this(position2d.X, position2d.Y, height) { }

    /// <summary>
    /// Takes Z as the height.
    /// </summary>
    public Position(Vector3 position3d) : this(position3d.X, position3d.Y, position3d.Z) { }

    public static Position Identity => default;

    /// <summary>
    /// Setting it leaves the height as it is.
    /// </summary>
    public Vector2 Position2d
    {
        readonly get => new(x, y);
        set => (x, y) = (value.X, value.Y);
    }

    public readonly Vector3 Position3d => new(x, y, height);

    public static Position operator +(Position a, Position b) => new(a.Position3d + b.Position3d);

    public static Position operator -(Position a, Position b) => new(a.Position3d - b.Position3d);

    /// <summary>
    /// Height has its own factor: (1, 2, 3) times (2, 2, 1) is (2, 4, 3).
    /// </summary>
    public static Position operator *(Position a, Scale b) => new(a.x * b.x, a.y * b.y, a.height * b.height);

    public static Position operator /(Position a, Scale b) => new(a.x / b.x, a.y / b.y, a.height / b.height);
}
