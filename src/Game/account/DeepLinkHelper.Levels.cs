/*
 * Turns a venue, chapter and level into the screen that belongs to them. The two general entry
 * points sort requests by level type and hand some of them to each other; ordinary ones end in
 * NavigateFromMapToFiniteVenue. That method turns down missing or locked places, passes event
 * levels to the event navigation, and opens a level intro or chapter menu for the rest. An intro
 * is pushed only after CallLevelInit has succeeded, and the level must be selected before its
 * scene is pushed.
 */
namespace Marrowick.Game;

/// <summary>Opens a venue or one of its levels. An id of 0 stops at the level above it.</summary>
public static partial class DeepLinkHelper
{
    private const string Ignored = "Request will be ignored and fail because of this!";

    /// <summary>
    /// Ids of 0 or less count as not given, and a level needs a chapter. So 3/0/0 and 3/2/0 can be
    /// valid, but 3/0/5 never is.
    /// </summary>
    public static bool IsValidVenueLink(int venueId, int chapterId, int levelId)
    {
        if (!LevelSelectionController.IsValidVenueId(venueId))
            return false;
        if (chapterId <= 0)
            return levelId <= 0;
        return StaticConfigController.Instance.GetChapterByIds(venueId, chapterId) is { } chapter
            && (levelId <= 0 || chapter.levels.ContainsKey(levelId));
    }

    /// <summary>
    /// Covers existence and locks only. NavigateFromMapToFiniteVenue can still refuse, for example
    /// while level requests are running or because of the chapter's type.
    /// </summary>
    public static bool CanNavigateToFiniteLevel(int venueId, int chapterId, int levelId) =>
        FindObstacle(new LevelPath(venueId, chapterId, levelId)) is null;

    /// <summary>Opens the intro of a level, or the chapter menu when no level is given.</summary>
    public static void NavigateFromMapToVenue(
        LevelSelection levelSelection, Action<bool>? onNavigationCompleted = null)
    {
        // An infinite level is chosen by the selector, so the path is not used. For an episode
        // chapter the type is rewritten to episode, which keeps NavigateFromMapToVenueGeneric from
        // sending the request back here.
        if (levelSelection.type == Level.LevelType.infinite)
            InfiniteQuickPlayLevelSelector.Instance.NavigateToMapThenIntro(onNavigationCompleted);
        else if (levelSelection.path.IsLevelIdDefined && StaticConfigController.Instance.GetChapterByIds(
            levelSelection.path.venueId, levelSelection.path.chapterId) is { type: ChapterType.Episode })
            NavigateFromMapToVenueGeneric(
                new LevelSelection(levelSelection.path, Level.LevelType.episode), onNavigationCompleted);
        else
            NavigateFromMapToFiniteVenue(levelSelection.path, onNavigationCompleted);
    }

    /// <summary>Opens a venue or a level of any type.</summary>
    public static void NavigateFromMapToVenueGeneric(
        LevelSelection levelSelection, Action<bool>? onNavigationCompleted = null)
    {
        var path = levelSelection.path;
        switch (levelSelection.type)
        {
            case Level.LevelType.vip:
                NavigateToVIPLevelIntroAndRemovePopups(onNavigationCompleted);
                break;
            // An episode that is no longer active falls through to the next case and opens like a
            // single level.
            case Level.LevelType.episode when EpisodeLevelUtils.IsActiveEpisodeChapter(path.venueId, path.chapterId):
                NavigateToEpisodeLevelIntroAndRemovePopups(path, onNavigationCompleted);
                break;
            case Level.LevelType.episode:
                NavigateToLevelIntroAndRemovePopups(path, onNavigationCompleted);
                break;
            // Compares the numeric order of the enum, so inserting or moving a level type changes
            // what gets here. Types above vve match no case unless listed earlier.
            case <= Level.LevelType.vve:
                NavigateFromMapToVenue(levelSelection, onNavigationCompleted);
                break;
        }
    }

