namespace Marrowick.Game;

/// <summary>Counts the mini-games that are still to be won.</summary>
public sealed class MinigamesTabNotificationBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    private static int DetermineNotificationCount() =>
        MiniGamesUtil.OpenGames.Count(static game => !MiniGamesUtil.IsMiniGameCompleted(game.instanceId));
}
