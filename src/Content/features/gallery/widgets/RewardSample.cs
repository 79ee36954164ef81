/*
 * Shows four reward tiles above four buttons, all served by one GalleryRewards component. It gets
 * the tiles as an array from left to right, and the buttons call its methods.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class RewardSample() : WidgetSample("Rewards and prompts")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryRewards>();
        // Tiles start at 16, 104, 192 and 280, so the last ends at 358, inside the card's width of
        // 372.
        rules.m_Tiles =
            [.. Enumerable.Range(0, 4).Select(i => card.RewardTile(new Rect(16 + i * 88, 52, 78, 78)).Behaviour)];
        card.TealButton("Reminders", new Rect(20, 160, 160, 54)).Clicked.Calls(rules, r => r.AskForReminders);
        card.TealButton("A clip", new Rect(192, 160, 160, 54)).Clicked.Calls(rules, r => r.OfferClip);
        card.TealButton("Thanks", new Rect(20, 224, 160, 54)).Clicked.Calls(rules, r => r.ShowThanks);
        card.GreenButton("Collect", new Rect(192, 224, 160, 54)).Clicked.Calls(rules, r => r.Collect);
    }
}
