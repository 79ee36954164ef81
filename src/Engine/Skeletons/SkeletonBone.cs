using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A bone at rest, in the space of its parent. Clips count from here.</summary>
public sealed class SkeletonBone
{
    public string Name = "";

    /// <summary>Its place in the list of bones; −1 for one that hangs on nothing.</summary>
    public int Parent = -1;

    public Vector2 Position;

    /// <summary>Degrees, against the clock.</summary>
    public float Angle;

    /// <summary>
    /// When one clip goes over into another, it turns little by little, but stands in its new place at once, as the
    /// pictures change: for joints that lie elsewhere when the figure is seen from another side.
    /// </summary>
    public bool Jumps;

    public Vector2 Scale = Vector2.One;

    /// <summary>Degrees by which each of its axes leans.</summary>
    public Vector2 Shear;
}