    /// <summary>
    /// Opens the intro of a level of any type. Does nothing, without a callback, for an undefined path.
    /// </summary>
    public static void NavigateToLevelIntroAndRemovePopups(
        LevelPath forSpecificLevel, Action<bool>? onNavigationCompleted = null)
    {
        if (!forSpecificLevel.IsDefined)
            return;
        var finish = InvokeUtils.Once(onNavigationCompleted);
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
            {
                finish(false);
                return;
            }
            AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
            var selection = LevelSelectionController.Instance;
            // Must come before CallLevelInit, whose arguments read SelectedLevelType from this
            // selection.
            selection.SelectLevelPath(forSpecificLevel);
            LevelConfigController.Instance.CallLevelInit(
                forSpecificLevel, selection.SelectedLevelType, null,
                (_, _) => TryToPushScene(ScenePaths.kLevelIntro, () => finish(true), () => finish(false)),
                (_, _, _) => finish(false));
        });
    }

    /// <summary>Opens the chapter menu, the venue's store from there, and then removes the menu.</summary>
    public static void NavigateFromMapToVenueStore(
        ChapterPath chapterPath, Action<bool>? onNavigationCompleted = null) =>
        NavigateFromMapToVenue(new LevelSelection(chapterPath, 0, Level.LevelType.unknown), hasArrived =>
        {
            if (hasArrived)
                VenueStoreManager.Instance.OpenVenueStoreModal(
                    VenueStoreUtils.FromScene.kDeepLink,
                    newStarEarned: false,
                    _ =>
                    {
                        // The player came from the town and returns there.
                        SceneManager.Instance.PopScene(ScenePaths.kChapterMenu, allowWhenTransitioning: true);
                        // The pop is only started, not awaited, so the menu may still be closing
                        // when the caller is told.
                        onNavigationCompleted?.Invoke(true);
                    },
                    () => onNavigationCompleted?.Invoke(false));
            else
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
        });

    /// <summary>Blocks taps on the map meanwhile.</summary>
    public static void NavigateFromMapToFiniteVenue(LevelPath levelPath, Action<bool>? onNavigationCompleted = null)
    {
        // A map that loads on the way was not paused, and must not be resumed.
        var holdsMap = IsSceneLoadedAtIndex(ScenePaths.kMap, 0);
        // All branches below report through this, so that the map is enabled again whichever one
        // is taken.
        var finish = InvokeUtils.Once<bool>(Finish);
        if (holdsMap)
            MapSceneManager.PushDisable(MapQueuePauseSource.DeepLinkHelperGotoFiniteVenue);
        // Comes first, so that the following checks deal only with places that exist and are
        // unlocked.
        if (FindObstacle(levelPath) is { } obstacle)
        {
            DebugUtils.LogError($"DeepLinkHelper: {obstacle}", maxRepetitions: 1);
            finish(false);
        }
        else if (LevelConfigController.Instance.IsExecutingRequests())
        {
            // The branches below may start a level request of their own, so this one is refused,
            // without a log entry.
            finish(false);
        }
        else if (FindEvent(levelPath) is { } eventInstance)
        {
            // Must precede FindWhyNotStory, which turns down event chapters. With an active event,
            // a level of a NIPEvent chapter gets here; without one, it is refused there with a
            // logged reason.
            NavigateToEventLevelSelectAndRemovePopups(eventInstance, levelPath, finish);
        }
        else if (FindWhyNotStory(levelPath) is { } reason)
        {
            DebugUtils.LogError($"DeepLinkHelper: {reason}", maxRepetitions: 1);
            finish(false);
        }
        else if (levelPath.IsLevelIdDefined)
        {
            OpenLevelIntro(levelPath, finish);
        }
        else
        {
            OpenChapterMenu(levelPath, finish);
        }

        void Finish(bool hasArrived)
        {
            // The map takes taps again before the callback runs, so the callback may start another
            // navigation.
            if (holdsMap)
                MapSceneManager.PopDisable(MapQueuePauseSource.DeepLinkHelperGotoFiniteVenue);
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);
        }
    }

    /// <summary>
    /// Opens the intro of an unlocked level of the story, or of a restaurant that was bought, over the current screen.
    /// </summary>
    public static void OpenLevelIntroHere(LevelPath path, Action<bool> onOpened)
    {
        // Neither locks nor level type are checked here; that is up to the caller. Selecting comes
        // first because SelectedLevelType is read next.
        SelectAndSave(path);
        LevelConfigController.Instance.CallLevelInit(
            path, LevelSelectionController.Instance.SelectedLevelType, null,
            (_, _) => TryToPushScene(ScenePaths.kLevelIntro, () => onOpened(true), () => onOpened(false)),
            (_, _, _) => onOpened(false));
    }

    private static void OpenChapterMenu(LevelPath path, Action<bool> finish)
    {
        // The menu needs a complete path: 4/0/0 selects 4/1/1, and 4/3/0 selects 4/3/1. It is
        // saved only once the map is reached, so a failed navigation leaves the saved place alone.
        var first = new LevelPath(path.venueId, Math.Max(path.chapterId, 1), 1);
        OpenOverMap(ScenePaths.kChapterMenu, () => SelectAndSave(first), finish);
    }

    private static void OpenLevelIntro(LevelPath path, Action<bool> finish)
    {
        // Unlike in OpenChapterMenu, the choice is saved at once and stays saved if the request
        // fails.
        SelectAndSave(path);
        LevelConfigController.Instance.CallLevelInit(
            path, Level.LevelType.story, null,
            // The selection may change on the way to the map.
            (_, answer) => OpenOverMap(
                ScenePaths.kLevelIntro,
                () => LevelSelectionController.Instance.OverrideSelectedLevel((LevelInitResponse)answer),
                finish),
            (_, _, _) => finish(false));
    }

    private static void OpenOverMap(AssetPath scenePath, Action select, Action<bool> finish) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
            {
                finish(false);
                return;
            }
            // Runs after the map is reached and right before the push, so that the new scene finds
            // this selection.
            select();
            TryToPushScene(scenePath, () => finish(true), () => finish(false));
        });

    private static void SelectAndSave(LevelPath path)
    {
        LevelSelectionController.Instance.SelectLevelPath(path);
        // Saved separately from the controller's selection; both must be set to the same place.
        var saves = LocalSaveManager.Instance;
        (saves.SelectedVenue, saves.SelectedChapter, saves.SelectedLevel) = path;
    }

    /// <summary>Returns null when the place exists and is unlocked.</summary>
    private static string? FindObstacle(LevelPath path)
    {
        // Checks from the outside in and returns the first obstacle: if venue 3 is locked, its
        // chapter and level are not looked at. The validity check also ensures that a given level
        // has a chapter, which the last message relies on.
        var (venue, chapter, level) = path;
        if (!IsValidVenueLink(venue, chapter, level))
            return $"asking to navigate to venue/chapter/level '{venue}/{Name(chapter)}/{Name(level)}' which does not "
                + $"exist! {Ignored}";
        if (!LevelSelectionController.IsVenueUnlocked(venue))
            return Locked("");
        if (chapter > 0 && !LevelSelectionController.IsFiniteChapterUnlocked(venue, chapter))
            return Locked($" and chapter with id {chapter}");
        if (level > 0 && !LevelSelectionController.IsFiniteLevelUnlocked(path))
            return Locked($",chapter with id {chapter} and level with id {level}");
        return null;

        static string Name(int id) => id < 1 ? "<N/A>" : id.ToString();

        // The text goes between venue and verdict: for venue 5 and chapter 2 it reads "venue with
        // id '5' and chapter with id 2 which is not unlocked!".
        string Locked(string within) =>
            $"asking to navigate to venue with id '{venue}'{within} which is not unlocked! {Ignored}";
    }

    /// <summary>Returns the active event with this level, or null for a story level.</summary>
    private static LTEventInstance? FindEvent(LevelPath path)
    {
        // The level is checked before the chapter, since the chapter's type would not reveal a vve
        // level.
        var config = StaticConfigController.Instance;
        // These levels belong to story chapters.
        if (config.GetLevelById(path) is { type: Level.LevelType.vve })
            return LTEventUtils.GetFirstActiveEventInstanceForVVELevel(path);
        return config.GetChapterByIds(path.venueId, path.chapterId) is { type: ChapterType.NIPEvent or ChapterType.Cooking }
            ? LTEventUtils.GetFirstActiveEventInstanceForChapter(path.chapterPath)
            : null;
    }

    /// <summary>Returns null for a story level. Others have their own screens.</summary>
    private static string? FindWhyNotStory(LevelPath path)
    {
        // A lookup that finds nothing does not match these patterns and so raises no objection.
        // That lets a link with only a venue through to the chapter menu.
        var (venue, chapter, level) = path;
        var config = StaticConfigController.Instance;
        if (config.GetChapterByIds(venue, chapter) is { type: not ChapterType.Story and var type })
            return $"navigating to chapter '{chapter}' in venue '{venue}' of type '{type}' is not allowed at this "
                + "time!";
        if (config.GetLevelById(path) is { type: not Level.LevelType.story })
            return $"navigating directly to level '{level}', chapter '{chapter}' in venue '{venue}' is "
                + "disallowedbecause it is not a regular story level! For vip levels they, should only be available "
                + "from the VIP level select screen.";
        return null;
    }
}
