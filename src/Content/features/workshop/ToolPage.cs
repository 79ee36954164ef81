using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A page of a developer's scene. Whatever is put on it comes to lie beside what is there, or on the next line when
/// that is full; the page scrolls. All its words are English.
/// </summary>
internal sealed class ToolPage : Pane
{
    private const float LineHeight = 56, Gap = 14;

    private Pane? m_Line;
    private float m_Used;

    private readonly ToolScreen? m_Screen;

    private ToolPage(Pane list, ToolScreen? screen, float width)
        : base(list) => (m_Screen, Width) = (screen, width);

    /// <summary>Its <see cref="ToolScreen.Closing"/> is for a scene that does more than go.</summary>
    public ToolScreen ToolScreen =>
        m_Screen != null ? m_Screen : throw new InvalidOperationException("This page is in no scene.");

    public float Width { get; }

    /// <summary>The part where the page is to be seen.</summary>
    /// <param name="screen">Of the scene; panels over the scenes have none.</param>
    /// <param name="air">Free at the edges.</param>
    public static ToolPage In(Pane room, ToolScreen? screen = null, float air = 24)
    {
        var width = room.Size.X - 2 * air;
        return new ToolPage(
            room.ScrollList(new Rect(air, air, width, room.Size.Y - 2 * air), Gap), screen, width);
    }

    /// <summary>One that does not scroll: the pane becomes as high as it needs to be.</summary>
    public static ToolPage On(Pane pane, ToolScreen? screen = null)
    {
        pane.Object.AddComponent<ColumnLayout>().Spacing = Gap * Unit;
        pane.Object.AddComponent<ContentFitter>().FitsHeight = true;
        return new ToolPage(pane, screen, pane.Size.X);
    }

    /// <summary>What comes next begins a new line.</summary>
    public void NewLine() => m_Line = null;

    /// <summary>Above a group of things.</summary>
    public Label Caption(string text)
    {
        NewLine();
        var label = Place(text, Width, 34).Label(text, TextStyle.Caption);
        NewLine();
        return label;
    }

    /// <summary>A line or two that code may change.</summary>
    public Label Text(string text, float width = 300) =>
        Place(text, width).Label(text, TextStyle.Small with { Size = 20 });

    public ButtonAdv Button(string text, float width = 280) =>
        Place($"{text} place", width).CreamButton(text, new Rect(0, 0, width, LineHeight - 4));

    /// <param name="hint">Seen while the field is empty. The field is found by it.</param>
    public InputField Input(string hint, float width = 280, InputContent content = InputContent.Standard, int limit = 0) =>
        Place(hint, width).Input(hint, new Rect(0, 0, width, LineHeight), content, limit);

    /// <param name="name">By which it is found.</param>
    /// <param name="options">Or code fills it.</param>
    public Dropdown Dropdown(string name, float width = 280, params IEnumerable<string> options) =>
        Place(name, width).Dropdown(new Rect(0, 0, width, LineHeight), options);

    public Toggle Toggle(string text, float width = 280, bool isChecked = false) =>
        Place($"{text} place", width).Tick(text, new Rect(0, 0, width, LineHeight), isChecked);

    /// <param name="name">By which it is found.</param>
    public Slider Slider(string name, float width = 280) => Place(name, width).Slide(new Rect(14, 12, width - 28, 32));

    /// <summary>Lines of text over the whole width, of which the last ones are seen: <c>log.Write("…")</c>.</summary>
    public ToolLog Log(string name, float height = 300)
    {
        NewLine();
        var log = Place(name, Width, height).LogText(new Rect(0, 0, Width, height));
        NewLine();
        return log;
    }

    /// <summary>A place for anything else, such as a list.</summary>
    public Pane Place(string name, float width, float height = LineHeight)
    {
        if (m_Line is null || m_Used + width > Width || height > m_Line.Size.Y)
            (m_Line, m_Used) = (Part("Line", new Rect(0, 0, Width, height)), 0);
        var place = m_Line.Part(name, new Rect(m_Used, 0, width, height));
        m_Used += width + Gap;
        return place;
    }

    /// <summary>Lines of their own, which code shows and hides together: <c>group.Object</c>.</summary>
    public ToolPage Group(string name)
    {
        NewLine();
        return On(Part(name, new Rect(0, 0, Width, 0)), m_Screen);
    }
}
