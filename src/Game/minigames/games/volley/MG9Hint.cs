using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Helping hand. It points at the button that brings the crab to the mark on the sand, and there at the one that makes it jump.
/// </summary>
public sealed class MG9Hint : Component
{
    /// <summary>Distances from there at which the hand appears and disappears.</summary>
    private const float Far = 0.85f, Near = 0.3f;

    /// <summary>Seconds that players need to release a button. The crab runs on meanwhile.</summary>
    private const float Reaction = 0.3f;

    [Authored] internal MG9BallController m_Ball = null!;
    [Authored] internal MG9CrabController m_Crab = null!;

    /// <summary>Where the hand points at each button.</summary>
    [Authored] internal Transform m_Left = null!, m_Right = null!, m_Jump = null!;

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
        if (MG9LandingMark.FindPlace(m_Ball) is not ({ } place and < 0))
            return null;
        var way = place - m_Crab.m_Shell.Bounds.Centre.X - m_Crab.m_Body.Velocity.X * Reaction;
        if (MathF.Abs(way) <= (m_Button == m_Left || m_Button == m_Right ? Near : Far))
            return m_Ball.AwaitsSmash() ? m_Jump : null;
        return way < 0 ? m_Left : m_Right;
    }
}
