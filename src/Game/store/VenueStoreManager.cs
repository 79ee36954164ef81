namespace Marrowick.Game;

/// <summary>Asks what the store of a venue offers. No call goes out yet.</summary>
public sealed class VenueStoreManager : ASingleton<VenueStoreManager>
{
    private Action<VenueStoreResponse>? m_OnVenueStoreResponse;

    public static event Action<VenueStoreResponse>? OnVenueStoreResponse
    {
        add => Instance.m_OnVenueStoreResponse += value;
        remove => Instance.m_OnVenueStoreResponse -= value;
    }

    public void HandleVenueStoreResponse(VenueStoreResponse response) =>
        InvokeUtils.ProtectedInvoke(m_OnVenueStoreResponse, response);
}
