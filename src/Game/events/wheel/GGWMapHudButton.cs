using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads to the prize wheels, and counts the player's spins. It appears when Nell has told of the wheels.</summary>
public sealed class GGWMapHudButton : AMapHudCountButton
{
    private static GGWMapHudButton? CurrentInstance
    {
        get => GameState.Of<Place>().Instance;
        set => GameState.Of<Place>().Instance = value;
    }

    public static void EnableHUDButton()
    {
        if (CurrentInstance != null)
            CurrentInstance.EnableButton(true);
    }

    protected override void Created()
    {
        CurrentInstance = this;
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

    private sealed class Place
    {
        public GGWMapHudButton? Instance;
    }
}
