namespace Marrowick.Game;

/// <summary>Reminder about the rewards of a finished event.</summary>
public sealed class ScheduleNotificationEventReward()
    : AScheduleNotification(LocalNotificationType.EventReward, "TS_EventReward")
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
            if (instance.GetOverallScore() <= 0)
                return false;
            if (ScheduleAhead(data, delay, NameOf(instance.ltEvent?.locIdTitle)))
                return true;
        }
        return false;
    }
}
