/*
 * Answers questions about the current selection and about what the player has unlocked. The
 * instance methods read the selected venue, chapter and level and change nothing. The static ones
 * take ids or paths and need no selection, but rely on the singletons for configuration and player
 * data. Checks for chapters and ordinary venues all reduce to a level check: a venue asks for its
 * starting chapter, a chapter for its level 1, and PlayerDataController decides.
 */
namespace Marrowick.Game;

/// <summary>Queries about the selection and unlocked levels.</summary>
public sealed partial class LevelSelectionController
{
    public static readonly Func<Chapter, bool> IsStoryChapterTypeFunc = chapter => chapter.type == ChapterType.Story;

    /// <summary>Venues without dirty dishes, whose tables are cleared automatically.</summary>
    private static readonly int[] s_VenuesWithoutDirtyDishes = [50, 52];

    /// <summary>Null unless venue, chapter and level are selected.</summary>
    public LevelInfo? GetSelectedLevelInfo() =>
        GetLevelSelection() is var selection && selection.path.IsDefined ? new LevelInfo(selection) : null;

    /// <summary>
    /// Takes the type from SelectedLevelType, not from the level, as a level can be played under
    /// another type than its own.
    /// </summary>
    public LevelSelection GetLevelSelection() =>
        SelectedVenue is { } venue && SelectedChapter is { } chapter && SelectedLevel is { } level
            ? new LevelSelection(venue.id, chapter.id, level.id, SelectedLevelType)
            : LevelSelection.Undefined;

    /// <summary>
    /// The default is returned only when no venue is selected.
    /// </summary>
    public int GetSelectedVenueId(int defaultValue = -1) => SelectedVenue?.id ?? defaultValue;

    public int GetSelectedChapterId() => SelectedChapter?.id ?? -1;

    public string GetSelectedVenueName() => Localize(SelectedVenue?.locIdName);

    public string GetSelectedChapterName() => Localize(SelectedChapter?.locIdName);

    /// <summary>
    /// A missing venue or level counts as 1 and so leaves the product unchanged: 0.5 for the venue
    /// and no level give 0.5, while 0.5 and 0.8 give 0.4.
    /// </summary>
    public float GetSelectedInQueueHappinessDecayModifier() =>
        (SelectedVenue?.inQueueHappinessDecayModifier ?? 1) * (SelectedLevel?.inQueueHappinessDecayModifier ?? 1);

    /// <summary>
    /// True without a selected venue, because the id is then -1, which is not in the list.
    /// </summary>
    public bool CanShowDirtyDishesForSelectedVenue() => !s_VenuesWithoutDirtyDishes.Contains(GetSelectedVenueId());

    public int GetStartingChapterIdForSelectedVenue() => GetStartingChapterIdForVenue(SelectedVenue);

    /// <summary>Returns the highest unlocked chapter of the selected venue, and the highest level in it.</summary>
    public void GetHighestLevel(out Chapter? chapter, out Level? level)
    {
        // Assigned first, so that each early return below leaves both results null.
        chapter = null;
        level = null;
        // The selected chapter is only required to exist; it does not influence which chapter is
        // returned.
        if (SelectedVenue is not { } venue || SelectedChapter is null)
            return;
        if (PlayerDataController.Instance.GetVenueProgress(venue.id) is not { } progress)
        {
            DebugUtils.LogError($"venueProgress is null! SelectedVenue={venue}");
            return;
        }
        // Falls back to the starting chapter when the highest unlocked one is not in the venue, so
        // null means that the venue has no chapters.
        chapter = FindHighestChapter(venue, progress);
        if (chapter is null)
        {
            DebugUtils.LogError("Assumption that SelectedVenue contains at least one chapter was invalid!");
            return;
        }
        // Uses the furthest level recorded for this chapter, or 1 without a record. If the chapter
        // lacks that level, level 1 is tried, so null means that there is no level 1 either.
        level = FindFurthestLevel(chapter, progress);
        if (level is null)
            DebugUtils.LogError("Assumption that SelectedChapter contains at least level 1 was invalid!");
    }

    /// <summary>Refers to the selected venue.</summary>
    public bool IsFiniteLevelUnlocked(int chapterId, int levelId)
    {
        // Only logs; the check then continues with venue 1.
        if (SelectedVenue is null)
            DebugUtils.LogError("Venue not selected. Defaulting to 1");
        return IsFiniteLevelUnlocked(GetSelectedVenueId(1), chapterId, levelId);
    }

    /// <summary>
    /// Appends to outChapters without clearing it. Sorts by id, because a dictionary guarantees no
    /// order.
    /// </summary>
    public static void AddSortedStoryChapters(Dictionary<int, Chapter> idChapters, List<Chapter> outChapters) =>
        outChapters.AddRange(idChapters.Values.Where(IsStoryChapterTypeFunc).OrderBy(chapter => chapter.id));

