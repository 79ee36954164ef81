using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The picture of an item, with how many there are.</summary>
public sealed class ItemQuantitySprite : Component
{
    private const float LeastSize = 1e-10f;

    [Authored] internal Label? m_QuantityText;
    [Authored] internal SpriteRenderer? m_IconRenderer;

    /// <summary>As large as this allows; zero leaves it as it is.</summary>
    [Authored] internal Vector2 m_IconSizeToFit;

    public static void TryScaleSpriteToFit(SpriteRenderer? renderer, Vector2 sizeToFit)
    {
        if (sizeToFit.LengthSquared() < LeastSize || renderer == null || renderer.Sprite == null)
            return;
        // Icons are drawn at different densities, so their pixels say little.
        var size = renderer.Sprite.Size;
        var scale = GetLocalScaleIconToFitLocalSize(new Rect(0, 0, size.X, size.Y), sizeToFit);
        renderer.Transform.LocalScale = new Vector3(scale, 0);
    }

    /// <param name="spriteRect">In the units of the other.</param>
    public static Vector2 GetLocalScaleIconToFitLocalSize(Rect spriteRect, Vector2 iconSizeToFit) =>
        new(Math.Min(iconSizeToFit.X / spriteRect.Width, iconSizeToFit.Y / spriteRect.Height));

    public void Populate(string quantityText, AssetPath spritePath)
    {
        if (m_QuantityText != null)
            m_QuantityText.Text = quantityText;
        if (m_IconRenderer == null)
            return;
        m_IconRenderer.Sprite = IconUtils.LoadSprite(spritePath);
        TryScaleSpriteToFit(m_IconRenderer, m_IconSizeToFit);
    }
}
