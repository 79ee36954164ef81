using System.Numerics;

namespace Marrowick.Engine;

internal struct Particle
{
    /// <summary>In the space that its emitter says.</summary>
    public Vector2 Place;

    /// <summary>Units a second.</summary>
    public Vector2 Speed;

    public float Age;
    public float Life;
    public float Size;

    /// <summary>Degrees, to the left.</summary>
    public float Angle;

    /// <summary>Degrees a second.</summary>
    public float Spin;

    /// <summary>The picture of the sheet that it begins with.</summary>
    public int Picture;

    public readonly float Share => Age / Life;
}
