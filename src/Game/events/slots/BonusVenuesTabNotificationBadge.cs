namespace Marrowick.Game;

/// <summary>Counts the restaurants that the player does not own yet.</summary>
public sealed class BonusVenuesTabNotificationBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    private static int DetermineNotificationCount() =>
        BonusVenuesScroller.FindBonusVenues().Count(static venue => !BonusVenuesScroller.IsPlayable(venue.id));
}
