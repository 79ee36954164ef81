using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed partial class Pane
{
    /// <summary>Words in the middle of the pane's height, or of a part of it.</summary>
    public Label Label(string text, TextStyle style, Rect? place = null)
    {
        var part = Part("Label", place ?? new Rect(0, 0, Size.X, Size.Y));
        var label = part.Object.AddComponent<Label>();
        label.TakesRays = false;
        label.Colour = style.Colour;
        style.ApplyTo(label.Block, Unit);
        label.Text = text;
        return label;
    }

    /// <summary>One line in the middle of the pane. Where it needs more room than there is, it is smaller.</summary>
    /// <param name="air">Free room at both ends.</param>
    private Label FittedLabel(string text, TextStyle style, float air, float rise = 0)
    {
        var label = Label(text, style, new Rect(air, -rise, Size.X - 2 * air, Size.Y));
        label.Block.Wraps = false;
        label.Block.LargestSize = label.Block.Size;
        label.Block.SmallestSize = label.Block.Size / 2;
        label.Block.FitsArea = true;
        return label;
    }
}
