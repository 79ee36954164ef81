namespace Marrowick.Game;

/// <summary>Sends the calls about the places in town. None goes out yet.</summary>
[Unbuilt("town")]
public sealed class MapHttpController : ASingleton<MapHttpController>
{
    /// <summary>All sets whose reward the player has.</summary>
    public static event Action<int[]> OnSetRewardsCollectedUpdated
    {
        add => GameState.Of<Listeners>().SetRewardsCollected += value;
        remove => GameState.Of<Listeners>().SetRewardsCollected -= value;
    }

    private sealed class Listeners
    {
        public Action<int[]>? SetRewardsCollected;
    }
}
