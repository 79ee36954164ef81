using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Icon and quantity of an item.</summary>
public sealed class ItemQuantitySprite : Component
{
    private const float MinSize = 1e-10f;

    [Authored] internal Label? m_QuantityText;
    [Authored] internal SpriteRenderer m_IconRenderer;

    /// <summary>Stands right after a quantity in the world, whatever its length.</summary>
    [Authored] internal WorldLabel? m_Caption;

    /// <summary>Maximum size of the icon; zero to keep its size.</summary>
    [Authored] internal Vector2 m_IconSizeToFit;

    /// <summary>Right edge of the caption's words, from here.</summary>
    private float CaptionEnd =>
        m_Caption!.Transform.LocalPosition.X - m_Caption.Size.X / 2 + m_Caption.Block.Bounds.Width;

    public static void TryScaleSpriteToFit(SpriteRenderer? renderer, Vector2 sizeToFit)
    {
        if (sizeToFit.LengthSquared() < MinSize || renderer == null || renderer.Sprite == null)
            return;
        // Icons have different pixel densities, so use the size in units.
        var size = renderer.Sprite.Size;
        var scale = GetLocalScaleIconToFitLocalSize(new Rect(0, 0, size.X, size.Y), sizeToFit);
        renderer.Transform.LocalScale = new Vector3(scale, 0);
    }

    /// <param name="spriteRect">In the same units as the icon size.</param>
    public static Vector2 GetLocalScaleIconToFitLocalSize(Rect spriteRect, Vector2 iconSizeToFit) =>
        new(Math.Min(iconSizeToFit.X / spriteRect.Width, iconSizeToFit.Y / spriteRect.Height));

    /// <summary>Called when the quantity has been written.</summary>
    public void PlaceCaption(WorldLabel quantity)
    {
        const float gap = 0.08f;
        if (m_Caption == null)
            return;
        m_Caption.SceneObject.IsActive = true;
        var end = quantity.Transform.LocalPosition.X + quantity.Block.Bounds.Max.X;
        m_Caption.Transform.LocalPosition =
            m_Caption.Transform.LocalPosition with { X = end + gap + m_Caption.Size.X / 2 };
    }

    /// <summary>
    /// Called once it is in its place. Keeps the caption on the screen, and hides captions that would run into a neighbour.
    /// </summary>
    public void MakeRoom()
    {
        StayOnScreen();
        foreach (var other in Runtime.Scenes.FindAll<ItemQuantitySprite>())
        {
            GiveWayTo(other);
            other.GiveWayTo(this);
        }
    }

    /// <summary>Moves left beside the edge of the screen, since long words would be cut off.</summary>
    private void StayOnScreen()
    {
        const float margin = 0.1f;
        var camera = Runtime.Drawing.MainCamera;
        if (m_Caption == null || camera == null)
            return;
        var corner = new Vector3(Runtime.Display.Size.Width, 0, -camera.Transform.Position.Z);
        var excess = Transform.Position.X + CaptionEnd + margin - camera.ScreenToWorld(corner).X;
        if (excess > 0)
            Transform.Position -= new Vector3(excess, 0, 0);
    }

    private void GiveWayTo(ItemQuantitySprite other)
    {
        const float height = 0.3f, halfIcon = 0.4f;
        if (other == this || m_Caption == null)
            return;
        var way = other.Transform.Position - Transform.Position;
        if (way.X > 0 && way.X < CaptionEnd + halfIcon && Math.Abs(way.Y) < height)
            m_Caption.SceneObject.IsActive = false;
    }

    /// <param name="spritePath">The icon stays as it is when there is none.</param>
    public void Populate(string quantityText, AssetPath spritePath)
    {
        if (m_QuantityText != null)
            m_QuantityText.Text = quantityText;
        if (spritePath.IsValid)
            m_IconRenderer.Sprite = IconUtils.LoadSprite(spritePath);
        TryScaleSpriteToFit(m_IconRenderer, m_IconSizeToFit);
    }
}
