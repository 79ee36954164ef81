namespace Marrowick.Game;

/// <summary>Collects the rewards for upgrades. No call goes out yet.</summary>
[Unbuilt("upgrades")]
public sealed class VenueStoreUpgradeMilestoneHttpController : ASingleton<VenueStoreUpgradeMilestoneHttpController>
{
    public static event Action<CollectVenueStoreUpgradeMilestoneResponse> OnCollectVenueStoreUpgradeMilestone
    {
        add => GameState.Of<Listeners>().MilestoneCollected += value;
        remove => GameState.Of<Listeners>().MilestoneCollected -= value;
    }

    private sealed class Listeners
    {
        public Action<CollectVenueStoreUpgradeMilestoneResponse>? MilestoneCollected;
    }
}
