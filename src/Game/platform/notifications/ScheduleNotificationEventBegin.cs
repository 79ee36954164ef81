/*
 * Schedules a reminder for the start of an upcoming event.
 */
namespace Marrowick.Game;

/// <summary>Reminder that an event has started.</summary>
public sealed class ScheduleNotificationEventBegin()
    : AScheduleNotification(LocalNotificationType.EventBegin, "TS_EventBegin")
{
    /// <summary>
    /// Any stops at the first instance that ScheduleAhead accepts, so list order decides; events
    /// starting in under 2 seconds are passed over.
    /// </summary>
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && AreEventsAvailable()
        && LTEventManager.Instance.EventInstances.Any(instance =>
            WholeSecondsToTime(instance.startDate) is >= 2 and var delay
            && ScheduleAhead(data, delay, NameOf(instance.ltEvent?.locIdTitle)));
}
