namespace Marrowick.Game;

/// <summary>Badge on the store's button with the number of gifts in the store. Offers are no reason for one.</summary>
public sealed class GlobalStoreNotificationBadgeController : NotificationBadgeController
{
    protected override void Created() => NotificationCountDeterminer = static () =>
        TutorialUtils.IsFUETutorialActive() ? 0 : GlobalStoreManager.Instance.CountGifts();
}
