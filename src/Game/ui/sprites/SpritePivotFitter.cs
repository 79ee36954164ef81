using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Calculates the position at which a point of a sprite lies at a given place, whatever its pivot.</summary>
public readonly struct SpritePivotFitter
{
    public static readonly Vector2 CenterPivotRatio = new(0.5f);
    public static readonly Vector2 DefaultOriginalPosition;

    private readonly Vector2 m_Place;

    public SpritePivotFitter(SpriteRenderer renderer)
        : this(renderer, DefaultOriginalPosition, CenterPivotRatio)
    {
    }

    /// <param name="renderer">Must have a sprite.</param>
    /// <param name="originalLocalPosition">Desired position of the point.</param>
    /// <param name="referencePivotRatio">The point, relative to the sprite's size from its lower left corner.</param>
    public SpritePivotFitter(SpriteRenderer renderer, Vector2 originalLocalPosition, Vector2 referencePivotRatio)
    {
        var sprite = renderer.Sprite!;
        var scale = renderer.Transform.LocalScale.AsVector2();
        if (renderer.Size is { } slicedSize)
            scale *= CalculateSlicedPixelScale(slicedSize, sprite.Area, sprite.PixelsPerUnit);
        var way = sprite.Pivot - referencePivotRatio * sprite.Area.Size;
        m_Place = originalLocalPosition + way / sprite.PixelsPerUnit * scale;
    }

    /// <summary>Returns the pixel scale of a sprite that is drawn at the given size.</summary>
    public static Vector2 CalculateSlicedPixelScale(Vector2 slicedSize, Rect rectInPixels, float pixelsPerUnit) =>
        slicedSize * pixelsPerUnit / rectInPixels.Size;

    public Vector3 CompensateLocalPosition(float currentLocalZ) => new(m_Place, currentLocalZ);
}
