using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Layout for windows with texts of unknown length: they grow with their content.</summary>
internal partial class Pane
{
    /// <summary>
    /// Stacks all parts that are added from now on, and makes the pane as high as they need. Existing parts stay in
    /// place.
    /// </summary>
    /// <param name="side">Margin on both sides.</param>
    public void Column(float top = 68, float side = 48, float bottom = 44, float gap = 20)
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

    /// <summary>Adds a large picture in soft light to a column. It is set by code.</summary>
    public AsyncImageLAF Showpiece(float width, float height)
    {
        var slot = Slot("Showpiece", width, height);
        slot.Light(new Rect(-30, -20, width + 60, height + 40));
        return slot.LatePicture(new Rect(0, 0, width, height));
    }

    /// <summary>Adds the main button to a column.</summary>
    public ButtonAdv ColumnButton(string text, float width = 320)
    {
        const float height = 84;
        return Slot("Main button", width, height).GreenButton(text, new Rect(0, 0, width, height));
    }

    /// <summary>Adds a countdown to a column. It takes no room while none is running.</summary>
    /// <inheritdoc cref="Timer"/>
    public MarrowickUITimer ColumnTimer(float width, string? id = null)
    {
        const float height = 46;
        var slot = Slot("Time left", width, height);
        var timer = slot.Timer(new Rect(0, 0, width, height), id);
        timer.m_TimerContainer.IsActive = true;
        (timer.m_TimerContainer, slot.Object.IsActive) = (slot.Object, false);
        return timer;
    }

    /// <summary>Adds a part of fixed size to a column.</summary>
    public Pane Slot(string name, float width, float height)
    {
        var slot = Part(name, new Rect(0, 0, width, height));
        slot.Object.AddComponent<LayoutInputs>().Preferred = slot.Transform.SizeDelta;
        return slot;
    }
}
