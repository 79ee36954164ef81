namespace Marrowick.Game;

/// <summary>
/// Queries about the levels of episodes. An episode has its own chapters, which are available while one of their tags
/// is active.
/// </summary>
public static partial class EpisodeLevelUtils
{
    public static readonly Func<Chapter, bool> EpisodeChaptersOnlyFilter =
        chapter => chapter.type == ChapterType.Episode;

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Sorted by venue and chapter. Returns null when the player has not unlocked any.</summary>
    public static List<Chapter>? GetUnlockedEpisodeChapters()
    {
        if (!Config.IsConfigLoaded)
            return null;
        List<Chapter> unlocked = [];
        foreach (var chapters in GameState.Of<Memory>().GetChapters(Config.Config!))
        {
            if (IsUnlocked(chapters))
                unlocked.AddRange(chapters);
        }
        return unlocked.Count > 0 ? unlocked : null;
    }

    public static List<Chapter>? GetActiveEpisodeChapters() => GetActiveEpisodeChapters(Now);

    /// <inheritdoc cref="GetUnlockedEpisodeChapters"/>
    public static List<Chapter>? GetActiveEpisodeChapters(DateTime now)
    {
        var active = GetUnlockedEpisodeChapters()?.FindAll(chapter => IsActive(chapter, now));
        return active is { Count: > 0 } ? active : null;
    }

    /// <summary>Called each frame by the town.</summary>
    public static bool HasActiveEpisodeChapter(DateTime now)
    {
        if (!Config.IsConfigLoaded)
            return false;
        foreach (var chapters in GameState.Of<Memory>().GetChapters(Config.Config!))
        {
            if (!IsUnlocked(chapters))
                continue;
            foreach (var chapter in chapters)
            {
                if (IsActive(chapter, now))
                    return true;
            }
        }
        return false;
    }

    public static Chapter? GetFirstActiveEpisodeChapter() =>
        GetActiveEpisodeChapters()?.MinBy(static chapter => chapter.id);

    public static bool IsActiveEpisodeChapter(int venueId, int chapterId) =>
        GetActiveEpisodeChapters()?.Exists(chapter => (chapter.venueId, chapter.id) == (venueId, chapterId)) == true;

    public static Tag? GetTagForActiveEpisode() =>
        GetActiveEpisodeChapters()?.Select(static chapter => chapter.GetTag()).FirstOrDefault(static tag => tag != null);

    /// <summary>Returns the tag of the running episode's chapters, or an empty string.</summary>
    public static string GetTagIdForActiveEpisode() => GetTagForActiveEpisode()?.id ?? "";

    /// <summary>Returns −1 when no episode is running.</summary>
    public static int GetActiveEpisodeVenueId()
    {
        var tagId = GetTagIdForActiveEpisode();
        return GetUnlockedEpisodeChapters()?.Find(chapter => chapter.tagIds.Contains(tagId))?.venueId ?? -1;
    }

    /// <returns>False when none is still to come.</returns>
    public static bool GetNextEpisodeChapterStartDate(out DateTime nextStartDate)
    {
        nextStartDate = DateTime.MaxValue;
        foreach (var chapter in GetUnlockedEpisodeChapters() ?? [])
        {
            if (TagUtils.DetermineNextStartDateForTags(chapter.tags, Now, out var start) && start < nextStartDate)
                nextStartDate = start;
        }
        return nextStartDate < DateTime.MaxValue;
    }

    /// <summary>Story progress required before an episode can open the restaurant.</summary>
    public static LevelPath GetMinVCLForEpisodeVenue(int venueId)
    {
        var least = LevelPath.Undefined;
        foreach (var chapter in EpisodeChaptersOf(venueId))
        {
            if (!chapter.levels.TryGetValue(1, out var first))
                return LevelPath.Undefined;
            if (first.minLevelPath != LevelPath.Undefined
                && (least == LevelPath.Undefined || first.minLevelPath.CompareTo(least) < 0))
                least = first.minLevelPath;
        }
        return least;
    }

    public static bool IsEpisodeLevel(Level? level) => level is { type: Level.LevelType.episode };

    public static bool IsActiveEpisodeLevel(Level? level) =>
        IsEpisodeLevel(level) && level!.chapter is { } chapter && chapter.HasTag(GetTagIdForActiveEpisode());

