/*
 * Treats the end date of the first package in the dailyDeals tile as the arrival of new offers; a
 * tile without packages is not matched, which keeps packages[0] in range.
 */
namespace Marrowick.Game;

/// <summary>Reminder about new daily offers in the shop.</summary>
public sealed class ScheduleNotificationNewDailyDeals()
    : AScheduleNotification(LocalNotificationType.NewDailyDeals, "TS_NewDailyDeals")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && GlobalStoreManager.Instance.CurrentGlobalStoreResponse is { } catalogue
        && Array.Find(catalogue.Tiles, static tile => tile is { name: "dailyDeals", packages.Length: > 0 }) is { } deals
        && ScheduleAhead(data, SecondsToTime(deals.packages[0].endDate));
}
