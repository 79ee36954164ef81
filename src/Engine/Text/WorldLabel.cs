using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A text in the world, centred on its object. Lengths are in world units.</summary>
public sealed class WorldLabel : Renderer, ITextHost
{
    [Authored] private TextBlock m_Block = new() { Size = 0.2f, SmallestSize = 0.1f, LargestSize = 0.6f };
    [Authored] private Colour m_Colour = Colour.White;

    /// <summary>Area for the text. A width of 0 disables wrapping.</summary>
    public Vector2 Size;

    private readonly Shape m_Shape = new();
    private (Material? Material, Vector2 Size) m_Shown;
    private bool m_IsFilled;

    public string Text
    {
        get => m_Block.Text;
        set => Block.Text = value;
    }

    /// <summary>Settings and measurements of the text.</summary>
    public TextBlock Block => m_Block.For(this);

    /// <summary>Colour of the letters. Outlines and shadows have their own colours, but use this alpha.</summary>
    public Colour Colour
    {
        get => m_Colour;
        set
        {
            m_IsFilled &= m_Colour.WithAlpha(value.A) == value;
            m_Colour = value;
        }
    }

    public override Box Bounds
    {
        get
        {
            var bounds = Block.Bounds;
            return new Box(new Vector3(bounds.Min, 0), new Vector3(bounds.Max, 0)).Transform(Transform.LocalToWorld);
        }
    }

    Rect ITextHost.TextArea => new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    float ITextHost.SizeStep => 0.01f;

    void ITextHost.TextChanged(bool needsRoom) => m_IsFilled = false;

    internal override void Fill(VertexBatch batch)
    {
        if (!m_IsFilled || m_Shown != (Material, Size) || m_Block.IsOutdated(Material))
        {
            m_Shape.Clear();
            Block.Fill(m_Shape, Material, m_Colour);
            m_Shown = (Material, Size);
            m_IsFilled = true;
        }
        batch.Add(m_Shape, Transform.LocalToWorld, Colour.White.WithAlpha(m_Colour.A));
    }
}
