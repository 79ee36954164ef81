namespace Marrowick.Game;

/// <summary>Counts the mini-games of this week that are new to the player.</summary>
public sealed class MinigamesTabNotificationBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    private static int DetermineNotificationCount() =>
        MiniGamesUtil.OpenGames.Count(static game =>
            !MiniGamesUtil.IsMiniGameCompleted(game.instanceId)
            && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.MiniGames_Intro, game.instanceId));
}
