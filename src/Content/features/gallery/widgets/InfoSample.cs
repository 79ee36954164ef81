/*
 * Fills a scrolling row with three things, each with its own bubble, button, popup view and
 * animator. Add makes the row, and AddThing builds one thing and hands its view the parts to work
 * with.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class InfoSample() : WidgetSample("A bubble in a list")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var list = card.ScrollRow(new Rect(16, 50, 340, 224), 12);
        foreach (var name in new[] { "Coffee", "Lemonade", "Pie" })
            AddThing(list, name, build);
    }

    private static void AddThing(Pane<ScrollView> list, string name, ContentBuild build)
    {
        var thing = list.Part(name, new Rect(0, 0, 180, 200));
        thing.Fill("tile");
        thing.Label(name, TextStyle.Caption.Centred, new Rect(10, 12, 160, 36));
        var bubble = thing.Part("Bubble", new Rect(10, 56, 160, 64));
        bubble.Fill("row");
        bubble.Label("Tasty.", TextStyle.Caption.Centred, new Rect(8, 12, 144, 40));
        var info = thing.Object.AddComponent<InfoPopupView>();
        (info.m_ScrollAnchor, info.m_Scroll) = (bubble.Transform, list.Behaviour);
        info.m_OpenButton = thing.RoundButton(Tone.Teal, "icon-book", 90, 158, 30);
        info.m_Animator = thing.Object.AddComponent<Animator>();
        // The name in the key keeps the three sets apart in one bundle, as in info_clips_Pie. The
        // clips scale the bubble alone: Open runs from 0 to 1.1 at 140 and settles at 1 at 200,
        // while Close runs from 1 to 0 at 120.
        info.m_Animator.Data = build.Bundle("bundle_gallery").Add($"info_clips_{name}", new AnimatorData()
            .AddState("Closed", new ClipDraft(thing.Object).Scale(bubble.Object, (0, 0)).Finish(1))
            .AddState("Open", new ClipDraft(thing.Object).Scale(bubble.Object, (0, 0), (140, 1.1f), (200, 1)).Finish())
            .AddState("Close", new ClipDraft(thing.Object).Scale(bubble.Object, (0, 1), (120, 0)).Finish()));
    }
}
