using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets a bar glide to the fill amount of its filling, which as a sliced image does not show that itself.
/// </summary>
public sealed class GlidingFill : Component
{
    /// <summary>Of the way that is left, in a second.</summary>
    private const float Eagerness = 5;

    /// <summary>Of the whole bar in a second, so that it arrives.</summary>
    private const float LeastSpeed = 0.1f;

    [Authored] internal FillBar? m_Bar;
    [Authored] internal Image? m_Filling;

    protected override void Frame()
    {
        if (m_Bar == null || m_Filling == null || m_Bar.Share == m_Filling.FillAmount)
            return;
        var way = m_Filling.FillAmount - m_Bar.Share;
        var step = Math.Max(Math.Abs(way) * Eagerness, LeastSpeed) * Runtime.Clock.FrameTime;
        m_Bar.Share = Math.Abs(way) <= step ? m_Filling.FillAmount : m_Bar.Share + MathF.CopySign(step, way);
    }
}
