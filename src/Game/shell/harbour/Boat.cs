using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sails to where the player points, or as the arrow keys say, and turns before it goes.</summary>
public sealed class Boat : Component
{
    private const float Acceleration = 3;
    private const float WaterResistance = 1.2f;
    private const float LeanPerSpeed = 4;

    /// <summary>Seconds that it looks ahead, so that it comes to rest without sailing past and turning back.</summary>
    private const float Foresight = 0.8f;

    /// <summary>The farthest it goes from the middle of the bay.</summary>
    [Authored] internal float m_Range = 5;

    /// <summary>Turned with the course; its own picture looks to the right.</summary>
    [Authored] internal SceneObject? m_Hull;

    private float m_Speed;
    private float m_Target;

    protected override void Created() => m_Target = Transform.LocalPosition.X;

    protected override void Frame()
    {
        var time = Runtime.Clock.FrameTime;
        m_Speed += Push() * Acceleration * time;
        m_Speed -= m_Speed * WaterResistance * time;

        var x = Math.Clamp(Transform.LocalPosition.X + m_Speed * time, -m_Range, m_Range);
        Transform.LocalPosition = Transform.LocalPosition with { X = x };
        if (m_Hull == null)
            return;
        if (MathF.Abs(m_Speed) > 0.05f)
            m_Hull.Transform.LocalScale = new Vector3(MathF.Sign(m_Speed), 1, 1);
        m_Hull.Transform.LocalAngles = new Vector3(0, 0, m_Speed * LeanPerSpeed);
    }

    /// <summary>−1 to 1. It eases off before it arrives.</summary>
    private float Push()
    {
        var input = Runtime.Input;
        var steered = (input.IsHeld(Key.Right) ? 1 : 0) - (input.IsHeld(Key.Left) ? 1 : 0);
        if (steered != 0)
        {
            HeadFor(Transform.LocalPosition.X + m_Speed * Foresight);
            return steered;
        }
        var camera = Runtime.Drawing.MainCamera;
        if (input.Pointer.IsHeld && camera != null)
            HeadFor(camera.ScreenToWorld(new Vector3(input.Pointer.Position, 0)).X);
        return Math.Clamp(m_Target - Transform.LocalPosition.X - m_Speed * Foresight, -1, 1);
    }

    private void HeadFor(float place) => m_Target = Math.Clamp(place, -m_Range, m_Range);
}
