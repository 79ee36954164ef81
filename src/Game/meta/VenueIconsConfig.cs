/*
 * Finds a venue's icon in one of two authored lists; the other lookups all go through
 * GetVenueIconBySize.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Large and small icons of the venues.</summary>
public sealed class VenueIconsConfig : DataAsset
{
    [Authored] internal List<VenueIconBinding> m_VenueIcons = [];
    [Authored] internal List<VenueIconBinding> m_VenueIconsSmall = [];

    public bool HasVenueIcon(int venueId) => GetVenueIcon(venueId) != null;

    public bool HasSmallVenueIcon(int venueId) => GetSmallVenueIcon(venueId) != null;

    public Sprite? GetVenueIcon(int venueId) => GetVenueIconBySize(venueId, isIconSmall: false);

    public Sprite? GetSmallVenueIcon(int venueId) => GetVenueIconBySize(venueId, isIconSmall: true);

    /// <summary>
    /// The first binding with the id wins. The result is null both for an unlisted venue and for a
    /// binding without an icon, with no fallback to the other size.
    /// </summary>
    public Sprite? GetVenueIconBySize(int venueId, bool isIconSmall) =>
        (isIconSmall ? m_VenueIconsSmall : m_VenueIcons).Find(binding => binding.m_VenueId == venueId)?.m_Icon;

    public sealed class VenueIconBinding
    {
        public int m_VenueId;
        public Sprite? m_Icon;
    }
}
