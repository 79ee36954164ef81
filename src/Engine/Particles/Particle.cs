using System.Numerics;

namespace Marrowick.Engine;

internal struct Particle
{
    /// <summary>In the space chosen by the emitter.</summary>
    public Vector2 Place;

    /// <summary>Units per second.</summary>
    public Vector2 Speed;

    public float Age;
    public float Life;
    public float Size;

    /// <summary>In degrees, counter-clockwise.</summary>
    public float Angle;

    /// <summary>Degrees per second.</summary>
    public float Spin;

    /// <summary>Index of its first sprite.</summary>
    public int Picture;

    public readonly float Share => Age / Life;
}
