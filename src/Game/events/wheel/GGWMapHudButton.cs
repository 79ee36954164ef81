using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Opens the prize wheels and counts the player's spins. Appears after Nell has introduced the wheels, or once the player
/// has a spin or has won tokens there.
/// </summary>
public sealed class GGWMapHudButton : AMapHudButton<GGWMapHudButton>
{
    [Authored] internal NotificationBadgeController m_NotificationBadge = null!;

    protected override void Created()
    {
        base.Created();
        if (!GGWUtils.IsGGWIntroTutorialCompleted())
            EnableButton(false);
    }

    /// <summary>Waits for the wheels' data unless it is already known.</summary>
    protected override void Started()
    {
        if (GGWManager.Instance.IsDataAvailable)
            CountSpins();
        else
            GGWManager.Instance.RegisterForNextGetGGW(_ => CountSpins());
    }

    private void CountSpins()
    {
        m_NotificationBadge.NotificationCountDeterminer = GGWUtils.GetAllWheelSpins;
        if (GGWUtils.GetAllWheelSpins() > 0 || GGWUtils.GetGGWPlayerData() is { rewardTokens.Count: > 0 })
            EnableButton(true);
    }
}
