namespace Marrowick.Game;

/// <summary>The present of the next day is there.</summary>
public sealed class ScheduleNotificationDailyDrip()
    : AScheduleNotification(LocalNotificationType.DailyDrip, "TS_DailyDrip")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && DailyDripManager.Instance.NextUncollectedDay is > 0 and var next
        && ScheduleAhead(data, SecondsToTime(next) is >= 1 and var delay ? delay : 10);
}
