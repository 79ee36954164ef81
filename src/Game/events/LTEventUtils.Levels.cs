/*
 * Answers whether a level belongs to an event run, how many stars the player has there, whether it
 * is open and which star to aim for next. An LTEventInstanceVVE answers through methods of its
 * own, while other runs take their levels from one chapter. Overloads with a bare level id
 * complete it with the run's chapterPath and pass on to the LevelPath overloads. The unlock and
 * next-star queries combine the stars from GetStateForLevel with the level data from GetLevelById.
 * Only EnsureValidEventLevelSelected changes the selection.
 */
namespace Marrowick.Game;

/// <remarks>Finds levels of events and the player's progress in them.</remarks>
public static partial class LTEventUtils
{
    /// <summary>
    /// Outside venue events only the chapter is compared, so this does not prove that the chapter
    /// has a level with that id.
    /// </summary>
    public static bool ContainsLevel(LTEventInstance instance, LevelPath levelPath) =>
        instance is LTEventInstanceVVE venueEvent
            ? venueEvent.ContainsLevel(levelPath)
            : levelPath.chapterPath == instance.chapterPath;

    public static Level? GetLevelById(LTEventInstance? instance, int levelId) =>
        instance is null ? null : GetLevelById(instance, new LevelPath(instance.chapterPath, levelId));

    /// <summary>Returns null when the server does not list the level in this run.</summary>
    public static Level? GetLevelById(LTEventInstance? instance, LevelPath levelPath)
    {
        if (!LTEventInstance.IsValid(instance) || instance!.GetStateForLevel(levelPath) is null)
            return null;
        // The chapter is searched by level id alone; the chapter part of the path plays no role in
        // this lookup.
        if (instance is not LTEventInstanceVVE)
            return instance.chapter?.GetLevelWithId(levelPath.levelId);
        // Levels of a venue event are looked up by full path in the static configuration, once the
        // run has confirmed that it contains them.
        return ContainsLevel(instance, levelPath) ? StaticConfigController.Instance.GetLevelById(levelPath) : null;
    }

    /// <summary>Counts the levels in which the player has a score, and all levels of the run.</summary>
    /// <param name="last">Level just played, whose score may not be known yet; undefined for none.</param>
    public static (int Played, int All) CountLevels(LTEventInstance? instance, LevelPath last) => (
        (last.IsDefined ? 1 : 0)
        + (instance?.GetState()?.eventLevelStates.Values.Count(state => state.baseScore > 0 && state.levelPath != last) ?? 0),
        instance is LTEventInstanceVVE venueEvent
            ? venueEvent.GetAllLevelsInEvent().Count
            : instance?.chapter?.levels.Count ?? 0);

    public static int GetWinConditionsMet(LTEventInstance? instance, int levelId) =>
        instance is null ? 0 : GetWinConditionsMet(instance, new LevelPath(instance.chapterPath, levelId));

    /// <summary>Number of stars the player has in this level of the run.</summary>
    public static int GetWinConditionsMet(LTEventInstance? instance, LevelPath levelPath) =>
        LTEventInstance.IsValid(instance) ? instance!.GetStateForLevel(levelPath)?.winConditionsMet.Length ?? 0 : 0;

    /// <summary>
    /// One star is enough to pass, and a missing run counts as not passed.
    /// </summary>
    public static bool HasPassedEventLevel(LTEventInstance? instance, int levelId) =>
        GetWinConditionsMet(instance, levelId) > 0;

    public static bool HasPassedEventLevel(LTEventInstance? instance, LevelPath levelPath) =>
        GetWinConditionsMet(instance, levelPath) > 0;

    public static int GetWinConditionsCount(LTEventInstance? instance, LevelPath levelPath) =>
        WinConditionUtils.GetNumWinConditionsForLevel(GetLevelById(instance, levelPath));

    /// <summary>Returns −1 when there is no target.</summary>
    public static int GetTargetForCurrentLevel() =>
        WinConditionUtils.GetWinConditionsForLevel(Selection.SelectedLevel) is [var first, ..] ? first.target : -1;

    public static bool IsEventLevelUnlocked(LTEventInstance? instance, int levelId) =>
        instance is not null && IsEventLevelUnlocked(instance, new LevelPath(instance.chapterPath, levelId));

