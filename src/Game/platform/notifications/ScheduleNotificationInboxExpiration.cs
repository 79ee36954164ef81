namespace Marrowick.Game;

/// <summary>Reminder that a message with a gift is about to expire.</summary>
public sealed class ScheduleNotificationInboxExpiration()
    : AScheduleNotification(LocalNotificationType.ExpiringMail, "TS_ExpiringMail")
{
    public override bool Schedule()
    {
        var expiration = InboxManager.Instance.NextUncollectedMessageExpiration();
        if (GetLocalNotificationData() is not { } data || expiration <= 0 || ReadSecondsBefore(data) is not { } before)
            return false;
        var left = SecondsToTime(expiration);
        // The regular time has passed, but the message has not expired yet.
        return ScheduleAhead(data, left > before ? left - before : left > 60 ? 60 : 0);
    }
}
