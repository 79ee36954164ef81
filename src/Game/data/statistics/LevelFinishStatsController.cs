using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>
/// Keeps the report of the running level, and after that until the server has answered it: on the disk too, so that a
/// level which the game did not come back to is reported at the next start. No level begins before, so one place is
/// enough for all.
/// </summary>
public sealed class LevelFinishStatsController
{
    public const string kSavePath = "/levelfinishstats";

    public LevelFinishStatsController() => AddListeners();

    public LevelFinishStats Stats { get; private set; } = new();

    /// <summary>The report of a level that is over, as long as no answer has come.</summary>
    public LevelFinishStats? PreviousLevel { get; private set; }

    /// <summary>The running level is not saved; falls back when it ends.</summary>
    public bool NextLevelSaveDisabled { get; set; }

    private bool IsLevelRunning => Stats.InstanceId.Length > 0 && Stats != PreviousLevel;

    public void AddListeners()
    {
        RemoveListeners();
        StaticConfigController.Instance.OnLoaded += TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse += OnLevelStart;
        LevelConfigController.OnLevelEndSuccess += OnLevelEnd;
        LevelPackageConsumer<Boost>.OnItemConsumed += AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish += AddPurchasePackage;
        GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnLevelRevived);
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
    }

    public void RemoveListeners()
    {
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse -= OnLevelStart;
        LevelConfigController.OnLevelEndSuccess -= OnLevelEnd;
        LevelPackageConsumer<Boost>.OnItemConsumed -= AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish -= AddPurchasePackage;
        GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnLevelRevived);
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        StopSaving();
    }

    public void AddConsumeBoosts(Boost boost) => Stats.AddConsumeBoostsEntry(boost.id, 1);

    public void AddPurchasePackage(StorePackage package) => Stats.AddPurchasePackageEntry(package.id);

    /// <summary>For the case that the game does not come back to the level.</summary>
    public void SaveQuitState()
    {
        if (NextLevelSaveDisabled || Stats.InstanceId.Length == 0)
            return;
        Stats.TrySerializeLinkedLevelStats(isQuittingLevel: true);
        LocalSaveManager.Save(kSavePath, Stats);
    }

    /// <summary>The level is over, and its report stays as it is now.</summary>
    public void CloseReport()
    {
        if (!IsLevelRunning)
            return;
        SaveQuitState();
        StopSaving();
        PreviousLevel = Stats;
    }

    /// <summary>Forgets the report. The server has it, or does not want it.</summary>
    public void Clear()
    {
        NextLevelSaveDisabled = false;
        LocalSaveManager.TryDelete(kSavePath);
        PreviousLevel = null;
        Stats = new LevelFinishStats();
    }

    /// <summary>Reports the level that the last run, or the time before a restart, left behind.</summary>
    public void TryQuitPreviousLevel()
    {
        if (IsLevelRunning)
            return;
        PreviousLevel ??= TryLoad();
        if (PreviousLevel is { } previous)
            LevelConfigController.Instance.CallLevelFinish(previous, null, null);
    }

    public override string ToString() =>
        $"LevelFinishStatsController(\n    m_Stats={Stats}\n    m_PreviousLevel={PreviousLevel})";

    private static LevelFinishStats? TryLoad()
    {
        var stats = LocalSaveManager.TryLoad<LevelFinishStats>(kSavePath);
        return IsInstanceIdDefined(stats) ? stats : null;
    }

    private static bool IsInstanceIdDefined([NotNullWhen(true)] LevelFinishStats? stats)
    {
        if (stats is null)
            return false;
        if (stats.InstanceId.Length > 0)
            return true;
        DebugUtils.LogError($"Expected instance ID was not null. Server needs a valid instance ID. stats={stats}");
        return false;
    }

    private void OnLevelStart(LevelStartResponse response)
    {
        if (response.LevelInstanceId.Length == 0)
            DebugUtils.LogError("Expected response level instance ID was defined.");
        else if (response.LevelInstanceId != Stats.InstanceId)
            Stats = new LevelFinishStats { InstanceId = response.LevelInstanceId };
        StopSaving();
        MarrowickApplicationController.OnApplicationQuitting += SaveQuitState;
        GameEventManager.AddObserver<OnApplicationPauseEvent>(SaveOnPause);
    }

    private void OnLevelEnd()
    {
        Clear();
        StopSaving();
    }

    private void StopSaving()
    {
        MarrowickApplicationController.OnApplicationQuitting -= SaveQuitState;
        GameEventManager.RemoveObserver<OnApplicationPauseEvent>(SaveOnPause);
    }

    private void SaveOnPause(GameEvent gameEvent)
    {
        if (gameEvent is OnApplicationPauseEvent { IsPaused: true })
            SaveQuitState();
    }

    /// <summary>The player has paid to go on, so the level can be left again.</summary>
    private void OnLevelRevived(GameEvent gameEvent) => Stats.Finished = false;

    private void OnGameRestarted(GameEvent gameEvent) => CloseReport();
}
