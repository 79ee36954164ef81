using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Spaces requests for the same data, by the clock of this device. A new one has ended.</summary>
public sealed class LocalCooldownTimer
{
    private DateTime m_StartTime;
    private TimeSpan m_Duration;

    public LocalCooldownTimer(TimeSpan duration) => SetDuration(duration);

    private static DateTime Now => Runtime.Clock.LocalDate.DateTime;

    public void Restart() => Restart(Now);

    public void Restart(DateTime now) => m_StartTime = now;

    public void End() => m_StartTime = DateTime.MinValue;

    /// <param name="duration">A negative one counts as none.</param>
    public void SetDuration(TimeSpan duration) => m_Duration = duration < TimeSpan.Zero ? TimeSpan.Zero : duration;

    public DateTime GetEndTime() => m_StartTime + m_Duration;

    public bool IsEnded() => IsEnded(Now);

    public bool IsEnded(DateTime now) => now >= GetEndTime();
}
