namespace Marrowick.Game;

/// <summary>Sends the calls about the heroine's clothes. None goes out yet.</summary>
[Unbuilt("collections")]
public sealed class AvatarHttpController : ASingleton<AvatarHttpController>
{
    /// <summary>With what the change gave and what it cost.</summary>
    public static event Action<Closet?, ItemQuantity[]?, ItemQuantity[]?> OnClosetUpdated
    {
        add => GameState.Of<Listeners>().ClosetUpdated += value;
        remove => GameState.Of<Listeners>().ClosetUpdated -= value;
    }

    public static event Action<AvatarClosetUpdateResponse> OnAvatarClosetUpdateResponse
    {
        add => GameState.Of<Listeners>().ItemBought += value;
        remove => GameState.Of<Listeners>().ItemBought -= value;
    }

    public static event Action<AvatarClosetRewardCollectResponse> OnAvatarClosetRewardCollectResponse
    {
        add => GameState.Of<Listeners>().RewardCollected += value;
        remove => GameState.Of<Listeners>().RewardCollected -= value;
    }

    private sealed class Listeners
    {
        public Action<Closet?, ItemQuantity[]?, ItemQuantity[]?>? ClosetUpdated;
        public Action<AvatarClosetUpdateResponse>? ItemBought;
        public Action<AvatarClosetRewardCollectResponse>? RewardCollected;
    }
}
