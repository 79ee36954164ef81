namespace Marrowick.Game;

/// <summary>The van brings what the player has picked.</summary>
public sealed class ScheduleNotificationDailyDeliveryDeliveryDay()
    : AScheduleNotification(LocalNotificationType.DailyDeliveryDeliveryDay, null)
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && WeeklyDeliveryManager.Instance.HasCurrentDeliveryState()
        && ScheduleAhead(data, WeeklyDeliveryManager.Instance.GetTimeUntilDelivery() / 1000);
}
