using Marrowick.Engine;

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

    /// <summary>For the selected venue.</summary>
    /// <param name="newStarEarned">In the level that the player comes from.</param>
    /// <param name="onSuccess">Gets the scene of the store.</param>
    public void OpenVenueStoreModal(
        VenueStoreUtils.FromScene fromScene,
        bool newStarEarned,
        Action<Scene>? onSuccess = null,
        Action? onFail = null) =>
        InvokeUtils.ProtectedInvoke(onFail);

    public void HandleVenueStoreResponse(VenueStoreResponse response) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().VenueStore, response);

    private sealed class Listeners
    {
        public Action<VenueStoreResponse>? VenueStore;
    }
}
