/*
 * Holds the authored venue entries that VenueClientConfigManager indexes by id.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VenueClientConfig : DataAsset
{
    [Authored] internal VenueClientData[] m_Venues = [];

    public IReadOnlyList<VenueClientData> Venues => m_Venues;
}
