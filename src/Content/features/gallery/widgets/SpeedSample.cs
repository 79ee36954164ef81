/*
 * Builds a panel for the time scale: a number, a clock that is given as the root to show when time
 * is scaled, and a slider made by hand from a trough and a knob.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SpeedSample() : WidgetSample("Speed")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var panel = card.Object.AddComponent<TimeScaleView>();
        panel.m_ScaleText = card.Label("1", TextStyle.Number.Right, new Rect(248, 10, 100, 30));
        panel.m_ActiveRootIfScaled = card.Picture("icon-clock", 334, 74, 0.8f).SceneObject;
        var bar = card.Part("Speed", new Rect(24, 58, 276, 32));
        bar.Fill("trough");
        bar.Object.AddComponent<TouchArea>();
        panel.m_Log2Slider = bar.Object.AddComponent<Slider>();
        // Both anchors are then set to the middle of the left edge with no offset, which puts the
        // knob's zero at the start of the bar.
        var knob = bar.Picture("tick", 0, 16).Transform;
        (knob.AnchorMin, knob.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        knob.AnchoredPosition = Vector2.Zero;
        panel.m_Log2Slider.Handle = knob;
        card.Object.AddComponent<TempSetRes>();
    }
}
