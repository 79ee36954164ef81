/*
 * Joins the player's progress records with the static config to tell what is unlocked and which
 * level to suggest next. Small lookups return null for a missing venue or chapter, and the
 * searches build on them. FindFromLastChapterOn walks unlocked venues and chapters from the
 * highest id down, while FindLevelWithFewestStars picks a level inside one chapter. Nothing is
 * cached here: each query reads the controllers' singletons again, so results follow the current
 * player.
 */
namespace Marrowick.Game;

/// <summary>
/// Queries about the player's progress. Chapters and levels are unlocked when they have a progress record. Without a
/// filter, all are included.
/// </summary>
public static class VenueProgressUtils
{
    public static readonly Func<Chapter, bool> StoryChaptersOnlyFilter = chapter => chapter.type == ChapterType.Story;
    /// <summary>
    /// FindLevelToEarnStars compares its filter with this delegate to choose how stars are counted.
    /// Pass this field itself; a lambda with the same body elsewhere is not equal to it.
    /// </summary>
    public static readonly Func<Level, bool> StoryLevelsOnlyFilter = level => level.type == Level.LevelType.story;

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>
    /// Without a player this is a new empty dictionary, so queries answer as they do for a player
    /// with no progress.
    /// </summary>
    private static Dictionary<int, VenueProgress> ProgressMap =>
        PlayerDataController.Instance.Player?.VenueProgressMap ?? [];

    public static bool VenueMatchesFilter(Venue? venue, Func<Venue, bool>? filter) => Matches(venue, filter);

    public static bool ChapterMatchesFilter(Chapter? chapter, Func<Chapter, bool>? filter) => Matches(chapter, filter);

    public static bool LevelMatchesFilter(Level? level, Func<Level, bool>? filter) => Matches(level, filter);

    /// <summary>
    /// Null means that the venue has no progress record, which differs from an empty map.
    /// </summary>
    public static Dictionary<int, ChapterProgress>? GetChapterProgressMapForVenue(int venueId) =>
        ProgressMap.GetValueOrDefault(venueId)?.chapters;

    public static ChapterProgress? GetChapterProgressForChapter(int venueId, int chapterId) =>
        GetChapterProgressMapForVenue(venueId)?.GetValueOrDefault(chapterId);

    public static Dictionary<int, LevelProgress>? GetLevelProgressMapForChapter(int venueId, int chapterId) =>
        GetChapterProgressForChapter(venueId, chapterId)?.levels;

    /// <summary>
    /// Comes from the config, not from progress, so it includes levels that are still locked.
    /// </summary>
    public static Dictionary<int, Level>? GetLevelMapForChapter(int venueId, int chapterId) =>
        Config.GetChapterByIds(venueId, chapterId)?.levels;

    public static bool HasLevelProgressForLevel(int venueId, int chapterId, int levelId) =>
        GetLevelProgressMapForChapter(venueId, chapterId)?.ContainsKey(levelId) ?? false;

    /// <summary>
    /// Progress for a venue that the config lacks is dropped even without a filter, because Matches
    /// rejects null. The ids are not sorted here; FindFromLastChapterOn does that.
    /// </summary>
    public static List<int> GetVenueIdsInProgressMap(Func<Venue, bool>? venueFilter) =>
        [.. ProgressMap.Keys.Where(venueId => Matches(Config.GetVenueById(venueId), venueFilter))];

    public static List<int> GetUnlockedChapterIdsForVenue(int venueId, Func<Chapter, bool>? chapterFilter)
    {
        if (GetChapterProgressMapForVenue(venueId) is not { } progress)
            return [];
        // Chapter ids that the venue does not know are dropped by Matches. A venue with progress
        // but no config entry is logged as an error below and gives an empty list.
        if (Config.GetVenueById(venueId) is { } venue)
            return [.. progress.Keys.Where(chapterId => Matches(venue.GetChapterWithId(chapterId), chapterFilter))];
        DebugUtils.LogError($"Trying to get unlocked chapter ids for venue with id '{venueId}' which does not exist!");
        return [];
    }

