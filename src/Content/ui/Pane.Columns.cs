using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Windows whose words are not known before: they are as high as those need.</summary>
internal partial class Pane
{
    /// <summary>
    /// From now on its parts lie one below the other, and it is as high as they need. What lies there already stays in
    /// its place.
    /// </summary>
    /// <param name="side">Free on both sides.</param>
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

    /// <summary>Words in a column, in as many lines as they need.</summary>
    public Label Paragraph(string text, TextStyle style)
    {
        var label = Write(text, style);
        label.Block.HasEvenLines = true;
        label.SceneObject.AddComponent<LayoutInputs>().Flexible = new Vector2(1, LayoutInputs.Unset);
        return label;
    }

    /// <summary>Something of fixed size in a column.</summary>
    public Pane Slot(string name, float width, float height)
    {
        var slot = Part(name, new Rect(0, 0, width, height));
        slot.Object.AddComponent<LayoutInputs>().Preferred = slot.Transform.SizeDelta;
        return slot;
    }
}
