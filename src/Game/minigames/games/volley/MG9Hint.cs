using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Helping hand. It points at the button that brings the crab below the ball. If the crab is there but would let the ball
/// drop, that is a small step. It hides while nothing has to be done.
/// </summary>
public sealed class MG9Hint : Component
{
    /// <summary>The crab stands behind the ball by this distance, so that the ball flies across the net.</summary>
    private const float Behind = 0.4f;

    /// <summary>Distances from there at which the hand appears and disappears.</summary>
    private const float Far = 0.45f, Near = 0.15f;

    [Authored] internal MG9BallController m_Ball = null!;
    [Authored] internal MG9CrabController m_Crab = null!;

    /// <summary>Where the hand points at each button.</summary>
    [Authored] internal Transform m_Left = null!, m_Right = null!;

    private Transform? m_Button;

    protected override void Frame()
    {
        m_Button = FindButton();
        Transform.LocalScale = m_Button == null ? Vector3.Zero : Vector3.One;
        if (m_Button != null)
            Transform.Position = m_Button.Position;
    }

    private Transform? FindButton()
    {
        if (MG9LandingMark.FindPlace(m_Ball) is not { } landing)
            return null;
        var way = landing - Behind - m_Crab.Transform.Position.X;
        var isNear = MathF.Abs(way) <= (m_Button == null ? Far : Near);
        return isNear && (m_Ball.IsServe || m_Crab.HasSteered) ? null : way < 0 ? m_Left : m_Right;
    }
}
