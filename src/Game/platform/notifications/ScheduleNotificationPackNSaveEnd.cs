namespace Marrowick.Game;

/// <summary>The jar of pearls will soon be put away.</summary>
public sealed class ScheduleNotificationPackNSaveEnd()
    : AScheduleNotification(LocalNotificationType.PackNSaveEnd, "TS_PackNSaveEnd")
{
    /// <summary>Seconds that the player needs at least to come back for it.</summary>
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
