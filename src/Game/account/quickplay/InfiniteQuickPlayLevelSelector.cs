using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the quick play level, and deselects it when the player goes elsewhere.</summary>
public sealed class InfiniteQuickPlayLevelSelector : ASingleton<InfiniteQuickPlayLevelSelector>
{
    /// <summary>Set when the player left during the request.</summary>
    private bool m_HasGoneElsewhere;

    public InfiniteQuickPlayLevelSelector()
    {
        DailyGoalDeepLinkHelper.BeforeVenueStoreSelected += OnBeforeVenueStoreSelected;
        LevelSelectionController.OnVenueSelected += OnVenueSelected;
        LevelIntro.BeforePlayClickedReselectInfiniteLevel += OnBeforePlayClicked;
        GameEventManager.AddObserver<CompletedLevelStartEvent>(OnLevelStartCompleted);
    }

    private static InfiniteQuickPlayCache Cache => InfiniteQuickPlayCache.Instance;

    /// <summary>True when nothing is open that could select another level.</summary>
    private static bool IsAtStart =>
        Runtime.Scenes.Active?.Name is { } scene
        && (scene == ScenePaths.kMap.name || scene == ScenePaths.kInfiniteModeUnlocked.name);

    /// <summary>
    /// Returns the level that unlocks a feature. Returns the undefined path, which requires nothing, for the first
    /// level and during quick play.
    /// </summary>
    public static LevelPath UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(LevelPath levelPath)
    {
        var isInQuickPlay = LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite
            && (levelPath.chapterId > 1 || levelPath.levelId > 1);
        return LevelPath.IsAlwaysUnlocked(levelPath) || isInQuickPlay ? LevelPath.Undefined : levelPath;
    }

    /// <summary>
    /// Logs an error when other navigation starts during quick play, for example by a tap while the level is opening.
    /// </summary>
    public static void LogErrorIfInfiniteModeIsOn()
    {
        var status = Cache.GetStatus();
        if (!status.IsSelectionOrLevelInProgress())
            return;
        Log.Warning($"Expected infinite mode was off. Deselecting. KQZ-35289. Status: {status}");
        Instance.m_HasGoneElsewhere = true;
        Instance.DeselectInfiniteMode();
    }

    /// <summary>Part of the town whose stars are shown in quick play.</summary>
    public static int GetNeighborhoodId() =>
        StaticConfigController.Instance.GetConstants()?.infinitePlayNeighborhoodId ?? 0;

    /// <summary>Returns −1 when there is no level.</summary>
    public static int GetVenueId() =>
        Cache.IsUnlockedAndPopulated() ? Cache.GetStatus().levelOverride.currentLevelSelection.path.venueId : -1;

    /// <summary>Returns the venue's colloquial name, or an empty string without a level.</summary>
    public static string GetVenueName() => StaticConfigController.Instance.GetVenueById(GetVenueId()) is { } venue
        ? StringManager.Instance.GetString(venue.locIdName)
        : "";

    public static bool CanEarnCurrency(int currencyId) =>
        currencyId == (int)StaticConfig.CurrencyType.kNeighborhood4Star;

    public bool CanSelectLevel() =>
        InfiniteQuickPlayCache.CanSelectLevel(Cache)
        && !LevelConfigController.Instance.IsExecutingRequests()
        && IsAtStart;

    /// <summary>Requests the level's details and opens its intro.</summary>
    /// <param name="onComplete">Called with whether the intro is open.</param>
    public void TryInitLevel(Action<bool>? onComplete = null)
    {
        if (!CanSelectLevel())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        onComplete = InvokeUtils.Once(onComplete);
        // The server chooses a new level when it receives the result of the last shift.
        PlayerDataController.Instance.StatsController.ReportPreviousLevels();
        m_HasGoneElsewhere = false;
        var path = SelectInfiniteLevel();
        LevelConfigController.Instance.CallLevelInit(
            path, Level.LevelType.infinite, null,
            (_, _) =>
            {
                if (Cache.GetStatus().levelOverride.currentLevelSelection.path != path)
                {
                    DeselectInfiniteMode();
                    TryInitLevel(onComplete);
                    return;
                }
                // The player may have opened a restaurant meanwhile.
                if (m_HasGoneElsewhere || !IsAtStart)
                {
                    DeselectInfiniteMode();
                    InvokeUtils.ProtectedInvoke(onComplete, false);
                    return;
                }
                // May be the response to a failed request that the player has retried.
                if (!Cache.GetStatus().isSelectionInProgress)
                    SelectInfiniteLevel();
                PushLevelIntroScene(onComplete);
            },
            (_, _, _) =>
            {
                DeselectInfiniteMode();
                InvokeUtils.ProtectedInvoke(onComplete, false);
            });
    }

