using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A sprite that a slot can show. Its pivot lies on the joint of the bone, unless it is placed elsewhere.</summary>
public sealed class SkeletonPicture
{
    /// <summary>Its place in the list of slots.</summary>
    public int Slot;

    /// <summary>The slot asks for it by this name; other skins have other pictures of the same name.</summary>
    public string Name = "";

    public Sprite? Sprite;

    public Vector2 Position;

    /// <summary>Degrees, against the clock.</summary>
    public float Angle;

    public Vector2 Scale = Vector2.One;
}
