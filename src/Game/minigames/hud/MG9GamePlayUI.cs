using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Its numbers fade while the ball is behind them.</summary>
public sealed class MG9GamePlayUI : MG1GamePlayUI
{
    private const float Faint = 0.3f, FadesPerSecond = 6;

    [Authored] internal Transform m_Ball = null!;

    /// <summary>Height of the ball from which on it touches the numbers, in units.</summary>
    [Authored] internal float m_HeightOfNumbers;

    /// <summary>The same for the note below them, which says that the win is safe.</summary>
    [Authored] internal float m_HeightOfNote;

    [Authored] internal CanvasGroup[] m_Numbers = [];

    protected override void Frame()
    {
        var lowest = m_WonNote != null && m_WonNote.IsActive ? m_HeightOfNote : m_HeightOfNumbers;
        var (aim, step) = (m_Ball.Position.Y > lowest ? Faint : 1, FadesPerSecond * Runtime.Clock.FrameTime);
        foreach (var number in m_Numbers)
            number.Alpha += Math.Clamp(aim - number.Alpha, -step, step);
    }
}
