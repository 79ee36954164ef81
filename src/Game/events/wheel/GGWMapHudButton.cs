namespace Marrowick.Game;

/// <summary>Leads to the prize wheels, and counts the player's spins. It appears when Nell has told of the wheels.</summary>
public sealed class GGWMapHudButton : AMapHudCountButton<GGWMapHudButton>
{
    protected override void Created()
    {
        base.Created();
        if (!GGWUtils.IsGGWIntroTutorialCompleted())
            EnableButton(false);
    }

    /// <summary>The wheels are asked for once, and may be known already.</summary>
    protected override void Started()
    {
        if (GGWManager.Instance.IsDataAvailable)
            CountSpins();
        else
            GGWManager.Instance.RegisterForNextGetGGW(_ => CountSpins());
    }

    private void CountSpins() => m_NotificationBadge.NotificationCountDeterminer = GGWUtils.GetAllWheelSpins;
}
