/*
 * Builds the tables of shared game data from a parsed document and looks records up in them. Parse
 * makes a base configuration, ParseOverrides a partial one. The merging constructor runs the same
 * field initializers over the combined tables and applies the constant rows, so its base must have
 * constants, which the result of ParseOverrides lacks. Neither parsing nor merging links the
 * records: DoPostProcessing must run on the configuration in use before references or the three
 * derived dictionaries are read.
 */
namespace Marrowick.Game;

/// <summary>
/// Data shared by all players. The downloaded document can be combined with overrides from the login, which have the
/// same format.
/// </summary>
public sealed partial class StaticConfig(
    ConfigTables tables, Constants? constants, Dictionary<string, Constants.Constant>? constantsOverrides)
{
    public static readonly Func<DictParser, StaticConfig> Parse = ParseImpl;
    /// <summary>
    /// Unlike Parse, this accepts a document without constants.
    /// </summary>
    public static readonly Func<DictParser, StaticConfig> ParseOverrides = ParseOverridesImpl;

    /// <summary>Null only in overrides, which contain rows instead.</summary>
    public readonly Constants? constants = constants;
    /// <summary>
    /// Kept as rows, because a Constants built from a partial list would hold fallbacks for the
    /// absent rows, and a merge could not tell them from values that were really sent.
    /// </summary>
    public readonly Dictionary<string, Constants.Constant>? constantsOverrides = constantsOverrides;

    /// <summary>
    /// Keyed by dripId. It needs a reader of its own, as several rows share one drip.
    /// </summary>
    public readonly Dictionary<int, List<DailyDripDay>> dailyDripDays =
        tables.Table("dailyDripDays", ReadDailyDripDays);
    public readonly Dictionary<int, AvatarItemCategory> avatarItemCategories =
        tables.ById("avatarItemCategories", AvatarItemCategory.Parse);
    public readonly Dictionary<int, AvatarItem> avatarItems = tables.ById("avatarItems", AvatarItem.Parse);
    /// <summary>
    /// The table is called avatarItemSets in the document. Others differ from their field as well,
    /// such as quests, totems and eventTemplates, so the strings must stay when a field is renamed.
    /// </summary>
    public readonly Dictionary<int, AvatarSet> avatarSets = tables.ById("avatarItemSets", AvatarSet.Parse);
    public readonly Dictionary<int, Boost> boosts = tables.ById("boosts", Boost.Parse);
    public readonly Dictionary<int, Character> characters = tables.ById("characters", Character.Parse);

    // Invalid conversations are skipped. An invalid row in any other table fails the whole configuration.
    public readonly Dictionary<int, Conversation> conversations =
        tables.ById("conversations", Conversation.Parse, skipFailedEntries: true);
    public readonly Dictionary<int, Cost> costs = tables.ById("costs", Cost.Parse);
    public readonly Dictionary<int, Currency> currencies = tables.ById("currencies", Currency.Parse);
    public readonly Dictionary<int, FeatureUnlock> featureUnlocks = tables.ById("featureUnlocks", FeatureUnlock.Parse);
    public readonly Dictionary<int, StorePackage> iapPackages = tables.ById("iapPackages", StorePackage.Parse);
    public readonly Dictionary<int, CustomerStationLayout> layouts =
        tables.ById("layouts", CustomerStationLayout.Parse);
    public readonly Dictionary<int, Station> stations = tables.ById("stations", Station.Parse);
    public readonly Dictionary<int, Supply> supplies = tables.ById("supplies", Supply.Parse);
    public readonly Dictionary<int, Venue> venues = tables.ById("venues", Venue.Parse);
    public readonly Dictionary<int, MapCategory> mapCategories = tables.ById("mapCategories", MapCategory.Parse);
    public readonly Dictionary<int, MapSpawnObjectConfig> mapSpawnObjects =
        tables.ById("mapSpawnObjects", MapSpawnObjectConfig.Parse);
    public readonly Dictionary<int, MapItemGroup> mapItemGroups = tables.ById("mapItemGroups", MapItemGroup.Parse);
    public readonly Dictionary<int, MapItemSet> mapItemSets = tables.ById("mapItemSets", MapItemSet.Parse);
    public readonly MapPrestigeItem[] mapPrestigeItems = tables.List("mapPrestigeItems", MapPrestigeItem.Parse);
    public readonly Dictionary<int, QuestConfig> questConfigs = tables.ById("quests", QuestConfig.Parse);
    public readonly Dictionary<int, QuestItem> questItems = tables.ById("questItems", QuestItem.Parse);
    public readonly Dictionary<int, QuestLimitedTimeConfig> questLimitedTimeConfigs =
        tables.ById("questLimitedTimeConfigs", QuestLimitedTimeConfig.Parse);
    public readonly Dictionary<int, Neighborhood> neighborhoods = tables.ById("neighborhoods", Neighborhood.Parse);
    public readonly Dictionary<int, TotemBoost> totemBoosts = tables.ById("totems", TotemBoost.Parse);
    public readonly Dictionary<int, QMXLocalNotification> localNotifications =
        tables.ById("localNotifications", QMXLocalNotification.Parse);
    public readonly Dictionary<int, Memento> mementos = tables.ById("mementos", Memento.Parse);
    public readonly Dictionary<int, LTEvent> ltEvents = tables.ById("eventTemplates", LTEvent.Parse);
    public readonly Dictionary<int, ExternalLink> externalLinks = tables.ById("externalLinks", ExternalLink.Parse);

    /// <summary>Sorted by id.</summary>
    public readonly Tag[] tags = [.. tables.List("tags", Tag.Parse).Order()];
    public readonly Dictionary<int, VIPLevel> vipLevels = tables.ById("vipLevels", VIPLevel.Parse);
    public readonly Dictionary<int, CollectionConfig> collections = tables.ById("collections", CollectionConfig.Parse);
    public readonly EpisodeConfig[] episodes = tables.List("episodes", EpisodeConfig.Parse);
    /// <summary>
    /// The key is a CookingSupplyUnlock.Key and not an integer id, so the reader builds the whole
    /// dictionary.
    /// </summary>
    public readonly Dictionary<CookingSupplyUnlock.Key, CookingSupplyUnlock> cookingSupplyUnlocks =
        tables.Table(
            "cookingSupplyUnlocks",
            parser => CookingSupplyUnlock.ParseSupplyUnlocksDict(parser, "cookingSupplyUnlocks"));
    public readonly Dictionary<int, AdRewardConfig> adRewardData = tables.ById("adRewards", AdRewardConfig.Parse);
    public readonly Dictionary<int, SystemModal> venueContentTeasers =
        tables.ById("venueModalTeasers", SystemModal.Parse);
    public readonly Dictionary<int, Placement> contentPlacements =
        tables.ById("freshStartPlacements", Placement.Parse);
    public readonly Dictionary<int, PlacementLimit> contentPlacementLimits =
        tables.ById("freshStartPlacementLimits", PlacementLimit.Parse);
    public readonly HudDeepLinkIcon[] hudDeepLinkIcons = tables.List("iconDeepLinks", HudDeepLinkIcon.Parse);

    // Don't keep the parser, as it holds the whole document.
    private readonly Dictionary<string, object> m_Tables = tables.All;

    /// <summary>Merges the overrides into a copy of the base configuration.</summary>
    public StaticConfig(StaticConfig baseConfig, StaticConfig overrides)
        : this(
            new ConfigTables(baseConfig.m_Tables, overrides.m_Tables),
            Constants.ApplyOverrides(baseConfig.constants!, overrides.constantsOverrides),
            null) { }

    public Dictionary<int, Station> Stations => stations;
    public Dictionary<int, Supply> Supplies => supplies;

    // Filled by DoPostProcessing.
    public Dictionary<string, Conversation> conversationsByName { get; } = [];
    public Dictionary<string, QuestConfig> questConfigsByLookup { get; } = [];
    public Dictionary<int, List<QuestConfig>> questConfigsByLtEventId { get; } = [];

    /// <summary>
    /// The binary search relies on the order of the tags. It gives a negative number for an unknown
    /// id, which becomes null here.
    /// </summary>
    public Tag? GetTag(string id) =>
        TagUtils.BinarySearchForTagById(tags, id) is >= 0 and var index ? tags[index] : null;

    public bool IsTag(string id) => GetTag(id) != null;

    /// <summary>Returns tags in the order of the ids, without unknown ones.</summary>
    public Tag[] GetTags(string[] tagIds) => [.. tagIds.Select(GetTag).OfType<Tag>()];

    /// <summary>Resolves references between records and fills derived tables.</summary>
    public void DoPostProcessing()
    {
        // Clear first: another configuration may have linked the same records.
        foreach (var set in avatarSets.Values)
            set.avatarItems.Clear();
        foreach (var category in mapCategories.Values)
            category.ClearReferences();

        // Each record gets this configuration as its context, so its ids resolve against these
        // tables. Records shared with another configuration follow the latest run, so run this
        // last on the one in use.
        ParseUtils.PostProcess(avatarItems, this);
        ParseUtils.PostProcess(characters, this);
        ParseUtils.PostProcess(conversations, this);
        ParseUtils.PostProcess(neighborhoods, this);
        ParseUtils.PostProcess(venues, this);
        ParseUtils.PostProcess(ltEvents, this);
        ParseUtils.PostProcess(mapCategories, this);
        ParseUtils.PostProcess(mapItemGroups, this);
        ParseUtils.PostProcess(questConfigs, this);
        ParseUtils.PostProcess(mapSpawnObjects, this);
        ParseUtils.PostProcess(contentPlacements, this);
        // These are in an array, so the overload that updates elements in place is chosen.
        ParseUtils.PostProcess(hudDeepLinkIcons, this);

        // Cleared so that a repeated call leaves no names from the previous one.
        conversationsByName.Clear();
        // Unnamed conversations are left out. When two share a name, the later one in the table
        // wins, and the lookups of quests below follow the same rule.
        foreach (var conversation in conversations.Values.Where(conversation => conversation.name != ""))
            conversationsByName[conversation.name] = conversation;
        questConfigsByLookup.Clear();
        foreach (var quest in questConfigs.Values.Where(quest => quest.lookup != ""))
            questConfigsByLookup[quest.lookup] = quest;
        questConfigsByLtEventId.Clear();
        // No quest is filtered out here, whatever its event id. Quests with the event ids 4, 4 and
        // 9 give a list of two under 4 and a list of one under 9.
        foreach (var quests in questConfigs.Values.GroupBy(quest => quest.ltEventId))
            questConfigsByLtEventId[quests.Key] = [.. quests];
    }

    private static StaticConfig ParseImpl(DictParser parser)
    {
        // Comes first, so a document without constants throws before the tables are read.
        var constants = Constants.ParseFromList(parser.GetOptList("constants", null));
        // Only validates the rewards, which are loaded by a separate request.
        parser.GetParsedObjectsWithIntId("rewards", Reward.Parse);
        // Subscribes only after the constructor has filled the tables, since the handlers search
        // them.
        return new StaticConfig(new ConfigTables(parser), constants, null).FollowUpgrades();
    }

    private static StaticConfig ParseOverridesImpl(DictParser parser)
    {
        // Stays null when the document has no constants, which lets ApplyOverrides keep those of
        // the base.
        var constants = Constants.ParseConstantsDictFromList(parser.GetOptList("constants", null));
        return new StaticConfig(new ConfigTables(parser), null, constants).FollowUpgrades();
    }

    /// <summary>
    /// Groups the rows by drip and sorts each group by day: rows for drip 7 with the days 2 and 1
    /// give one list under 7 with the days 1 and 2. Rows with the same day keep their order, as
    /// OrderBy is stable.
    /// </summary>
    private static Dictionary<int, List<DailyDripDay>> ReadDailyDripDays(DictParser parser) =>
        parser.GetParsedObjects("dailyDripDays", DailyDripDay.Parse)
            .GroupBy(day => day.dripId)
            .ToDictionary(drip => drip.Key, drip => drip.OrderBy(day => day.dayNum).ToList());
}
