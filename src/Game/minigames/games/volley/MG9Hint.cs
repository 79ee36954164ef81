using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Helping hand. It shows which way to run while a ball comes down beside the crab.</summary>
public sealed class MG9Hint : Component
{
    /// <summary>Distance at which the crab still hits the ball.</summary>
    private const float Reach = 0.4f;

    /// <summary>Seconds by which the hand is ahead of the ball.</summary>
    private const float Foresight = 0.5f;

    [Authored] internal RigidBody m_Ball = null!;
    [Authored] internal Transform m_Crab = null!;

    /// <summary>Where the hand points at the button for each way.</summary>
    [Authored] internal Transform m_Left = null!;
    [Authored] internal Transform m_Right = null!;

    protected override void Frame()
    {
        var (ball, speed) = (m_Ball.Transform.Position.X, m_Ball.Velocity.X);
        var way = ball + speed * Foresight - m_Crab.Position.X;
        Transform.LocalScale = ball < 0 && speed <= 0 && MathF.Abs(way) > Reach ? Vector3.One : Vector3.Zero;
        Transform.Position = (way < 0 ? m_Left : m_Right).Position;
    }
}
