namespace Marrowick.Game;

/// <summary>
/// Questions about the levels of episodes. An episode is told in chapters of its own, which are there while one of their
/// tags has its time.
/// </summary>
public static partial class EpisodeLevelUtils
{
    public static readonly Func<Chapter, bool> EpisodeChaptersOnlyFilter =
        chapter => chapter.type == ChapterType.Episode;

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>By venue and chapter. Null when the player has not come as far as any.</summary>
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

    /// <summary>Whether there are any of those. The town asks in every frame.</summary>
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

    /// <summary>What marks the chapters of the running episode; empty while there is none.</summary>
    public static string GetTagIdForActiveEpisode() => GetTagForActiveEpisode()?.id ?? "";

    /// <summary>-1 while there is none.</summary>
    public static int GetActiveEpisodeVenueId()
    {
        var tagId = GetTagIdForActiveEpisode();
        return GetUnlockedEpisodeChapters()?.Find(chapter => chapter.tagIds.Contains(tagId))?.venueId ?? -1;
    }

    /// <returns>Whether there is one that is still to come.</returns>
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

    /// <summary>What the player must have reached before an episode can open the restaurant to him.</summary>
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

    /// <summary>In a restaurant that the running episode has opened.</summary>
    public static bool IsInActiveEpisode(LevelPath levelPath) =>
        Config.GetLevelById(levelPath) is { venue.isRestaurantRow: true, chapter: { } chapter }
        && chapter.HasTag(GetTagIdForActiveEpisode());

    /// <param name="selector">The usual one when it is null.</param>
    public static bool IsInEpisodeLevel(LevelSelectionController? selector = null)
    {
        selector ??= LevelSelectionController.Instance;
        return selector is { LevelInProgress: true, SelectedLevelType: Level.LevelType.episode, SelectedChapter: { } chapter }
            && chapter.HasTag(GetTagIdForActiveEpisode());
    }

    /// <inheritdoc cref="IsInEpisodeLevel"/>
    public static bool WasInEpisodeLevel(LevelSelectionController? selector = null) =>
        (selector ?? LevelSelectionController.Instance).PreviousFinishedLevelType == Level.LevelType.episode;

    /// <summary>What makes the selected chapter one of limited time: its tag, or that of its guests' dishes.</summary>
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

    /// <summary>It has no story of its own.</summary>
    public static bool IsEpisodeOnlyVenue(int venueId) =>
        Config.GetVenueById(venueId) is { } venue && venue.chapters.Values.All(EpisodeChaptersOnlyFilter);

    /// <summary>An episode has opened the venue, or the player for good.</summary>
    public static bool IsEpisodeVenueOpenOnMap(int venueId)
    {
        if (venueId != GetActiveEpisodeVenueId())
            return PlayerDataController.Instance.GetVenueProgress(venueId) is { unlockedRestaurantRowVenue: true };
        GameState.Of<Memory>().VenueUsedForEpisode = venueId;
        return true;
    }

    /// <summary>The town has shown it open because of an episode. That may be over by now.</summary>
    public static bool WasVenueUsedForEpisodeThatEnded(int venueId) =>
        venueId != -1 && GameState.Of<Memory>().VenueUsedForEpisode == venueId;

    /// <summary>Red, green and blue, separated by commas; empty for none.</summary>
    public static string GetLevelIntroTint() =>
        (TintOf(LevelSelectionController.Instance.SelectedChapter) ?? TintOf(GetFirstActiveEpisodeChapter()))?.data ?? "";

    private static AssetInfo? TintOf(Chapter? chapter) => chapter?.GetAsset("tint", "level_intro");

    /// <param name="chapters">Of one venue, in order.</param>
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

        /// <summary>Of each venue that has any, in order. The town asks for them in every frame.</summary>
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
