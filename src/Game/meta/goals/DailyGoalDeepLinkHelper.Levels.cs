/*
 * Picks a level for a daily goal or a boost and takes the player to it, or to the store of its
 * venue. The Goto methods find a level through VenueProgressUtils, usually pass it through
 * NullifyIfCannotNavigateTo, and navigate only if one is left. DoBuyUpgradesDeepLink instead goes
 * to the map first, selects the level there and then opens the store, with the map queue paused
 * meanwhile.
 */
namespace Marrowick.Game;

/// <remarks>Opens levels, and the store of their venue.</remarks>
public static partial class DailyGoalDeepLinkHelper
{
    /// <summary>Boost that needs luggage or pizzas, so it works only in these venues.</summary>
    private const int BalloonBoostId = 6;

    /// <summary>Raised before the level is selected whose store opens.</summary>
    [PerGame]
    public static partial event Action<LevelSelection>? BeforeVenueStoreSelected;

    public static void GotoBestLevelToEarnStarsIn() => Goto(GetBestLevelToEarnStarsIn());

    public static void GotoBestLevelToEarnStarsInSpecificVenue(int venueId) =>
        Goto(GetBestLevelToEarnStarsInSpecificVenue(venueId));

    /// <summary>Opens a level in which the boost can be used.</summary>
    public static void GotoBestLevelToEarnStarsInForBoost(int boostId)
    {
        // The order of the cases matters: a micro boost gets its own search even if it also has
        // effects. A boost that is neither micro nor has effects leads to the cooking event, and
        // an unknown id only logs an error.
        if (Config.GetBoostById(boostId) is not { } boost)
            DebugUtils.LogError($"Invalid boost id '{boostId}'!");
        else if (boost.isMicro)
            Goto(FindLevelForMicroBoost(boost));
        else if (boost.HasEffects(1))
            GotoBestLevelToEarnStarsIn();
        else
            GotoCookingLevelIntro();
    }

    public static void GotoCookingLevelIntro()
    {
        // Both ids must be positive. Without an active cooking event or with an incomplete chapter
        // path, nothing opens. Otherwise the first level of the chapter is selected.
        if (LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)?.chapterPath
            is { venueId: > 0, chapterId: > 0 } chapter)
            DeepLinkHelper.NavigateFromMapToVenue(new LevelSelection(chapter, 1, Level.LevelType.unknown));
    }

    /// <summary>Returns null when there is no such level that the player can enter.</summary>
    public static LevelInfo? GetBestLevelToEarnStarsIn() =>
        NullifyIfCannotNavigateTo(VenueProgressUtils.FindLevelToEarnStars());

    public static LevelInfo? GetBestLevelToEarnStarsInSpecificVenue(int venueId) => GetBestFiniteLevelToEarnStarsIn(
        venue => venue.id == venueId, VenueProgressUtils.StoryChaptersOnlyFilter,
        VenueProgressUtils.StoryLevelsOnlyFilter);

    public static LevelInfo? GetBestFiniteLevelToEarnStarsIn(
        Func<Venue, bool>? venueFilter, Func<Chapter, bool>? chapterFilter, Func<Level, bool>? levelFilter) =>
        NullifyIfCannotNavigateTo(VenueProgressUtils.FindLevelToEarnStars(venueFilter, chapterFilter, levelFilter));

    /// <summary>
    /// Passes the level through if it can be entered; otherwise logs why and returns null, so
    /// callers need only a null check. A null input is an ordinary "nothing found" and is not
    /// logged.
    /// </summary>
    public static LevelInfo? NullifyIfCannotNavigateTo(LevelInfo? levelInfo)
    {
        if (levelInfo is null)
            return null;
        var (venue, chapter, level) = levelInfo.Path;
        // A null reason means that the level is fine. The config check comes first, and infinite
        // levels then pass without the unlock check, which is for finite ones.
        var reason = Config.GetLevelById(levelInfo.Path) is null
            ? "appears to have no valid level config! Is the level even valid then?"
            : levelInfo.Selection.type == Level.LevelType.infinite
                || DeepLinkHelper.CanNavigateToFiniteLevel(venue, chapter, level)
            ? null
            : "appears to be not yet unlocked?";
        if (reason is null)
            return levelInfo;
        DebugUtils.LogError(
            "DailyGoalDeepLinkHelper.GetLevelToEarnStarsIn() - determined a level to earn stars in "
            + $"({venue}.{chapter}.{level}) but it {reason} Is there a bug in the determination logic?");
        return null;
    }

    /// <summary>Opens the store of the venue where the player continues.</summary>
    /// <param name="levelWithUpgrades">Level in whose store something is left to buy, if the server knows one.</param>
    public static void DoBuyUpgradesDeepLink(LevelPath levelWithUpgrades = default)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.DailyGoalDoBuyUpgradesDeepLink;
        // Chosen before navigation starts. A level given by the caller is used as it is, while the
        // fallback can be null; the player then still reaches the map, but no store opens.
        var best = levelWithUpgrades.IsDefined
            ? new LevelInfo(levelWithUpgrades.venueId, levelWithUpgrades.chapterId, levelWithUpgrades.levelId)
            : GetBestLevelToEarnStarsIn();
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (best is null || !isOnMap)
                return;
            InvokeUtils.ProtectedInvoke(BeforeVenueStoreSelectedListeners, best.Selection);
            var (venue, chapter, level) = best.Path;
            LevelSelectionController.Instance.SelectVenueChapterLevelByIds(venue, chapter, level);
            // Pausing comes before the modal opens. Both callbacks release the same source, so the
            // queue resumes whichever of them the store calls.
            PauseQueue(source);
            VenueStoreManager.Instance.OpenVenueStoreModal(
                VenueStoreUtils.FromScene.kDeepLink, newStarEarned: false, _ => UnpauseQueue(source),
                () => UnpauseQueue(source));
        });
    }

    private static void Goto(LevelInfo? level)
    {
        if (level is not null)
            DeepLinkHelper.NavigateFromMapToVenue(level.Selection);
    }

    private static LevelInfo? FindLevelForMicroBoost(Boost boost)
    {
        var isBalloon = boost.id == BalloonBoostId;
        // An infinite level is preferred if the boost works in its venue. If the best level is
        // infinite and in venue 5, an ordinary micro boost takes it, but the balloon boost goes on
        // to the search below.
        if (GetBestLevelToEarnStarsIn() is { } best && best.Selection.type == Level.LevelType.infinite
            && (!isBalloon || best.Path.venueId is 2 or 3))
            return best;
        // Searches story levels from the boost's unlock point onwards. With unlock venue 4, venue
        // 3 is left out, and in venue 4 the path comparisons drop earlier chapters and levels. If
        // nothing matches, the general choice is taken without the boost's limits.
        return GetBestFiniteLevelToEarnStarsIn(
                venue => isBalloon ? venue.id is 2 or 3 : venue.id >= boost.unlockVenueId,
                chapter => VenueProgressUtils.StoryChaptersOnlyFilter(chapter)
                    && chapter.Path.CompareTo(boost.UnlockChapterPath) >= 0,
                level => VenueProgressUtils.StoryLevelsOnlyFilter(level)
                    && level.Path.CompareTo(boost.UnlockLevelPath) >= 0)
            ?? VenueProgressUtils.FindLevelToEarnStars();
    }

    private static void PauseQueue(MapQueuePauseSource source)
    {
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(source);
    }

    private static void UnpauseQueue(MapQueuePauseSource source)
    {
        // Runs from a store or selection callback, possibly long after the pause, so the queue's
        // existence is checked again.
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Unpause(source);
    }
}
