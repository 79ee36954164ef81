/*
 * Names the bundles and assets that code refers to, so that callers pass a ready path to
 * AssetLoader instead of writing strings. The static fields are filled once, in the order they are
 * written: VenueIds must stay above both venue tables, and kVenueSpriteAtlases above
 * kVenueStoreSpriteAtlases, which takes bundles from it. The venue tables have an entry for each
 * id in VenueIds, even an unused one, so an entry does not prove that the asset exists. Icon
 * arrays are indexed by the numeric value of an enum, and the getters use ElementAtOrDefault so
 * that a value beyond the array does not throw.
 */
namespace Marrowick.Game;

/// <summary>Paths of assets used in code.</summary>
public static partial class AssetInBundle
{
    /// <summary>
    /// Bundle of the paths that InGame builds. Being a constant, it has its value before any static
    /// field is initialised.
    /// </summary>
    public const string kInGameBundle = "bundle_in_game_ui_fue";
    /// <summary>
    /// A bare atlas name without its bundle, the form that QualitySpecificAtlas accepts and looks
    /// up in SpriteAtlasLookupTable.
    /// </summary>
    public const string kInGameUiAtlasName = "in_game_ui_atlas";
    public const string kAtlasSuffix = "_atlas";
    public const string kBoostsAtlasName = "boosts_atlas";
    public const string kGlobalStoreAtlas = "global_store_atlas";
    public const string kMementosAtlas = "mementos_atlas";
    /// <summary>
    /// Unlike the four atlas names above, this one does not end in kAtlasSuffix, so code that
    /// strips the suffix must not count on it.
    /// </summary>
    public const string kOutroScreenSpriteAtlas = "outro_ui";
    public const string kCharacterVenueCommonBundle = "bundle_character_venue_common";

    /// <summary>
    /// AssetBundleForwarder redirects some names in this bundle. A path added here whose name
    /// starts with mystery_boost or icon_mystery_box_0 ends up in bundle_icons_boxes.
    /// </summary>
    private const string IconBundle = "bundle_icons";
    private const string BoostsBundle = "bundle_boosts";
    private const string ParticleBundle = "bundle_particles_effects";

    public static readonly AssetPath kIconAtlas = new(IconBundle, "icons_atlas");
    /// <summary>
    /// AssetLoader.LoadImmediately finds this only while kInGameBundle is open, whereas LoadAsync
    /// opens the bundle first. The same holds for the other InGame paths.
    /// </summary>
    public static readonly AssetPath kVenueClientConfigPath = InGame("venue_client_config");
    public static readonly AssetPath kSupplyAudioConfigPath = InGame("supply_audio_config");
    public static readonly AssetPath kOrderInsertionConfigPath = InGame("order_insertion_config");
    public static readonly AssetPath kCollectLootStepConfigPath = InGame("collect_loot_step_config");
    public static readonly AssetPath kCustomerAnimationOverrideConfig = InGame("customer_animation_override_config");
    public static readonly AssetPath kClientCharacterSkinConfigPath = InGame("client_character_skin_config");
    public static readonly AssetPath kBoostEffectConfigPath = InGame("boost_effect_config");
    public static readonly AssetPath kInGameIconHeart = InGame("icon_heart");
    public static readonly AssetPath kStationTimer = InGame("StationTimer");
    public static readonly AssetPath kStationBurnTimer = InGame("StationBurnTimer");
    public static readonly AssetPath kStationBurnTimerInfinite = InGame("StationBurnTimerInfinite");
    public static readonly AssetPath kTicketRequest = InGame("ticket_request");
    public static readonly AssetPath kSupply = InGame("Supply");

    /// <summary>Supply tinted in the colour of its source.</summary>
    public static readonly AssetPath kSupplyInColor = InGame("SupplyInColor");
    public static readonly AssetPath kSupplyWithPlate = InGame("SupplyWithPlate");
    public static readonly AssetPath kSupplyPrepared = InGame("SupplyPrepared");
    public static readonly AssetPath kSupplyWithPlatePrepared = InGame("SupplyWithPlatePrepared");

