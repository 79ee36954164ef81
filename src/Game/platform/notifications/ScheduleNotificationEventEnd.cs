namespace Marrowick.Game;

/// <summary>Reminder about a finished event in which the player did not take part.</summary>
public sealed class ScheduleNotificationEventEnd()
    : AScheduleNotification(LocalNotificationType.EventEnd, "TS_EventEnd")
{
    public override bool Schedule()
    {
        if (GetLocalNotificationData() is not { } data || !AreEventsAvailable())
            return false;
        foreach (var instance in LTEventManager.Instance.EventInstances)
        {
            var delay = WholeSecondsToTime(instance.endDate);
            if (delay < 2)
                continue;
            if (instance.GetOverallScore() > 0)
                return false;
            if (ScheduleAhead(data, delay, NameOf(instance.ltEvent?.locIdTitle)))
                return true;
        }
        return false;
    }
}
