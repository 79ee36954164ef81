/*
 * Counts frames and shows their average rate on a label about once a second, then starts a new
 * count.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the number of frames in the last second.</summary>
public sealed class FrameRateCounter : Component
{
    [Authored] internal Label m_Label;
    private int m_Frames;
    private double m_Since;

    protected override void Started() => m_Since = Runtime.Clock.RealTime;

    protected override void Frame()
    {
        m_Frames++;
        var now = Runtime.Clock.RealTime;
        if (now - m_Since < 1)
            return;
        // Dividing by the real elapsed time corrects for late frames: 60 frames in 1.2 s show 50.
        m_Label.Text = $"{m_Frames / (now - m_Since):0}";
        (m_Frames, m_Since) = (0, now);
    }
}
