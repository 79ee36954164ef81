/*
 * Shows a short timer, a long one and a waiting text, all held by a GalleryTimers component. The
 * button starts the short one, and the long one is set to show a single unit.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class TimerSample() : WidgetSample("Time that is left")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryTimers>();
        rules.m_Short = card.Timer(new Rect(24, 48, 324, 48), "");
        rules.m_Long = card.Timer(new Rect(24, 104, 324, 48), "Gallery:Timer", TextStyle.Body);
        rules.m_Long.m_TimeFormat = MarrowickUITimer.TimeFormatType.kOneUnit;
        rules.m_Dots = card.Label("Waiting", TextStyle.Body.Left, new Rect(28, 150, 320, 44));
        card.HoneyButton("Five seconds", new Rect(24, 206, 324, 62)).Clicked.Calls(rules, r => r.StartShort);
    }
}
