/*
 * Shows one localized text with two links of different kinds: the page is a URL and the settings
 * are a deep link.
 */
using Marrowick.Engine;
using LinkType = Marrowick.Game.OpenTMPTextHyperLinks.LinkType;

namespace Marrowick.Content;

internal sealed class LinkSample() : WidgetSample("Links in a text")
{
    public override void Add(Pane card, ContentBuild build) => Pane.LocalizeLinks(
        card.Label("…", TextStyle.Body, new Rect(24, 56, 324, 200)),
        "Gallery:Links",
        ("Gallery:Links:Page", LinkType.Url),
        ("Gallery:Links:Settings", LinkType.DeepLink));
}
