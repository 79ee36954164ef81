namespace Marrowick.Game;

/// <summary>Helpers for cooking venues: checks and the way into their levels.</summary>
public static class CookingUtils
{
    /// <summary>Level number of every cooking venue's single level.</summary>
    private const int OnlyLevel = 1;

    private const string OpeningSound = "event:/sfx/general_ui/modal_generic_invoke_3";

    public static bool IsFeatureAvailable() =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { cookingEventsEnabled: true };

    public static bool IsFeatureUnlocked() =>
        IsFeatureAvailable() && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(
            FeatureUnlockType.CookingEvent, allowClientCheatOverrides: false);

    public static bool IsInCookingLevel() =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.cooking;

    /// <summary>Returns whether the shift that was just reported took place in a cooking venue.</summary>
    public static bool WasInCookingLevel(out LTEventInstance? eventInstance)
    {
        eventInstance = LevelConfigController.Instance.CurrentFinishResponse is { } response
            ? LTEventManager.Instance.GetEventInstanceWithId(response.eventInstanceId)
            : null;
        if (!IsCooking(eventInstance))
            eventInstance = null;
        return eventInstance is not null;
    }

    public static LTEventInstance? GetActiveCookingEventForChapter(ChapterPath chapter, DateTime now) =>
        LTEventManager.Instance.EventInstances.FirstOrDefault(
            instance => instance.chapterPath == chapter && IsCooking(instance) && instance.IsActive(now));

    public static bool IsCookingEventActiveForChapter(ChapterPath chapter, DateTime now) =>
        GetActiveCookingEventForChapter(chapter, now) is not null;

    /// <param name="onComplete">Receives whether the intro was opened.</param>
    public static void LoadLevelIntro(LTEventInstance? eventInstance, Action<bool>? onComplete = null)
    {
        // Another level is already on its way, and must stay selected.
        if (eventInstance is null || LevelConfigController.Instance.IsExecutingRequests())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        var (selection, chapter) = (LevelSelectionController.Instance, eventInstance.chapterPath);
        selection.SelectLTEventInstance(eventInstance);
        selection.SelectVenueChapterLevelByIds(chapter.venueId, chapter.chapterId, OnlyLevel);
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        var finish = InvokeUtils.Once<bool>(Finish);
        if (queue != null)
            queue.Pause(MapQueuePauseSource.CookingUtilsLoadLevelIntro);
        LevelConfigController.Instance.CallLevelInit(
            new LevelPath(chapter.venueId, chapter.chapterId, OnlyLevel), Level.LevelType.cooking, eventInstance,
            (_, _) => SceneManager.Instance.PushScene(
                ScenePaths.kCookingLevelIntro, _ => finish(true), _ => finish(false)),
            (_, _, _) => finish(false));

        void Finish(bool isUp)
        {
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.CookingUtilsLoadLevelIntro);
            if (isUp)
                ViewedItemManager.Instance.MarkViewed(
                    ViewedItemType_IntId.CookEventInstance_Intro, eventInstance.instanceId, true);
            if (isUp)
                AudioManager.Instance.PlaySound(OpeningSound);
            InvokeUtils.ProtectedInvoke(onComplete, isUp);
        }
    }

    /// <summary>
    /// Returns the others who stay ahead in the event after a shift with these earnings, of which the best counts. Null
    /// without a leaderboard, and after the end of the round, when nothing counts any more.
    /// </summary>
    public static MarrowickLeaderboardRow[]? FindRowsAhead(int earned)
    {
        if (LevelSelectionController.Instance.SelectedLTEventInstance is not { } instance
            || instance.HasEnded(ServerTimeController.Instance.GetServerDateTime())
            || LTEventManager.Instance.GetEventLeaderboard(new LTEventLevelKey(instance.instanceId)) is not { } rows)
            return null;
        var best = Math.Max(earned, Array.Find(rows, static row => row.IsPlayerRow())?.score ?? 0);
        return Array.FindAll(rows, row => row.IsAheadOf(best));
    }

    /// <summary>
    /// Returns the next better prize and the score that it takes. Several places share one. Null if there is none.
    /// </summary>
    /// <param name="ahead">Everybody ahead of the player.</param>
    public static (int Score, RewardForClient Prize)? FindNextPrize(
        LTEventRewardTier[] tiers, MarrowickLeaderboardRow[] ahead)
    {
        var better = tiers
            .Where(tier => tier.id > 0 && tier.max <= ahead.Length && tier.reward is not null)
            .MaxBy(static tier => tier.max);
        if (better is null)
            return null;
        var last = ahead.OrderByDescending(static row => row.score).ElementAt(better.max - 1);
        return ((int)last.score, better.reward!);
    }

    private static bool IsCooking(LTEventInstance? instance) =>
        instance is not null && LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, instance);
}
