/*
 * Chooses assets and layouts for a venue from authored data that the base class loads on demand.
 * The path getters go through GetVenueClientData, directly or by way of GetArchetype, and that
 * method resolves the selected venue, builds an index on first use and falls back to venue 1. Some
 * getters then choose by archetype, others by a path or flag in the data. Where they have nothing
 * to offer, they return a default path.
 */
namespace Marrowick.Game;

/// <summary>
/// Appearance of venues. Venue id -1 stands for the selected venue. Without a venue or configuration, returns the
/// defaults of a restaurant.
/// </summary>
public sealed class VenueClientConfigManager() : AConfigLoader<VenueClientConfigManager, VenueClientConfig>(
    AssetInBundle.kVenueClientConfigPath)
{
    private const int SelectedVenue = -1;
    private const int FallbackVenue = 1;
    private const string CommonBundle = "bundle_in_game_ui_fue";
    private const string CookingBundle = "bundle_venue_cooking_common_binding";
    private const string BoostBundle = "bundle_boosts";

    /// <summary>
    /// Index by venue id, built from the first configuration that loads and then kept.
    /// </summary>
    private Dictionary<int, VenueClientData>? m_ConfigMap;

    /// <summary>
    /// Returns null while the configuration is not loaded, or when neither the requested venue nor
    /// venue 1 has an entry, so callers need a null check.
    /// </summary>
    public VenueClientData? GetVenueClientData(int venueId = SelectedVenue)
    {
        var config = Config;
        if (config == null)
            return null;
        if (m_ConfigMap is null)
        {
            m_ConfigMap = [];
            // If two entries share a venue id, the later one wins.
            foreach (var venue in config.Venues)
                m_ConfigMap[venue.m_VenueId] = venue;
        }
        // Must come before the lookup, which would otherwise search for the key -1. Venue 1 is
        // passed as the fallback for the selection.
        if (venueId == SelectedVenue)
            venueId = LevelSelectionController.Instance.GetSelectedVenueId(FallbackVenue);
        if (m_ConfigMap.TryGetValue(venueId, out var data))
            return data;
        DebugUtils.LogError($"Venue id {venueId} not found in venue_client_config! Returning data for venue 1.");
        // The substitute is the data of venue 1, not null: an unknown venue 9 gets the archetype
        // and paths of venue 1. It is null just when venue 1 is missing too.
        return m_ConfigMap.GetValueOrDefault(FallbackVenue);
    }

    /// <summary>
    /// Diner applies when there is no data at all; an unknown venue gets the archetype of venue 1
    /// if that has an entry.
    /// </summary>
    public Venue.Archetype GetArchetype(int venueId) =>
        GetVenueClientData(venueId)?.m_Archetype ?? Venue.Archetype.Diner;

    public AssetPath GetCustomerRequestListPath(int venueId = SelectedVenue) =>
        IsFoodTruck(venueId)
            ? new AssetPath(CookingBundle, "customer_request_layout_list_cooking")
            : new AssetPath(CommonBundle, "customer_request_layout_list");

    public AssetPath GetCustomerCoinMeterPath(int venueId = SelectedVenue) =>
        IsFoodTruck(venueId)
            ? new AssetPath(CookingBundle, "cooking_customer_coin_meter")
            : new AssetPath(CommonBundle, "customer_coin_meter");

    /// <summary>
    /// Venues other than food trucks get a default path, which tells the caller that there is no
    /// custom widget.
    /// </summary>
    public AssetPath GetCustomTrashcanWidgetPath(int venueId = SelectedVenue) =>
        IsFoodTruck(venueId) ? new AssetPath(CookingBundle, "Trashcan") : default;

    /// <summary>
    /// A new archetype needs its own case here, or it ends in the last one and gets a default path.
    /// In the methods that ask IsFoodTruck, it would be treated like a restaurant.
    /// </summary>
    public AssetPath GetBoostListenersPath(int venueId = SelectedVenue) => GetArchetype(venueId) switch
    {
        Venue.Archetype.Diner => new AssetPath(BoostBundle, "boost_listeners_horizontal"),
        Venue.Archetype.Hotel => new AssetPath(BoostBundle, "boost_listeners_vertical"),
        Venue.Archetype.FoodTruck => new AssetPath(CookingBundle, "cooking_boost_intro_sequencer"),
        _ => default,
    };

    public AssetPath GetBindToCustomerStationPreparedPath(int venueId = SelectedVenue) =>
        ValidOr(GetVenueClientData(venueId)?.m_BindToCustomerStationPreparedPath, default);

    public AssetPath GetBindToCustomerStationTintablePath(int venueId = SelectedVenue) =>
        ValidOr(GetVenueClientData(venueId)?.m_BindToCustomerStationTintablePath, default);

    /// <summary>
    /// The authored path is an override: the common meter is used when it is unset or there is no
    /// data.
    /// </summary>
    public AssetPath GetCustomerHappinessMeterPath(int venueId = SelectedVenue) => ValidOr(
        GetVenueClientData(venueId)?.m_CustomerHappinessMeterOverride,
        new AssetPath(CommonBundle, "customer_happiness_meter"));

    public AssetPath GetJetpackEffectAssetPath(int venueId = SelectedVenue) =>
        OfJetpackStation(venueId, "qmx_v2_jetpack_effect");

    public AssetPath GetJetpackProjectileAssetPath(int venueId = SelectedVenue) =>
        OfJetpackStation(venueId, "qmx_v2_jetpack_projectile");

    private bool IsFoodTruck(int venueId) => GetArchetype(venueId) == Venue.Archetype.FoodTruck;

    /// <summary>
    /// The pattern also fails on null, so missing data and a venue without the flag both give a
    /// default path.
    /// </summary>
    private AssetPath OfJetpackStation(int venueId, string name) =>
        GetVenueClientData(venueId) is { m_IncludesJetpackStation: true } ? new AssetPath(BoostBundle, name) : default;

    /// <summary>
    /// Treats a null path, from missing data, and an invalid one, from an unset field, alike.
    /// </summary>
    private static AssetPath ValidOr(AssetPath? path, AssetPath otherwise) =>
        path is { IsValid: true } ? path.Value : otherwise;
}
