namespace Marrowick.Game;

/// <summary>Badge on the store's button with the number of new packages.</summary>
public sealed class GlobalStoreNotificationBadgeController : NotificationBadgeController
{
    protected override void Created() => NotificationCountDeterminer = static () =>
        TutorialUtils.IsFUETutorialActive() ? 0 : GlobalStoreManager.Instance.NumNewPackages;
}
