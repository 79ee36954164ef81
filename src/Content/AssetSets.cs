using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Which bundles belong to what a player wants to do, and which open on the way there. The game asks for them by name.
/// </summary>
internal static class AssetSets
{
    /// <summary>Those without bundles belong to what is still to be built.</summary>
    private static readonly Dictionary<string, string[]> s_Sets = new()
    {
        [AssetRequirementNames.kVenue1DLC] =
        [
            "bundle_venue_1_scene", "bundle_venue_1_fue_art", "bundle_venue_1_dlc_art", "bundle_in_game_ui_fue",
            "bundle_avatar_first", "bundle_characters", "bundle_common_ui", "bundle_particles_effects",
            "bundle_outro_ui", "bundle_audio_venue", "bundle_audio_venue_1", "bundle_audio_customers",
        ],
        [AssetRequirementNames.kQuestsUI] = [], // [Unbuilt("quests")]
        [AssetRequirementNames.kAllMapBackgrounds] = [], // [Unbuilt("town")]
        [AssetRequirementNames.kSecretMenu] = [], // [Unbuilt("days")]
        [AssetRequirementNames.kInviteAFriend] = [], // [Unbuilt("accounts")]
        [AssetRequirementNames.kDailyDrip] = [], // [Unbuilt("days")]
        [AssetRequirementNames.kCookingEventDLC] = [], // [Unbuilt("cooking")]
        [AssetRequirementNames.kSuperHelperChefDLC] = [], // [Unbuilt("venues")]
        [AssetRequirementNames.kBriskoDelightDLC] = [], // [Unbuilt("days")]
        [AssetRequirementNames.kGGWDLC] = [], // [Unbuilt("events")]
        [AssetRequirementNames.kMinigameDLC] = [], // [Unbuilt("arcade")]
    };

    /// <summary>Comes last: what ships is all that there is by then.</summary>
    /// <returns>All sets.</returns>
    public static IEnumerable<AssetRequirementSet> AddTo(ContentWriter content)
    {
        var builtIn = content.BuiltIn;
        var sets = new Dictionary<string, AssetRequirementSet>();
        Add(AssetRequirementNames.kShipped, [BundleManifest.BundleName, .. content.BundleNames]);
        foreach (var (name, bundles) in s_Sets)
        {
            foreach (var missing in bundles.Where(bundle => content.Find(bundle) is null))
                Log.Error($"{name} asks for {missing}, which is no bundle.");
            Add(name, bundles);
        }

        // Most places can do with the bundles that are open already.
        builtIn.Add(AssetSetTransition.kDefaultName, new AssetSetTransition());
        var venue = new AssetSetLoader { m_Sets = [sets[AssetRequirementNames.kVenue1DLC]] };
        builtIn.Add("Venue_1_Transition",
            new AssetSetTransition { m_AssetSetLoader = builtIn.Add("Venue_1_Loader", venue) });
        return sets.Values;

        void Add(string name, IEnumerable<string> bundles) =>
            sets[name] = builtIn.Add(name, new AssetRequirementSet { assetSpecs = [.. bundles] });
    }
}
