/*
 * Shows speech bubbles, a tooltip and an info box, all through one GalleryBubbles component that
 * the four buttons call. The bubble and the tooltip come from the templates of KitContent.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SpeechSample() : WidgetSample("Bubbles and tooltips")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryBubbles>();
        var templates = build.Get<KitContent>();
        var pier = card.TealButton("Pier", new Rect(24, 130, 150, 62));
        var market = card.TealButton("Market", new Rect(198, 130, 150, 62));
        // The button passes its own object along, so that one method can serve both places and
        // still know which was tapped.
        pier.Clicked.Calls(rules, r => r.Explain, pier.SceneObject);
        market.Clicked.Calls(rules, r => r.Explain, market.SceneObject);
        var locked = card.CreamButton("Locked", new Rect(24, 212, 150, 62));
        locked.Clicked.Calls(rules, r => r.ShowTooltip, locked.SceneObject);
        card.CreamButton("Info", new Rect(198, 212, 150, 62)).Clicked.Calls(rules, r => r.ShowInfo);
        rules.m_Info = card.InfoBox(new Rect(24, 48, 324, 62));
        rules.m_Pool = card.BubblePool(templates.Bubble);
        rules.m_Tooltip = templates.Tooltip;
    }
}
