/*
 * Schedules a reminder after the configured delay, as changed by AdjustTriggerTime, if at least
 * one message is unread.
 */
namespace Marrowick.Game;

/// <summary>Reminder about an unread message.</summary>
public sealed class ScheduleNotificationUnreadInbox()
    : AScheduleNotification(LocalNotificationType.UnreadMail, "TS_UnreadMail")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && InboxManager.Instance.NumUnreadMessages() > 0
        && ScheduleAhead(data, AdjustTriggerTime(data.delay));
}