    /// <summary>Returns the level with the fewest stars, then the lowest id, or -1 when all stars are won.</summary>
    public static int FindLevelToEarnStars(
        Dictionary<int, LevelProgress>? levelProgressMap, Dictionary<int, Level>? levelMap,
        Func<Level, bool>? levelFilter) =>
        levelFilter == StoryLevelsOnlyFilter
            ? FindStoryLevelIdToWin(levelProgressMap, levelMap)
            : FindLevelWithFewestStars(levelProgressMap, levelMap, levelFilter, (level, _) => GetStars(level));

    /// <summary>
    /// Counts stars with WinConditionUtils.GetProgressForStoryLevel, from the level and its
    /// progress record, where the general search uses GetStars. No level filter is applied, so
    /// every unlocked level found in levelMap is a candidate. Returns -1 if none has stars left.
    /// </summary>
    public static int FindStoryLevelIdToWin(
        Dictionary<int, LevelProgress>? levelProgressMap, Dictionary<int, Level>? levelMap) =>
        FindLevelWithFewestStars(levelProgressMap, levelMap, null, WinConditionUtils.GetProgressForStoryLevel);

    public static LevelInfo? FindLevelToEarnStarsForChapter(int venueId, int chapterId, Func<Level, bool>? levelFilter)
    {
        var progress = GetLevelProgressMapForChapter(venueId, chapterId);
        var levelId = FindLevelToEarnStars(progress, GetLevelMapForChapter(venueId, chapterId), levelFilter);
        // The search gives -1 for no level, which becomes null here.
        return levelId > 0 ? new LevelInfo(venueId, chapterId, levelId) : null;
    }

    /// <summary>
    /// A chapter without progress gives false here, because the search has no records to go
    /// through. AreStarsAvailableForLevel answers true in that case.
    /// </summary>
    public static bool AreStarsAvailableForChapter(int venueId, int chapterId) =>
        FindLevelToEarnStars(
            GetLevelProgressMapForChapter(venueId, chapterId), GetLevelMapForChapter(venueId, chapterId), null) != -1;

    /// <summary>Returns the player's stars in the level, and how many there are.</summary>
    public static (int met, int total) GetStars(Level level)
    {
        // The total is the number of win conditions, so a level with three conditions of which one
        // is met gives (1, 3).
        var conditions = WinConditionUtils.GetWinConditionsForLevel(level);
        return (WinConditionUtils.GetNumMet(conditions, level), conditions.Length);
    }

    /// <summary>Returns true for a chapter that the player has not started.</summary>
    public static bool AreStarsAvailableForLevel(int venueId, int chapterId, int levelId)
    {
        if (GetLevelMapForChapter(venueId, chapterId) is not { } levels)
            return false;
        // No record for the chapter means that it is not started, so its stars are all still open.
        // This must come before the check below, which would treat the level as locked.
        if (GetLevelProgressMapForChapter(venueId, chapterId) is not { } progress)
            return true;
        // In a started chapter a level needs its own progress record, so a locked level gives
        // false.
        return progress.ContainsKey(levelId) && levels.TryGetValue(levelId, out var level) && HasStarsLeft(level);
    }

    /// <summary>Checks only unlocked levels.</summary>
    public static bool DoAllLevelsInChapterHaveAtLeastOneStar(
        int venueId, int chapterId, Func<Level, bool>? levelFilter) =>
        GetLevelProgressMapForChapter(venueId, chapterId) is { } progress
        && GetLevelMapForChapter(venueId, chapterId) is { } levels
        && progress.Keys.Select(levels.GetValueOrDefault)
            .Where(level => Matches(level, levelFilter))
            .All(level => GetStars(level!).met > 0);

    /// <summary>
    /// Returns the first chapter that has a level without stars, or else the last one. Returns 1 without progress.
    /// Chapters of events do not count.
    /// </summary>
    public static int GetHighestUnlockedChapterId(VenueProgress? venueProgress)
    {
        if (venueProgress is null)
            return 1;
        // Sorted ascending, so that the search below meets the lowest chapter first and the last
        // element is the highest one.
        int[] chapterIds = [.. venueProgress.chapters.Keys.Where(IsOfStory).Order()];
        if (chapterIds.Length == 0)
            return 1;
        // The ids come from venueProgress, but the star check looks the chapter up again in the
        // current player's progress by venue id. It also gives false when the chapter has no
        // progress there or no levels in the config, and such a chapter counts as unfinished. With
        // chapters 1, 2 and 3 and a level without stars in 2, the index is 1 and the result is 2.
        var unfinished = Array.FindIndex(
            chapterIds, chapterId => !DoAllLevelsInChapterHaveAtLeastOneStar(venueProgress.id, chapterId, null));
        return unfinished < 0 ? chapterIds[^1] : chapterIds[unfinished];

        // A chapter that the config does not know counts as one of the story; only a known chapter
        // of another type is left out.
        bool IsOfStory(int chapterId) => StaticConfigController.Instance.GetChapterByPath(
            new ChapterPath(venueProgress.id, chapterId)) is null or { type: ChapterType.Story };
    }

