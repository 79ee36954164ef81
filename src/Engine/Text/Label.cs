using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A text on a canvas, laid out in the rectangle of its object.</summary>
public sealed class Label : CanvasElement, ILayoutItem, ITextHost
{
    [Authored] private TextBlock m_Block = new();

    public string Text
    {
        get => m_Block.Text;
        set => Block.Text = value;
    }

    /// <summary>Settings and measurements of the text.</summary>
    public TextBlock Block => m_Block.For(this);

    /// <summary>Colour of the letters. Outlines and shadows have their own colours, but use this alpha.</summary>
    public override Colour Colour
    {
        get => base.Colour;
        set
        {
            if (base.Colour.WithAlpha(value.A) != value)
                MarkShape();
            base.Colour = value;
        }
    }

    private protected override Colour ShapeColour => Colour.White.WithAlpha(Colour.A);

    private protected override bool IsOutdated => m_Block.IsOutdated(Material);

    /// <summary>Returns the index of the link at a point of the screen, or −1.</summary>
    /// <param name="camera">The camera that shows the canvas; null for an overlay.</param>
    public int LinkIndexAt(Vector2 screenPoint, Camera? camera) =>
        new ScreenRay(screenPoint, camera).Cross(Transform) is { } point ? Block.LinkIndexAt(point) : -1;

    public LayoutSize GetLayoutSize(Axis axis)
    {
        var block = Block;
        var width = axis == Axis.Vertical && block.Wraps ? Transform.Rect.Width : float.PositiveInfinity;
        return new LayoutSize(0, block.Measure(block.Text, width)[(int)axis]);
    }

    Rect ITextHost.TextArea => Transform.Rect;

    float ITextHost.SizeStep => 1;

    void ITextHost.TextChanged(bool needsRoom)
    {
        MarkShape();
        if (needsRoom)
            MarkLayout();
    }

    protected override void Fill(Shape shape) => Block.Fill(shape, Material, Colour);
}
