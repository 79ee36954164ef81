using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Card with tabs on its upper edge, 50 high. Each tab has a page of its own.</summary>
    /// <param name="tabs">Object name and text id of each tab.</param>
    public (UITabGroup Group, Pane[] Pages) TabbedCard(Rect place, params ReadOnlySpan<(string Name, string Id)> tabs)
    {
        // The tabs begin after the rounded corner of the card.
        const float start = 26, gap = 6, height = 50;
        var card = Card(place);
        var group = card.Object.AddComponent<UITabGroup>();
        var width = (place.Width - 2 * start + gap) / tabs.Length - gap;
        var pages = new Pane[tabs.Length];
        for (var i = 0; i < tabs.Length; i++)
        {
            var (name, id) = tabs[i];
            pages[i] = card.Layer($"{name} page");
            var tab = card.Part(name, new Rect(start + i * (width + gap), -height, width, height));
            var (closed, open) = tab.AddLooks(id);
            Localize(closed, id);
            Localize(open, id);
            tab.AsButton();
            var single = tab.Object.AddComponent<UISingleTab>();
            (single.m_NormalState, single.m_SelectedState) = (closed.SceneObject.Parent, open.SceneObject.Parent);
            single.m_SelectedContent = pages[i].Object;
        }
        return (group, pages);
    }

    /// <summary>The open tab is higher than the closed one and covers it.</summary>
    private (Label Closed, Label Open) AddLooks(string text)
    {
        const float step = 10, air = 10, sink = 4, sinkOfClosed = -1, wide = 400;
        var size = Size.X < wide ? TextStyle.Number.Size : TextStyle.Headline.Size;
        var closed = Furnished("Closed", new Rect(0, step, Size.X, Size.Y - step), "tab");
        var open = Furnished("Open", new Rect(0, 0, Size.X, Size.Y), "tab-open");
        return (
            closed.Label(text, TextStyle.Body.In(Palette.Bark) with { Size = size }, closed.Room(air, sinkOfClosed)),
            open.Label(text, TextStyle.Number with { Size = size }, open.Room(air, sink)));
    }
}