    /// <summary>
    /// A venue without progress gives -1 here, while the method above gives 1 for null.
    /// </summary>
    public static int GetHighestUnlockedChapterIdInVenue(int venueId) =>
        ProgressMap.TryGetValue(venueId, out var progress) ? GetHighestUnlockedChapterId(progress) : -1;

    /// <summary>
    /// Goes through the unlocked level ids from the highest down and returns the first whose level
    /// exists and passes the filter. Null covers a missing chapter, a chapter without progress and
    /// no match.
    /// </summary>
    public static Level? GetHighestUnlockedLevelInChapter(Chapter? chapter, Func<Level, bool>? levelFilter) =>
        chapter == null
            ? null
            : GetLevelProgressMapForChapter(chapter.venueId, chapter.id)?.Keys
                .OrderDescending()
                .Select(chapter.GetLevelWithId)
                .FirstOrDefault(level => Matches(level, levelFilter));

    /// <summary>
    /// Suggests a level with stars left: in the chapter of the current quests, or else as far into the story as
    /// possible. Returns the last level when all stars are won.
    /// </summary>
    /// <remarks>
    /// A chapter opens before the quests of the previous one are done. So the next new level comes before replays.
    /// </remarks>
    public static LevelInfo? FindLevelToEarnStars(
        Func<Venue, bool>? venueFilter, Func<Chapter, bool>? chapterFilter, Func<Level, bool>? levelFilter)
    {
        // The quest chapter is used only if its venue and chapter exist in the config and pass the
        // filters; otherwise the search goes straight to the whole progress map.
        var current = QuestManager.Instance.CurrentChapter;
        var fromQuests = current.IsDefined
            && Matches(Config.GetVenueById(current.venueId), venueFilter)
            && Matches(Config.GetChapterByIds(current.venueId, current.chapterId), chapterFilter)
            ? FindLevelToEarnStarsForChapter(current.venueId, current.chapterId, levelFilter)
            : null;
        // A quest level that already has a star is a replay, so a level without stars in any
        // matching chapter goes first. If chapter 3 has only levels with one or two stars left to
        // improve and chapter 4 has just opened with an unwon level, the one in chapter 4 is
        // returned. Without such a level the replay stands.
        if (fromQuests != null)
            return HasStar(fromQuests)
                ? FindFromLastChapterOn(venueFilter, chapterFilter, FindNew) ?? fromQuests
                : fromQuests;
        // The first pass wants stars left. Only when it finds nothing in any chapter does the
        // second pass take the highest unlocked level, whatever its stars. Null remains if no
        // unlocked level matches.
        return FindFromLastChapterOn(venueFilter, chapterFilter, Find)
            ?? FindFromLastChapterOn(
                venueFilter, chapterFilter,
                (venueId, chapterId) => GetHighestUnlockedLevelInChapter(venueId, chapterId, levelFilter) is { } level
                    ? new LevelInfo(venueId, chapterId, level.id)
                    : null);

        LevelInfo? Find(int venueId, int chapterId) => FindLevelToEarnStarsForChapter(venueId, chapterId, levelFilter);
        // Looks only at the level that Find ranks first in the chapter. If that one has a star,
        // the search moves on to the next chapter.
        LevelInfo? FindNew(int venueId, int chapterId) =>
            Find(venueId, chapterId) is { } level && !HasStar(level) ? level : null;
    }

    /// <summary>Returns the first level that was never won in a restaurant beside the story.</summary>
    public static LevelInfo? FindNewBoughtLevel() => FindFromLastChapterOn(
        static venue => venue.isRestaurantRow && ProgressMap[venue.id].unlockedRestaurantRowVenue,
        static chapter => !EpisodeLevelUtils.IsActiveEpisodeChapter(chapter.venueId, chapter.id),
        static (venueId, chapterId) =>
            FindLevelToEarnStarsForChapter(venueId, chapterId, null) is { } level && !HasStar(level)
                ? new LevelInfo(venueId, chapterId, level.levelId, Level.LevelType.episode)
                : null);

