namespace Marrowick.Game;

/// <summary>Opens the mini-games and counts them.</summary>
public sealed class MinigameMapHudButton : AMapHudCountButton<MinigameMapHudButton>
{
    /// <summary>Waits for the list of mini-games unless it is already known.</summary>
    protected override void Started()
    {
        if (MiniGamesUtil.AllMiniGamesList.Count > 0)
            ShowCount(true);
        else
            MiniGamesManager.Instance.RegisterForNextGetMinigame(ShowCount);
    }

    private void ShowCount(bool areKnown)
    {
        if (this != null)
            m_NotificationBadge.NotificationCountDeterminer = static () => MiniGamesUtil.OpenGames.Count();
    }
}
