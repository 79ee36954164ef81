namespace Marrowick.Game;

/// <summary>Assets that code names.</summary>
public static class AssetInBundle
{
    public static readonly AssetPath kVenueClientConfigPath = new("bundle_in_game_ui_fue", "venue_client_config");
    public static readonly AssetPath kSupplyAudioConfigPath = new("bundle_in_game_ui_fue", "supply_audio_config");
    public static readonly AssetPath kOrderInsertionConfigPath = new("bundle_in_game_ui_fue", "order_insertion_config");
    public static readonly AssetPath kCollectLootStepConfigPath =
        new("bundle_in_game_ui_fue", "collect_loot_step_config");

    /// <summary>By energy type.</summary>
    public static readonly AssetInfo[] kLargeEnergyIcons =
    [
        new("bundle_icons", "icon_supplies_large"),
        new("bundle_icons", "icon_event_energy_large"),
    ];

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
}
