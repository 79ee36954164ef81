/*
 * Resolves the hierarchy of venues, chapters and levels, numbers chapters for display, counts
 * stars and collects supplies and stations. Lookups go down one step at a time, from GetVenueById
 * through GetChapterByIds to GetLevelById, and a missing step makes the result null. Chapter and
 * level ids count only within their parent. Methods built on AddBeforeFirstGap stop at a missing
 * id, while the private GetChapters overloads yield chapters regardless of gaps. OverrideLevel
 * writes into the current tables, so later lookups see its level.
 */
namespace Marrowick.Game;

/// <summary>Neighbourhoods, venues, chapters and levels, and the supplies used there.</summary>
public sealed partial class StaticConfigController
{
    public static readonly Func<Level, bool> StoryLevelsOnlyFilter = level => level.type == Level.LevelType.story;

    public static readonly Func<Level, bool> StoryOrEpisodeLevelsOnlyFilter =
        level => level.type is Level.LevelType.story or Level.LevelType.episode;

    public bool HasVenueById(int id) => GetVenueById(id) is not null;

    public bool HasChapterByIds(int venueId, int chapterId) => GetChapterByIds(venueId, chapterId) is not null;

    public Chapter? GetChapterByIds(int venueId, int chapterId) =>
        GetVenueById(venueId)?.chapters.GetValueOrDefault(chapterId);

    public Chapter? GetChapterByPath(ChapterPath chapterInfo) =>
        GetChapterByIds(chapterInfo.venueId, chapterInfo.chapterId);

    public Level? GetLevelById(LevelPath path) =>
        GetChapterByPath(path.chapterPath)?.levels.GetValueOrDefault(path.levelId);

    public Level? GetLevelById(LevelInfo? info) => info is null ? null : GetLevelById(info.Path);

    public StationLevel? GetStationLevelByIdAndLevel(int id, int level) =>
        GetStationById(id)?.levels.GetValueOrDefault(level);

    public bool StationHasLevel(int id, int level) => GetStationLevelByIdAndLevel(id, level) is not null;

    public int GetNumNeighborhoods() => All(static config => config.neighborhoods).Count;

    public List<int> GetVenueIds() => [.. All(static config => config.venues).Select(venue => venue.id)];

    public void AddVenues(List<Venue> outVenues) => outVenues.AddRange(All(static config => config.venues));

    /// <summary>Returns venues with consecutive ids, up to the first missing one.</summary>
    public void GetVenuesBeforeFirstGap(List<Venue> outVenues, int minVenueId = 1, int maxVenueId = 999)
    {
        if (EnsureValid())
            AddBeforeFirstGap(Config!.venues, outVenues, minVenueId, maxVenueId);
    }

    /// <summary>
    /// The chapters come from the venue passed in, yet nothing is added unless a configuration is
    /// loaded.
    /// </summary>
    public void GetChapters(Venue venue, List<Chapter> outChapters, int minChapterId = 1, int maxChapterId = 999)
    {
        if (EnsureValid())
            AddBeforeFirstGap(venue.chapters, outChapters, minChapterId, maxChapterId);
    }

    public void GetLevels(Chapter chapter, List<Level> outLevels, int minLevelId = 1, int maxLevelId = 999)
    {
        if (EnsureValid())
            AddBeforeFirstGap(chapter.levels, outLevels, minLevelId, maxLevelId);
    }

    public static int GetLevelCount(Chapter chapter, Func<Level, bool> filter) => chapter.levels.Values.Count(filter);

    /// <summary>
    /// Returns the number that players see for the venue's first chapter, as chapters are numbered across venues.
    /// </summary>
    public int GetCumulativeStartingChapterNumber(int venueId)
    {
        if (GetVenueById(venueId) is { isRestaurantRow: true })
            return 1;
        // Example: if venues 1 and 2 have 5 and 4 chapters that the filter accepts, venue 3 starts
        // at 1 + 9 = 10. Ids are compared, so the table's order does not matter.
        return 1 + All(static config => config.venues)
            .Where(venue => venue.id < venueId)
            .Sum(venue => venue.chapters.Values.Count(LevelSelectionController.IsStoryChapterTypeFunc));
    }

    /// <summary>Returns the chapter's number across all venues, or 0 for ids below 1.</summary>
    public int GetCumulativeChapterNumber(int venueId, int chapterId)
    {
        // Subtracts 1 because both numbers start at 1: chapter 3 of a venue that starts at 10 is 3
        // + 10 - 1 = 12. This holds only if chapter ids run on from 1 within each venue; the
        // chapter's existence is not checked.
        if (venueId >= 1 && chapterId >= 1)
            return chapterId + GetCumulativeStartingChapterNumber(venueId) - 1;
        DebugUtils.LogError(venueId < 1 ? "Expected venueId >= 1" : "Expected chapterId >= 1");
        return 0;
    }

    public int GetMainStoryStarsForVenue(int venueId) =>
        CountStars(venueId, ChapterType.Story, Level.LevelType.story);

    public int GetEpisodeStarsForVenue(int venueId) =>
        CountStars(venueId, ChapterType.Episode, Level.LevelType.episode);

    /// <summary>Returns the stars that complete a restaurant, of the story or beside it.</summary>
    public int GetStarsForVenue(int venueId) => GetVenueById(venueId) is { isRestaurantRow: true }
        ? GetEpisodeStarsForVenue(venueId)
        : GetMainStoryStarsForVenue(venueId);