    /// <summary>Requires enough story progress and a star in the previous level.</summary>
    public static bool IsEventLevelUnlocked(LTEventInstance? instance, LevelPath levelPath)
    {
        // Ids start at 1. GetLevelById also turns away a null or invalid run, so the code below
        // can rely on the run. The story level in minLevelPath must have been passed.
        if (levelPath.levelId <= 0
            || GetLevelById(instance, levelPath) is not { } level
            || !PlayerDataController.Instance.WasLevelPassed(level.minLevelPath))
            return false;
        // A venue event decides by its own rule. Elsewhere level 1 is open once the checks above
        // pass, and level 5 needs at least one star in level 4 of the same chapter.
        return instance is LTEventInstanceVVE venueEvent
            ? venueEvent.IsEventLevelUnlocked(levelPath)
            : levelPath.levelId == 1
                || HasPassedEventLevel(instance, levelPath with { levelId = levelPath.levelId - 1 });
    }

    /// <summary>
    /// The chapter is compared first because GetLevelById searches the run's own chapter by bare
    /// level id, whichever chapter the path names.
    /// </summary>
    public static bool IsLevelUnlockedInAnyEvent(LevelPath levelPath) => Events.EventInstances.Any(instance =>
        instance is LTEventInstanceVVE venueEvent
            ? venueEvent.IsEventLevelUnlocked(levelPath)
            : instance.chapterPath == levelPath.chapterPath && IsEventLevelUnlocked(instance, levelPath));

    public static int GetNextStarIndexToEarn(LTEventInstance? instance, int levelId) =>
        instance is null ? -1 : GetNextStarIndexToEarn(instance, new LevelPath(instance.chapterPath, levelId));

    /// <summary>Returns −1 when no star is left.</summary>
    public static int GetNextStarIndexToEarn(LTEventInstance? instance, LevelPath levelPath)
    {
        // The number of stars held is also the zero-based index of the next one. With 1 of 3 stars
        // the result is 1, the second star; with 3 of 3 the test 3 < 3 fails and the result is −1.
        var stars = GetWinConditionsMet(instance, levelPath);
        return stars < GetWinConditionsCount(instance, levelPath) ? stars : -1;
    }

    /// <summary>Returns the level with the fewest stars that still has one to earn.</summary>
    public static LevelInfo? GetLTLevelWithLowestStarToEarn(LTEventInstance? instance) =>
        instance is LTEventInstanceVVE
            ? GetVVELevelWithLowestStarToEarn(instance)
            : FindLowestStar(
                instance, instance?.chapter?.levels.Keys.Select(id => new LevelPath(instance.chapterPath, id)));

