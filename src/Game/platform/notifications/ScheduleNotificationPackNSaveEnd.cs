namespace Marrowick.Game;

/// <summary>Reminder that the pearl jar event is about to end.</summary>
public sealed class ScheduleNotificationPackNSaveEnd()
    : AScheduleNotification(LocalNotificationType.PackNSaveEnd, "TS_PackNSaveEnd")
{
    /// <summary>Minimum seconds that the player needs to return in time.</summary>
    private const int LeastTime = 300;

    public override bool Schedule()
    {
        var vaults = VaultEventManager.Instance;
        if (GetLocalNotificationData() is not { } data
            || !vaults.IsFeatureAvailable()
            || vaults.GetFirstActiveVaultEvent() is not { } vault
            || ReadSecondsBefore(data) is not { } before)
            return false;
        var left = (long)vaults.GetEventIdTimeLeft(vault.id);
        return ScheduleAhead(data, left > before ? left - before : left >= LeastTime ? 60 : 0);
    }
}
