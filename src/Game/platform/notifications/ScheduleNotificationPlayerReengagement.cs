namespace Marrowick.Game;

/// <summary>Reminder for players who have been away for a while.</summary>
public sealed class ScheduleNotificationPlayerReengagement()
    : AScheduleNotification(LocalNotificationType.PlayerReengagement, "TS_PlayerReengagement")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data && ScheduleWithinLimit(data, AdjustTriggerTime(data.delay));
}
