using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Layout for windows with texts of unknown length: they grow with their content.</summary>
internal partial class Pane
{
    /// <summary>
    /// Stacks all parts that are added from now on, and makes the pane as high as they need. Existing parts stay in
    /// place.
    /// </summary>
    /// <param name="side">Margin on both sides.</param>
    public void Column(float top, float side, float bottom, float gap)
    {
        foreach (var part in Object.Children)
            part.AddComponent<LayoutInputs>().IsIgnored = true;
        var column = Object.AddComponent<ColumnLayout>();
        column.ControlsWidth = column.ControlsHeight = true;
        column.ChildAlignment = new Vector2(0.5f, 1);
        column.Padding = new Edges(side * Unit, bottom * Unit, side * Unit, top * Unit);
        column.Spacing = gap * Unit;
        Object.AddComponent<ContentFitter>().FitsHeight = true;
    }

    /// <summary>Adds wrapped text to a column.</summary>
    public Label Paragraph(string text, TextStyle style)
    {
        var label = Write(text, style);
        label.Block.HasEvenLines = true;
        label.SceneObject.AddComponent<LayoutInputs>().Flexible = new Vector2(1, LayoutInputs.Unset);
        return label;
    }

    /// <summary>Adds a part of fixed size to a column.</summary>
    public Pane Slot(string name, float width, float height)
    {
        var slot = Part(name, new Rect(0, 0, width, height));
        slot.Object.AddComponent<LayoutInputs>().Preferred = slot.Transform.SizeDelta;
        return slot;
    }
}
