using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class LinkSample() : WidgetSample("Links in a text")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var text = card.Label("…", TextStyle.Body, new Rect(24, 56, 324, 200));
        var links = text.SceneObject.AddComponent<OpenTMPTextHyperLinks>();
        links.m_DoLinkSelectStates = true;
        (links.m_LabelStringKey, links.m_LinkStringKeys) =
            ("Gallery:Links", ["Gallery:Links:Page", "Gallery:Links:Settings"]);
        links.m_LinkTypes = [OpenTMPTextHyperLinks.LinkType.Url, OpenTMPTextHyperLinks.LinkType.DeepLink];
        links.m_LinkIndexNormalColors = ["#0F6261", "#0F6261"];
        links.m_LinkIndexSelectColors = ["#D8453F", "#D8453F"];
    }
}
