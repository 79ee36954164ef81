/*
 * Schedules a reminder for the start of the next delivery day.
 */
namespace Marrowick.Game;

/// <summary>Reminder that another delivery box can be filled.</summary>
public sealed class ScheduleNotificationDailyDeliveryNextDay()
    : AScheduleNotification(LocalNotificationType.DailyDeliveryNextDay, null)
{
    public override bool Schedule()
    {
        var delivery = WeeklyDeliveryManager.Instance;
        // When the next day would not come before the delivery itself, there is no further box to
        // announce and nothing is scheduled.
        return GetLocalNotificationData() is { } data
            && delivery.GetTimeUntilNextDay() is var nextDay && nextDay < delivery.GetTimeUntilDelivery()
            && ScheduleAhead(data, nextDay / 1000);
    }
}
