/*
 * Decides whether the player can use a station in the selected chapter and level, and tells the
 * player when it is locked. A station must first belong to the chapter once limited-time swaps are
 * applied; then its unlock level must have been reached, or an earlier venue must vouch for it.
 * Taps run from ConsumeTappedIfLocked through TryNotifyStationLocked to GetLockedParentStation,
 * while FindOpening finds the level that the speech bubble names. No result is cached here: the
 * checks read the start response, config, level selection and player data as they stand at the
 * call.
 */
namespace Marrowick.Game;

/// <summary>Stations of a level, and which of them the player can use.</summary>
public static partial class StationUtils
{
    /// <summary>
    /// Without a start response there are no swaps, so chapters then keep exactly the stations they
    /// list.
    /// </summary>
    private static LimitedTimeIdSwap[] StationSwaps =>
        LevelConfigController.Instance.CurrentStartResponse?.StationSwaps ?? [];

    /// <summary>
    /// With a swap of id 5 for swapId 9 and a chapter that lists 5, station 5 gives false and
    /// station 9 gives true. If the chapter does not list 5, station 9 gives false as well, because
    /// a replacement counts only where the station it replaces would have been.
    /// </summary>
    public static bool ChapterIncludesStationId(Chapter? chapter, int stationId)
    {
        if (chapter is null)
            return false;
        return chapter.stationIds.Contains(stationId)
            ? !IsLimitedTimeReplacedStation(stationId)
            : IsLimitedTimeReplacementStation(stationId, out var replacedId) && chapter.stationIds.Contains(replacedId);
    }

    public static bool IsLimitedTimeReplacedStation(int stationId) => StationSwaps.Any(swap => swap.id == stationId);

    /// <summary>
    /// Sets replacedStationId to 0 when the station replaces nothing, so use it only after a true
    /// result.
    /// </summary>
    public static bool IsLimitedTimeReplacementStation(int stationId, out int replacedStationId)
    {
        var swap = StationSwaps.FirstOrDefault(swap => swap.swapId == stationId);
        replacedStationId = swap?.id ?? 0;
        return swap is not null;
    }

    /// <summary>
    /// The swap-aware chapter check applies to both ways of unlocking. A station that is swapped
    /// out now therefore stays unavailable even if an earlier venue had unlocked it, which
    /// WasStationUnlockedInAnyPreviousVenue does not check itself.
    /// </summary>
    public static bool IsStationAvailable(Station? station, Chapter? chapter, Level? level) =>
        station is not null && ChapterIncludesStationId(chapter, station.id)
        && (IsStationAvailableInSelectedVenue(station, chapter, level)
            || WasStationUnlockedInAnyPreviousVenue(station.id, chapter, level));

    public static bool IsStationAvailableInSelectedVenue(Station? station, Chapter? chapter, Level? level)
    {
        if (station is null || !ChapterIncludesStationId(chapter, station.id))
            return false;
        // Infinite levels ignore unlock levels: being included in the chapter is enough.
        if (level?.type == Level.LevelType.infinite)
            return true;
        if (station.GetFirstLevel() is not { } first)
            return false;
        // Tuples compare the chapter first and the level only on a tie. Chapter 2 level 1 is thus
        // past an unlock at chapter 1 level 5, but chapter 1 level 4 is not. A missing level
        // counts as level 1.
        if ((chapter?.id ?? 1, level?.id ?? 1).CompareTo((first.unlockChapterId, first.unlockLevelId)) >= 0)
            return true;
        // Some stations are also available in earlier levels once the player has reached them.
        return station.isRetroactiveUnlock
            && Config.Config is { } config
            && TryFindLowestVenueIdThatIncludesStationId(config.venues.Values, station.id, out var venueId)
            && PlayerData.WasLevelAttempted(new LevelPath(venueId, first.unlockChapterId, first.unlockLevelId));
    }

    /// <summary>
    /// Walks down from the venue before the selected one to venue 1; with venue 3 selected it tries
    /// 2, then 1. An earlier venue counts if its chapter with the same id lists the station and the
    /// level with the same ids was attempted there. The station's own unlock level plays no part.
    /// </summary>
    public static bool WasStationUnlockedInAnyPreviousVenue(int stationId, Chapter? chapter, Level? level)
    {
        var (chapterId, levelId) = (chapter?.id ?? 1, level?.id ?? 1);
        for (var venueId = LevelSelectionController.Instance.GetSelectedVenueId() - 1; venueId >= 1; venueId--)
        {
            if (Config.GetChapterByIds(venueId, chapterId) is { } earlier && earlier.stationIds.Contains(stationId)
                && PlayerData.WasLevelAttempted(new LevelPath(venueId, chapterId, levelId)))
                return true;
        }
        return false;
    }

    public static bool TryFindLowestVenueIdThatIncludesStationId(
        IEnumerable<Venue> venues, int stationId, out int minVenueId)
    {
        // The appended int.MaxValue keeps Min from throwing when no venue matches, and then marks
        // the failure. The out value is therefore int.MaxValue after a false result.
        minVenueId = venues
            .Where(venue => StationAppearsInAnyChapter(stationId, venue, includingSwaps: false))
            .Select(venue => venue.id).Append(int.MaxValue).Min();
        return minVenueId != int.MaxValue;
    }

