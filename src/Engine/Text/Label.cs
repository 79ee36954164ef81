using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A text on a canvas. It lies in the rectangle of its object.</summary>
public sealed class Label : CanvasElement, ILayoutItem, ITextHost
{
    [Authored] private TextBlock m_Block = new();

    public string Text
    {
        get => m_Block.Text;
        set => Block.Text = value;
    }

    /// <summary>All settings and measures of the text.</summary>
    public TextBlock Block => m_Block.For(this);

    /// <summary>Of the letters; outlines and shadows have their own, but fade with them.</summary>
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

    /// <summary>Which link of the text lies under a point of the screen; −1 beside all links.</summary>
    /// <param name="camera">The one that shows the canvas; none for an overlay.</param>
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
