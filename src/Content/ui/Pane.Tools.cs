/*
 * Builds controls for developer screens from the pane's own parts: a checkbox, a slider, a
 * scrolling log and a tabbed card. Each method adds its drawings under this pane and attaches the
 * behaviour to them. PlainPages takes its toggles from Tabs, and their changes reach each page
 * through its ToolPageView.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Plain controls for developer screens.</summary>
internal partial class Pane
{
    /// <summary>Plain checkbox that reports changes by <see cref="Toggle.Changed"/>.</summary>
    public Toggle Tick(string text, Rect place, bool isChecked = false)
    {
        const float size = 44, gap = 14;
        var made = Part(text, place);
        // Centres the box vertically: in a place 60 high it begins at 8. The text begins at 44 +
        // 14 = 58.
        var box = new Rect(0, (place.Height - size) / 2, size, size);
        made.Furnished("Box", box, "box");
        made.Label(text, TextStyle.Body.Left, new Rect(size + gap, 0, place.Width - size - gap, place.Height));
        return made.AsToggle(made.Furnished("On", box, "box-checked").Object, isChecked);
    }

    public Slider Slide(Rect place)
    {
        var bar = Furnished("Slider", place, "trough");
        bar.AddTouchArea();
        var slider = bar.Object.AddComponent<Slider>();
        slider.Handle = bar.Picture("tick", 0, place.Height / 2).Transform;
        // Pins the handle to the middle of the left end, so the offset must be zero too.
        slider.Handle.AnchorMin = slider.Handle.AnchorMax = new Vector2(0, 0.5f);
        slider.Handle.AnchoredPosition = Vector2.Zero;
        return slider;
    }

    /// <summary>Scrolling log.</summary>
    public ToolLog LogText(Rect place)
    {
        const float air = 14;
        var tray = Tray(place);
        var (content, view) = tray.MakeView<ScrollView>(
            "Log", new Rect(air, air, place.Width - 2 * air, place.Height - 2 * air), isRow: false);
        content.Column(top: 0, side: 0, bottom: 0, gap: 0);
        var log = tray.Object.AddComponent<ToolLog>();
        (log.m_View, log.m_Label) = (view, content.Paragraph("", TextStyle.Small));
        return log;
    }

    /// <summary>Card with tabs of plain text on its upper edge, 50 high. Returns the pages.</summary>
    public Pane[] PlainPages(Rect place, params ReadOnlySpan<string> names)
    {
        var card = Card(place);
        // Tabs are 140 wide and begin every 150 from 20, so three names reach 460.
        var tabs = card.Tabs(names);
        var pages = new Pane[names.Length];
        for (var i = 0; i < names.Length; i++)
        {
            pages[i] = card.Layer($"{names[i]} page");
            // Must agree with Tabs, which checks the first toggle at the start.
            pages[i].Object.IsActive = i == 0;
            tabs[i].Changed.Calls(pages[i].Object.AddComponent<ToolPageView>(), view => view.Show);
        }
        return pages;
    }
}
