namespace Marrowick.Game;

/// <summary>Texts that tell when something in town opens: always after which level.</summary>
public static class OpeningUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <param name="namesRestaurant">True to add the restaurant of that level, on a line of its own.</param>
    public static string Describe(FeatureUnlockType feature, bool namesRestaurant = false) => Describe(
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(feature)
            ? LevelPath.Undefined
            : Config.GetFeatureUnlock(feature)?.unlockPath ?? LevelPath.Undefined,
        namesRestaurant);

    /// <summary>
    /// Describes a restaurant. One of the story opens after the last level of the previous one; others are for sale.
    /// </summary>
    /// <param name="namesRestaurant">True to add the restaurant of that level, on a line of its own.</param>
    public static string DescribeVenue(int venueId, bool namesRestaurant = false)
    {
        if (Config.GetVenueById(venueId) is not { isRestaurantRow: true } venue)
            return Describe(Config.GetVenueById(venueId - 1)?.chapters.Values
                .Where(VenueProgressUtils.StoryChaptersOnlyFilter)
                .SelectMany(static chapter => chapter.levels.Values)
                .Where(VenueProgressUtils.StoryLevelsOnlyFilter)
                .Max(static level => level.Path) ?? LevelPath.Undefined, namesRestaurant);
        var after = EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venueId);
        return after.IsDefined
            ? StringManager.Instance.GetString(
                "Map:VenueForSaleAfter",
                [GetName(after, namesRestaurant), StringUtils.FormatNumber(venue.price)])
            : Describe(after);
    }

    /// <summary>
    /// Says how to change the look of the place, or that a quest rebuilds it, perhaps after a level. Empty for places that stay as they are.
    /// </summary>
    public static string DescribePlace(string groupName)
    {
        var id = MapManager.GetMapItemGroupIdFromName(groupName);
        if (!MapManager.IsGroupInDefaultState(id))
            return MapManager.GetMapItemGroupFromId(id) is { } group && group.CanSelectionBePlayerTriggered()
                && group.mapItems.Values.Count(static item => item.isPlayerSelectable) > 1
                ? StringManager.Instance.GetString("Map:HoldToChange")
                : "";
        var quests = Config.Config?.questConfigs;
        if (quests?.Values.FirstOrDefault(quest => QuestUtils.GetBuiltGroupId(quest) == id) is not { } builds
            // The hammer over the place leads to it.
            || QuestManager.Instance.GetQuestById(builds.id).State == QuestState.Started)
            return "";
        var before = builds.prerequisiteQuestIds.Select(quests.GetValueOrDefault)
            .FirstOrDefault(static quest => quest?.type == QuestType.EarnNStarsInVenueXChapterYLevelZ);
        return before is not null && new LevelPath(before.vars.x, before.vars.y, before.vars.z) is var level
            && Config.GetLevelById(level) is { } goal && VenueProgressUtils.GetStars(goal).met == 0
            ? StringManager.Instance.GetString("Map:BuiltAfter", [LevelNames.GetNameInSentence(level)])
            : StringManager.Instance.GetString("Map:BuiltInQuest");
    }

    /// <param name="after">Level to pass first; undefined if that is not known.</param>
    public static string Describe(LevelPath after, bool namesRestaurant = false) => after.IsDefined
        ? StringManager.Instance.GetString("Map:OpensAfter", [GetName(after, namesRestaurant)])
        : StringManager.Instance.GetString("Map:VenueClosed");

    private static string GetName(LevelPath level, bool namesRestaurant) =>
        namesRestaurant && Config.GetVenueById(level.venueId) is { isRestaurantRow: false } venue
            ? $"{LevelNames.GetNameInSentence(level)}\n({StringManager.Instance.GetString(venue.locIdName)})"
            : LevelNames.GetNameInSentence(level);
}
