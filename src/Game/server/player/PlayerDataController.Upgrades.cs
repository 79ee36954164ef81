namespace Marrowick.Game;

public sealed partial class PlayerDataController
{
    public static event Action<VenueUpgradeResponse>? OnVenueUpgradeResponseEvent
    {
        add => GameState.Of<Listeners>().VenueUpgrade += value;
        remove => GameState.Of<Listeners>().VenueUpgrade -= value;
    }

    public void HandleVenueUpgradeResponse(VenueUpgradeResponse upgradeResponse) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueUpgrade, upgradeResponse);

    private sealed class Listeners
    {
        public Action<VenueUpgradeResponse>? VenueUpgrade;
        public Action<LevelFinishResponse>? LevelFinished;
    }
}
