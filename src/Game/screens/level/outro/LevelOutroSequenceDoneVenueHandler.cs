using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// After a shift comes the store of the venue and then the town, and from there the same level again for whoever has
/// asked for that.
/// </summary>
public sealed class LevelOutroSequenceDoneVenueHandler : ILevelOutroSequenceDoneHandler
{
    /// <summary>Seconds that an event must go on, or the player finds only its end in the store.</summary>
    private const double LeastTimeLeft = 10;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>A quit level has no outro scene.</summary>
    public void Start(
        LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount)
    {
        var wasQuit = sequenceMode == LevelOutroController.SequenceMode.Quit;
        var hasNewStar = !wasQuit && currentWinConditionCount > prevWinConditionCount;
        var hasPassedLastVIPLevel = VIPUtils.IsInVIPLevel() && VIPUtils.IsLastLevel(VIPUtils.GetCurrentLevel())
            && currentWinConditionCount > 0 && !wasQuit;
        if (VIPUtils.WasInVIPLevel())
            MusicManager.Instance.MapMusicTransitionAllowed = false;

        var visitsStore = !hasPassedLastVIPLevel && CanVisitStore();
        if (!SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro))
            GoOn();
        else if (visitsStore)
            PopOutro(GoOn);
        else
            SceneManager.Instance.BehindCurtain(ScenePaths.kMap, () => PopOutro(GoOn));

        void GoOn()
        {
            if (visitsStore)
                OpenStore(hasNewStar);
            else
                GoToMap();
        }
    }

    private static bool CanVisitStore()
    {
        var treasure = VovadazTreasureManager.Instance;
        var endless = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
        return !(treasure.IsInVovadazLevel() && treasure.IsDigIsReadyToClaim())
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.SkipVenueStoreFromOutro)
            && !(VIPUtils.WasInVIPLevel() && VIPManager.Instance.GetEventTimeLeft(Now) <= LeastTimeLeft)
            && !(LTEventUtils.GetLastLevelEventInstance() is { } instance
                && (instance.endDate - Now).TotalSeconds <= LeastTimeLeft)
            && !(Selection.SelectedLevelType == Level.LevelType.infinite
                && Selection.GetSelectedVenueId() != endless.path.venueId);
    }

    /// <summary>A scene that will not go must not keep the player.</summary>
    private static void PopOutro(Action then) =>
        SceneManager.Instance.PopScene(ScenePaths.kLevelOutro, allowWhenTransitioning: true, _ => then(), GoToMap);

    /// <summary>Neither must a store that does not open.</summary>
    private static void OpenStore(bool hasNewStar)
    {
        if (SceneManager.Instance.IsTransitioning)
        {
            GoToMap();
            return;
        }
        VenueStoreView.OnClosePressedEvent += OnVenueStoreClosed;
        VenueStoreManager.Instance.OpenVenueStoreModal(
            VenueStoreUtils.FromScene.kLevelOutro, hasNewStar, onFail: OnVenueStoreClosed);
    }

    private static void OnVenueStoreClosed()
    {
        VenueStoreView.OnClosePressedEvent -= OnVenueStoreClosed;
        // The clothes of the cook are offered once, on the way out.
        SuperHelperChefUtil.OpenPurchaseModalIfNotViewed(Selection.GetSelectedVenueId(), static _ => GoToMap());
    }

    private static void GoToMap() => SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);

    private static void OnMapAfterLevel(Scene scene)
    {
        Selection.DeselectVenue();
        MusicManager.Instance.TweenMusicVolume(1, 0.5f);
        SwrveManager.Instance.LogInAppPlacementEvent("Map.AfterLevel");
        SwrveMapContentManager.Instance.QueuePlacementEvent("SmartMap.AfterLevel");
        if (LevelOutroController.Instance.WillRetryLevel)
            NavigateToRetryLevel(Selection.LastLevelPlayed);
        else
            InitNextPossibleLevel();
    }

    [Unbuilt("events")]
    [Unbuilt("endless")]
    private static void InitNextPossibleLevel()
    {
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        if (EpisodeLevelUtils.WasInEpisodeLevel())
            OpenNextEpisodeLevel(Selection.LastLevelPlayed.path);
        else
            MapEnteredEvent.Post();
    }

    /// <summary>An episode that is over leaves the other goals of its restaurant.</summary>
    private static void OpenNextEpisodeLevel(LevelPath last)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroOpenEpisodeLevelIntro;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        if (EpisodeLevelUtils.IsActiveEpisodeChapter(last.venueId, last.chapterId))
            EpisodeLevelUtils.OpenLevelIntro(_ => queue.Unpause(source));
        else
            DeepLinkHelper.NavigateFromMapToFiniteVenue(FindStoryLevel(last.venueId), _ => queue.Unpause(source));
    }

    private static LevelPath FindStoryLevel(int venueId) =>
        VenueProgressUtils.FindLevelToEarnStars(
            venue => venue.id == venueId,
            VenueProgressUtils.StoryChaptersOnlyFilter, VenueProgressUtils.StoryLevelsOnlyFilter)?.Path
        ?? new LevelPath(venueId, 0, 0);

    [Unbuilt("events")]
    private static void NavigateToRetryLevel(LevelSelection selection)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroNavigateFromMapToVenue;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        if (StaticConfigController.Instance.GetChapterByIds(selection.path.venueId, selection.path.chapterId)
            is { type: ChapterType.Episode })
            DeepLinkHelper.NavigateFromMapToVenueGeneric(
                new LevelSelection(selection.path, Level.LevelType.episode), _ => queue.Unpause(source));
        else
            DeepLinkHelper.NavigateFromMapToVenue(selection, _ => queue.Unpause(source));
    }
}
