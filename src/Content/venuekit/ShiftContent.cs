/*
 * Assembles what venues share during a shift and writes it into the build. Add is the entry point:
 * it takes the bundles, art and tables from the build and passes them to one helper per group of
 * parts, most of which write into the in-game bundle, the kitchen bundle or the general content.
 * It then registers the asset set and the sounds. AddVenue works beside it, extending the venue
 * list that Add places in the in-game bundle.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts shared by all venues: orders, loot, marks, HUD.</summary>
internal sealed class ShiftContent() : FeatureContent("venuekit")
{
    /// <summary>Bundle for venues in which the player cooks.</summary>
    public const string KitchenBundle = "bundle_venue_cooking_common_binding";

    /// <summary>
    /// Add hands this very object to the bundle, and AddVenue replaces only the array inside it, so
    /// keep one instance for both.
    /// </summary>
    private readonly VenueClientConfig m_Venues = new();

    public override void Add(ContentBuild build)
    {
        var (content, kit, art) = (build.Content, build.Kit, build.Art(Name));
        var bundle = build.Bundle(AssetInBundle.kInGameBundle);
        bundle.Add(AssetInBundle.kInGameUiAtlasName, art.Atlas);
        bundle.Add(AssetInBundle.kVenueClientConfigPath.name!, m_Venues);
        new LevelStartBanner(kit, art).AddTo(bundle);
        new LootTemplates(content, art, kit, build.Art("icons")).Add();
        new SupplyTemplates(bundle, art, build.Tables).Add();
        new GuestTemplates(content, art).Add();
        new TapMarks(bundle, art, kit).Add();
        new OrderBubbles(bundle, art, BubbleShape.Wide).Add();
        // The same bubbles again in another shape: the wide ones go to the in-game bundle, the
        // tall ones only to the bundle of venues that cook.
        new OrderBubbles(build.Bundle(KitchenBundle), art, BubbleShape.Tall).Add();
        bundle.Add(AssetInBundle.kOrderInsertionConfigPath.name!, new OrderInsertionConfig
        {
            m_Insertions = [.. FindInsertions(build.Tables)],
        });
        new KitchenTools(build.Bundle(KitchenBundle), kit).Add();
        new ServiceEffects(content, art, kit).Add();
        new KitchenTemplates(content, art).Add();
        new RefillTemplates(content, art, build.Art("portraits")).Add();
        SpeechLines.AddTo(content.BuiltIn);
        // The two audio bundles must be spelled as in AddSounds. KitchenBundle is not part of this
        // set, although parts are added to it above.
        build.AssetSets.Add(
            AssetSets.Shift, bundle.Name, "bundle_in_game_ui", "bundle_boosts", "bundle_common_ui", "bundle_audio_venue", "bundle_audio_customers");
        AddSounds(build.Sounds);
    }

    /// <summary>Registers data of a venue that is not in the tables.</summary>
    public void AddVenue(VenueClientData venue) => m_Venues.m_Venues = [.. m_Venues.m_Venues, venue];

    /// <summary>Dishes that the game adds to the first order.</summary>
    private static IEnumerable<OrderInsertion> FindInsertions(Configuration tables) =>
        from station in tables.RowsOf("stations")
        let supplyId = (int?)station["server"]?["inserts"] ?? 0
        where supplyId > 0
        select new OrderInsertion
        {
            // A station with id 7 whose server inserts 1002 gives stationId 7 and orderIdToInsert
            // 1002. Stations without a server or an insertion count as 0 and are filtered out, but
            // an id has no such fallback.
            stationId = (int)station["id"]!, orderIdsBeforeInsertion = [], orderIdToInsert = supplyId,
        };

    /// <summary>An empty path plays the music of the venue.</summary>
    private static void AddSounds(SoundPlan sounds)
    {
        sounds.AddBank(
            "SFX_Common_Venue", "bundle_audio_venue",
            folders: ["archetype_diner", "general_gameplay", "level_outro_screen"]);
        sounds.AddBank("Customer_VO", "bundle_audio_customers", folders: "customers");
        sounds.Play(MusicManager.MusicState.VenuePreGame, "", ("Layers", 0), ("Speed", 0), ("Volume", -4));
        sounds.Play(MusicManager.MusicState.VenueGameplayIntro, "", ("Layers", 0), ("Speed", 0), ("Volume", 0));
        // VIP shifts start with the lively version.
        sounds.Play(MusicManager.MusicState.VenuePreGameRad, "", ("Layers", 2), ("Speed", 0), ("Volume", -4));
        sounds.Play(MusicManager.MusicState.VenueGameplayIntroRad, "", ("Layers", 2), ("Speed", 0), ("Volume", 0));
        // The three stages differ only in Layers, 0 to 2; speed and volume are not mentioned here.
        sounds.Play(MusicManager.MusicState.VenueGameplay1, "", ("Layers", 0));
        sounds.Play(MusicManager.MusicState.VenueGameplay2, "", ("Layers", 1));
        sounds.Play(MusicManager.MusicState.VenueGameplay3, "", ("Layers", 2));
        sounds.Play(MusicManager.MusicState.VenueGameplay2x, "", ("Speed", 1));
        sounds.Play(MusicManager.MusicState.VenuePaused, "", ("Volume", -12));
        // Returns to 0, the volume of the intros, not to the -4 used before the game.
        sounds.Play(MusicManager.MusicState.VenueUnPaused, "", ("Volume", 0));
    }
}