    public LevelPath SelectInfiniteLevel()
    {
        Cache.SetIsSelectionInProgress(true);
        GameEventManager.RemoveObserver<PendingLevelStartEvent>(OnLevelStartPending);
        GameEventManager.AddObserver<PendingLevelStartEvent>(OnLevelStartPending);
        var dealt = Cache.GetStatus().levelOverride;
        LevelSelectionController.Instance.OverrideSelectedLevel(dealt);
        return dealt.currentLevelSelection.path;
    }

    /// <summary>The intro resumes the town when it closes.</summary>
    public void PushLevelIntroScene(Action<bool>? onComplete)
    {
        OverrideNeighborhoodIdForRewards();
        MapSceneManager.PushDisable(MapQueuePauseSource.InfiniteQuickPlayLevelSelector);
        SceneManager.Instance.TryPushScene(ScenePaths.kInfiniteQuickPlayLevelIntro, isOpen =>
        {
            if (!isOpen)
            {
                MapSceneManager.PopDisable(MapQueuePauseSource.InfiniteQuickPlayLevelSelector);
                DeselectInfiniteMode();
            }
            InvokeUtils.ProtectedInvoke(onComplete, isOpen);
        });
    }

    /// <summary>Restores the selection in case it has changed while the intro was open.</summary>
    public void ReselectLevel()
    {
        if (Cache.GetStatus().IsSelectionOrLevelInProgress())
            return;
        DebugUtils.LogError(
            "Expected infinite level was selected or in progress. Please prevent the cause of deselecting infinite mode. "
            + "Example: Between a Vovadaz level outro and the automatic Vovadaz level intro, some users opened the To Do "
            + "list. KQZ-36425");
        SelectInfiniteLevel();
    }

    public void DeselectInfiniteMode()
    {
        Cache.SetIsSelectionInProgress(false);
        Cache.SetLevelInProgress(false);
        GameEventManager.RemoveObserver<PendingLevelStartEvent>(OnLevelStartPending);
    }

    /// <param name="onComplete">Called with whether the intro is open.</param>
    public void NavigateToMapThenIntro(Action<bool>? onComplete = null) =>
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                TryInitLevel(onComplete);
            else
                InvokeUtils.ProtectedInvoke(onComplete, false);
        });

    public void OverrideNeighborhoodIdForRewards() =>
        NeighborhoodStarController.Instance.SetOverrideNeighborhoodId(GetNeighborhoodId());

    public override void Destroy()
    {
        DailyGoalDeepLinkHelper.BeforeVenueStoreSelected -= OnBeforeVenueStoreSelected;
        LevelSelectionController.OnVenueSelected -= OnVenueSelected;
        LevelIntro.BeforePlayClickedReselectInfiniteLevel -= OnBeforePlayClicked;
        GameEventManager.RemoveObserver<CompletedLevelStartEvent>(OnLevelStartCompleted);
        GameEventManager.RemoveObserver<PendingLevelStartEvent>(OnLevelStartPending);
        base.Destroy();
    }

    private void OnBeforeVenueStoreSelected(LevelSelection selection)
    {
        if (selection.type == Level.LevelType.infinite)
            SelectInfiniteLevel();
    }

    private void OnVenueSelected(Venue? venue)
    {
        if (venue is null)
            DeselectInfiniteMode();
    }

    private void OnBeforePlayClicked(bool reselects)
    {
        if (reselects)
            ReselectLevel();
    }

    public override void ForgetPlayer() => DeselectInfiniteMode();

    private void OnLevelStartPending(GameEvent gameEvent)
    {
        if (Cache.GetStatus().isSelectionInProgress)
            Cache.SetLevelInProgress(true);
    }

    private void OnLevelStartCompleted(GameEvent gameEvent)
    {
        if (gameEvent is CompletedLevelStartEvent { isStarting: false })
            Cache.SetLevelInProgress(false);
    }
}