    /// <summary>Returns true for levels in a restaurant that the running episode has opened.</summary>
    public static bool IsInActiveEpisode(LevelPath levelPath) =>
        Config.GetLevelById(levelPath) is { venue.isRestaurantRow: true, chapter: { } chapter }
        && chapter.HasTag(GetTagIdForActiveEpisode());

    /// <param name="selector">Null for the default selection.</param>
    public static bool IsInEpisodeLevel(LevelSelectionController? selector = null)
    {
        selector ??= LevelSelectionController.Instance;
        return selector is { LevelInProgress: true, SelectedLevelType: Level.LevelType.episode, SelectedChapter: { } chapter }
            && chapter.HasTag(GetTagIdForActiveEpisode());
    }

    /// <inheritdoc cref="IsInEpisodeLevel"/>
    public static bool WasInEpisodeLevel(LevelSelectionController? selector = null) =>
        (selector ?? LevelSelectionController.Instance).PreviousFinishedLevelType == Level.LevelType.episode;

    /// <summary>
    /// Returns the tag that limits the selected chapter in time: its own, or that of its guests' dishes.
    /// </summary>
    public static Tag? GetActiveTagForSelectedChapter()
    {
        var selection = LevelSelectionController.Instance;
        return selection.SelectedLevelType == Level.LevelType.infinite ? null : selection.SelectedChapter switch
        {
            { type: ChapterType.NIPEvent } chapter => LimitedTimeIdSwapUtils.GetActiveSwapTagForChapter(chapter),
            { type: ChapterType.Episode } chapter => chapter.GetTag(),
            _ => null,
        };
    }

    /// <summary>Returns true for a venue without a story.</summary>
    public static bool IsEpisodeOnlyVenue(int venueId) =>
        Config.GetVenueById(venueId) is { } venue && venue.chapters.Values.All(EpisodeChaptersOnlyFilter);

    /// <summary>Returns true when an episode has opened the venue, or the player owns it.</summary>
    public static bool IsEpisodeVenueOpenOnMap(int venueId)
    {
        if (venueId != GetActiveEpisodeVenueId())
            return PlayerDataController.Instance.GetVenueProgress(venueId) is { unlockedRestaurantRowVenue: true };
        GameState.Of<Memory>().VenueUsedForEpisode = venueId;
        return true;
    }

    /// <summary>Returns true when the town showed the venue as open for an episode that may have ended.</summary>
    public static bool WasVenueUsedForEpisodeThatEnded(int venueId) =>
        venueId != -1 && GameState.Of<Memory>().VenueUsedForEpisode == venueId;

    /// <summary>Comma-separated red, green and blue, or an empty string.</summary>
    public static string GetLevelIntroTint() =>
        (TintOf(LevelSelectionController.Instance.SelectedChapter) ?? TintOf(GetFirstActiveEpisodeChapter()))?.data ?? "";

    private static AssetInfo? TintOf(Chapter? chapter) => chapter?.GetAsset("tint", "level_intro");

    /// <param name="chapters">Chapters of one venue, in order.</param>
    private static bool IsUnlocked(Chapter[] chapters) =>
        PlayerDataController.Instance.WasLevelPassed(chapters[0].levels[1].minLevelPath);

    private static bool IsActive(Chapter chapter, DateTime now) =>
        TagUtils.DetermineTimeTenseForTags(chapter.tags, now) == TimeTense.Present;

    private static IEnumerable<Chapter> EpisodeChaptersOf(int venueId) =>
        Config.IsConfigLoaded && Config.GetVenueById(venueId) is { } venue
            ? venue.chapters.Values.Where(EpisodeChaptersOnlyFilter)
            : [];

    private sealed class Memory
    {
        public int VenueUsedForEpisode = -1;

        private StaticConfig? m_Config;
        private Chapter[][] m_Chapters = [];

        /// <summary>Returns the episode chapters per venue, cached because the town asks each frame.</summary>
        public Chapter[][] GetChapters(StaticConfig config)
        {
            if (m_Config == config)
                return m_Chapters;
            m_Config = config;
            return m_Chapters =
            [
                .. Config.GetVenueIds().Order()
                    .Select(static venueId => EpisodeChaptersOf(venueId)
                        .Where(static chapter => chapter.levels.ContainsKey(1))
                        .OrderBy(static chapter => chapter.id)
                        .ToArray())
                    .Where(static chapters => chapters.Length > 0),
            ];
        }
    }
}
