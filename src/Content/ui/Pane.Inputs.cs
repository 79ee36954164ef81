using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Checkbox with a text, 44 high. It reports changes like a <see cref="Switch"/>.</summary>
    public UICheckbox Checkbox(string text, Rect place, bool isChecked = false)
    {
        const float size = 44, gap = 14;
        var made = Part(text, place);
        var box = made.Object.AddComponent<UICheckbox>();
        (box.m_CheckedState, box.m_UncheckedState) = (State("On", "box-checked"), State("Off", "box"));
        made.Label(text, TextStyle.Body.Left, new Rect(size + gap, 0, place.Width - size - gap, place.Height));
        box.SetChecked(isChecked);
        return box;

        SceneObject State(string name, string drawing)
        {
            var state = made.Layer(name);
            state.Furnished("Box", new Rect(0, (place.Height - size) / 2, size, size), drawing);
            state.AsButton();
            return state.Object;
        }
    }

    /// <summary>Text field with one line at a height of 56, or more lines.</summary>
    /// <param name="hint">
    /// Placeholder of the empty field. <see cref="Localize(Component, string)"/> replaces it.
    /// </param>
    /// <param name="limit">Maximum number of characters; 0 for none.</param>
    public InputField Input(
        string hint, Rect place, InputContent content = InputContent.Standard, int limit = 0,
        InputLineType lines = InputLineType.SingleLine) =>
        Input<InputField>(hint, place, content, limit, lines);

    /// <summary>Text field of a derived type.</summary>
    public T Input<T>(
        string hint, Rect place, InputContent content = InputContent.Standard, int limit = 0,
        InputLineType lines = InputLineType.SingleLine)
        where T : InputField, new()
    {
        const float air = 16, lip = 5;
        var field = Furnished("Field", place, "field");
        field.AddTouchArea();
        // Clips long text, with a margin for a caret at the very edge.
        var room = field.Part("Room", new Rect(air - 3, lip, place.Width - 2 * air + 6, place.Height - lip));
        room.Object.AddComponent<ClipRectangle>();
        var isLine = lines == InputLineType.SingleLine;
        var area = new Rect(3, isLine ? 0 : 8, room.Size.X - 6, room.Size.Y - (isLine ? 0 : 12));
        // Beside the caret of an empty field.
        var placeholder = room.Label(
            hint, TextStyle.Body.Left.In(Palette.Plum.WithAlpha(0.55f)), area with { X = area.X + 8, Width = area.Width - 8 });
        var label = room.Write("", TextStyle.Body.Left, area);
        label.Block.Vertical = placeholder.Block.Vertical =
            isLine ? VerticalAlignment.Middle : VerticalAlignment.Top;
        var input = field.Object.AddComponent<T>();
        (input.Label, input.Placeholder) = (label, placeholder);
        (input.Content, input.LineType, input.CharacterLimit) = (content, lines, limit);
        return input;
    }

    /// <summary>Dropdown with a height of 56. Its options open below it.</summary>
    /// <param name="options">Empty when code sets the options: see <see cref="DropdownUtils"/>.</param>
    public Dropdown Dropdown(Rect place, params IEnumerable<string> options)
    {
        // The half row shows that there are more.
        const float air = 20, arrow = 30, heightOfRow = 50, mostRows = 5.5f;
        var made = Furnished("Dropdown", place, "choice");
        made.AddTouchArea();
        var dropdown = made.Object.AddComponent<Dropdown>();
        dropdown.Caption = made.Label(
            "", TextStyle.Body.Left, new Rect(air, 0, place.Width - air - 2 * arrow, place.Height));
        made.Picture("arrow-down", place.Width - arrow, place.Height / 2);

        var list = made.Part("List", new Rect(0, place.Height + 16, place.Width, heightOfRow * mostRows));
        list.Transform.Pivot = s_Corner;
        list.Transform.AnchoredPosition = new Vector2(0, -(place.Height + 16)) * Unit;
        var paper = list.Layer("Paper");
        paper.Transform.SizeDelta = new Vector2(0, 12) * Unit;
        paper.Fill("menu");
        var (content, view) = list.MakeView<ScrollView>("Rows", new Rect(0, 0, place.Width, list.Size.Y), isRow: false);
        (view.Transform.AnchorMin, view.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        (view.Transform.SizeDelta, view.Transform.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        var row = content.Part("Option", new Rect(0, 0, place.Width, heightOfRow));
        var mark = row.Part("Mark", new Rect(6, 2, place.Width - 12, heightOfRow - 4));
        mark.Fill("sheet").Colour = Palette.Cream;
        row.Label("Option", TextStyle.Body.Left, new Rect(air, 0, place.Width - 2 * air, heightOfRow));
        dropdown.Row = row.AsToggle(mark.Object, isChecked: false);
        dropdown.List = list.Object;
        list.Object.IsActive = false;
        dropdown.AddOptions(options);
        return dropdown;
    }
}
