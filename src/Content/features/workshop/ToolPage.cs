using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Page of a developer scene. New controls are placed beside the last one, or on a new line when that is full. The page
/// scrolls. Its texts are English only.
/// </summary>
internal sealed class ToolPage : Pane
{
    private const float LineHeight = 56, Gap = 14;

    private Pane? m_Line;
    private float m_Used;

    private readonly ToolScreen? m_Screen;

    private ToolPage(Pane list, ToolScreen? screen, float width)
        : base(list) => (m_Screen, Width) = (screen, width);

    /// <summary>Use <see cref="ToolScreen.Closing"/> for a scene that has to clean up when it closes.</summary>
    public ToolScreen ToolScreen =>
        m_Screen != null ? m_Screen : throw new InvalidOperationException("This page is in no scene.");

    public float Width { get; }

    /// <summary>Creates a scrolling page that fills the pane.</summary>
    /// <param name="screen">Screen of the scene; null for panels above the scenes.</param>
    /// <param name="air">Margin at the edges.</param>
    public static ToolPage In(Pane room, ToolScreen? screen = null, float air = 24)
    {
        var width = room.Size.X - 2 * air;
        var list = room.ScrollList(new Rect(air, air, width, room.Size.Y - 2 * air), Gap);
        // Rows that are half visible can be used, too.
        list.Behaviour.Fade = 0;
        return new ToolPage(list, screen, width);
    }

    /// <summary>Creates a page that does not scroll: the pane grows with its content.</summary>
    public static ToolPage On(Pane pane, ToolScreen? screen = null)
    {
        pane.Object.AddComponent<ColumnLayout>().Spacing = Gap * Unit;
        pane.Object.AddComponent<ContentFitter>().FitsHeight = true;
        return new ToolPage(pane, screen, pane.Size.X);
    }

    /// <summary>Starts a new line for the next control.</summary>
    public void NewLine() => m_Line = null;

    /// <summary>Adds a heading for a group of controls.</summary>
    public Label Caption(string text)
    {
        NewLine();
        var label = Place(text, Width, 34).Label(text, TextStyle.Caption);
        NewLine();
        return label;
    }

    /// <summary>Adds one or two lines of text that code may change.</summary>
    public Label Text(string text, float width = 300) =>
        Place(text, width).Label(text, TextStyle.Small with { Size = 20 });

    public ButtonAdv Button(string text, float width = 280) =>
        Place($"{text} place", width).CreamButton(text, new Rect(0, 0, width, LineHeight - 4));

    /// <param name="hint">Placeholder of the empty field, and the name by which code finds the field.</param>
    public InputField Input(string hint, float width = 280, InputContent content = InputContent.Standard, int limit = 0) =>
        Place(hint, width).Input(hint, new Rect(0, 0, width, LineHeight), content, limit);

    /// <param name="name">Name by which code finds it.</param>
    /// <param name="options">Empty when code sets the options.</param>
    public Dropdown Dropdown(string name, float width = 280, params IEnumerable<string> options) =>
        Place(name, width).Dropdown(new Rect(0, 0, width, LineHeight), options);

    public Toggle Toggle(string text, float width = 280, bool isChecked = false) =>
        Place($"{text} place", width).Tick(text, new Rect(0, 0, width, LineHeight), isChecked);

    /// <param name="name">Name by which code finds it.</param>
    public Slider Slider(string name, float width = 280) => Place(name, width).Slide(new Rect(14, 12, width - 28, 32));

    /// <summary>Adds a log over the full width that shows its last lines: <c>log.Write("…")</c>.</summary>
    public ToolLog Log(string name, float height = 300)
    {
        NewLine();
        var log = Place(name, Width, height).LogText(new Rect(0, 0, Width, height));
        NewLine();
        return log;
    }

    /// <summary>Adds an empty pane for anything else, such as a list.</summary>
    public Pane Place(string name, float width, float height = LineHeight)
    {
        if (m_Line is null || m_Used + width > Width || height > m_Line.Size.Y)
            (m_Line, m_Used) = (Part("Line", new Rect(0, 0, Width, height)), 0);
        var place = m_Line.Part(name, new Rect(m_Used, 0, width, height));
        m_Used += width + Gap;
        return place;
    }

    /// <summary>Adds lines that code can show and hide together: <c>group.Object</c>.</summary>
    public ToolPage Group(string name)
    {
        NewLine();
        return On(Part(name, new Rect(0, 0, Width, 0)), m_Screen);
    }
}
