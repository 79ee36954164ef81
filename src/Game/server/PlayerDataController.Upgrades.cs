/*
 * Relays venue upgrade answers to subscribers. The static event keeps its handlers on the
 * controller that is Instance at that moment, so they belong to that object.
 */
namespace Marrowick.Game;

public sealed partial class PlayerDataController
{
    private Action<VenueUpgradeResponse>? m_OnVenueUpgradeResponse;

    public static event Action<VenueUpgradeResponse>? OnVenueUpgradeResponseEvent
    {
        add => Instance.m_OnVenueUpgradeResponse += value;
        remove => Instance.m_OnVenueUpgradeResponse -= value;
    }

    public void HandleVenueUpgradeResponse(VenueUpgradeResponse upgradeResponse) =>
        InvokeUtils.ProtectedInvoke(m_OnVenueUpgradeResponse, upgradeResponse);
}
