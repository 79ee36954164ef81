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
            m_Shape.AddRectangle(PlaceOf(Sprite), Sprite.TexturePoints, Colour.White);
        }
        // A material that only colours would keep the sprite apart from its neighbours.
        var (material, tint) = Material != null && Material.IsPlain ? (null, Colour * Material.Colour) : (Material, Colour);
        var run = new DrawRun(material, Sprite.Texture, 0, m_Shape.Corners.Length);
        batch.Add(m_Shape.Vertices, m_Shape.Corners, new(in run), Transform.LocalToWorld, tint);
    }

    private static Rect PlaceOf(Sprite sprite)
    {
        var (low, size) = (-sprite.Pivot / sprite.PixelsPerUnit, sprite.Size);
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
