using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Something on the counter that only the cook uses. He answers a tap on it, since the heroine has nothing to do there.
/// </summary>
public sealed class CooksToolView : Component
{
    protected override void Frame()
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch is { Phase: TouchPhase.Began, IsFromWheel: false }
                && !Runtime.Pointers.IsOverCanvas(touch.Finger) && IsAt(touch.Position))
                Answer(Contexts.sharedInstance.game);
        }
    }

    private static void Answer(GameContext context)
    {
        if (context.isPaused)
            return;
        if (context.GetGroup(GameMatcher.TicketRequest).Count > 0)
            HelperUtils.PromiseToServe(context);
        else
            HelperUtils.AddSpeechBubble(context, "HelperNothingOrdered");
    }

    private bool IsAt(Vector2 position) => Runtime.Drawing.MainCamera is var camera && camera != null
        && Runtime.Physics.Cast(camera.ScreenToWorld(new Vector3(position, 0)).AsVector2(), Vector2.Zero)
            ?.Collider.SceneObject == SceneObject;
}
