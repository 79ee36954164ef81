using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Place of a station that the player does not have yet. On a tap, the cook says where to get it.</summary>
public sealed class CoveredPlace : Component
{
    /// <summary>Returns where in the venue the player has just clicked, or null.</summary>
    internal static Vector2? FindClick()
    {
        var (pointer, camera) = (Runtime.Input.Pointer, Runtime.Drawing.MainCamera);
        return pointer.WentUp && !Contexts.sharedInstance.game.isPaused && !Runtime.Pointers.IsOverCanvas(0) && camera != null
            ? camera.ScreenToWorld(new Vector3(pointer.Position, 0)).AsVector2()
            : null;
    }

    protected override void Frame()
    {
        if (FindClick() is { } point && Runtime.Physics.Cast(point, Vector2.Zero)?.Collider.SceneObject == SceneObject)
            HelperUtils.AddSpeechBubble(Contexts.sharedInstance.game, "HelperOpensLater");
    }
}
