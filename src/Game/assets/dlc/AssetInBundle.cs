namespace Marrowick.Game;

/// <summary>Assets that code names.</summary>
public static class AssetInBundle
{
    public const string kInGameBundle = "bundle_in_game_ui_fue";
    public const string kInGameUiAtlasName = "in_game_ui_atlas";
    public const string kBoostsAtlasName = "boosts_atlas";
    public const string kOutroScreenSpriteAtlas = "outro_ui";
    public const string kCharacterVenueCommonBundle = "bundle_character_venue_common";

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
    public static readonly AssetPath kSupply = InGame("Supply");
    public static readonly AssetPath kSupplyWithPlate = InGame("SupplyWithPlate");
    public static readonly AssetPath kSupplyPrepared = InGame("SupplyPrepared");
    public static readonly AssetPath kSupplyWithPlatePrepared = InGame("SupplyWithPlatePrepared");

    public static readonly AssetPath[] kLootCollectedPaths =
    [
        InGame("base_loot_collected"), InGame("bonus_loot_collected1"), InGame("bonus_loot_collected2"),
        InGame("bonus_loot_collected3"), InGame("gem_loot_collected"),
    ];

    /// <summary>By the number of guests, from one.</summary>
    public static readonly string[] kCustomerPartyNames = ["CustomerParty1", "CustomerParty2"];

    public static readonly AssetPath kParticleBurstEnterExitPath = new("bundle_particles_effects", "burstEnterExit");
    public static readonly AssetPath kBurstConfettiParticles = new("bundle_particles_effects", "burstConfetti");
    public static readonly AssetPath kLoopConfettiParticles = new("bundle_particles_effects", "loopConfetti");
    public static readonly AssetPath kIncreaseHappinessArea = new("bundle_particles_effects", "burstHearts");
    public static readonly AssetPath kAutoServeFX = new("bundle_particles_effects", "burstCoin");
    public static readonly AssetPath kConnectionLostCanvas = new("bundle_common_ui", "connection_lost_canvas");

    public static readonly AssetPath kCharacterLibraryIconPath =
        new(kCharacterVenueCommonBundle, "character_library_outro_icon");

    /// <summary>Supplies that stand ready in a template of their own, by their ids.</summary>
    public static readonly Dictionary<int, AssetPath> kCustomSupplyPreparedPrefabs = new()
    {
        [181] = new("bundle_venue_2_del_march_2020_binding", "v2_carnivorous_plant_bouquet"),
        [810] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
        [811] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
        [830] = new("bundle_venue_18_binding", "v18_supply_with_mist_effect"),
    };

    /// <summary>All that a venue can have, whether it is built or not.</summary>
    public static readonly int[] VenueIds = [.. Enumerable.Range(1, 59), 100, 901];

    /// <summary>The pictures of each venue, by its id.</summary>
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

    /// <summary>Those of its store. Cooking venues have none.</summary>
    public static readonly Dictionary<int, AssetPath> kVenueStoreSpriteAtlases = VenueIds.ToDictionary(
        static id => id, static id => id switch
        {
            1 => new AssetPath("bundle_venue_1_dlc_art", "store_sprites_atlas_v1_dlc"),
            9 or 10 or 901 => default,
            _ => new AssetPath(kVenueSpriteAtlases[id].bundle, $"store_sprites_atlas_v{id}"),
        });

    /// <summary>By energy type.</summary>
    public static readonly AssetInfo[] kLargeEnergyIcons =
    [
        new("bundle_icons", "icon_supplies_large"),
        new("bundle_icons", "icon_event_energy_large"),
    ];

    public static AssetPath CustomerRequestList => VenueClientConfigManager.Instance.GetCustomerRequestListPath();

    public static AssetInfo? GetLargeEnergyIcon(EnergyType energyType) =>
        kLargeEnergyIcons.ElementAtOrDefault((int)energyType);

    public static AssetInfo GetCookingPlayIcon() => new("bundle_icons", "icon_cooking_energy_large");

    public static AssetInfo GetLevelContinueIcon(int refId) => new("bundle_icons", refId switch
    {
        1 => "icon_level_continue_non_cooking",
        2 => "icon_level_continue_cooking",
        _ => "icon_level_continue_generic",
    });

    public static AssetInfo GetVenueRewardIcon(int venueId) =>
        new("bundle_rrow_iteration", $"icon_reward_venue_{venueId}");

    /// <summary>Something that all venues share.</summary>
    public static AssetPath InGame(string name) => new(kInGameBundle, name);

    private static AssetPath CookingAtlas(int number) =>
        new($"bundle_venue_cooking_{number}_art", $"venue_cooking_{number}_art_atlas");
}
