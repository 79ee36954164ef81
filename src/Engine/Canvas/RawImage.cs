namespace Marrowick.Engine;

/// <summary>Fills its rectangle with a texture or a part of it.</summary>
public sealed class RawImage : CanvasElement
{
    [Authored] private Texture? m_Texture;
    [Authored] private Rect m_TexturePoints = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => m_Texture;
        set => Set(ref m_Texture, value);
    }

    /// <summary>Part of the texture to show, as fractions. Values above 1 repeat a texture that allows it.</summary>
    public Rect TexturePoints
    {
        get => m_TexturePoints;
        set => Set(ref m_TexturePoints, value);
    }

    protected override void Fill(Shape shape)
    {
        shape.Use(Material, m_Texture);
        shape.AddRectangle(Transform.Rect, m_TexturePoints, Colour.White);
    }
}
