/*
 * Counts a random period down in each frame, plays the timeline once when it runs out, and draws
 * the next period.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a flash animation at random intervals.</summary>
public class PeriodicFlashAnim : Component
{
    [Authored] internal CanvasFlashAnimController m_Controller;
    [Authored] internal string m_AnimTimeline = "";

    /// <summary>Seconds.</summary>
    [Authored] internal float m_PeriodMin = 1;
    [Authored] internal float m_PeriodMax = 10;

    /// <summary>Plays only when called from code.</summary>
    public bool dontuseTimeInterval;

    private float m_CurPeriod;

    public void PlayAnimation()
    {
        // Without a timeline nothing plays, though the countdown goes on.
        if (m_AnimTimeline.Length > 0)
            m_Controller.Play(m_AnimTimeline, playLooped: false);
    }

    protected override void Started() => ChoosePeriod();

    protected override void Frame()
    {
        // Also freezes the countdown, which continues from the same value once the flag is
        // cleared.
        if (dontuseTimeInterval)
            return;
        m_CurPeriod -= Runtime.Clock.FrameTime;
        if (m_CurPeriod > 0)
            return;
        PlayAnimation();
        // The next period runs from the start of the animation, not from its end.
        ChoosePeriod();
    }

    private void ChoosePeriod() => m_CurPeriod = Runtime.Random.Range(m_PeriodMin, m_PeriodMax);
}
