/*
 * Holds the treasure hunt's status and passes changes on. Responses at level start and finish
 * replace the status, and OnDigStatusUpdated then lets the map choose or clear the chest's
 * location. ClaimDig sends the request for the last dig; on success the status is cleared, the
 * player's data is updated and the reward is shown. The manager also offers the tutorial when the
 * player enters town or finishes the quick-play tutorial. Whether the mode is active depends on
 * the play session flag and on quick play being unlocked and populated.
 */
namespace Marrowick.Game;

/// <summary>Treasure hunt of quick play: its progress as last reported by the server, and the digs.</summary>
public sealed partial class VovadazTreasureManager : ASingleton<VovadazTreasureManager>
{
    /// <summary>
    /// Used by GetCurrentMapAsset when the status names no map asset.
    /// </summary>
    private static readonly AssetInfo s_UsualChest = new("bundle_map_vovadaz_treasure", "vovadazChestSmall");
    private static readonly TutorialTrigger s_TutorialTrigger = new(TutorialTriggerType.EnterMap, "VovadazMode");

    /// <summary>Initial meter values while the tutorial explains them.</summary>
    private static readonly VovadazTreasureStatus s_CachedTutorialTreasureStatus = new(biscuitsTarget: 10, digTarget: 2);

    private readonly VovadazPlaySessionResponseParser m_VovadazPlaySession = new();
    private VovadazTreasureHttpController? m_HttpController;
    /// <summary>
    /// Null while no values have been stored; CachedStatus then falls back to the tutorial's values
    /// or the live status.
    /// </summary>
    private VovadazTreasureStatus? m_CachedVovadazTreasureStatus;
    private bool m_VovadazPlaySessionEnabled;

    public VovadazTreasureManager()
    {
        // Each subscription here has its counterpart in Destroy; a handler added to one must be
        // added to the other.
        LevelConfigController.OnLevelInitResponse += OnLevelInit;
        LevelConfigController.OnLevelFinishResponse += OnLevelFinish;
        GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        m_VovadazPlaySession.OnSkillPlaySessionUpdated += OnPlaySessionUpdated;
    }

    public event Action? OnDigStatusUpdated;

    /// <summary>Null when there is no treasure hunt.</summary>
    public VovadazTreasureStatus? Status { get; private set; }

    /// <summary>Values last shown by the meters.</summary>
    public VovadazTreasureStatus? CachedStatus
    {
        // Stored values come first, even during the tutorial. Without them, the tutorial shows a
        // target of 10 biscuits and 2 digs, and otherwise the live status is used.
        get => m_CachedVovadazTreasureStatus
            ?? (TutorialUtils.IsVovadazModeTutorialActive() ? s_CachedTutorialTreasureStatus : Status);
        set => m_CachedVovadazTreasureStatus = value;
    }

    /// <summary>
    /// Called once the meters have caught up with the status. If there is no status, this clears
    /// the stored values and the fallback applies again.
    /// </summary>
    public void UpdateCachedStatus() => m_CachedVovadazTreasureStatus = Status;

    public void UpdateVovadazTreasureStatus(VovadazTreasureStatus? status)
    {
        // Set before the event, because subscribers read it back: the map manager asks for
        // GetMapLocation, which gives −1 once the status is null, and so removes the chest.
        Status = status;
        InvokeUtils.ProtectedInvoke(OnDigStatusUpdated);
    }

    /// <summary>Returns whether the treasure hunt is available in quick play.</summary>
    public bool IsVovadazModeActive() =>
        m_VovadazPlaySessionEnabled && InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated();

    /// <summary>Returns whether the selected or running level belongs to the treasure hunt.</summary>
    public bool IsInVovadazLevel() =>
        IsDigging(LevelSelectionController.Instance.SelectedLevelType);

    public bool WasInVovadazLevel() =>
        IsDigging(LevelSelectionController.Instance.PreviousFinishedLevelType);

    public bool IsDigIsReadyToClaim() => Status is { isReadyToClaim: true };

    /// <summary>Returns the server's location number; −1 for none.</summary>
    public int GetMapLocation() => Status?.location ?? -1;

    public AssetInfo? GetCurrentMapAsset()
    {
        // Null tells the location to show no chest.
        if (Status is null)
            return null;
        if (Status.GetAsset("prefab", "map") is { } asset)
            return asset;
        // A hunt without a map asset still gets a chest, since the last dig is played and claimed
        // there.
        DebugUtils.LogError(
            $"current VovadazChest ({Status.digTarget} digs) has no map chest asset (tag: prefab,map) assigned!",
            maxRepetitions: 1);
        return s_UsualChest;
    }

