/*
 * Schedules a reminder a configured time before the earliest end among the active events.
 */
namespace Marrowick.Game;

/// <summary>Reminder about the running event that ends first.</summary>
public sealed class ScheduleNotificationEventEndSoon()
    : AScheduleNotification(LocalNotificationType.EventEndSoon, "TS_EventEndSoon")
{
    /// <summary>
    /// With an end 7200 seconds away and a lead of 1800, the delay is 5400 seconds.
    /// </summary>
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && AreEventsAvailable()
        && ReadSecondsBefore(data) is { } before
        && LTEventUtils.GetActiveEvents().MinBy(static instance => instance.endDate) is { } first
        && ScheduleAhead(data, WholeSecondsToTime(first.endDate) - before, NameOf(first.ltEvent?.locIdTitle));
}