    /// <summary>
    /// This bundle is not kInGameBundle, whose name ends in _fue, so InGame would give the wrong
    /// path.
    /// </summary>
    public static readonly AssetPath kFlameTrailBriskoPath = new("bundle_in_game_ui", "brisko_flame_trail");
    public static readonly AssetPath kBriskoModeActivatedPath = InGame("BriskoModeActivated");
    /// <summary>
    /// Comes from another bundle than kBriskoModeActivatedPath, so each of the two needs its own
    /// check that its bundle is open.
    /// </summary>
    public static readonly AssetPath kBriskoModeActivatedCookingPath = Cooking("BriskoModeActivatedCooking");
    public static readonly AssetPath kFlyingTruckBuckPath = Cooking("FlyingTruckBuck");
    public static readonly AssetPath kFlyingPathTruckBucksPath = Cooking("flying_path_truck_bucks");
    public static readonly AssetPath kSupplyIngredientSticker = Cooking("supply_ingredient_sticker");
    public static readonly AssetPath kFlameTrailPath = new(BoostsBundle, "flame_trail");
    public static readonly AssetPath kCustomerVisitedBoostPath =
        new(BoostsBundle, "customer_station_visited_boost_map");
    public static readonly AssetPath kHappinessMicroboostProjectilePath =
        new(BoostsBundle, "happiness_microboost_projectile");
    public static readonly AssetPath kHappinessMicroboostEffectPath = new(BoostsBundle, "happiness_microboost_effect");
    public static readonly AssetPath kHappinessAreaBoostProjectilePath =
        new(BoostsBundle, "happiness_areaboost_projectile");
    public static readonly AssetPath kRefillTimedDispenserProjectilePath =
        new(BoostsBundle, "refill_timed_dispenser_projectile");
    public static readonly AssetPath kRefillTimedDispenserNotificationPath =
        new(BoostsBundle, "refill_timed_dispenser_notification");

    /// <summary>
    /// Positions matter to code that indexes the array: base loot is at 0, the bonus variants are
    /// at 1 to 3, and gems are at 4.
    /// </summary>
    public static readonly AssetPath[] kLootCollectedPaths =
    [
        InGame("base_loot_collected"), InGame("bonus_loot_collected1"), InGame("bonus_loot_collected2"),
        InGame("bonus_loot_collected3"), InGame("gem_loot_collected"),
    ];

    /// <summary>Indexed by the number of guests, starting at one.</summary>
    public static readonly string[] kCustomerPartyNames = ["CustomerParty1", "CustomerParty2"];

    /// <summary>Animation shown over the venue when a level is won.</summary>
    public static readonly Dictionary<Level.WinConditionType, string> kWinConditionCelebrationNames = new()
    {
        [Level.WinConditionType.Hearts] = "loopFireworkHearts",
        [Level.WinConditionType.Customers] = "loopFireworkCustomers",
        [Level.WinConditionType.Coins] = "loopFireworkCoins",
        [Level.WinConditionType.ProjectPoints] = "loopFireworkCoins",
    };

    /// <summary>
    /// Lives in a character's bundle and not in ParticleBundle, so opening the particle effects
    /// does not load it.
    /// </summary>
    public static readonly AssetPath kParticleBurstTeleportPath = new("bundle_character_wobbet1", "burstTeleport");
    public static readonly AssetPath kCharacterQuillanAntiHappyPath =
        new("bundle_character_quillan1", "character_quillan_effect_antihappy");
    /// <summary>
    /// The source effect is in ParticleBundle, while the projectile and the notification are in
    /// BoostsBundle, so showing all three needs both bundles.
    /// </summary>
    public static readonly AssetPath kRefillTimedDispenserSourcePath = new(ParticleBundle, "burstRings");
    public static readonly AssetPath kLoopRing = new(ParticleBundle, "loopRing");
    public static readonly AssetPath kParticleBurstEnterExitPath = new(ParticleBundle, "burstEnterExit");
    public static readonly AssetPath kParticleBurstLostPath = new(ParticleBundle, "burstLost");
    public static readonly AssetPath kParticleOrderLostPath = new(ParticleBundle, "orderLost");
    public static readonly AssetPath kBurstConfettiParticles = new(ParticleBundle, "burstConfetti");
    public static readonly AssetPath kLoopConfettiParticles = new(ParticleBundle, "loopConfetti");
    public static readonly AssetPath kIncreaseHappinessArea = new(ParticleBundle, "burstHearts");
    public static readonly AssetPath kAutoServeFX = new(ParticleBundle, "burstCoin");
    public static readonly AssetPath kConnectionLostCanvas = new("bundle_common_ui", "connection_lost_canvas");

