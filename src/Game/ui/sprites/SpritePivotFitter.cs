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
        var scale = renderer.Transform.LocalScale.AsVector2();
        if (renderer.Size is { } slicedSize)
            scale *= CalculateSlicedPixelScale(slicedSize, sprite.Area, sprite.PixelsPerUnit);
        var way = sprite.Pivot - referencePivotRatio * sprite.Area.Size;
        m_Place = originalLocalPosition + way / sprite.PixelsPerUnit * scale;
    }

    /// <summary>How much larger than their own size the pixels of a sprite are that is drawn in a given size.</summary>
    public static Vector2 CalculateSlicedPixelScale(Vector2 slicedSize, Rect rectInPixels, float pixelsPerUnit) =>
        slicedSize * pixelsPerUnit / rectInPixels.Size;

    public Vector3 CompensateLocalPosition(float currentLocalZ) => new(m_Place, currentLocalZ);
}
