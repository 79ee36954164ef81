/*
 * Finds the first free package in the shop that is not yet purchased and schedules a reminder with
 * its name after the configured delay.
 */
namespace Marrowick.Game;

/// <summary>Reminder about a free item in the shop.</summary>
public sealed class ScheduleNotificationFreeItemAvailable()
    : AScheduleNotification(LocalNotificationType.FreeItemAvailable, "TS_FreeItemAvailable")
{
    /// <summary>
    /// Tiles with exactly these names are left out of the search, so a free package inside them
    /// never triggers this reminder.
    /// </summary>
    private static readonly string[] s_OtherTiles = ["hero", "dailyDeals", "iapBank", "collection", "payToContinue"];

    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && GlobalStoreManager.Instance.CurrentGlobalStoreResponse is { } catalogue
        && catalogue.Tiles
            .Where(static tile => !s_OtherTiles.Contains(tile.name))
            .SelectMany(static tile => tile.packages)
            .FirstOrDefault(static package => StorePackageUtils.IsFreePackage(package) && !package.purchased) is { } gift
        && ScheduleAhead(data, data.delay, NameOf(gift.locIdName));
}
