using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Limits the rate of requests for the same data, in device time. A new timer has already elapsed.</summary>
public sealed class LocalCooldownTimer
{
    private DateTime m_StartTime;
    private TimeSpan m_Duration;

    public LocalCooldownTimer(TimeSpan duration) => SetDuration(duration);

    private static DateTime Now => Runtime.Clock.LocalDate.DateTime;

    public void Restart() => Restart(Now);

    public void Restart(DateTime now) => m_StartTime = now;

    public void End() => m_StartTime = DateTime.MinValue;

    /// <param name="duration">Negative values count as zero.</param>
    public void SetDuration(TimeSpan duration) => m_Duration = duration < TimeSpan.Zero ? TimeSpan.Zero : duration;

    public DateTime GetEndTime() => m_StartTime + m_Duration;

    public bool IsEnded() => IsEnded(Now);

    public bool IsEnded(DateTime now) => now >= GetEndTime();
}
