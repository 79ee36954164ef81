namespace Marrowick.Game;

/// <summary>Counts on the store's button what is new there.</summary>
public sealed class GlobalStoreNotificationBadgeController : NotificationBadgeController
{
    protected override void Created() => NotificationCountDeterminer = static () =>
        TutorialUtils.IsFUETutorialActive() ? 0 : GlobalStoreManager.Instance.NumNewPackages;
}
