/*
 * Puts a list of chances on the card and hands it to a GalleryChances component there.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ChanceSample() : WidgetSample("Chances")
{
    public override void Add(Pane card, ContentBuild build) =>
        card.Object.AddComponent<GalleryChances>().m_List = card.ChanceList(new Rect(16, 50, 340, 216));
}
