using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// After a regular shift: opens the venue's store, then the town, and from there the same level again if the player
/// chose a replay.
/// </summary>
public class LevelOutroSequenceDoneVenueHandler : ILevelOutroSequenceDoneHandler
{
    /// <summary>
    /// Minimum remaining seconds of an event for opening its store, which would otherwise only show that the event has
    /// ended.
    /// </summary>
    private const double MinTimeLeft = 10;

    private protected static LevelSelectionController Selection => LevelSelectionController.Instance;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Starts the sequence. There is no outro scene for a level that was quit.</summary>
    public void Start(
        LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount)
    {
        var wasQuit = sequenceMode == LevelOutroController.SequenceMode.Quit;
        var hasNewStar = !wasQuit && currentWinConditionCount > prevWinConditionCount;
        var hasPassedLastVIPLevel = VIPUtils.IsInVIPLevel() && VIPUtils.IsLastLevel(VIPUtils.GetCurrentLevel())
            && currentWinConditionCount > 0 && !wasQuit;
        if (VIPUtils.WasInVIPLevel())
            MusicManager.Instance.MapMusicTransitionAllowed = false;

        var outro = LevelOutroController.Instance;
        // Who closes the result wants to see the town, whose button shows that a scene waits.
        if (outro.HasClosedResult)
            MapContentQueue.News.RefuseStory();
        // The player has chosen to go straight to a level or the town.
        SkipStore(
            outro.WillSkipStore || outro.WillBuild
            || !(outro.WillPlayOn ? VenueStoreManager.HasTutorial : outro.WillVisitStore || outro.HasNewUpgrades));
        // The player has chosen the button that leads there.
        var goesToEvent = !wasQuit && outro is { CanRetryLevel: true, WillPlayOn: false }
            && LTEventUtils.GetLastLevelEventInstance() is not null;
        var visitsStore = !hasPassedLastVIPLevel && !goesToEvent && CanVisitStore();
        // The store has this offer too. Between the shifts of an event, it would only be in the way.
        var offersOutfit = !visitsStore && !IsNextLevelShown() && outro is { WillPlayOn: false, WillStayInTown: false }
            && SuperHelperChefUtil.CanOffer(Selection.GetSelectedVenueId());
        if (!SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro))
            GoOn();
        else if (visitsStore)
            OpenStore(hasNewStar);
        else if (outro.WillPlayNextLevel)
            OpenNextLevelOverResult(outro);
        else if (offersOutfit)
            PopOutro(GoOn);
        else
            SceneManager.Instance.BehindCurtain(ScenePaths.kMap, () => PopOutro(GoOn));