    public static readonly AssetPath kCharacterLibraryIconPath =
        new(kCharacterVenueCommonBundle, "character_library_outro_icon");

    /// <summary>Templates of prepared supplies that have their own, by supply id.</summary>
    public static readonly Dictionary<int, AssetPath> kCustomSupplyPreparedPrefabs = new()
    {
        [181] = new("bundle_venue_2_del_march_2020_binding", "v2_carnivorous_plant_bouquet"),
        [810] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
        [811] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
        [830] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
    };

    /// <summary>All possible venue ids, including unused ones.</summary>
    public static readonly int[] VenueIds = [.. Enumerable.Range(1, 59), 100, 901];

    /// <summary>Atlases by venue id.</summary>
    public static readonly Dictionary<int, AssetPath> kVenueSpriteAtlases = VenueIds.ToDictionary(
        static id => id, static id => id switch
        {
            1 => new AssetPath("bundle_venue_1_fue_art", "venue_1_fue_art_atlas"),
            3 or 4 => new AssetPath($"bundle_venue_{id}", $"venue_{id}_atlas"),
            9 => CookingAtlas(1),
            10 => CookingAtlas(2),
            901 => CookingAtlas(3),
            _ => new AssetPath($"bundle_venue_{id}_art", $"venue_{id}_art_atlas"),
        });

    /// <summary>Store atlases by venue id. Cooking venues have none.</summary>
    public static readonly Dictionary<int, AssetPath> kVenueStoreSpriteAtlases = VenueIds.ToDictionary(
        static id => id, static id => id switch
        {
            1 => new AssetPath("bundle_venue_1_dlc_art", "store_sprites_atlas_v1_dlc"),
            9 or 10 or 901 => default,
            _ => new AssetPath(kVenueSpriteAtlases[id].bundle, $"store_sprites_atlas_v{id}"),
        });

    /// <summary>
    /// This atlas is in the art bundle, apart from the binding bundle that Cooking uses. The
    /// atlases of single cooking venues come from CookingAtlas.
    /// </summary>
    public static readonly AssetPath kVenueCookingCommonArtAtlas =
        new("bundle_venue_cooking_common_art", "venue_cooking_common_art_atlas");

    /// <summary>
    /// The name really has icon at both ends. It is used literally, so shortening it would break
    /// the path.
    /// </summary>
    public static readonly AssetPath kNextChapterQuestFinishAllLevelsFirstIcon =
        new(IconBundle, "icon_quest_finish_all_levels_icon");

    /// <summary>Indexed by energy type.</summary>
    public static readonly AssetInfo[] kEnergyIcons = Icons("icon_energy_large", "icon_event_energy");

    /// <summary>Indexed by energy type.</summary>
    public static readonly AssetInfo[] kLargeEnergyIcons = Icons("icon_supplies_large", "icon_event_energy_large");

    /// <summary>Indexed by window type.</summary>
    public static readonly AssetInfo[] kLargeOutOfEnergyIcons =
        Icons("icon_supplies_large", "icon_event_energy_large", "icon_cooking_energy_large");

    /// <summary>
    /// Asks the manager on each access, so the result follows its current state. A static field
    /// would need the manager while this class is initialised and would then keep the first answer.
    /// </summary>
    public static AssetPath CustomerRequestList => VenueClientConfigManager.Instance.GetCustomerRequestListPath();

