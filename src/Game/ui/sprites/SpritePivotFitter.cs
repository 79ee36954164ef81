using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Finds where a sprite must stand so that a point of it lies in a given place, whatever its pivot.</summary>
public readonly struct SpritePivotFitter
{
    public static readonly Vector2 CenterPivotRatio = new(0.5f);
    public static readonly Vector2 DefaultOriginalPosition;

    private readonly Vector2 m_Place;

    public SpritePivotFitter(SpriteRenderer renderer)
        : this(renderer, DefaultOriginalPosition, CenterPivotRatio)
    {
    }

    /// <param name="renderer">Has a sprite.</param>
    /// <param name="originalLocalPosition">Where the point is to lie.</param>
    /// <param name="referencePivotRatio">The point, in shares of the sprite from its lower left corner.</param>
    public SpritePivotFitter(SpriteRenderer renderer, Vector2 originalLocalPosition, Vector2 referencePivotRatio)
    {
        var sprite = renderer.Sprite!;
        var scale = new Vector2(renderer.Transform.LocalScale.X, renderer.Transform.LocalScale.Y);
        var size = (renderer.Size ?? sprite.Size) * scale;
        m_Place = originalLocalPosition + (sprite.Pivot / sprite.Area.Size - referencePivotRatio) * size;
    }

    public Vector3 CompensateLocalPosition(float currentLocalZ) => new(m_Place, currentLocalZ);
}