    /// <inheritdoc cref="GetLTLevelWithLowestStarToEarn"/>
    public static LevelInfo? GetVVELevelWithLowestStarToEarn(LTEventInstance? instance) =>
        FindLowestStar(instance, (instance as LTEventInstanceVVE)?.GetAllLevelsInEvent());

    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath) =>
        GetNIPLevelWithLowestStarToEarn(chapterPath, Now);

    /// <summary>Returns null while the chapter has no run.</summary>
    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath, DateTime now) =>
        GetLTLevelWithLowestStarToEarn(GetFirstActiveEventInstanceForChapter(chapterPath, now));

    /// <summary>Keeps the selected level if it is unlocked in the run, or else selects the first.</summary>
    /// <returns>False when the run has no such level.</returns>
    public static bool EnsureValidEventLevelSelected(LTEventInstance? instance)
    {
        // The && binds tighter than the ||, so this stops without a run or when both event
        // features are unavailable.
        if (instance is null || !LTEventManager.IsNIPFeatureAvailable() && !LTEventManager.IsVVEFeatureAvailable())
            return false;
        if (instance is LTEventInstanceVVE venueEvent)
        {
            // For a venue event, belonging to the run is enough to keep the selected level; the
            // unlock test further down applies to chapter runs.
            var isSelected = Selection.SelectedLevel is { } selected && venueEvent.ContainsLevel(selected.Path);
            if (!isSelected && venueEvent.GetFirstLevel(out var first))
                Selection.SelectLevelPath(first);
            return true;
        }
        if (instance.chapter is not { venueId: not 0 } chapter)
            return false;

        // The wider choice goes first: venue, then chapter, then level. A venue or chapter that is
        // already selected is not selected again.
        if (Selection.SelectedVenue?.id != chapter.venueId)
            Selection.SelectVenueById(chapter.venueId);
        if (Selection.SelectedChapter?.id != chapter.id)
            Selection.SelectChapterById(chapter.id);
        // The selected level is read only now because the steps above may have changed it. A level
        // of another chapter, or a locked one, gives way to the chapter's first level.
        if (Selection.SelectedLevel is not { } level
            || level.Path.chapterPath != chapter.Path
            || !IsEventLevelUnlocked(instance, level.id))
            Selection.SelectLevelById(chapter.GetFirstLevelId());
        return true;
    }

    /// <summary>Story progress required for an event that has no run yet.</summary>
    public static LevelPath GetMinExpectedUnlockLevelForEventId(int eventId)
    {
        // The values are fixed per event id because there is no run to ask. A new event needs a
        // case here, or callers get LevelPath.Undefined.
        switch (eventId)
        {
            case 1:
                return new LevelPath(1, 4, 3);
            case 2:
                return new LevelPath(1, 3, 10);
            case 3:
                return new LevelPath(3, 1, 15);
            default:
                DebugUtils.LogError($"GetMinExpectedUnlockLevelForEventId : unhandled event id '{eventId}'!");
                return LevelPath.Undefined;
        }
    }

    /// <summary>Returns whether the player's stations and supplies suffice for a level of a venue event.</summary>
    /// <param name="qualificationLevel">Story level required in that venue.</param>
    /// <param name="nextLevelToPlay">Next story level on the way there.</param>
    public static bool IsVenueEligible(
        LTEventInstance instance, LevelPath levelPath, out LevelInfo? qualificationLevel,
        out LevelInfo? nextLevelToPlay, out bool venueUnlocked)
    {
        (qualificationLevel, nextLevelToPlay) = (null, null);
        var venueId = levelPath.venueId;
        venueUnlocked = LevelSelectionController.IsVenueUnlocked(venueId);
        // Other event types need only the unlocked venue, and both level results stay null.
        if (!IsEventInstanceOfType(LTEventType.vve, instance))
            return venueUnlocked;
        nextLevelToPlay = VenueProgressUtils.GetHighestLevelUnlocked(
            venue => venue.id == venueId,
            null,
            static level => LTEventInstanceVVE.vveEligibilityCheckLevelTypes.Contains(level.type),
            1, 1, 1);
        if (instance is LTEventInstanceVVE venueEvent)
            qualificationLevel = FindQualification(venueEvent.GetMilestoneUnlockLevel(levelPath), venueId);
        // Reaching the qualification level is enough. If level 12 is required and the next level
        // is 12 of the same chapter, the test passes; with 11 it fails. Without a qualification
        // level the unlocked venue decides alone.
        return venueUnlocked
            && (qualificationLevel is null || nextLevelToPlay.Path.CompareTo(qualificationLevel.Path) >= 0);
    }

    private static LevelInfo FindQualification(LevelPath unlockLevel, int venueId)
    {
        if (unlockLevel.IsDefined)
            return new LevelInfo(new LevelSelection(unlockLevel, Level.LevelType.vve));
        // Both supplies and stations must be complete, so the later of the two levels counts; on a
        // tie the stations level is returned.
        var supplies = VenueProgressUtils.GetMaxLevelToUnlockAllSupplies(venueId);
        var stations = VenueProgressUtils.GetMaxLevelToUnlockAllStations(venueId);
        return supplies.Path > stations.Path ? supplies : stations;
    }

    private static LevelInfo? FindLowestStar(LTEventInstance? instance, IEnumerable<LevelPath>? levels)
    {
        // OrderBy is stable, so ties go to the level that comes first in the input. With next
        // stars 2, 0, −1 and 0 for levels 1 to 4, level 3 drops out and level 2 wins over level 4.
        var lowest = (levels ?? [])
            .Where(static level => level.IsDefined)
            .Select(level => (Level: level, Star: GetNextStarIndexToEarn(instance, level)))
            .Where(static candidate => candidate.Star >= 0)
            .OrderBy(static candidate => candidate.Star)
            .FirstOrDefault()
            .Level;
        // Without a candidate FirstOrDefault yields a default tuple, whose level is not defined,
        // and the result is null.
        return lowest.IsDefined ? new LevelInfo(lowest.venueId, lowest.chapterId, lowest.levelId) : null;
    }
}
