using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Fills its rectangle with a sprite, or with a plain colour when it has none.</summary>
public class Image : CanvasElement, ILayoutItem
{
    [Authored] private Sprite? m_Sprite;
    [Authored] private ImageMode m_Mode;
    [Authored] private bool m_KeepsAspect;
    [Authored] private Side m_FillOrigin;
    [Authored] private bool m_FillsClockwise = true;
    [Authored] private float m_FillAmount = 1;

    public Sprite? Sprite
    {
        get => m_Sprite;
        set => SetWithSize(ref m_Sprite, value);
    }

    public ImageMode Mode
    {
        get => m_Mode;
        set => SetWithSize(ref m_Mode, value);
    }

    /// <summary>
    /// Shows the sprite as large as fits without distortion. The pivot decides where the spare space is.
    /// </summary>
    public bool KeepsAspect
    {
        get => m_KeepsAspect;
        set => Set(ref m_KeepsAspect, value);
    }

    /// <summary>Side where the fill starts.</summary>
    public Side FillOrigin
    {
        get => m_FillOrigin;
        set => Set(ref m_FillOrigin, value);
    }

    /// <summary>Used by <see cref="ImageMode.Radial"/>.</summary>
    public bool FillsClockwise
    {
        get => m_FillsClockwise;
        set => Set(ref m_FillsClockwise, value);
    }

    /// <summary>From 0 to 1.</summary>
    public float FillAmount
    {
        get => m_FillAmount;
        set => Set(ref m_FillAmount, Math.Clamp(value, 0, 1));
    }

    private Vector2 NativeSize => m_Sprite == null ? Vector2.Zero : m_Sprite.Size * Canvas.UnitsPerWorldUnit;

    /// <summary>Resizes the rectangle to the original size of the sprite.</summary>
    public void TakeNativeSize()
    {
        if (m_Sprite != null)
            Transform.Size = NativeSize;
    }

    /// <summary>Asks for the original size of the sprite. A sliced one can shrink to its borders.</summary>
    public virtual LayoutSize GetLayoutSize(Axis axis)
    {
        if (m_Sprite == null)
            return default;
        var size = m_Mode == ImageMode.Sliced ? SlicedShape.BordersOf(m_Sprite) * Canvas.UnitsPerWorldUnit : NativeSize;
        return new LayoutSize(0, size[(int)axis]);
    }

    /// <summary>Updates the image when a sprite's atlas has been loaded late, which may change its size.</summary>
    internal void TakeLateSprite()
    {
        MarkShape();
        MarkLayout();
    }

    protected override void Fill(Shape shape)
    {
        // A destroyed sprite shows nothing; only a missing one shows the plain colour.
        if (m_Sprite is { IsGone: true })
            return;
        var texturePoints = new Rect(0, 0, 1, 1);
        if (m_Sprite is not null)
        {
            shape.Use(Material, m_Sprite.Texture);
            texturePoints = m_Sprite.TexturePoints;
        }
        var place = Place;
        switch (m_Mode)
        {
            case ImageMode.Sliced when m_Sprite is not null:
                SlicedShape.Add(shape, place, m_Sprite, Canvas.UnitsPerWorldUnit);
                break;
            case ImageMode.Filled:
                shape.AddRectangle(Part(place), Part(texturePoints), Colour.White);
                break;
            case ImageMode.Radial:
                RadialShape.Add(shape, place, texturePoints, m_FillOrigin, m_FillsClockwise, m_FillAmount);
                break;
            default:
                shape.AddRectangle(place, texturePoints, Colour.White);
                break;
        }
    }

    /// <summary>Changes a setting that affects the requested size, too.</summary>
    private void SetWithSize<T>(ref T field, T value)
    {
        if (!Change(ref field, value))
            return;
        MarkShape();
        MarkLayout();
    }

    private Rect Place
    {
        get
        {
            var rect = Transform.Rect;
            var native = NativeSize;
            if (!m_KeepsAspect || native.X <= 0 || native.Y <= 0)
                return rect;
            var size = native * Math.Min(rect.Width / native.X, rect.Height / native.Y);
            var low = rect.Min + (rect.Size - size) * Transform.Pivot;
            return new Rect(low.X, low.Y, size.X, size.Y);
        }
    }

    /// <summary>Returns the filled part of a rectangle.</summary>
    private Rect Part(Rect whole)
    {
        var (width, height) = (whole.Width * m_FillAmount, whole.Height * m_FillAmount);
        return m_FillOrigin switch
        {
            Side.Left => whole with { Width = width },
            Side.Right => whole with { X = whole.Max.X - width, Width = width },
            Side.Bottom => whole with { Height = height },
            _ => whole with { Y = whole.Max.Y - height, Height = height },
        };
    }
}