    public static bool StationAppearsInChapterType(int stationId, Venue venue, ChapterType chapterType) =>
        venue.chapters.Values.Any(chapter => chapter.type == chapterType && chapter.stationIds.Contains(stationId));

    /// <summary>
    /// With includingSwaps, this looks at the swaps stored in the chapter itself, not at those of
    /// the start response that ChapterIncludesStationId uses.
    /// </summary>
    public static bool StationAppearsInAnyChapter(int stationId, Venue venue, bool includingSwaps) =>
        venue.chapters.Values.Any(chapter => chapter.stationIds.Contains(stationId)
            || (includingSwaps && chapter.stationSwaps.Any(swap => swap.swapId == stationId)));

    /// <summary>Returns whether the store shows the station as locked: neither owned nor reached yet.</summary>
    public static bool IsStationLocked(Station station) =>
        station.GetFirstLevel() is not { } first
        || (PlayerData.GetStationLevel(station.id, LockedLevel) <= LockedLevel && IsStationLevelLocked(first));

    /// <summary>
    /// A missing station level, or one with 0 as its chapter or level id, has no unlock condition
    /// and counts as not locked.
    /// </summary>
    public static bool IsStationLevelLocked(StationLevel? stationLevel) =>
        stationLevel is { unlockChapterId: not 0, unlockLevelId: not 0 }
        && !LevelSelectionController.Instance.IsFiniteLevelUnlocked(
            stationLevel.unlockChapterId, stationLevel.unlockLevelId);

    public static int GetUnlockChapterId(Station station)
    {
        if (station.GetFirstLevel() is { } first)
            return first.unlockChapterId;
        DebugUtils.LogError($"Supply level 1 not defined: {station}");
        return -1;
    }

    /// <summary>Returns the station around the entity if it is locked in this level, otherwise null.</summary>
    public static GameEntity? GetLockedParentStation(GameEntity? childEntity, LevelSelectionController levelSelector)
    {
        var entity = FindParentStation(childEntity);
        if (GetStation(entity) is not { } station)
            return null;
        // A station that the chapter and level allow is still locked while its current level is
        // LockedLevel.
        var isLocked = !IsStationAvailable(station, levelSelector.SelectedChapter, levelSelector.SelectedLevel)
            || GetCurrentStationLevel(station) is { level: LockedLevel };
        return isLocked ? entity : null;
    }

    public static bool IsParentStationLocked(GameEntity? childEntity, LevelSelectionController levelSelector) =>
        GetLockedParentStation(childEntity, levelSelector) is not null;

    /// <summary>
    /// Shows a lock notification if the station is locked, including tables outside the level's layout. Rooms show
    /// none. The helper says when it opens.
    /// </summary>
    public static bool TryNotifyStationLocked(GameEntity? childEntity, LevelSelectionController levelSelector)
    {
        // The Locked state is tested first, so an entity in that state is reported even where
        // GetLockedParentStation would return null for want of a station.
        var around = FindParentStation(childEntity);
        var station = IsInState(around, StationState.Locked)
            ? around
            : GetLockedParentStation(childEntity, levelSelector);
        if (station is null)
            return false;
        if (!station.isRoomStyleStation)
            station.ReplaceNotifyStationStatus(StationStatusNotification.StationLocked);
        if (FindOpening(station) is { } level)
            HelperUtils.AddSpeechBubble(Game, "HelperOpensInLevel", [LevelNames.GetNameInSentence(level)]);
        else
            HelperUtils.AddSpeechBubble(Game, "HelperOpensLater");
        return true;
    }

    /// <summary>Returns the next level of the story in which the place is open; null if none is known.</summary>
    private static LevelPath? FindOpening(GameEntity place)
    {
        if (LevelSelectionController.Instance is not { SelectedVenue: { } venue, SelectedLevel.Path: var current }
            || CookingUtils.IsInCookingLevel())
            return null;
        var name = place.hasView && place.view.gameObject is var view && view != null ? view.Name : "";
        // The cast to a nullable path makes Min return null when no later story level has the
        // place open; with plain paths an empty sequence could throw.
        var inLayout = venue.chapters.Values
            .Where(static chapter => chapter.type == ChapterType.Story)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(level => level.Path > current && NewPlaceSign.IsOpenIn(level, name))
            .Select(static level => (LevelPath?)level.Path)
            .Min();
        // Falls back to the station's first unlock level in this venue, but only if that lies
        // after the current level. Otherwise the result is null and the bubble says only that it
        // opens later.
        return inLayout ?? (GetStation(place)?.GetFirstLevel() is { } first
            && new LevelPath(venue.id, first.unlockChapterId, first.unlockLevelId) is var opening && opening > current
                ? opening
                : null);
    }

    /// <summary>
    /// Clears the tap on locked stations so that code reading isTapped afterwards does not act on
    /// it. The flag is tested first, because TryNotifyStationLocked shows its notification as a
    /// side effect and must not run for untapped entities.
    /// </summary>
    public static void ConsumeTappedIfLocked(List<GameEntity> entities, LevelSelectionController levelSelector)
    {
        foreach (var entity in entities)
        {
            if (entity.isTapped && TryNotifyStationLocked(entity, levelSelector))
                entity.isTapped = false;
        }
    }
}
