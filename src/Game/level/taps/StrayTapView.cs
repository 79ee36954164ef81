/*
 * Checks the touches of each frame and, for one that begins on neither canvas nor collider, moves
 * its own object there and plays the ring animation. There is one ring, so the last stray touch of
 * a frame determines its place.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a ring where a tap hits nothing, as feedback for the player.</summary>
public sealed class StrayTapView : Component
{
    public const string kSpreadingState = "spreading";

    [Authored] internal Animator m_Animator = null!;
    [Authored] internal Camera m_Camera = null!;

    protected override void Frame()
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch is { Phase: TouchPhase.Began, IsFromWheel: false }
                && !Runtime.Pointers.IsOverCanvas(touch.Finger))
                Answer(m_Camera.ScreenToWorld(new Vector3(touch.Position, 0)).AsVector2());
        }
    }

    private void Answer(Vector2 point)
    {
        // With a zero direction, the cast tests just the point itself.
        if (Contexts.sharedInstance.game.isPaused || Runtime.Physics.Cast(point, Vector2.Zero) is not null)
            return;
        Transform.Position = new Vector3(point, 0);
        m_Animator.Play(kSpreadingState);
    }
}
