/*
 * Schedules a reminder for the time when the next uncollected gift opens.
 */
namespace Marrowick.Game;

/// <summary>Reminder that the next daily gift is available.</summary>
public sealed class ScheduleNotificationDailyDrip()
    : AScheduleNotification(LocalNotificationType.DailyDrip, "TS_DailyDrip")
{
    /// <summary>
    /// A gift less than one second away, or already open, is announced after 10 seconds instead.
    /// </summary>
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && DailyDripManager.Instance.NextUncollectedDay is > 0 and var next
        && ScheduleAhead(data, SecondsToTime(next) is >= 1 and var delay ? delay : 10);
}
