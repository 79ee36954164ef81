using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Shows a sprite with its pivot where its object stands.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite;

    /// <summary>Multiplied into the sprite.</summary>
    public Colour Colour = Colour.White;

    private readonly Shape m_Shape = new();
    private Sprite? m_Shown;

    public override Box Bounds
    {
        get
        {
            if (Sprite == null)
                return new Box(Transform.Position, Transform.Position);
            var place = PlaceOf(Sprite);
            return new Box(new Vector3(place.Min, 0), new Vector3(place.Max, 0)).Transform(Transform.LocalToWorld);
        }
    }

    internal override void Fill(VertexBatch batch)
    {
        if (Sprite == null)
            return;
        if (!ReferenceEquals(m_Shown, Sprite))
        {
            m_Shown = Sprite;
            m_Shape.Clear();
            m_Shape.Use(Material, Sprite.Texture);
            m_Shape.AddRectangle(PlaceOf(Sprite), Sprite.TexturePoints, Colour.White);
        }
        batch.Add(m_Shape, Transform.LocalToWorld, Colour);
    }

    private static Rect PlaceOf(Sprite sprite)
    {
        var (low, size) = (-sprite.Pivot / sprite.PixelsPerUnit, sprite.Size);
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
