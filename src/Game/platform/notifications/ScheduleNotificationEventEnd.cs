namespace Marrowick.Game;

/// <summary>An event is over that the player has not taken part in.</summary>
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
