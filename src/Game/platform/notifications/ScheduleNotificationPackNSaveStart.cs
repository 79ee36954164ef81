/*
 * Schedules a reminder for the start of the first vault event listed as coming soon, if the
 * feature is available; the cast to long drops any fraction of a second.
 */
namespace Marrowick.Game;

/// <summary>Reminder that the pearl jar event has started.</summary>
public sealed class ScheduleNotificationPackNSaveStart()
    : AScheduleNotification(LocalNotificationType.PackNSaveStart, "TS_PackNSaveStart")
{
    public override bool Schedule()
    {
        var vaults = VaultEventManager.Instance;
        return GetLocalNotificationData() is { } data
            && vaults.IsFeatureAvailable()
            && vaults.GetFirstComingSoonVaultEvent() is { } next
            && ScheduleAhead(data, (long)vaults.GetEventIdTimeUntilStart(next.id));
    }
}
