using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Its numbers fade while the ball is behind them.</summary>
public sealed class MG9GamePlayUI : MG1GamePlayUI
{
    private const float Faint = 0.3f, FadesPerSecond = 6;

    [Authored] internal Transform m_Ball = null!;

    /// <summary>Height of the ball from which on it touches the numbers, in units.</summary>
    [Authored] internal float m_HeightOfNumbers;

    [Authored] internal CanvasGroup[] m_Numbers = [];

    protected override void Frame()
    {
        var (aim, step) = (m_Ball.Position.Y > m_HeightOfNumbers ? Faint : 1, FadesPerSecond * Runtime.Clock.FrameTime);
        foreach (var number in m_Numbers)
            number.Alpha += Math.Clamp(aim - number.Alpha, -step, step);
    }
}
