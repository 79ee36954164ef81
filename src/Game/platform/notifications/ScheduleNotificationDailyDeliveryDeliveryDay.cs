/*
 * Schedules a reminder for the time of the weekly delivery if there is a current delivery state,
 * dividing the manager's milliseconds by 1000 to get seconds.
 */
namespace Marrowick.Game;

/// <summary>Reminder that the weekly delivery has arrived.</summary>
public sealed class ScheduleNotificationDailyDeliveryDeliveryDay()
    : AScheduleNotification(LocalNotificationType.DailyDeliveryDeliveryDay, null)
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && WeeklyDeliveryManager.Instance.HasCurrentDeliveryState()
        && ScheduleAhead(data, WeeklyDeliveryManager.Instance.GetTimeUntilDelivery() / 1000);
}
