/*
 * Finds single records in the current Config. Find checks EnsureValid and then reads a table by
 * its key, while searches by other fields scan the values and take the first match. Some lookups
 * read Config directly and so give null before a download without logging. A returned record
 * belongs to the Config of that moment: Init and SetOverrides can replace it, so callers should
 * look records up again rather than keep them.
 */
namespace Marrowick.Game;

/// <summary>Lookup of single records by id or name.</summary>
public sealed partial class StaticConfigController
{
    public Venue? GetVenueById(int id) => Find(id, static config => config.venues);

    public Neighborhood? GetNeighborhoodById(int id) => Find(id, static config => config.neighborhoods);

    public Station? GetStationById(int id) => Find(id, static config => config.stations);

    public Supply? GetSupplyById(int id) => Find(id, static config => config.supplies);

    public Character? GetCharacterById(int id) => Find(id, static config => config.characters);

    public AvatarItem? GetAvatarItemById(int id) => Find(id, static config => config.avatarItems);

    public AvatarSet? GetAvatarSetById(int id) => Find(id, static config => config.avatarSets);

    public AvatarSet? GetAvatarSet(int avatarSetId) => GetAvatarSetById(avatarSetId);

    public Boost? GetBoostById(int id) => Find(id, static config => config.boosts);

    public Cost? GetCostById(int id) => Find(id, static config => config.costs);

    public Currency? GetCurrencyById(int id) => Find(id, static config => config.currencies);

    public FeatureUnlock? GetFeatureUnlockById(int id) => Find(id, static config => config.featureUnlocks);

    public StorePackage? GetIapPackageById(int id) => Find(id, static config => config.iapPackages);

    public CustomerStationLayout? GetLayoutById(int id) => Find(id, static config => config.layouts);

    public MapItemGroup? GetMapItemGroupById(int id) => Find(id, static config => config.mapItemGroups);

    public MapItemSet? GetMapItemSetById(int id) => Find(id, static config => config.mapItemSets);

    public LTEvent? GetLtEventById(int id) => Find(id, static config => config.ltEvents);

    public QuestConfig? GetQuestConfigById(int id) => Find(id, static config => config.questConfigs);

    public QuestItem? GetQuestItemById(int id) => Find(id, static config => config.questItems);

    public QuestLimitedTimeConfig? GetQuestLimitedTimeConfig(int id) =>
        Find(id, static config => config.questLimitedTimeConfigs);

    public TotemBoost? GetTotemBoostById(int id) => Find(id, static config => config.totemBoosts);

    public CollectionConfig? GetCollectionById(int id) => Find(id, static config => config.collections);

    public Memento? GetMementoWithId(int mementoId) => Find(mementoId, static config => config.mementos);

    /// <summary>
    /// Read by key, not scanned, so name must not be null once a configuration is loaded: the
    /// dictionary throws for a null key.
    /// </summary>
    public Conversation? GetConversationByName(string name) => Find(name, static config => config.conversationsByName);

    public QuestConfig? GetQuestConfigByLookup(string lookup) =>
        Find(lookup, static config => config.questConfigsByLookup);

    /// <summary>Case-sensitive.</summary>
    public Currency? GetCurrencyByName(string name) =>
        All(static config => config.currencies).FirstOrDefault(currency => currency.name == name);

    /// <summary>Ignores case.</summary>
    public Boost? GetBoostByName(string name) =>
        All(static config => config.boosts)
            .FirstOrDefault(boost => string.Equals(boost.name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Parses the name first and then compares types, so the result for unknown text depends on the
    /// type that Parse gives it.
    /// </summary>
    public FeatureUnlock? GetFeatureUnlockByName(string name) => GetFeatureUnlock(FeatureUnlockTypeUtils.Parse(name));

    public FeatureUnlock? GetFeatureUnlock(FeatureUnlockType type) =>
        All(static config => config.featureUnlocks).FirstOrDefault(unlock => unlock.type == type);

    /// <summary>
    /// Null until a configuration is loaded; GetRewardIds can assert a value because it runs after
    /// Init.
    /// </summary>
    public Constants? GetConstants() => EnsureValid() ? Config!.constants : null;

    public QMXLocalNotification? GetLocalNotificationById(int notificationId) =>
        Config?.localNotifications.GetValueOrDefault(notificationId);

    /// <summary>
    /// The enum's number doubles as the record id: a type with value 3 reads record 3, so
    /// renumbering the enum redirects the lookup.
    /// </summary>
    public QMXLocalNotification? GetLocalNotificationByType(LocalNotificationType type) =>
        GetLocalNotificationById((int)type);

    public ExternalLink? FindExternalLinkOfType(ExternalLink.ExternalLinkType type) =>
        Config?.externalLinks.Values.FirstOrDefault(link => link.type == type);

    public AdRewardConfig? GetFirstAdRewardConfigOfType(AdRewardConfig.AdRewardType type) =>
        Config?.adRewardData.Values.FirstOrDefault(ad => ad.adRewardType == type);

    /// <summary>
    /// Goes from venue to modal through contentTeaserId, and gives null if either is unknown.
    /// Config cannot be null in the first branch, since finding a venue already proves that it is
    /// loaded.
    /// </summary>
    public SystemModal? GetVenueContentTeaserModal(int venueId) =>
        GetVenueById(venueId) is { } venue
            ? Config!.venueContentTeasers.GetValueOrDefault(venue.contentTeaserId)
            : null;

    /// <summary>
    /// Appends without clearing: a list that holds 2 boosts and gets 3 matches ends with 5, so a
    /// caller that reuses its list must clear it first.
    /// </summary>
    public void GetTotemBoostsByType(TotemBoostType boostType, List<TotemBoost> listOut) =>
        listOut.AddRange(All(static config => config.totemBoosts).Where(boost => boost.type == boostType));

    /// <summary>
    /// The pattern fails for a null info and for a null or empty bundle or name, so both parts need
    /// text; whitespace counts as text.
    /// </summary>
    public static bool HasAssetInfo(AssetInfo? info) => info is { bundle.Length: > 0, name.Length: > 0 };
}
