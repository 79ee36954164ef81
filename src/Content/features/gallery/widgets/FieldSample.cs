/*
 * Puts two text inputs on a card and two smiles below them. The first smile carries a Sway
 * component and the second, drawn at 0.6 of the size, tracks it as a parallax object.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class FieldSample() : WidgetSample("Fields, and depth")
{
    public override void Add(Pane card, ContentBuild build)
    {
        card.Input<OrbanitInputField>("Write here", new Rect(24, 56, 324, 56));
        card.Input<DeleteAccountInputField>("Or here", new Rect(24, 124, 324, 56));

        // Kept as a scene object because the second picture needs it as its tracking target.
        var ball = card.Picture("icon-smile", 120, 240).SceneObject;
        var sway = ball.AddComponent<Sway>();
        (sway.m_Reach, sway.m_Period) = (new(60, 16), 5);
        // Moves less than the object it follows.
        card.Picture("icon-smile", 240, 240, 0.6f).SceneObject.AddComponent<MainSceneParallaxObject>().m_TrackingObject = ball;
    }
}