        void GoOn()
        {
            if (visitsStore)
                OpenStore(hasNewStar);
            else if (offersOutfit)
                OfferOutfit();
            else
                GoToMap();
        }
    }

    /// <summary>Leads from the next level's window, which the player has closed, to the town.</summary>
    public static void LeaveResult()
    {
        LevelOutroController.Instance.WillStayInTown = true;
        new LevelOutroSequenceDoneVenueHandler().GoToMap();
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

    /// <summary>Opens the event’s level selection after a new goal, or if there is a reward to collect.</summary>
    /// <returns>Whether it is opened.</returns>
    protected virtual bool OpenEventLevelSelectIfReward(LTEventInstance instance, MapQueuePauseSource source)
    {
        if (LTEventUtils.IsEventEnded(instance, Now)
            || EventLevelSelectModal.GetRewardLevelId() < 1 && LevelOutroController.Instance.WinConditionsMetThisLevel < 1)
            return false;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        // The home screen has asked while the player looked at the leaderboard.
        if (NIPEventHomeModal.s_CurrentInstance is var home && home != null && home.SuggestedLevel.IsDefined)
            Open(succeeded: true, instance.instanceId, home.SuggestedLevel);
        else
            LTEventManager.Instance.GetSuggestedNextLevel(instance.instanceId, Open);
        return true;

        void Open(bool succeeded, int instanceId, LevelPath level)
        {
            if (succeeded)
                EventLevelSelectModal.OpenForEvent(instance, level, _ => queue.Unpause(source));
            else
                queue.Unpause(source);
        }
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
            if (result != LTHomeModalOpenResult.Opened)
                return;
            const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroOpenNIPEventLevelSelect;
            var queue = MapContentQueue.Instance!;
            queue.Pause(source);
            EventLevelSelectModal.OpenForEvent(instance, selection.path, _ => queue.Unpause(source));
        });
    }

    /// <summary>Returns whether the event's screen is open and no quest scene is waiting.</summary>
    private protected static bool CanGoOnFrom(LTHomeModalOpenResult result) =>
        result == LTHomeModalOpenResult.Opened
        && !MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.QuestCutscene);

    /// <summary>Returns whether the leaderboard comes before the levels.</summary>
    private protected static bool IsLeaderboardDue(LTHomeModalOpenResult result) =>
        CanGoOnFrom(result) && LevelOutroController.Instance.IsLeaderboardDue;

    /// <summary>Changes nothing during a tutorial, which decides for itself.</summary>
    private static void SkipStore(bool isSkipped)
    {
        if (!TutorialManager.Instance.InTutorialMode)
            TutorialState.SetStateVariableValue(TutorialState.SkipVenueStoreFromOutro, isSkipped);
    }

    private static bool CanVisitStore()
    {
        var treasure = VovadazTreasureManager.Instance;
        var endless = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
        return !(treasure.IsInVovadazLevel() && treasure.IsDigIsReadyToClaim())
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.SkipVenueStoreFromOutro)
            && !(VIPUtils.WasInVIPLevel() && VIPManager.Instance.GetEventTimeLeft(Now) <= MinTimeLeft)
            && !(LTEventUtils.GetLastLevelEventInstance() is { } instance
                && instance.GetTimeLeft(Now) <= MinTimeLeft)
            && !(Selection.SelectedLevelType == Level.LevelType.infinite
                && Selection.GetSelectedVenueId() != endless.path.venueId);
    }

    /// <summary>
    /// Opens the next level's window at once. The story waits for the next visit to the town.
    /// </summary>
    private void OpenNextLevelOverResult(LevelOutroController outro)
    {
        Selection.DeselectVenue();
        DeepLinkHelper.OpenLevelIntroHere(outro.NextLevel, hasArrived =>
        {
            if (hasArrived)
                outro.WillPlayNextLevel = false;
            else
                GoToMap();
        });
    }

    /// <summary>Closes the outro. If that fails, the player still gets to the town.</summary>
    private void PopOutro(Action then) =>
        SceneManager.Instance.PopScene(ScenePaths.kLevelOutro, allowWhenTransitioning: true, _ => then(), GoToMap);

    /// <summary>
    /// Opens the store over the result, so that the next level can follow without the town. If that fails, the player still
    /// gets to the town.
    /// </summary>
    private void OpenStore(bool hasNewStar)
    {
        if (SceneManager.Instance.IsTransitioning)
        {
            GoToMap();
            return;
        }
        var outro = LevelOutroController.Instance;
        outro.HasLeftResult = true;
        PlayOnAfterStore(outro);
        VenueStoreView.OnClosePressedEvent += OnVenueStoreClosed;
        VenueStoreManager.Instance.OpenVenueStoreModal(
            VenueStoreUtils.FromScene.kLevelOutro, hasNewStar,
            scene =>
            {
                var store = SceneUtils.GetComponentInScene<VenueStoreView>(scene);
                if (outro.WillPlayOn && store != null)
                    store.ShowWayOn(
                        outro.WillPlayNextLevel ? Phase.NameNextLevel : static label => label.Localize("Outro:Retry"),
                        () => (outro.WillPlayNextLevel, outro.WillRetryLevel, outro.WillStayInTown) = (false, false, true));
                if (SceneUtils.GetComponentInScene<VenueStoreUpgradesView>(scene) is var list && list != null)
                    list.GuestsWithNewCard = outro.GuestsWithNewCard;
            },
            OnVenueStoreClosed);
    }

    private void OnVenueStoreClosed()
    {
        VenueStoreView.OnClosePressedEvent -= OnVenueStoreClosed;
        MapContentQueue.News.RefuseOffers();
        var outro = LevelOutroController.Instance;
        if (outro.WillPlayNextLevel && SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro))
            OpenNextLevelOverResult(outro);
        else
            GoToMap();
    }

    /// <summary>
    /// The upgrades are for another try or the next level. Who has repeated an old level continues with the first new one.
    /// </summary>
    private static void PlayOnAfterStore(LevelOutroController outro)
    {
        if (Selection.SelectedLevelType != Level.LevelType.story && !outro.NextLevel.IsDefined
            || !outro.FollowsStory || !outro.WillStayInTown || outro.WillBuild)
            return;
        outro.WillPlayNextLevel = outro.NextLevel.IsDefined;
        if (StaticConfigController.Instance.GetLevelById(outro.NextLevel) is { type: Level.LevelType.story } next
            && PlayerDataController.Instance.GetNumWinConditionsMet(next) > 0
            && VenueProgressUtils.FindLevelToEarnStars(
                null, VenueProgressUtils.StoryChaptersOnlyFilter, VenueProgressUtils.StoryLevelsOnlyFilter) is { } first)
            outro.NextLevel = first.Path;
        outro.WillRetryLevel = !outro.WillPlayNextLevel && outro.CanRetryLevel;
        outro.WillStayInTown = !outro.WillPlayOn;
    }

    /// <summary>Offers the helper's outfit once, on the way to the town.</summary>
    private void OfferOutfit() =>
        SuperHelperChefUtil.OpenPurchaseModalIfNotViewed(Selection.GetSelectedVenueId(), _ => GoToMap());

    private void GoToMap()
    {
        if (IsNextLevelShown())
        {
            MapCurtain.ExpectLevel();
            MapContentQueue.News.RefuseStory();
        }
        SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);
    }

    private void OnMapAfterLevel(Scene scene)
    {
        SkipStore(false);
        Selection.DeselectVenue();
        MusicManager.Instance.TweenMusicVolume(1, 0.5f);
        SwrveManager.Instance.LogInAppPlacementEvent("Map.AfterLevel");
        SwrveMapContentManager.Instance.QueuePlacementEvent("SmartMap.AfterLevel");
        var outro = LevelOutroController.Instance;
        // The player has clicked where to go, so that nothing else opens on the way.
        if (outro.WillPlayOn || outro.WillBuild)
            MapContentQueue.CountNews();
        if (outro.WillPlayOn)
        {
            if (outro.WillRetryLevel)
                NavigateToRetryLevel(Selection.LastLevelPlayed);
            else
                NavigateToVenue(new LevelSelection(outro.NextLevel, Level.LevelType.story));
            return;
        }
        if (outro.WillStayInTown)
        {
            MusicManager.Instance.MapMusicTransitionAllowed = true;
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
            MapEnteredEvent.Post();
            if (outro.WillBuild)
                AfterStory(ContentType.AutoShowProgressModal, Build);
            return;
        }
        if (IsNextLevelShown())
            MapContentQueue.CountNews();
        AfterDueStory(InitNextPossibleLevel);
    }

    /// <summary>Returns whether the next level opens by itself. After a story level the player chooses.</summary>
    private static bool IsNextLevelShown() => !LevelOutroController.Instance.WillStayInTown
        && (LTEventUtils.GetLastLevelEventInstance() is not null || VIPUtils.WasInVIPLevel()
            || VovadazTreasureManager.Instance.WasInVovadazLevel() || EpisodeLevelUtils.WasInEpisodeLevel());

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

    /// <summary>Opens the next quick-play level, whose intro shows what this shift's biscuits have earned.</summary>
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

    /// <summary>
    /// Opens the next level of the episode. If the episode is over, opens the restaurant's other goals.
    /// </summary>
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

    /// <summary>
    /// Opens what the story builds next, past the list of quests. A party has no window of its own and would be paid at
    /// once, so that the list shows its price first.
    /// </summary>
    private static void Build()
    {
        LevelOutroController.Instance.WillBuild = false;
        var quest = QuestUtils.FindQuestToBuild();
        if (quest is { IsValid: true, type: not QuestType.SpendXStarsToUnlockVenueYChapterZ })
            QuestControllers.GetForQuest(quest).PerformDeepLink(quest);
        else
            ProgressModal.Show(ProgressModal.Tab.Quests);
    }

    /// <summary>
    /// Runs an action in town, after the scenes and rewards of quests that the shift has completed, if there are any.
    /// </summary>
    internal static void AfterDueStory(Action action)
    {
        if (QuestIntroOutroController.Instance is { StartsQuests: true } story && story.IsQuestDue())
            AfterStory(ContentType.Unknown, action);
        else
            action();
    }

    /// <summary>Runs an action in town once no scene of the story is due and no lesson under way.</summary>
    private static void AfterStory(ContentType type, Action action, Action? onSkip = null)
    {
        var (story, tutorials) = (QuestIntroOutroController.Instance, TutorialManager.Instance);
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                type, action, onSkip,
                canConsumeCheck: () => MapContentQueueDefaultChecks.CanShowNewContent() && !story.IsQuestDue()
                    && tutorials is { InTutorialMode: false, InPendingTutorialMode: false }),
            addToFront: true);
    }

    private static void NavigateToVenue(LevelSelection selection)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroNavigateFromMapToVenue;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        DeepLinkHelper.NavigateFromMapToVenue(selection, GoOn);

        void GoOn(bool hasArrived)
        {
            LevelOutroController.Instance.WillPlayNextLevel = false;
            queue.Unpause(source);
        }
    }

    /// <summary>Shows the leaderboard first when it has news.</summary>
    private void OnEventHomeAnswered(LTEventInstance instance, LTHomeModalOpenResult result)
    {
        const MapQueuePauseSource board = MapQueuePauseSource.LevelOutroOpenNIPEventLeaderboard;
        const MapQueuePauseSource levels = MapQueuePauseSource.LevelOutroOpenNIPEventLevelSelect;
        if (IsLeaderboardDue(result))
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
