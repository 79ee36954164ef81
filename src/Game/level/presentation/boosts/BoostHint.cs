using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Says what a boost does while the mouse rests on its button. After a click it stays away until the mouse comes back.
/// </summary>
public sealed class BoostHint : Component
{
    private const float SecondsToOpen = 0.4f;

    [Authored] internal PurchasableComponentView m_Button;
    [Authored] internal Label m_Label;
    [Authored] internal SceneObject m_Bubble;

    private float m_SecondsOver;

    /// <summary>Whether the mouse has been elsewhere since the last click.</summary>
    private bool m_HasArrived;

    protected override void Disabled() => m_Bubble.IsActive = false;

    protected override void Frame()
    {
        var pointer = Runtime.Input.Pointer;
        var isOver = IsOver(pointer.Position);
        m_HasArrived = !pointer.IsHeld && (m_HasArrived || !isOver);
        m_SecondsOver = isOver && m_HasArrived ? m_SecondsOver + Runtime.Clock.FrameTime : 0;
        var opens = m_SecondsOver > SecondsToOpen;
        if (opens == m_Bubble.IsActive)
            return;
        if (opens)
            m_Label.Text = m_Button.Describe();
        m_Bubble.IsActive = opens && m_Label.Text != "";
    }

    private bool IsOver(Vector2 place)
    {
        var camera = Runtime.Drawing.MainCamera;
        return camera != null && !Contexts.sharedInstance.game.isPaused
            && Runtime.Physics.Cast(camera.ScreenToWorld(new Vector3(place, 0)).AsVector2(), Vector2.Zero)
                ?.Collider.SceneObject == SceneObject;
    }
}
