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
}
