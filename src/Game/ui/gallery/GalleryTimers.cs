/*
 * Shows two countdowns and a waiting text. The countdowns are set and then left to their timers,
 * while the dots are advanced and written in every frame.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryTimers : Component
{
    private readonly DotProgressTextAnim m_Waiting = new(1, 3, 0.35f, '.');

    [Authored] internal MarrowickUITimer m_Short;
    [Authored] internal MarrowickUITimer m_Long;
    [Authored] internal Label m_Dots;

    public void StartShort() => m_Short.PopulateDurationInSeconds(5);

    protected override void Started()
    {
        m_Short.SetTimerEndString("Time is up");
        // 3900 seconds are 1 hour and 5 minutes.
        m_Short.PopulateDurationInSeconds(3900);
        m_Long.PopulateDurationInSeconds(3 * 86400 + 60);
    }

    protected override void Frame()
    {
        m_Waiting.Update(Runtime.Clock.FrameTime);
        m_Dots.Text = "Waiting" + m_Waiting.GetCurrentString();
    }
}
