using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Place of a station that the player does not have yet. On a tap, the cook says where to get it.</summary>
public sealed class CoveredPlace : Component
{
    protected override void Frame()
    {
        var (pointer, camera) = (Runtime.Input.Pointer, Runtime.Drawing.MainCamera);
        var context = Contexts.sharedInstance.game;
        if (!pointer.WentUp || context.isPaused || Runtime.Pointers.IsOverCanvas(0) || camera == null)
            return;
        var point = camera.ScreenToWorld(new Vector3(pointer.Position, 0)).AsVector2();
        if (Runtime.Physics.Cast(point, Vector2.Zero)?.Collider.SceneObject == SceneObject)
            HelperUtils.AddSpeechBubble(context, "HelperOpensLater");
    }
}
