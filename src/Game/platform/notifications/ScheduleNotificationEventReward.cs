namespace Marrowick.Game;

/// <summary>Reminder about the rewards of a finished event.</summary>
public sealed class ScheduleNotificationEventReward()
    : AScheduleNotification(LocalNotificationType.EventReward, "TS_EventReward")
{
    public override bool Schedule() => ScheduleForEndOfEvent(hasPlayed: true);
}
