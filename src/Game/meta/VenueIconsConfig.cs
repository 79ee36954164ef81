using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The signs by which menus show the venues.</summary>
public sealed class VenueIconsConfig : DataAsset
{
    [Authored] internal VenueIconBinding[] m_VenueIcons = [];
    [Authored] internal VenueIconBinding[] m_VenueIconsSmall = [];

    public bool HasVenueIcon(int venueId) => Find(m_VenueIcons, venueId) is not null;

    public bool HasSmallVenueIcon(int venueId) => Find(m_VenueIconsSmall, venueId) is not null;

    public Sprite? GetVenueIcon(int venueId) => Find(m_VenueIcons, venueId)?.m_Icon;

    public Sprite? GetSmallVenueIcon(int venueId) => Find(m_VenueIconsSmall, venueId)?.m_Icon;

    public Sprite? GetVenueIconBySize(int venueId, bool isIconSmall) =>
        isIconSmall ? GetSmallVenueIcon(venueId) : GetVenueIcon(venueId);

    private static VenueIconBinding? Find(VenueIconBinding[] bindings, int venueId) =>
        Array.Find(bindings, binding => binding.m_VenueId == venueId);

    public sealed class VenueIconBinding
    {
        [Authored] internal int m_VenueId;
        [Authored] internal Sprite? m_Icon;
    }
}
