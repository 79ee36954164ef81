namespace Marrowick.Game;

/// <summary>
/// The treasure for which quick play digs: how near it is, as the server has last said, and how it is dug out.
/// </summary>
public sealed partial class VovadazTreasureManager : ASingleton<VovadazTreasureManager>
{
    private static readonly AssetInfo s_UsualChest = new("bundle_map_vovadaz_treasure", "vovadazChestSmall");
    private static readonly TutorialTrigger s_TutorialTrigger = new(TutorialTriggerType.EnterMap, "VovadazMode");

    /// <summary>From where the meters start while the tutorial explains them.</summary>
    private static readonly VovadazTreasureStatus s_CachedTutorialTreasureStatus = new(biscuitsTarget: 10, digTarget: 2);

    private readonly VovadazPlaySessionResponseParser m_VovadazPlaySession = new();
    private VovadazTreasureHttpController? m_HttpController;
    private VovadazTreasureStatus? m_CachedVovadazTreasureStatus;
    private bool m_VovadazPlaySessionEnabled;

    public VovadazTreasureManager()
    {
        LevelConfigController.OnLevelInitResponse += OnLevelInit;
        LevelConfigController.OnLevelFinishResponse += OnLevelFinish;
        GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        m_VovadazPlaySession.OnSkillPlaySessionUpdated += OnPlaySessionUpdated;
    }

    public event Action? OnDigStatusUpdated;

    /// <summary>Null when nothing can be dug for.</summary>
    public VovadazTreasureStatus? Status { get; private set; }

    /// <summary>What the meters have last shown.</summary>
    public VovadazTreasureStatus? CachedStatus
    {
        get => m_CachedVovadazTreasureStatus
            ?? (TutorialUtils.IsVovadazModeTutorialActive() ? s_CachedTutorialTreasureStatus : Status);
        set => m_CachedVovadazTreasureStatus = value;
    }

    public void UpdateCachedStatus() => m_CachedVovadazTreasureStatus = Status;

    public void UpdateVovadazTreasureStatus(VovadazTreasureStatus? status)
    {
        Status = status;
        InvokeUtils.ProtectedInvoke(OnDigStatusUpdated);
    }

    /// <summary>Quick play digs for treasure.</summary>
    public bool IsVovadazModeActive() =>
        m_VovadazPlaySessionEnabled && InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated();

    /// <summary>The level that is chosen or runs does.</summary>
    public bool IsInVovadazLevel() =>
        IsDigging(LevelSelectionController.Instance.SelectedLevelType);

    public bool WasInVovadazLevel() =>
        IsDigging(LevelSelectionController.Instance.PreviousFinishedLevelType);

    /// <summary>The chest can be opened.</summary>
    public bool IsDigIsReadyToClaim() => Status is { isReadyToClaim: true };

    /// <summary>The server's number of the place; −1 for none.</summary>
    public int GetMapLocation() => Status?.location ?? -1;

    public AssetInfo? GetCurrentMapAsset()
    {
        if (Status is null)
            return null;
        if (Status.GetAsset("prefab", "map") is { } asset)
            return asset;
        DebugUtils.LogError(
            $"current VovadazChest ({Status.digTarget} digs) has no map chest asset (tag: prefab,map) assigned!",
            maxRepetitions: 1);
        return s_UsualChest;
    }

    /// <summary>Opens the chest. Until the next level is chosen there is no other.</summary>
    /// <param name="onComplete">Hears, after the player has seen what was in it, whether there was anything.</param>
    public void ClaimDig(Action<bool>? onComplete)
    {
        m_HttpController ??= VovadazTreasureHttpController.Instance;
        if (m_HttpController.VovadazDigRequestInProgress)
        {
            DebugUtils.LogError("Dig http request already in progress.");
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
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
        UpdateVovadazTreasureStatus(null);
        m_CachedVovadazTreasureStatus = null;
        var player = PlayerDataController.Instance;
        player.ReplaceActiveTotemBoosts(response.ActiveTotems);
        player.UpdateMapItemGroupState(response.UpdatedMap);
        player.AddUpdatedMementos(response.UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        PlayerDataUtils.ShowRewardAndCollectRewardItems(
            new RewardForClient(0, "", "", [], [], isLootTable: false), response.Rewards,
            () => InvokeUtils.ProtectedInvoke(onComplete, true));
    }

    private bool IsDigging(Level.LevelType level) =>
        level == Level.LevelType.infinite && IsVovadazModeActive()
        && LevelConfigController.Instance.CurrentInitResponse is { VovadazTreasureStatus: not null };

    private void OnLevelInit(LevelInitResponse response) =>
        UpdateVovadazTreasureStatus(response.VovadazTreasureStatus);

    private void OnLevelFinish(LevelFinishResponse response) =>
        UpdateVovadazTreasureStatus(response.vovadazTreasureStatus);

    private void OnPlaySessionUpdated(bool isEnabled) => m_VovadazPlaySessionEnabled = isEnabled;

    private void OnMapEntered(GameEvent gameEvent) => OfferTutorial();

    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (gameEvent is OnTutorialFinishedEvent { TutorialName: TutorialUtils.TutorialName_InfiniteMode })
            OfferTutorial();
    }

    /// <summary>
    /// First the player hears of quick play itself. Then this waits for its turn in town, and keeps all else waiting.
    /// </summary>
    private void OfferTutorial()
    {
        var tutorials = TutorialManager.Instance;
        if (!IsVovadazModeActive() || tutorials.IsInfiniteModeTutorialAvailable
            || tutorials.GetNextAvailableTutorialFromTrigger(s_TutorialTrigger) is null)
            return;
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                ContentType.EnterMapTutorial, () => tutorials.Trigger(s_TutorialTrigger),
                isActiveCheck: () => tutorials.InTutorialMode
                    || tutorials.GetPendingTutorialDataForTrigger(s_TutorialTrigger) is not null),
            addToFront: true);
    }
}
