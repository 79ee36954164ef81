/*
 * Adds three buttons that all call one GalleryNews component on the card. The card only wires the
 * clicks, and what they do is up to that component.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class NewsSample() : WidgetSample("News, waiting, viewed items")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryNews>();
        card.TealButton("News", new Rect(24, 56, 324, 62)).Clicked.Calls(rules, r => r.ShowNews);
        card.TealButton("Cover the screen", new Rect(24, 132, 324, 62)).Clicked.Calls(rules, r => r.Cover);
        card.CreamButton("Mark an item viewed", new Rect(24, 208, 324, 62)).Clicked.Calls(rules, r => r.MarkViewed);
    }
}
