using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Shows a sprite with its pivot where its object stands.</summary>
public class SpriteRenderer : Renderer
{
    public Sprite? Sprite;

    /// <summary>Multiplied into the sprite.</summary>
    public Colour Colour = Colour.White;

    /// <summary>None: as the sprite was drawn. Otherwise it is stretched in nine parts to this size.</summary>
    public Vector2? Size;

    private readonly Shape m_Shape = new();

    /// <summary>A sprite that comes late has another texture then.</summary>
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
        // A material that only colours would keep the sprite apart from its neighbours.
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
