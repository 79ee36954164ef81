using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scales a sprite to fit a box and centres it on the parent object.</summary>
public sealed class SimpleSpriteFitter : Component
{
    /// <summary>Size of the box in the parent's space.</summary>
    [Authored] internal Vector2 m_LocalSize = Vector2.One;
    [Authored] internal SpriteRenderer m_RendererToFit;

    /// <summary>Object to position and scale; null for the renderer's object.</summary>
    [Authored] internal SceneObject? m_SpriteTransform;

    protected override void LateFrame()
    {
        if (m_RendererToFit.Sprite == null || m_RendererToFit.Size is not null)
            return;
        var sprite = m_RendererToFit.Sprite;
        if (sprite.PixelsPerUnit <= 0 || sprite.Area.Width <= 0 || sprite.Area.Height <= 0)
            return;
        var place = m_SpriteTransform == null ? m_RendererToFit.Transform : m_SpriteTransform.Transform;

        var scale = Math.Min(m_LocalSize.X / sprite.Size.X, m_LocalSize.Y / sprite.Size.Y);
        if (!IsAt(place.LocalScale, new Vector2(scale)))
            place.LocalScale = new Vector3(scale, scale, place.LocalScale.Z);
        var position = new SpritePivotFitter(m_RendererToFit).CompensateLocalPosition(place.LocalPosition.Z);
        if (!IsAt(place.LocalPosition, new Vector2(position.X, position.Y)))
            place.LocalPosition = position;
    }

    private static bool IsAt(Vector3 here, Vector2 there) =>
        MathUtils.Approximately(here.X, there.X) && MathUtils.Approximately(here.Y, there.Y);
}