    /// <summary>Replaces an existing level; never adds one.</summary>
    public void OverrideLevel(Level levelOverride)
    {
        var levels = GetChapterByIds(levelOverride.venueId, levelOverride.chapterId)?.levels;
        // Replacing only existing keys leaves the chapter's set of level ids, and any gap in it,
        // unchanged. Without player overrides Config is the download itself, so the new level also
        // becomes part of the base that SetOverrides merges later.
        if (levels is not null && levels.ContainsKey(levelOverride.id))
            levels[levelOverride.id] = levelOverride;
    }

    /// <summary>Suggests a level in which the player can win stars. Returns null when there is none.</summary>
    /// <param name="eligibleVenues">Null for the default search.</param>
    public LevelInfo? GetNextFiniteLevelToEarnStars(int[]? eligibleVenues)
    {
        // An empty array is not the default search: its filter rejects every venue.
        var info = eligibleVenues is null
            ? VenueProgressUtils.FindLevelToEarnStars()
            : VenueProgressUtils.FindLevelToEarnStars(
                venue => eligibleVenues.Contains(venue.id), LevelSelectionController.IsStoryChapterTypeFunc, _ => true);
        // One suggestion is checked, not a series: if its level is unknown or cannot be navigated
        // to, the result is null without trying another.
        return info is not null
            && GetLevelById(info) is not null
            && DeepLinkHelper.CanNavigateToFiniteLevel(info.venueId, info.chapterId, info.levelId)
                ? info
                : null;
    }

    public IReadOnlyDictionary<int, Supply>? GetSupplyMap() => EnsureValid() ? Config!.supplies : null;

    public IReadOnlyDictionary<int, Station>? GetStationMap() => EnsureValid() ? Config!.stations : null;

    public static int[]? GetSelectedChapterSupplyIds() => LevelSelectionController.Instance.SelectedChapter?.supplyIds;

    /// <summary>Includes temporary replacements.</summary>
    public List<Supply> GetAllSuppliesForChapter(Chapter chapter)
    {
        var found = new List<Supply>();
        foreach (var id in chapter.supplyIds)
        {
            // -1 means no swap: id 12 then stays 12, while a swap to 40 makes 40 the id that is
            // looked up.
            var swapped = LimitedTimeIdSwapUtils.GetActiveSwappedSupplyId(chapter, id);
            var supplyId = swapped == -1 ? id : swapped;
            // A missing supply is logged and left out, so the list can be shorter than supplyIds
            // and positions need not correspond.
            if (GetSupplyById(supplyId) is { } supply)
                found.Add(supply);
            else
                DebugUtils.LogError($"Supply not found for supplyId: {supplyId}");
        }
        return found;
    }

    public List<Supply> GetAllSuppliesForChapter(int venueId, int chapterId) =>
        GetChapterByIds(venueId, chapterId) is { } chapter ? GetAllSuppliesForChapter(chapter) : [];

    /// <summary>
    /// Selects by each supply's own venueId, so chapters and temporary swaps play no part.
    /// </summary>
    public List<Supply> GetAllSuppliesForVenue(int venueId) =>
        [.. All(static config => config.supplies).Where(supply => supply.venueId == venueId)];

    /// <summary>Grouped by chapter; a supply used in two chapters appears twice.</summary>
    public List<Supply> GetAllSuppliesForVenue(int venueId, IReadOnlyCollection<ChapterType> allowChapterTypes) =>
        [.. GetChapters(venueId, allowChapterTypes)
            .SelectMany(chapter => chapter.supplyIds)
            .Select(GetSupplyById)
            .OfType<Supply>()];

    /// <summary>
    /// Ids are neither resolved nor made distinct; a station used in two chapters appears twice.
    /// </summary>
    public List<int> GetAllStationIdsForVenue(int venueId, IReadOnlyCollection<ChapterType> allowChapterTypes) =>
        [.. GetChapters(venueId, allowChapterTypes).SelectMany(chapter => chapter.stationIds)];

    /// <summary>
    /// Example: with ids 1, 2 and 4 in the table, firstId 1 adds two records, firstId 3 adds none
    /// and firstId 4 adds one. lastId is included.
    /// </summary>
    private static void AddBeforeFirstGap<T>(Dictionary<int, T> table, List<T> target, int firstId, int lastId)
    {
        for (var id = firstId; id <= lastId && table.TryGetValue(id, out var record); id++)
            target.Add(record);
    }

    /// <summary>
    /// Each win condition counts as one star, so levels with 3, 3 and 2 conditions give 8. Chapter
    /// type and level type must both match.
    /// </summary>
    private int CountStars(int venueId, ChapterType chapterType, Level.LevelType levelType) =>
        GetChapters(venueId)
            .Where(chapter => chapter.type == chapterType)
            .SelectMany(chapter => chapter.levels.Values)
            .Where(level => level.type == levelType)
            .Sum(level => WinConditionUtils.GetWinConditionsForLevel(level).Length);

    private IEnumerable<Chapter> GetChapters(int venueId) =>
        GetVenueById(venueId)?.chapters.Values.AsEnumerable() ?? [];

    /// <summary>Skips chapters of episodes unless the venue belongs to a restaurant row.</summary>
    private IEnumerable<Chapter> GetChapters(int venueId, IReadOnlyCollection<ChapterType> types)
    {
        var hasEpisodes = GetVenueById(venueId) is { isRestaurantRow: true };
        // An Episode chapter needs both its type in the requested set and a restaurant row; in
        // other venues it is left out even when requested.
        return GetChapters(venueId)
            .Where(chapter => types.Contains(chapter.type) && (hasEpisodes || chapter.type != ChapterType.Episode));
    }
}
