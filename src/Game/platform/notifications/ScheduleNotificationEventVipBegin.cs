/*
 * Schedules a reminder for the start of the next VIP event, but only while none is active.
 */
namespace Marrowick.Game;

/// <summary>Reminder that VIP levels are available.</summary>
public sealed class ScheduleNotificationEventVipBegin()
    : AScheduleNotification(LocalNotificationType.EventVipBegin, "TS_EventVipBegin")
{
    public override bool Schedule()
    {
        var club = VIPManager.Instance;
        // CurrentEvent may have a start date in the past, so only a start more than one second
        // ahead counts.
        return GetLocalNotificationData() is { } data
            && !club.IsEventActive(ServerTimeController.Instance.GetServerDateTime())
            && club.CurrentEvent is { } next
            && WholeSecondsToTime(next.startDate) is > 1 and var delay
            && ScheduleAhead(data, delay);
    }
}
