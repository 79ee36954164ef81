namespace Marrowick.Game;

/// <summary>Leads to the mini-games, and counts them.</summary>
public sealed class MinigameMapHudButton : AMapHudCountButton<MinigameMapHudButton>
{
    /// <summary>They are asked for once, and known at each later visit to the town.</summary>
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
            m_NotificationBadge.NotificationCountDeterminer = static () => MiniGamesUtil.AllMiniGamesList.Count;
    }
}
