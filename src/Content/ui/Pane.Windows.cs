using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class Pane
{
    private const float PlateHeight = 70;

    /// <summary>Comes up in the middle of the screen; until it is closed, nothing behind it reacts.</summary>
    /// <param name="window">Opens and closes it.</param>
    /// <returns>Its panel.</returns>
    public Pane Window(string name, float width, float height, out WindowMotion window)
    {
        var all = Layer(name);
        all.Object.IsActive = false;
        all.Layer("Shade").Object.AddComponent<Image>().Colour = Palette.Ink.WithAlpha(0.55f);
        var panel = all.Middle("Panel", width, height);
        panel.Fill("panel");
        window = all.Object.AddComponent<WindowMotion>();
        window.m_All = all.Object.AddComponent<CanvasGroup>();
        window.m_Panel = panel.Transform;
        window.m_Cover = all.Layer("Cover").Object;
        window.m_Cover.AddComponent<TouchArea>();
        window.m_Cover.IsActive = false;
        return panel;
    }

    /// <summary>The paper on which a window's things lie.</summary>
    public Pane Panel(Rect place) => Furnished("Panel", place, "panel");

    /// <summary>Lower and plainer than a panel: for a part of a screen.</summary>
    public Pane Card(Rect place) => Furnished("Card", place, "card");

    /// <summary>Holds together what belongs together on a panel.</summary>
    public Pane Tray(Rect place) => Furnished("Tray", place, "tray");

    /// <summary>One line of a list on a panel, 44 high.</summary>
    public Pane Row(Rect place) => Furnished("Row", place, "row");

    /// <summary>Windows of levels wear it.</summary>
    public void Awning() => Picture($"awning-{Size.X}", 0, 0);

    /// <summary>The name of a window, on a plate over its upper edge.</summary>
    /// <param name="rise">How far above the edge it begins; 42 on an awning.</param>
    public Label Title(string text, Tone? tone = null, float width = 280, float rise = 33)
    {
        tone ??= Tone.Teal;
        var plate = Furnished("Title", new Rect((Size.X - width) / 2, -rise, width, PlateHeight), $"plate-{tone.Name}");
        return plate.Label(text, TextStyle.TitleOn(tone, 40));
    }

    /// <summary>Windows with rewards wear it across.</summary>
    public Label Ribbon(string text, float top = 30)
    {
        const float overhang = 10, height = 72;
        var ribbon = Furnished("Ribbon", new Rect(overhang, top, Size.X - 2 * overhang, height), "ribbon");
        // The cloth hangs up in the middle.
        return ribbon.Label(text, TextStyle.TitleOn(Tone.Coral, 44), new Rect(0, -4, ribbon.Size.X, height));
    }

    /// <summary>A part of the screen in one colour, for what lies on scenery.</summary>
    public Pane Shade(Rect place, Colour colour)
    {
        var made = Part("Shade", place);
        made.Fill("sheet").Colour = colour;
        return made;
    }

    /// <summary>Stand on the upper edge of a card; the first one is open.</summary>
    public void Tabs(params ReadOnlySpan<string> names)
    {
        const float start = 20, width = 140, way = 150;
        for (var i = 0; i < names.Length; i++)
        {
            var (height, drawing, style) = i == 0
                ? (50, "tab-open", TextStyle.Number)
                : (40, "tab", TextStyle.Body.In(Palette.Bark));
            var tab = Furnished(names[i], new Rect(start + i * way, -height, width, height), drawing);
            tab.Label(names[i], style, new Rect(0, 4, width, height));
        }
    }

    private Pane Furnished(string name, Rect place, string drawing)
    {
        var made = Part(name, place);
        made.Fill(drawing);
        return made;
    }
}
