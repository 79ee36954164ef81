using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Draws a sprite with its pivot at the position of its object.</summary>
public class SpriteRenderer : Renderer
{
    public Sprite? Sprite;

    /// <summary>Multiplied with the sprite.</summary>
    public Colour Colour = Colour.White;

    /// <summary>Stretches the sprite as a nine-slice to this size. Null for the original size.</summary>
    public Vector2? Size;

    private readonly Shape m_Shape = new();

    /// <summary>Includes the texture, which changes when a sprite's atlas is loaded late.</summary>
    private (Sprite? Sprite, Texture? Texture, Vector2? Size) m_Shaped;

    public override Box Bounds
    {
        get
        {
            var place = Sprite == null ? default : PlaceOf(Sprite);
            return new Box(new Vector3(place.Min, 0), new Vector3(place.Max, 0)).Transform(Transform.LocalToWorld);
        }
    }

    internal override void Fill(VertexBatch batch)
    {
        if (Sprite == null)
            return;
        if (!ReferenceEquals(m_Shaped.Sprite, Sprite) || !ReferenceEquals(m_Shaped.Texture, Sprite.Texture)
            || m_Shaped.Size != Size)
            Shape(Sprite);
        // A material that only sets a colour would prevent merging with neighbouring draw calls.
        var (material, tint) =
            Material != null && Material.IsPlain ? (null, Colour * Material.Colour) : (Material, Colour);
        var run = new DrawRun(material, Sprite.Texture, 0, m_Shape.Corners.Length);
        batch.Add(m_Shape.Vertices, m_Shape.Corners, new(in run), Transform.LocalToWorld, tint);
    }

    private void Shape(Sprite sprite)
    {
        m_Shaped = (sprite, sprite.Texture, Size);
        m_Shape.Clear();
        if (Size is null)
            m_Shape.AddRectangle(PlaceOf(sprite), sprite.TexturePoints, Colour.White);
        else
            SlicedShape.Add(m_Shape, PlaceOf(sprite), sprite, worldUnit: 1);
    }

    private Rect PlaceOf(Sprite sprite)
    {
        var size = Size ?? sprite.Size;
        var low = -sprite.Pivot / sprite.Area.Size * size;
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
