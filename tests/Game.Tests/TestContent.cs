/*
 * Builds the content in memory with a ContentWriter and saves it to a folder beside the test
 * binaries. GameTest calls Write from its static constructor, so this happens once per process.
 * Popups and sounds come from TestPopups and TestSounds, which add to the same writer before it is
 * saved. Tests then call Open with the name of a further bundle they need.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>
/// Minimal content for the tests: texts that show their ids, the scenes that code opens by itself, and data of a venue.
/// </summary>
internal static class TestContent
{
    private static readonly string s_Folder = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Writes the built-in content that every engine loads. Tests open the other bundles themselves.</summary>
    public static void Write()
    {
        var content = new ContentWriter();
        // Greeting and Soup have English and French texts, the other entries only English. The "#"
        // entry holds a plain string where the others hold a map of languages.
        content.BuiltIn.Add("Factory_Strings", new TextAsset("""
            {
              "Comment": 1,
              "Strings": {
                "#": "a comment",
                "Greeting": { "en": "Hello, [1]!", "fr": "Bonjour, [1] !" },
                "Only:English": { "en": "<b>Tea</b>" },
                "Soup": { "en": "Soup", "fr": "Soupe" },
                "LOC_ENERGY": { "en": "Energy" },
                "LOC_ENERGY_SINGULAR": { "en": "[1] Energy" },
                "LOC_ENERGY_PLURAL": { "en": "[1] Energies" },
                "LOC_GENERIC_QUANTITY_AND_ITEM_NAME": { "en": "[1] x [2]" },
                "Store:Bundle:UpgradeLevelDescription": { "en": "Level [1] [2]" }
              }
            }
            """));
        foreach (var empty in new[] { "Main", "Cleanup", "ForcedRestart" })
            content.BuiltIn.AddScene(empty);
        content.BuiltIn.Add("Prefabs/SceneTransitionUI", Carry<SceneTransitionUI>());
        content.BuiltIn.Add(SpeechBubbleConfigManager.kFileName, new TextAsset("""{"SpeechBubbles": {}}"""));
        TestPopups.AddTo(content.BuiltIn);
        TestPopups.AddWaiting(content.Bundle("bundle_base"));
        // Three venues to choose from by id: 1 leaves its archetype unset and binds the prepared
        // supply to a path, 2 is a hotel with its own happiness meter, and 3 is a food truck.
        content.Bundle("bundle_in_game_ui_fue").Add("venue_client_config", new VenueClientConfig
        {
            m_Venues =
            [
                new() { m_VenueId = 1, m_BindToCustomerStationPreparedPath = AssetInBundle.kSupplyPrepared },
                new()
                {
                    m_VenueId = 2,
                    m_Archetype = Venue.Archetype.Hotel,
                    m_CustomerHappinessMeterOverride = new AssetPath("bundle_hotel", "own_meter"),
                },
                new() { m_VenueId = 3, m_Archetype = Venue.Archetype.FoodTruck },
            ],
        });
        // The loop has a single offset with the default value, so it is not empty and moves
        // nothing by itself.
        content.Bundle("bundle_in_game_ui_fue").Add("collect_loot_step_config", new CollectLootStepConfig
        {
            m_SpawnOffsetLoop = [default],
        });
        content.Bundle("bundle_in_game_ui_fue").Add("order_insertion_config", new OrderInsertionConfig
        {
            // Guests in the lobby of the test kitchen order toast after their coffee.
            m_Insertions = [new() { stationId = 24, orderIdsBeforeInsertion = [1], orderIdToInsert = 5 }],
        });
        content.Bundle("bundle_in_game_ui_fue").Add("customer_animation_override_config", new CustomerStateMap());
        content.Bundle("bundle_in_game_ui_fue").Add("cart_1", SceneObject.Draft("cart_1"));
        TestSounds.AddTo(content);
        // Has to stay last, since only what was added before this call can be written.
        content.Save(s_Folder);
    }

    /// <summary>
    /// The component is added before Complete runs, because Complete looks for empty authored
    /// fields on the components that the draft already has and fills them with spare parts.
    /// </summary>
    private static SceneObject Carry<T>() where T : Component, new()
    {
        var view = SceneObject.Draft("view");
        view.AddComponent<T>();
        return view.Complete();
    }

    /// <summary>
    /// Takes a bundle name that Write used. A bundle that cannot be opened fails the test here and
    /// not later as a missing asset.
    /// </summary>
    public static void Open(string bundle) => Assert.NotNull(Runtime.Bundles.OpenNow(Path.Combine(s_Folder, bundle)));
}
