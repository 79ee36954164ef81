namespace Marrowick.Game;

/// <summary>Counts the mini-games that are still to be won.</summary>
public sealed class MinigamesTabNotificationBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    private static int DetermineNotificationCount()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return MiniGamesUtil.AllMiniGamesList.Count(game =>
            !MiniGamesUtil.IsMiniGameCompleted(game.instanceId) && game.IsActive(now) && game.IsUnlockLevelReached());
    }
}
