namespace Marrowick.Game;

/// <summary>The player has not been here for a while.</summary>
public sealed class ScheduleNotificationPlayerReengagement()
    : AScheduleNotification(LocalNotificationType.PlayerReengagement, "TS_PlayerReengagement")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data && ScheduleWithinLimit(data, AdjustTriggerTime(data.delay));
}
