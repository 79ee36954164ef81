/*
 * Adds the store's atlas, a table that gives each listed venue its host character, and the
 * limited-time pictures, then passes art and tables to VenueStoreScene, which builds the screen.
 * The atlas has a bundle of its own, while the tables go into the bundle of the scene.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Store of a venue, in which its dishes and machines are upgraded.</summary>
internal sealed class VenueStoreContent() : FeatureContent("venue-store")
{
    private readonly VenueCharacterAnimConfig m_Hosts = new();

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.Bundle("bundle_venue_store").Add("venue_store_atlas", art.Atlas);
        var bundle = build.Bundle(ScenePaths.kVenueStore.bundle!);
        AddHost(venueId: 1, characterId: 1);
        AddHost(venueId: 2, characterId: 2);
        AddHost(venueId: 3, characterId: 1);
        AddHost(venueId: 11, characterId: 6);
        bundle.Add("VenueStoreHosts", m_Hosts);
        // The initialiser fills both picture tables before Add runs, so that AddTimer finds
        // LimitedTimeMarks set when it builds a cell.
        new VenueStoreScene(build, bundle, art, m_Hosts)
        {
            LimitedTimeWindows = AddLimitedTimePictures("window"), LimitedTimeMarks = AddLimitedTimePictures("mark"),
        }.Add();

        // Pictures for the chapter of the episode.
        LimitedTimeVenueStoreAssetsConfig AddLimitedTimePictures(string kind)
        {
            // The table lies in the scene's bundle, but its path leads into bundle_venue_store:
            // kind "window" gives "window-lantern-night" there.
            var pictures = new LimitedTimeVenueStoreAssetsConfig();
            pictures.m_AssetBindings.Add(new()
            {
                m_VenueId = 1, m_ChapterId = 101, m_AssetPath = new("bundle_venue_store", $"{kind}-lantern-night"),
            });
            bundle.Add($"VenueStoreLimitedTime-{kind}", pictures);
            return pictures;
        }
    }

    /// <summary>Sets the character in the window of the venue's store.</summary>
    private void AddHost(int venueId, int characterId) => m_Hosts.m_Configs.Add(new()
    {
        id = venueId, characterId = characterId, animationLabel = "ReadyToTravel", skinIdOverride = 0,
    });
}