    /// <summary>
    /// Also false while the configuration is absent or not yet loaded, so false does not prove that
    /// the venue does not exist.
    /// </summary>
    public static bool IsValidVenueId(int venueId) =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config && config.HasVenueById(venueId);

    public static bool IsFiniteLevelUnlocked(LevelPath level) =>
        IsFiniteLevelUnlocked(level.venueId, level.chapterId, level.levelId);

    public static bool IsFiniteLevelUnlocked(int venueId, int chapterId, int levelId) =>
        PlayerDataController.Instance.IsFiniteLevelUnlocked(venueId, chapterId, levelId);

    public static bool IsFiniteChapterUnlocked(ChapterPath chapter) =>
        IsFiniteChapterUnlocked(chapter.venueId, chapter.chapterId);

    /// <summary>
    /// A chapter counts as unlocked when its level 1 is.
    /// </summary>
    public static bool IsFiniteChapterUnlocked(int venueId, int chapterId) =>
        IsFiniteLevelUnlocked(venueId, chapterId, 1);

    /// <summary>Returns false for an unknown venue.</summary>
    public static bool IsVenueUnlocked(int venueId)
    {
        if (StaticConfigController.Instance.GetVenueById(venueId) is not { } venue)
            return false;
        // Restaurant row venues are open according to the map and not to level progress. Any other
        // venue depends on level 1 of its lowest chapter: with chapters 5 and 6, that is chapter
        // 5.
        return venue.isRestaurantRow
            ? EpisodeLevelUtils.IsEpisodeVenueOpenOnMap(venueId)
            : IsFiniteChapterUnlocked(venueId, GetStartingChapterIdForVenue(venue));
    }

    /// <summary>Checks only the parts that the path contains. The undefined path counts as unlocked.</summary>
    public static bool IsFiniteLevelOrChapterOrVenueUnlocked(LevelPath levelPath)
    {
        // Goes from the most specific part to the least, since a full path also has a venue and a
        // chapter. A path with only venue 3 and chapter 2 skips this check and is judged by level
        // 1 of that chapter.
        if (levelPath.IsDefined)
            return IsFiniteLevelUnlocked(levelPath);
        if (levelPath.IsChapterIdDefined)
            return IsFiniteChapterUnlocked(levelPath.chapterPath);
        return !levelPath.IsVenueIdDefined || IsVenueUnlocked(levelPath.venueId);
    }

    /// <summary>Differs from 1 in some venues.</summary>
    public static int GetStartingChapterIdForVenue(Venue? venue) =>
        venue is null ? 1 : venue.chapters.Keys.DefaultIfEmpty(1).Min();

    /// <summary>Returns -1 when none is unlocked.</summary>
    public static int GetHighestUnlockedVenueIdInList(int[]? venueIds) =>
        (venueIds ?? []).Where(IsVenueUnlocked).DefaultIfEmpty(-1).Max();

    /// <summary>
    /// Highest means the largest id, whatever the order of venueIds.
    /// </summary>
    public static int GetHighestUnlockedVenueIdInNeighborhood(Neighborhood neighborhood) =>
        GetHighestUnlockedVenueIdInList(neighborhood.venueIds);

    /// <summary>Both ids are -1 when there is none.</summary>
    public static void GetHighestUnlockedLevelOfTypeInVenue(
        int venueId,
        ChapterType chapterType,
        Level.LevelType levelType,
        out int highestChapterId,
        out int highestLevelId)
    {
        // An unknown venue is treated as one without chapters, which leads to -1 for both ids.
        var chapters = StaticConfigController.Instance.GetVenueById(venueId)?.chapters ?? [];
        // Max throws on an empty sequence of ints, so DefaultIfEmpty supplies -1 when no chapter
        // qualifies.
        var chapterId = chapters.Values
            .Where(chapter => chapter.type == chapterType && IsFiniteChapterUnlocked(venueId, chapter.id))
            .Select(chapter => chapter.id)
            .DefaultIfEmpty(-1)
            .Max();
        // The local variable is needed because a lambda, such as the one below, cannot use an out
        // parameter.
        highestChapterId = chapterId;
        // Searches only the chapter found above, not lower ones. If it has no unlocked level of
        // the type, the level id is -1 while the chapter id remains set.
        highestLevelId = (chapters.GetValueOrDefault(chapterId)?.levels ?? []).Values
            .Where(level => level.type == levelType && IsFiniteLevelUnlocked(venueId, chapterId, level.id))
            .Select(level => level.id)
            .DefaultIfEmpty(-1)
            .Max();
    }

    public static void GetHighestUnlockedStoryLevelInVenue(
        int venueId, out int highestChapterId, out int highestLevelId) =>
        GetHighestUnlockedLevelOfTypeInVenue(
            venueId, ChapterType.Story, Level.LevelType.story, out highestChapterId, out highestLevelId);

    /// <summary>
    /// Null stands for nothing selected and gives an empty text without a lookup.
    /// </summary>
    private static string Localize(string? locId) => locId is null ? "" : StringManager.Instance.GetString(locId);
}
