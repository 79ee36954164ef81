namespace Marrowick.Game;

/// <summary>A letter with a present will soon be gone.</summary>
public sealed class ScheduleNotificationInboxExpiration()
    : AScheduleNotification(LocalNotificationType.ExpiringMail, "TS_ExpiringMail")
{
    public override bool Schedule()
    {
        var expiration = InboxManager.Instance.NextUncollectedMessageExpiration();
        if (GetLocalNotificationData() is not { } data || expiration <= 0 || ReadSecondsBefore(data) is not { } before)
            return false;
        var left = SecondsToTime(expiration);
        // It is late for a reminder, but not too late for the letter.
        return ScheduleAhead(data, left > before ? left - before : left > 60 ? 60 : 0);
    }
}
