/*
 * Carries out the button of a quest to own a map item: build, speed up, acknowledge a finished
 * build, or earn the missing currency. PerformDeepLink picks the action, and the three that act on
 * the town first close the quest screens. Building is the longest path: it marks a story as in
 * progress, pauses the map queue during the selection, and then starts the next cutscene or
 * reopens the list where it was. Each way out must release the queue pause and leave
 * StoryInProgress to whatever runs next.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Button actions.</remarks>
public sealed partial class QuestController_OwnMapItem
{
    /// <summary>
    /// Shared by both pauses below, which never overlap: the first is released before the second is
    /// taken.
    /// </summary>
    private const MapQueuePauseSource PauseSource = MapQueuePauseSource.OwnMapItemQuestBuildDeepLink;

    /// <summary>Time in which the camera returns. The player has already seen the new building.</summary>
    private const float SecondsToReturn = 0.3f;

    public override ItemQuantity[]? PerformDeepLink(Quest quest)
    {
        var goal = GoalOf(quest);
        // Only the speed-up returns a balance change, as it is the only action here that spends at
        // once.
        switch (DetermineDeepLinkFunction(quest, goal))
        {
            case DeepLinkFunction.BuildMapItemGroup:
                PerformBuildMapItemGroupDeepLink(quest, goal);
                return null;
            case DeepLinkFunction.AccelerateMapItemGroupBuild:
                return PerformAccelerateMapItemGroupBuildDeepLink(quest, goal);
            case DeepLinkFunction.AcknowledgeMapItemGroupBuild:
                PerformAcknowledgeMapItemGroupBuildDeepLink(quest, goal);
                return null;
            case DeepLinkFunction.GotoLevelInVenue:
                PerformGotoLevelInVenueDeepLink(quest, goal);
                return null;
            default:
                DebugUtils.LogError(
                    "Should not be able to click deep link buttons when there is no deep link!", maxRepetitions: 1);
                return null;
        }
    }

    /// <summary>Closes the screens above the town. The callback always runs.</summary>
    private static void FadeOutQuestsUIOrNavigateToBaseMap(bool ensureBaseMap, Action onComplete)
    {
        var window = ProgressModal.CurrentInstance;
        // Without an open quest window, or when its fade cannot begin, the map is navigated to
        // directly, so onComplete still runs.
        if (window == null || !window.BeginFadeOutTransition(popOnComplete: true, AfterFade))
            GoToMap();

        void AfterFade()
        {
            // With ensureBaseMap false the action runs on whatever screen the fade uncovers. The
            // callers pass false for event quests.
            if (ensureBaseMap)
                GoToMap();
            else
                InvokeUtils.ProtectedInvoke(onComplete);
        }

        void GoToMap() =>
            DeepLinkHelper.NavigateToMapAndRemovePopups(_ => InvokeUtils.ProtectedInvoke(onComplete));
    }

    private static void PerformBuildMapItemGroupDeepLink(Quest quest, MapItemOrGroup goal)
    {
        var items = goal.group!.mapItems.Values;
        // Checked before any state changes, so this early return leaves no story flag or pause
        // behind.
        if (!items.Any(static item => item.isPlayerSelectable))
        {
            DebugUtils.LogError(
                $"Target 'MapItemGroup' for quest with id '{quest.id}' of type '{quest.type}' has no "
                + (items.Count == 0 ? "map items! Unable to build!" : "player selectable map items! Unable to build!"),
                maxRepetitions: 1);
            return;
        }
        // Stays set through the fade and the selection; the cancel and finish handlers clear it,
        // unless a cutscene takes over.
        SceneManager.Instance.StoryInProgress = true;
        var questId = quest.status!.id;
        var list = QuestsUI.CurrentInstance;
        // Read before the window fades, because the list and its scroll position go with it.
        var position = list == null ? 0 : list.SlotManager.Scrolled;
        FadeOutQuestsUIOrNavigateToBaseMap(!quest.IsLTEventQuest, () =>
        {
            if (MapContentQueue.InstanceExists)
                MapContentQueue.Instance!.Pause(PauseSource);
            MapSceneManager.Instance.BeginMapGroupSelection(
                goal.GroupId, goal.ItemId, questId, refreshQuestsOnSuccess: true, GroupTransition.TransitionSpeed.Full,
                result =>
                {
                    // Released before the result is handled, since OnMapItemSelectionFinished may
                    // pause with the same source again.
                    if (MapContentQueue.InstanceExists)
                        MapContentQueue.Instance!.Unpause(PauseSource);
                    OnMapItemSelected(quest, result, position);
                });
        });
    }

    /// <param name="position">Position of the list of quests, in which it opens again.</param>
    private static void OnMapItemSelected(Quest quest, SuccessFailCancel result, float position)
    {
        if (result is SuccessFailCancel.Failure or SuccessFailCancel.UserCancel)
        {
            OnMapItemSelectionCancelled();
            return;
        }
        // Fetched again by id, as the selection refreshes the quests and the captured one may be
        // outdated. The list reopens only if the quest cannot be finished or no cutscene starts;
        // the predicate admits a following quest only from the same special set.
        var now = QuestManager.Instance.GetQuestById(quest.id);
        if (!now.IsFinishable || !QuestIntroOutroController.Instance.TryStartOrFinishQuest(
            now, (next, _) => next.IsValid && next.config!.IsInSameSpecialQuestSetAs(quest.config!)))
            OnMapItemSelectionFinished(quest, position);
    }

    private static void OnMapItemSelectionFinished(Quest quest, float position)
    {
        // The quest's cutscene has already started, and continues the story by itself.
        if (QuestIntroOutroController.Instance.CurrentQuest.IsValid)
            return;
        var scenes = SceneManager.Instance;
        // The return is only for the plain map, or the map with the group selection directly above
        // it. Any other stack means that the player is elsewhere, so the story flag is cleared and
        // the list stays closed.
        if (scenes.GetNumScenes() != 1
            && (scenes.GetNumScenes() != 2 || scenes.GetSceneIndex(ScenePaths.kMapGroupSelect) != 1))
        {
            scenes.StoryInProgress = false;
            return;
        }
        // The town's buttons stay hidden, since the list is about to cover them.
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(PauseSource);
        // The pause spans the delay, so that no queued popup comes between the selection and the
        // list.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (MapContentQueue.InstanceExists)
                    MapContentQueue.Instance!.Unpause(PauseSource);
                // A cutscene may have started during the delay. It then owns the story flag, which
                // must not be cleared here.
                if (QuestIntroOutroController.Instance.CurrentQuest.IsValid)
                    return;
                scenes.StoryInProgress = false;
                // Checked again and more strictly than before the delay: by now the group
                // selection must be gone and the map be the only scene.
                if (scenes.GetNumScenes() != 1 || !scenes.IsTopLoadedScene(ScenePaths.kMap))
                    return;
                // Set before the window opens, so that the list can start at the old scroll
                // position.
                QuestManager.Instance.PositionInList = position;
                ProgressModal.ShowForQuest(quest);
            },
            SecondsToReturn);
    }

    /// <summary>
    /// Failure and cancelling end alike: the story flag is cleared and a progress modal that is
    /// still loaded is removed, even during a transition. The list is not reopened.
    /// </summary>
    private static void OnMapItemSelectionCancelled()
    {
        var scenes = SceneManager.Instance;
        scenes.StoryInProgress = false;
        if (scenes.IsSceneLoaded(ScenePaths.kProgressModal))
            scenes.PopScene(scenes.GetSceneIndex(ScenePaths.kProgressModal), allowWhenTransitioning: true);
    }

    private static ItemQuantity[]? PerformAccelerateMapItemGroupBuildDeepLink(Quest quest, MapItemOrGroup goal)
    {
        var cost = AccelerateCostOf(goal);
        if (!PlayerDataUtils.CanAffordCost(cost))
        {
            // The icon loads first and the offer opens from its callback. Null is returned because
            // nothing has been spent.
            IconUtils.LoadSpriteAsync(
                new AssetInfo("bundle_character_icons", "icon_construction_speedup"),
                icon => StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
                    cost, $"mapgroup{goal.GroupId}_accelerate", icon, null));
            return null;
        }
        FadeOutQuestsUIOrNavigateToBaseMap(
            !quest.IsLTEventQuest, () => MapManager.Instance.AccelerateGroupBuild(goal.GroupId, Refresh));
        // Returned at once, before the fade ends and the build is sped up, so that the slot can
        // show the change: a cost of 5 is reported as -5.
        return ItemQuantity.NegateQuantities(cost);
    }

    private static void PerformAcknowledgeMapItemGroupBuildDeepLink(Quest quest, MapItemOrGroup goal) =>
        FadeOutQuestsUIOrNavigateToBaseMap(
            !quest.IsLTEventQuest, () => MapManager.Instance.AcknowledgeGroupBuildComplete(goal.GroupId, Refresh));

    private static void PerformGotoLevelInVenueDeepLink(Quest quest, MapItemOrGroup goal)
    {
        // The first currency of which the player has too little decides the destination; if there
        // is none, the price is not valid and the last branch below applies.
        var price = GetFirstInsufficientCurrencyAmountRequiredForPurchase(quest, goal);
        if (price.currency is { } currency && currency.IsNIPCurrency())
        {
            var instance = GetEventInstanceForCurrency(currency);
            if (instance is not null)
            {
                // Opens the event's level with the lowest star still to earn, or just the level
                // selection if no such level is found.
                DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(
                    instance, LTEventUtils.GetLTLevelWithLowestStarToEarn(instance)?.Path ?? LevelPath.Undefined);
                return;
            }
            // Execution goes on after the log, so the player still gets the modal for missing
            // currency below.
            Log.Error("Attempting to run PerformGotoLevelInVenueDeepLink to earn event currency, without a valid event.");
        }
        // The modal call also returns the level it suggests, whose path is what gets logged.
        if (price.IsValid)
            QuestControllerUtils.LogAnalyticsEventOnEarnStarsButton(
                StoreUIUtils.TryPushNotEnoughStarsModal(
                    price.CurrencyId, QuestControllerUtils.GetWhatIsMissing(price).quantity).path);
        else
            QuestControllerUtils.GotoBestLevelToEarnStarsIn();
    }

    private static void Refresh(bool succeeded)
    {
        // A failed request changes nothing, so the quests are refreshed only after a success.
        if (succeeded)
            QuestManager.Instance.RefreshQuests();
    }
}
