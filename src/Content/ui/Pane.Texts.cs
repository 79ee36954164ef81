using Marrowick.Engine;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>
    /// Words in the middle of the pane's height, or of a part of it: one line, or more where there is room for them.
    /// What is too long is written smaller, for the same words are longer in other languages.
    /// </summary>
    public Label Label(string text, TextStyle style, Rect? place = null)
    {
        const float heightOfLine = 1.25f, heightOfTwo = 2.4f;
        var area = place ?? new Rect(0, 0, Size.X, Size.Y);
        // A place that is too low for the letters still tells where their middle is.
        var missing = Math.Max(0, style.Size * heightOfLine - area.Height);
        var label = Write(text, style, area with { Y = area.Y - missing / 2, Height = area.Height + missing });
        label.Block.Wraps = area.Height >= style.Size * heightOfTwo;
        label.Block.HasEvenLines = style.Side == HorizontalAlignment.Centre;
        return Shrinking(label);
    }

    /// <summary>Lets a text be smaller where it does not fit, but never too small to be read.</summary>
    private static Label Shrinking(Label label)
    {
        var block = label.Block;
        block.LargestSize = block.Size;
        block.SmallestSize = Math.Min(block.Size, TextStyle.Small.Size * Unit);
        block.FitsArea = true;
        return label;
    }

    /// <param name="air">Free at both ends.</param>
    private Rect Room(float air, float sink = 0) => new(air, sink, Size.X - 2 * air, Size.Y);

    /// <summary>For layouts, which give a text the room that it needs.</summary>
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
