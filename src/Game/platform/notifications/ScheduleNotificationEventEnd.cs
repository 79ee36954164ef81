namespace Marrowick.Game;

/// <summary>Reminder about a finished event in which the player did not take part.</summary>
public sealed class ScheduleNotificationEventEnd()
    : AScheduleNotification(LocalNotificationType.EventEnd, "TS_EventEnd")
{
    public override bool Schedule() => ScheduleForEndOfEvent(hasPlayed: false);
}
