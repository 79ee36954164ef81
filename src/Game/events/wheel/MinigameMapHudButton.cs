namespace Marrowick.Game;

/// <summary>Leads to the mini-games, and counts them.</summary>
public sealed class MinigameMapHudButton : AMapHudCountButton<MinigameMapHudButton>
{
    protected override void Started() => MiniGamesManager.Instance.RegisterForNextGetMinigame(
        _ => m_NotificationBadge.NotificationCountDeterminer = static () => MiniGamesUtil.AllMiniGamesList.Count);
}
