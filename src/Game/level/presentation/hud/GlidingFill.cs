using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates the fill amount of a bar whose sliced image cannot show it directly.</summary>
public sealed class GlidingFill : Component
{
    /// <summary>Share of the remaining distance covered per second.</summary>
    private const float ApproachRate = 5;

    /// <summary>Minimum speed as a share of the bar per second, so that the animation ends.</summary>
    private const float MinSpeed = 0.1f;

    [Authored] internal FillBar m_Bar;
    [Authored] internal Image m_Filling;

    protected override void Frame()
    {
        if (m_Bar.Share == m_Filling.FillAmount)
            return;
        var way = m_Filling.FillAmount - m_Bar.Share;
        var step = Math.Max(Math.Abs(way) * ApproachRate, MinSpeed) * Runtime.Clock.FrameTime;
        m_Bar.Share = Math.Abs(way) <= step ? m_Filling.FillAmount : m_Bar.Share + MathF.CopySign(step, way);
    }
}
