/*
 * Shows a shake, a pulse, a pulsing text and a text that flies to a clock. The three buttons call
 * one GalleryMotions component, which holds the shake, the pulse and the starting point, so the
 * card only builds the parts and connects them.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class MotionSample() : WidgetSample("Small effects")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryMotions>();
        var gift = card.Picture("icon-gift", 66, 96, 1.5f);
        rules.m_Shake = gift.SceneObject.AddComponent<ShakeGameObject>();
        // Keeps the gift still when the card appears, so that the shake is left to the button.
        rules.m_Shake.m_ShakeOnAwake = false;
        rules.m_Shake.m_RotationShake = new()
        {
            m_DisplayObject = gift.Transform, m_ShakeCount = 2, m_Duration = 0.5f, m_Strength = 16, m_Vibrato = 14,
        };
        rules.m_Pulse = card.Picture("star-30", 160, 96).SceneObject.AddComponent<PulseAnimation>();
        var tap = card.Label("Tap to go on", TextStyle.Body, new Rect(204, 70, 150, 52));
        tap.SceneObject.AddComponent<TransparencyPulse>().TextObject = tap;

        // The two ends of the flight are kept apart: the flight component holds this target, and
        // the rules hold the gift as the start.
        var clock = card.Picture("icon-clock", 320, 166).Transform;
        var flying = card.Part("Flying", new Rect(20, 140, 90, 40));
        var flight = flying.Object.AddComponent<FlyingTextUI>();
        (flight.m_Target, flight.m_FlightDuration) = (clock, 1);
        flight.m_Text = flying.Label("+5", TextStyle.TitleOn(Tone.Green, 34));
        rules.m_Start = gift.Transform;

        card.TealButton("Shake", new Rect(20, 212, 104, 56)).Clicked.Calls(rules, r => r.Shake);
        card.TealButton("Pulse", new Rect(134, 212, 104, 56)).Clicked.Calls(rules, r => r.Pulse);
        card.TealButton("Time", new Rect(248, 212, 104, 56)).Clicked.Calls(rules, r => r.AddTime);
    }
}
