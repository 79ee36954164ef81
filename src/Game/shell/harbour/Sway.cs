using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves its object to and fro around the place where it was put: waves, clouds, a boat at rest.</summary>
public sealed class Sway : Component
{
    [Authored] internal Vector2 m_Reach;
    [Authored] internal float m_Period = 4;

    /// <summary>0 to 1: where in the movement it begins.</summary>
    [Authored] internal float m_Phase;

    private Vector3 m_Rest;

    protected override void Created() => m_Rest = Transform.LocalPosition;

    protected override void Frame()
    {
        var turn = (float)(Runtime.Clock.GameTime / m_Period + m_Phase) * MathF.Tau;
        // Up and down twice as fast as to and fro: things in water draw an eight.
        Transform.LocalPosition = m_Rest + new Vector3(MathF.Sin(turn) * m_Reach.X, MathF.Sin(turn * 2) * m_Reach.Y, 0);
    }
}