    /// <summary>Opens the chest. There is no new one until the next level is selected.</summary>
    /// <param name="onComplete">Receives whether there was a reward, after the player has seen it.</param>
    public void ClaimDig(Action<bool>? onComplete)
    {
        m_HttpController ??= VovadazTreasureHttpController.Instance;
        // Only one claim may run at a time. A second caller gets false at once, and the running
        // request keeps its own callback.
        if (m_HttpController.VovadazDigRequestInProgress)
        {
            DebugUtils.LogError("Dig http request already in progress.");
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // If the request fails, the status is left as it was, so the chest stays and can be
        // claimed again.
        m_HttpController.IssueVovadazDigRequest((succeeded, response) =>
        {
            if (succeeded && response is not null)
                OnClaimed(response, onComplete);
            else
                InvokeUtils.ProtectedInvoke(onComplete, false);
        });
    }

    public override void Destroy()
    {
        LevelConfigController.OnLevelInitResponse -= OnLevelInit;
        LevelConfigController.OnLevelFinishResponse -= OnLevelFinish;
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        m_VovadazPlaySession.OnSkillPlaySessionUpdated -= OnPlaySessionUpdated;
        m_VovadazPlaySession.RemoveListeners();
        base.Destroy();
    }

    private void OnClaimed(VovadazDigResponse response, Action<bool>? onComplete)
    {
        // Clearing the status raises OnDigStatusUpdated, so the chest leaves the map before the
        // reward is shown. The stored meter values must go as well, or CachedStatus would keep
        // returning the old hunt.
        UpdateVovadazTreasureStatus(null);
        m_CachedVovadazTreasureStatus = null;
        var player = PlayerDataController.Instance;
        player.ReplaceActiveTotemBoosts(response.ActiveTotems);
        player.UpdateMapItemGroupState(response.UpdatedMap);
        player.AddUpdatedMementos(response.UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        // Success is reported from the callback of the reward display, not when the response
        // arrives. ShowNextDigOnMap relies on this to keep the town's queue paused until then.
        PlayerDataUtils.ShowRewardAndCollectRewardItems(
            new RewardForClient(0, "", "", [], [], isLootTable: false), response.Rewards,
            () => InvokeUtils.ProtectedInvoke(onComplete, true), StringManager.Instance.GetString("Treasure:Title"));
    }

    /// <summary>
    /// Looks at the response that started the level rather than at Status, which changes when the
    /// level finishes or the chest is claimed.
    /// </summary>
    private bool IsDigging(Level.LevelType level) =>
        level == Level.LevelType.infinite && IsVovadazModeActive()
        && LevelConfigController.Instance.CurrentInitResponse is { VovadazTreasureStatus: not null };

    /// <summary>
    /// A response without a treasure status sets null here, which ends the hunt on this device and
    /// clears the chest.
    /// </summary>
    private void OnLevelInit(LevelInitResponse response) =>
        UpdateVovadazTreasureStatus(response.VovadazTreasureStatus);

    private void OnLevelFinish(LevelFinishResponse response) =>
        UpdateVovadazTreasureStatus(response.vovadazTreasureStatus);

    private void OnPlaySessionUpdated(bool isEnabled) => m_VovadazPlaySessionEnabled = isEnabled;

    private void OnMapEntered(GameEvent gameEvent) => OfferTutorial();

    /// <summary>
    /// OfferTutorial declines while the quick-play tutorial is still available, so it is tried
    /// again when that one finishes, without waiting for the next entry into town.
    /// </summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (gameEvent is OnTutorialFinishedEvent { TutorialName: TutorialUtils.TutorialName_InfiniteMode })
            OfferTutorial();
    }

    /// <summary>
    /// Queues the tutorial in town, unless the one for quick play itself is still to come. Other popups wait until it
    /// has ended.
    /// </summary>
    private void OfferTutorial()
    {
        var tutorials = TutorialManager.Instance;
        // Checked before queueing, so that no entry is added to the queue when the trigger has no
        // tutorial to offer.
        if (!IsVovadazModeActive() || tutorials.IsInfiniteModeTutorialAvailable
            || tutorials.GetNextAvailableTutorialFromTrigger(s_TutorialTrigger) is null)
            return;
        // The entry counts as active while the tutorial is pending as well as while it runs, so
        // the queue does not move on between the trigger and the start.
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                ContentType.EnterMapTutorial, () => tutorials.Trigger(s_TutorialTrigger),
                canConsumeCheck: TutorialEnterMapTriggerHandler.CanBegin,
                isActiveCheck: () => tutorials.InTutorialMode
                    || tutorials.GetPendingTutorialDataForTrigger(s_TutorialTrigger) is not null),
            addToFront: true);
    }
}
