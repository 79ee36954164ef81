using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A sprite for a slot. Without an offset, its pivot is at the joint of the bone.</summary>
public sealed class SkeletonPicture
{
    /// <summary>Index of the slot.</summary>
    public int Slot;

    /// <summary>Name that the slot uses. Pictures in different skins can share a name.</summary>
    public string Name = "";

    public Sprite? Sprite;

    public Vector2 Position;

    /// <summary>In degrees, counter-clockwise.</summary>
    public float Angle;

    public Vector2 Scale = Vector2.One;

    /// <summary>Matrix from the space of the sprite to that of the bone.</summary>
    internal Matrix3x2 Place => Angle == 0
        ? new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y)
        : Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(Angle))
            * Matrix3x2.CreateTranslation(Position);

    /// <summary>Returns a copy with another sprite at the same position and size.</summary>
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
