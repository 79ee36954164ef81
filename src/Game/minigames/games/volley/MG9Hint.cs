using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Helping hand. It points at the mark on the sand while a click there brings the crab to the ball, or makes it smash the ball.
/// </summary>
public sealed class MG9Hint : Component
{
    [Authored] internal MG9BallController m_Ball = null!;
    [Authored] internal MG9CrabController m_Crab = null!;

    /// <summary>Where the hand points at the middle of the stage, and one unit to the right of it.</summary>
    [Authored] internal Transform m_Middle = null!, m_Next = null!;

    protected override void Frame()
    {
        var place = MG9LandingMark.FindPlace(m_Ball) ?? 0;
        var isUseful = place < 0 && (!MG9CourtInput.IsAtCrab(m_Crab, place) || m_Ball.AwaitsSmash());
        Transform.LocalScale = isUseful ? Vector3.One : Vector3.Zero;
        Transform.Position = m_Middle.Position + (m_Next.Position - m_Middle.Position) * place;
    }
}
