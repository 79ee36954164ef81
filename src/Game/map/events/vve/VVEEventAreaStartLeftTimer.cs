/*
 * Turns the instance kept by the base class into whole seconds, shows the container only while
 * they are positive, and rewrites the label only when they change.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the time until an event starts or ends.</summary>
public sealed class VVEEventAreaStartLeftTimer : AVVEEventAreaView
{
    [Authored] internal WorldLabel m_time;
    [Authored] internal SceneObject m_timerContainer;

    /// <summary>
    /// -1 differs from any positive count, so the first one is written.
    /// </summary>
    private int m_DisplayedTimeInSeconds = -1;

    /// <summary>Gives the town time to load first.</summary>
    private protected override double FirstWait => 8;

    private protected override void UpdateState()
    {
        // A forced shut area skips the availability check, so that the code below can still hide
        // the container.
        if (Instance is not { } instance || !IsForcedShut && !LTEventInstanceVVE.CanProceedToVVE())
            return;
        var isUpcoming = instance.IsUpcoming(Now);
        // Rounded up, so 0.2 seconds still count as 1.
        var seconds = IsForcedShut || !instance.IsUnlockLevelReached() || instance.HasEnded(Now)
            ? 0
            : (int)Math.Ceiling(isUpcoming ? instance.GetTimeUntilStart(Now) : instance.GetTimeLeft(Now));
        GameObjectUtils.LazySetActive(m_timerContainer, seconds > 0);
        if (seconds <= 0 || seconds == m_DisplayedTimeInSeconds)
            return;
        m_DisplayedTimeInSeconds = seconds;
        var prefix = StringManager.Instance.GetString(
            isUpcoming ? "vve:map_event_timer_start" : "vve:map_event_timer_end");
        m_time.Text = $"{prefix} {TimeFormatUtils.TextFormatTimeUntil(seconds)}";
    }
}
