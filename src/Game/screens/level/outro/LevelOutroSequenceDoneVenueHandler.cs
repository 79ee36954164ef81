using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// After a shift comes the store of the venue and then the town, and from there the same level again for whoever has
/// asked for that.
/// </summary>
public class LevelOutroSequenceDoneVenueHandler : ILevelOutroSequenceDoneHandler
{
    /// <summary>Seconds that an event must go on, or the player finds only its end in the store.</summary>
    private const double LeastTimeLeft = 10;

    private protected static LevelSelectionController Selection => LevelSelectionController.Instance;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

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

    protected virtual void InitNextPossibleLevel()
    {
        if (LTEventUtils.GetLastLevelEventInstance() is { } instance)
        {
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
            MapCameraManager.Instance.CameraPanZoomToAndOpenNIPEventArea(
                instance.eventId, result => OnEventHomeAnswered(instance, result));
        }
        else if (VIPUtils.WasInVIPLevel())
        {
            OpenNextVIPLevel();
        }
        else if (VovadazTreasureManager.Instance.WasInVovadazLevel())
        {
            OpenNextVovadazLevel();
        }
        else
        {
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
            if (EpisodeLevelUtils.WasInEpisodeLevel())
                OpenNextEpisodeLevel(Selection.LastLevelPlayed.path);
            else
                MapEnteredEvent.Post();
        }
    }

    /// <summary>Leads to the levels of an event that has a reward to collect.</summary>
    /// <returns>Whether it does.</returns>
    protected virtual bool OpenEventLevelSelectIfReward(LTEventInstance instance, MapQueuePauseSource source)
    {
        if (LTEventUtils.IsEventEnded(instance, Now) || EventLevelSelectModal.GetRewardLevelId() < 1)
            return false;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        LTEventManager.Instance.GetSuggestedNextLevel(instance.instanceId, (succeeded, _, level) =>
        {
            if (succeeded)
                EventLevelSelectModal.OpenForEvent(instance, level, _ => queue.Unpause(source));
            else
                queue.Unpause(source);
        });
        return true;
    }

    protected virtual void NavigateToRetryLevel(LevelSelection selection)
    {
        if (LTEventUtils.GetLastLevelEventInstance() is not { } instance)
        {
            NavigateToVenue(selection);
            return;
        }
        if (!instance.IsActive(Now))
        {
            MapEnteredEvent.Post();
            return;
        }
        Selection.SelectLevelPath(selection.path);
        MapCameraManager.Instance.CameraPanZoomToAndOpenNIPEventArea(instance.eventId, result =>
        {
            if (result == LTHomeModalOpenResult.Opened)
                EventLevelSelectModal.OpenForEvent(instance, selection.path, null);
        });
    }

    /// <summary>A story that waits to be told comes first.</summary>
    private protected static bool CanGoOnFrom(LTHomeModalOpenResult result) =>
        result == LTHomeModalOpenResult.Opened
        && !MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.QuestCutscene);

    private static bool CanVisitStore()
    {
        var treasure = VovadazTreasureManager.Instance;
        var endless = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
        return !(treasure.IsInVovadazLevel() && treasure.IsDigIsReadyToClaim())
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.SkipVenueStoreFromOutro)
            && !(VIPUtils.WasInVIPLevel() && VIPManager.Instance.GetEventTimeLeft(Now) <= LeastTimeLeft)
            && !(LTEventUtils.GetLastLevelEventInstance() is { } instance
                && instance.GetTimeLeft(Now) <= LeastTimeLeft)
            && !(Selection.SelectedLevelType == Level.LevelType.infinite
                && Selection.GetSelectedVenueId() != endless.path.venueId);
    }

    /// <summary>A scene that will not go must not keep the player.</summary>
    private void PopOutro(Action then) =>
        SceneManager.Instance.PopScene(ScenePaths.kLevelOutro, allowWhenTransitioning: true, _ => then(), GoToMap);

    /// <summary>Neither must a store that does not open.</summary>
    private void OpenStore(bool hasNewStar)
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

    private void OnVenueStoreClosed()
    {
        VenueStoreView.OnClosePressedEvent -= OnVenueStoreClosed;
        // The clothes of the cook are offered once, on the way out.
        SuperHelperChefUtil.OpenPurchaseModalIfNotViewed(Selection.GetSelectedVenueId(), _ => GoToMap());
    }

    private void GoToMap() => SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);

    private void OnMapAfterLevel(Scene scene)
    {
        Selection.DeselectVenue();
        MusicManager.Instance.TweenMusicVolume(1, 0.5f);
        SwrveManager.Instance.LogInAppPlacementEvent("Map.AfterLevel");
        SwrveMapContentManager.Instance.QueuePlacementEvent("SmartMap.AfterLevel");
        if (LevelOutroController.Instance.WillRetryLevel)
        {
            NavigateToRetryLevel(Selection.LastLevelPlayed);
            return;
        }
        if (IsNextLevelShown())
            PlacementUtils.CountInFreeLane(Now);
        InitNextPossibleLevel();
    }

    /// <summary>After a level of the story the player chooses himself where to go.</summary>
    private static bool IsNextLevelShown() =>
        LTEventUtils.GetLastLevelEventInstance() is not null || VIPUtils.WasInVIPLevel()
        || VovadazTreasureManager.Instance.WasInVovadazLevel() || EpisodeLevelUtils.WasInEpisodeLevel();

    private static void OpenNextVIPLevel()
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroOpenVIPLevelIntro;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        VIPLevelIntro.Open(isOpen =>
        {
            queue.Unpause(source);
            MusicManager.Instance.MapMusicTransitionAllowed = true;
            if (!isOpen)
                MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        });
    }

    /// <summary>Its intro shows what the biscuits of this one have brought.</summary>
    private static void OpenNextVovadazLevel()
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroOpenIQPLevelSelect;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        InfiniteQuickPlayLevelSelector.Instance.TryInitLevel(isOpen =>
        {
            queue.Unpause(source);
            MusicManager.Instance.MapMusicTransitionAllowed = true;
            if (!isOpen)
                MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        });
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

    private static void NavigateToVenue(LevelSelection selection)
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

    /// <summary>A new record is shown on the leaderboard first.</summary>
    private void OnEventHomeAnswered(LTEventInstance instance, LTHomeModalOpenResult result)
    {
        const MapQueuePauseSource board = MapQueuePauseSource.LevelOutroOpenNIPEventLeaderboard;
        const MapQueuePauseSource levels = MapQueuePauseSource.LevelOutroOpenNIPEventLevelSelect;
        if (CanGoOnFrom(result) && LevelOutroController.Instance.AchievedNewHighScore)
        {
            var queue = MapContentQueue.Instance!;
            queue.Pause(board);
            LeaderboardModal.Open(instance, () =>
            {
                queue.Unpause(board);
                OpenEventLevelSelectIfReward(instance, levels);
            });
        }
        else if (CanGoOnFrom(result))
        {
            OpenEventLevelSelectIfReward(instance, levels);
        }
        MapEnteredEvent.Post();
    }
}
