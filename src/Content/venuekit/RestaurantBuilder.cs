using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Builds a restaurant: guests come in, stand in line and sit at tables. The heroine fetches dishes at stations and from
/// the cook, and carries them to the tables.
/// </summary>
internal partial class RestaurantBuilder(VenueContent venue, ContentBuild build) : VenueBuilder(venue, build)
{
    private protected override IEnumerable<(AssetPath Path, Artwork Art)> Atlases =>
        [.. base.Atlases, (AssetInBundle.kVenueStoreSpriteAtlases[m_Venue.Id], m_Build.Art(m_Venue.Name))];

    private protected override void AddCrew()
    {
        Root("Invitations").AddComponent<Invitations>();
        AddGrids();
        AddHeroine();
        AddChoice();
    }

    private protected override void AddTemplates()
    {
        if (m_HasTables)
            AddTableTemplates();
    }
}
