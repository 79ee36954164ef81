using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Assets of one venue that are not part of the server's configuration. Unset paths mean the default.
/// </summary>
public sealed class VenueClientData
{
    /// <summary>Note for authors.</summary>
    [Authored] internal string m_ReferenceName = "";

    [Authored] internal int m_VenueId;
    [Authored] internal Venue.Archetype m_Archetype;
    [Authored] internal bool m_IncludesJetpackStation;

    /// <summary>Template for supplies that are attached to a guest's table.</summary>
    [Authored] internal AssetPath m_BindToCustomerStationPreparedPath;
    [Authored] internal AssetPath m_BindToCustomerStationTintablePath;
    [Authored] internal AssetPath m_CustomerHappinessMeterOverride;
}