    /// <summary>
    /// Returns a level of the story, and after its end one that is new in another restaurant, or else that of endless mode.
    /// </summary>
    public static LevelInfo? FindLevelToEarnStars()
    {
        // A defined path selects the branch after the story. There the endless selection is only
        // the fallback, used when FindNewBoughtLevel returns null.
        var endless = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
        return endless.path.IsDefined
            ? FindNewBoughtLevel() ?? new LevelInfo(endless)
            : FindLevelToEarnStars(null, StoryChaptersOnlyFilter, StoryLevelsOnlyFilter);
    }

    /// <summary>Returns the level of the story with stars left that is furthest into it, or null.</summary>
    public static LevelInfo? FindStarsLeft() => FindFromLastChapterOn(
        null, StoryChaptersOnlyFilter,
        static (venueId, chapterId) => FindLevelToEarnStarsForChapter(venueId, chapterId, null));

    /// <summary>
    /// Never returns null: the three default ids make up the result when no unlocked level matches,
    /// for example without a player.
    /// </summary>
    public static LevelInfo GetHighestLevelUnlocked(
        Func<Venue, bool>? venueFilter, Func<Chapter, bool>? chapterFilter, Func<Level, bool>? levelFilter,
        int defaultVenueId, int defaultChapterId, int defaultLevelId) =>
        FindFromLastChapterOn(
            venueFilter, chapterFilter,
            (venueId, chapterId) => GetHighestUnlockedLevelInChapter(venueId, chapterId, levelFilter) is { } level
                ? new LevelInfo(venueId, chapterId, level.id, level.type)
                : null)
        ?? new LevelInfo(defaultVenueId, defaultChapterId, defaultLevelId);

    public static LevelInfo GetHighestStoryLevelUnlocked(
        int defaultVenueId, int defaultChapterId, int defaultLevelId) =>
        GetHighestLevelUnlocked(
            null, StoryChaptersOnlyFilter, StoryLevelsOnlyFilter, defaultVenueId, defaultChapterId, defaultLevelId);

    /// <summary>
    /// Null means either that the venue has no progress at all or that the started chapter has no
    /// stars left.
    /// </summary>
    public static LevelInfo? GetStoryOrNIPLevelWithLowestStarToEarn(Venue venue, Chapter chapter)
    {
        if (GetChapterProgressMapForVenue(venue.id) is not { } chapters)
            return null;
        if (!chapters.TryGetValue(chapter.id, out var progress))
        {
            // For an unstarted chapter, a restaurant row venue starts at chapter 1, level 1,
            // whichever chapter was passed. Other venues leave the choice to LTEventUtils.
            return venue.isRestaurantRow
                ? new LevelInfo(venue.id, 1, 1)
                : LTEventUtils.GetNIPLevelWithLowestStarToEarn(new ChapterPath(venue.id, chapter.id));
        }
        var levelId = FindStoryLevelIdToWin(progress.levels, chapter.levels);
        return levelId == -1 ? null : new LevelInfo(venue.id, chapter.id, levelId);
    }

    /// <summary>Whether all stars of the story are won.</summary>
    public static bool EndOfContentUnlocked()
    {
        var venues = new List<Venue>();
        // Fills the list passed in; only the venues it adds are checked.
        Config.GetVenuesBeforeFirstGap(venues, 1, 999);
        // Walks the config rather than the progress map, so a locked story level with unmet
        // conditions also keeps the result false. Any stops at the first such level.
        return !venues.SelectMany(venue => venue.chapters.Values)
            .Where(StoryChaptersOnlyFilter)
            .SelectMany(chapter => chapter.levels.Values)
            .Where(StoryLevelsOnlyFilter)
            .Any(HasStarsLeft);
    }

    /// <summary>Returns the level after which all stations of the venue are unlocked.</summary>
    public static LevelInfo GetMaxLevelToUnlockAllStations(int venueId) =>
        GetLastLevel(Config.GetAllStationIdsForVenue(venueId, LTEventInstanceVVE.vveEligibilityCheckChapterTypes)
            .Select(stationId => Config.GetStationLevelByIdAndLevel(stationId, 1))
            .Select(first => new LevelPath(venueId, first?.unlockChapterId ?? 0, first?.unlockLevelId ?? 0)));

