using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How one venue looks: what only the program has to know. An unset path means the ordinary thing.</summary>
public sealed class VenueClientData
{
    /// <summary>For authors.</summary>
    [Authored] internal string m_ReferenceName = "";

    [Authored] internal int m_VenueId;
    [Authored] internal Venue.Archetype m_Archetype;
    [Authored] internal bool m_IncludesJetpackStation;

    /// <summary>Views of supplies that are bound to a guest's table.</summary>
    [Authored] internal AssetPath m_BindToCustomerStationPreparedPath;
    [Authored] internal AssetPath m_BindToCustomerStationTintablePath;
    [Authored] internal AssetPath m_CustomerHappinessMeterOverride;
}
