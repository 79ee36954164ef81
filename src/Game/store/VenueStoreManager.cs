namespace Marrowick.Game;

/// <summary>Asks what the store of a venue offers. No call goes out yet.</summary>
[Unbuilt("upgrades")]
public sealed class VenueStoreManager : ASingleton<VenueStoreManager>
{
    public static event Action<VenueStoreResponse>? OnVenueStoreResponse
    {
        add => GameState.Of<Listeners>().VenueStore += value;
        remove => GameState.Of<Listeners>().VenueStore -= value;
    }

    public void HandleVenueStoreResponse(VenueStoreResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueStore, response);

    private sealed class Listeners
    {
        public Action<VenueStoreResponse>? VenueStore;
    }
}