    /// <summary>
    /// The first level of a supply holds the place where it unlocks. A missing one becomes chapter
    /// 0, level 0, and GetLastLevel discards a path for which the config returns no level.
    /// </summary>
    public static LevelInfo GetMaxLevelToUnlockAllSupplies(int venueId) =>
        GetLastLevel(Config.GetAllSuppliesForVenue(venueId, LTEventInstanceVVE.vveEligibilityCheckChapterTypes)
            .Select(supply => supply.GetLevel(1))
            .Select(first => new LevelPath(venueId, first?.unlockChapterId ?? 0, first?.unlockLevelId ?? 0)));

    /// <summary>
    /// Takes the greatest path among the levels that exist. If none is left, MaxBy returns null and
    /// the result is a LevelInfo of zeros, not null.
    /// </summary>
    private static LevelInfo GetLastLevel(IEnumerable<LevelPath> paths) =>
        paths.Select(Config.GetLevelById).Where(level => level != null).MaxBy(level => level!.Path) is { } last
            ? new LevelInfo(last.Selection)
            : new LevelInfo(0, 0, 0);

    /// <summary>
    /// Null never matches, even without a filter. Callers rely on this to skip ids that have
    /// progress but no config entry.
    /// </summary>
    private static bool Matches<T>(T? record, Func<T, bool>? filter) where T : class =>
        record != null && (filter == null || filter(record));

    private static bool HasStarsLeft(Level level) => GetStars(level) is var (met, total) && met < total;

    /// <summary>
    /// An unknown chapter reaches the public overload as null, which returns null for it.
    /// </summary>
    private static Level? GetHighestUnlockedLevelInChapter(
        int venueId, int chapterId, Func<Level, bool>? levelFilter) =>
        GetHighestUnlockedLevelInChapter(Config.GetChapterByIds(venueId, chapterId), levelFilter);

    /// <summary>
    /// Only levels with a progress record are candidates, so a locked level is never returned. The
    /// caller supplies getStars because story levels are counted differently.
    /// </summary>
    private static int FindLevelWithFewestStars(
        Dictionary<int, LevelProgress>? progressMap, Dictionary<int, Level>? levelMap, Func<Level, bool>? levelFilter,
        Func<Level, LevelProgress, (int met, int total)> getStars)
    {
        if (progressMap == null || levelMap == null)
            return -1;
        // The start value loses to any real star count, so the first level with stars left always
        // replaces it.
        var (fewest, levelId) = (int.MaxValue, -1);
        foreach (var (id, progress) in progressMap)
        {
            if (!levelMap.TryGetValue(id, out var level) || !Matches(level, levelFilter))
                continue;
            var (met, total) = getStars(level, progress);
            // The tuple compares stars first and then the id, which makes the result independent
            // of dictionary order. With level 4 at 1 of 3, level 7 at 0 of 3 and level 5 at 0 of
            // 3, the best goes from (1, 4) to (0, 7) to (0, 5), so 5 is returned. A level at 3 of
            // 3 fails the first test.
            if (met < total && (met, id).CompareTo((fewest, levelId)) < 0)
                (fewest, levelId) = (met, id);
        }
        return levelId;
    }

    /// <summary>
    /// The level must exist in the config. Callers pass results of the chapter search, which takes
    /// its ids from config levels only.
    /// </summary>
    private static bool HasStar(LevelInfo info) => GetStars(Config.GetLevelById(info)!).met > 0;

    /// <summary>
    /// The query is lazy, so find runs only until it returns the first level that is not null. With
    /// chapters 1 to 3 unlocked in venue 1 and chapter 1 in venue 2, the order is 2/1, 1/3, 1/2,
    /// 1/1.
    /// </summary>
    private static LevelInfo? FindFromLastChapterOn(
        Func<Venue, bool>? venueFilter, Func<Chapter, bool>? chapterFilter, Func<int, int, LevelInfo?> find) =>
        GetVenueIdsInProgressMap(venueFilter)
            .OrderDescending()
            .SelectMany(venueId => GetUnlockedChapterIdsForVenue(venueId, chapterFilter)
                .OrderDescending()
                .Select(chapterId => find(venueId, chapterId)))
            .FirstOrDefault(level => level != null);
}
