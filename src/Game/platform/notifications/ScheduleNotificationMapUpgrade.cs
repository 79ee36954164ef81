/*
 * Schedules a reminder for the construction with the least build time left, converting
 * milliseconds to seconds, so 90000 becomes 90; if its map item is not found, NameOf receives
 * null.
 */
namespace Marrowick.Game;

/// <summary>Reminder about the construction in town that finishes first.</summary>
public sealed class ScheduleNotificationMapUpgrade()
    : AScheduleNotification(LocalNotificationType.MapUpgrade, "TS_MapUpgrade")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && MapManager.GetConstrustingMapItems().MinBy(static place => place.GetBuildTimeLeftInMS()) is { } first
        && ScheduleAhead(
            data,
            first.GetBuildTimeLeftInMS() / 1000,
            NameOf(MapManager.GetMapItemFromId(first.groupId, first.equippedMapItemId)?.GetNameLocId()));
}
