namespace Marrowick.Game;

/// <summary>Counts the restaurants that the player does not own yet and can buy now.</summary>
public sealed class BonusVenuesTabNotificationBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    private static int DetermineNotificationCount() =>
        BonusVenuesScroller.FindBonusVenues().Count(static venue =>
            !BonusVenuesScroller.IsPlayable(venue.id)
            && DashboardManager.Instance.CachedGetResponse?.GetRRowStorePackageForVenue(venue.id) is { } offer
            && PlayerDataUtils.CanAffordCost(offer.cost));
}
