using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A sprite that a slot can show. Its pivot lies on the joint of the bone, unless it is placed elsewhere.
/// </summary>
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

    /// <summary>From the space of its sprite to that of the bone.</summary>
    internal Matrix3x2 Place => Angle == 0
        ? new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y)
        : Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(Angle))
            * Matrix3x2.CreateTranslation(Position);

    /// <summary>The same place and size for another sprite.</summary>
    public SkeletonPicture With(Sprite sprite) => new()
    {
        Slot = Slot,
        Name = Name,
        Sprite = sprite,
        Position = Position,
        Angle = Angle,
        Scale = Sprite == null ? Scale : Scale * Sprite.Size / sprite.Size,
    };
}