    /// <summary>
    /// The very array that TryForward reads. Changing an element affects each AssetPath built
    /// afterwards, but not the paths already stored in the fields above.
    /// </summary>
    public static AssetBundleForwarder[] Forwarders => AssetBundleForwarder.Forwarders;

    /// <summary>Returns the atlas with smaller textures, if any, on devices with little memory.</summary>
    public static string QualitySpecificAtlas(string atlasName)
    {
        const string LowDetail = ".ld";
        // Only a candidate until the lookup below confirms that some bundle has it.
        var smaller = atlasName + LowDetail;
        // The memory mode is tested first, so other devices skip the lookup. In low-memory mode
        // icons_atlas becomes icons_atlas.ld if the table knows that name, and otherwise stays as
        // it is. A name that already ends in .ld is returned unchanged, so applying the method
        // twice does no harm and never searches for .ld.ld.
        return LowMemoryUtils.InLowMemoryMode && !atlasName.EndsWith(LowDetail, StringComparison.Ordinal)
            && SpriteAtlasLookupTable.FindBundle(smaller) is not null
            ? smaller
            : atlasName;
    }

    /// <summary>Returns null for an energy type without icon.</summary>
    public static AssetInfo? GetEnergyIcon(EnergyType energyType) => kEnergyIcons.ElementAtOrDefault((int)energyType);

    /// <summary>Returns null for an energy type without icon.</summary>
    public static AssetInfo? GetLargeEnergyIcon(EnergyType energyType) =>
        kLargeEnergyIcons.ElementAtOrDefault((int)energyType);

    /// <summary>Returns null for a window type without icon.</summary>
    public static AssetInfo? GetLargeEnergyIcon(OutOfEnergyModal.OutOfEnergyType outOfEnergyType) =>
        kLargeOutOfEnergyIcons.ElementAtOrDefault((int)outOfEnergyType);

    /// <summary>
    /// The same asset as the last entry of kLargeOutOfEnergyIcons, so a renamed icon must be
    /// changed in both places.
    /// </summary>
    public static AssetInfo GetCookingPlayIcon() => new(IconBundle, "icon_cooking_energy_large");

    /// <summary>
    /// Only 1 and 2 have their own icon. Any other value, including 0 and negative ones, gets the
    /// generic icon, so the method does not fail on an unknown id.
    /// </summary>
    public static AssetInfo GetLevelContinueIcon(int refId) => new(IconBundle, refId switch
    {
        1 => "icon_level_continue_non_cooking",
        2 => "icon_level_continue_cooking",
        _ => "icon_level_continue_generic",
    });

    /// <summary>
    /// The id is not checked against VenueIds. Venue 12 gives icon_reward_venue_12, and an id
    /// without such an icon still gives a result, so a missing asset shows up only on loading.
    /// </summary>
    public static AssetInfo GetVenueRewardIcon(int venueId) =>
        new("bundle_rrow_iteration", $"icon_reward_venue_{venueId}");

    /// <summary>Returns the path of an asset shared by all venues.</summary>
    public static AssetPath InGame(string name) => new(kInGameBundle, name);

    /// <summary>
    /// Counterpart of InGame for assets that the cooking venues share.
    /// </summary>
    private static AssetPath Cooking(string name) => new("bundle_venue_cooking_common_binding", name);

    /// <summary>
    /// Keeps the order of the names, because the position of each icon must equal the enum value
    /// used to look it up. Insert a name only where the enum has its value.
    /// </summary>
    private static AssetInfo[] Icons(params string[] names) =>
        Array.ConvertAll(names, static name => new AssetInfo(IconBundle, name));

    /// <summary>
    /// The number is not the venue id: venues 9, 10 and 901 use 1, 2 and 3, so venue 901 gets
    /// venue_cooking_3_art_atlas. A new cooking venue also needs an arm in
    /// kVenueStoreSpriteAtlases, or it would receive a store path built from its id.
    /// </summary>
    private static AssetPath CookingAtlas(int number) =>
        new($"bundle_venue_cooking_{number}_art", $"venue_cooking_{number}_art_atlas");
}
