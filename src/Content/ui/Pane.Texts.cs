using Marrowick.Engine;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>
    /// Text that is vertically centred in the pane or a part of it, in one line or as many as fit. Text that is too
    /// long is shrunk, since translations may be longer.
    /// </summary>
    public Label Label(string text, TextStyle style, Rect? place = null)
    {
        const float heightOfLine = 1.25f, heightOfTwo = 2.2f;
        var area = place ?? new Rect(0, 0, Size.X, Size.Y);
        // A pane that is lower than the letters still defines their vertical centre.
        var missing = Math.Max(0, style.Size * heightOfLine - area.Height);
        var label = Write(text, style, area with { Y = area.Y - missing / 2, Height = area.Height + missing });
        label.Block.Wraps = area.Height >= style.Size * heightOfTwo;
        label.Block.HasEvenLines = true;
        return Shrinking(label);
    }

    /// <summary>One line of text with an icon before it, both centred in a part of the pane.</summary>
    /// <param name="art">Drawings that contain the icon.</param>
    public Label TextWithIcon(string text, TextStyle style, Rect place, Artwork art, string icon, float scale = 1)
    {
        const float gap = 8;
        var line = Part("Line", place);
        line.Line(gap: gap);
        var sprite = art.SpriteOf(icon);
        var (width, origin) = (sprite.Size.X * Artwork.PixelsPerUnit * scale, sprite.Pivot.X / sprite.Area.Size.X);
        line.Slot("Icon", width, place.Height).With(art).Picture(icon, width * origin, place.Height / 2, scale);
        var label = Shrinking(line.Write(text, style));
        label.Block.Wraps = false;
        return label;
    }

    /// <summary>Lets long text shrink to fit, down to the smallest readable size.</summary>
    public static Label Shrinking(Label label)
    {
        var block = label.Block;
        block.LargestSize = block.Size;
        block.SmallestSize = Math.Min(block.Size, TextStyle.Small.Size * Unit);
        block.FitsArea = true;
        return label;
    }

    /// <param name="air">Margin at both ends.</param>
    private Rect Room(float air, float sink = 0) => new(air, sink, Size.X - 2 * air, Size.Y);

    /// <summary>Adds text whose size is left to the layout.</summary>
    public Label Write(string text, TextStyle style, Rect? place = null)
    {
        var part = Part("Label", place ?? new Rect(0, 0, Size.X, Size.Y));
        var label = part.Object.AddComponent<Label>();
        label.TakesRays = false;
        label.Colour = style.Colour;
        style.ApplyTo(label.Block, Unit);
        label.Text = text;
        return label;
    }
}
