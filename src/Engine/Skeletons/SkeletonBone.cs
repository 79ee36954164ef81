using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A bone at rest, in the space of its parent. Clips are relative to this.</summary>
public sealed class SkeletonBone
{
    public string Name = "";

    /// <summary>Index of the parent bone; −1 for a root.</summary>
    public int Parent = -1;

    public Vector2 Position;

    /// <summary>In degrees, counter-clockwise.</summary>
    public float Angle;

    /// <summary>
    /// In a transition between clips, interpolates the angle but not the position. Used for joints that are elsewhere
    /// when the figure is seen from another side.
    /// </summary>
    public bool Jumps;

    public Vector2 Scale = Vector2.One;

    /// <summary>Skew of both axes in degrees.</summary>
    public Vector2 Shear;
}
