namespace Marrowick.Game;

/// <summary>Texts that tell how far away it is that something in town opens.</summary>
public static class OpeningUtils
{
    /// <summary>
    /// Number of levels that players can look forward to. A larger number would only discourage them, so the chapter is
    /// named instead.
    /// </summary>
    private const int LevelsInSight = 15;

    private static StaticConfigController Config => StaticConfigController.Instance;

    public static string Describe(FeatureUnlockType feature) => Describe(
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(feature)
            ? LevelPath.Undefined
            : Config.GetFeatureUnlock(feature)?.unlockPath ?? LevelPath.Undefined);

    /// <summary>
    /// Describes a restaurant. One of the story opens after the last level of the previous one; others are for sale.
    /// </summary>
    public static string DescribeVenue(int venueId)
    {
        if (Config.GetVenueById(venueId) is not { isRestaurantRow: true } venue)
            return Describe(Config.GetVenueById(venueId - 1)?.chapters.Values
                .Where(VenueProgressUtils.StoryChaptersOnlyFilter)
                .SelectMany(static chapter => chapter.levels.Values)
                .Where(VenueProgressUtils.StoryLevelsOnlyFilter)
                .Max(static level => level.Path) ?? LevelPath.Undefined);
        var after = EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venueId);
        return after.IsDefined
            ? Say("Map:VenueForSaleAfter", after, venue.price)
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
    public static string Describe(LevelPath after) =>
        after.IsDefined ? Say("Map:OpensAfter", after) : StringManager.Instance.GetString("Map:VenueClosed");

    /// <summary>Inserts the number of levels that the player still has to pass, since chapters differ in length.</summary>
    private static string Say(string text, LevelPath after, int price = 0)
    {
        var levels = (Config.Config?.venues ?? [])
            .SelectMany(static venue => venue.Value.chapters.Values)
            .Where(VenueProgressUtils.StoryChaptersOnlyFilter)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(VenueProgressUtils.StoryLevelsOnlyFilter)
            .ToArray();
        var left = levels.Count(level => level.Path <= after && VenueProgressUtils.GetStars(level).met == 0);
        if (left <= LevelsInSight)
            return StringManager.Instance.GetString(left > 1 ? text : $"{text}:Next", left, price);
        var isEndOfChapter = !Array.Exists(
            levels, level => level.Path > after
                && (level.Path.venueId, level.Path.chapterId) == (after.venueId, after.chapterId));
        return StringManager.Instance.GetString(
            isEndOfChapter ? "Map:OpensAfterChapter" : "Map:OpensInChapter",
            Config.GetCumulativeChapterNumber(after.venueId, after.chapterId));
    }
}
