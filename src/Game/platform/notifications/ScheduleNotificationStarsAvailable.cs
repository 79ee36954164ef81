/*
 * Schedules a reminder after the adjusted configured delay when the stars held across all
 * neighborhoods reach the configured "min"; with no "min" value, nothing is scheduled.
 */
namespace Marrowick.Game;

/// <summary>Reminder about unspent stars.</summary>
public sealed class ScheduleNotificationStarsAvailable()
    : AScheduleNotification(LocalNotificationType.StarsAvailable, "TS_StarsToSpend")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && !string.IsNullOrEmpty(LocalNotificationDataUtils.QueryNotificationCustomData(data, "min"))
        && PlayerDataController.Instance.GetTotalStarBalanceInAllNeighborhoods() >= ReadNumber(data, "min")
        && ScheduleWithinLimit(data, AdjustTriggerTime(data.delay));
}
