using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>
/// Keeps the report of the running level, on the disk too while the player is away: a level that the game did not come
/// back to, or whose report got no answer, is reported at the next start.
/// </summary>
public sealed class LevelFinishStatsController
{
    public const string kSavePath = "/levelfinishstats";

    private LevelFinishStats? m_PreviousLevel;

    public LevelFinishStatsController() => AddListeners();

    public LevelFinishStats Stats { get; private set; } = new();

    /// <summary>The running level is not saved; falls back when it ends.</summary>
    public bool NextLevelSaveDisabled { get; set; }

    public void AddListeners()
    {
        RemoveListeners();
        StaticConfigController.Instance.OnLoaded += TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse += OnLevelStart;
        LevelConfigController.OnLevelEndSuccess += OnLevelEnd;
        LevelPackageConsumer<Boost>.OnItemConsumed += AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish += AddPurchasePackage;
    }

    public void RemoveListeners()
    {
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse -= OnLevelStart;
        LevelConfigController.OnLevelEndSuccess -= OnLevelEnd;
        LevelPackageConsumer<Boost>.OnItemConsumed -= AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish -= AddPurchasePackage;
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

    public void Clear()
    {
        NextLevelSaveDisabled = false;
        LocalSaveManager.TryDelete(kSavePath);
        Stats = new LevelFinishStats();
    }

    /// <summary>Reports the level that the last run left behind.</summary>
    public void TryQuitPreviousLevel()
    {
        m_PreviousLevel = LocalSaveManager.TryLoad<LevelFinishStats>(kSavePath);
        if (!IsInstanceIdDefined(m_PreviousLevel))
            return;
        LevelConfigController.Instance.CallLevelFinish(
            m_PreviousLevel, (_, _) => ForgetPreviousLevel(), OnReportFailed);
    }

    public override string ToString() =>
        $"LevelFinishStatsController(\n    m_Stats={Stats}\n    m_PreviousLevel={m_PreviousLevel})";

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
        if (response.m_LevelInstanceId.Length == 0)
        {
            DebugUtils.LogError("Expected response level instance ID was defined.");
        }
        else if (response.m_LevelInstanceId != Stats.InstanceId)
        {
            // The level before may still be here, when its report got no answer; then it is on the disk.
            Stats = new LevelFinishStats { InstanceId = response.m_LevelInstanceId };
        }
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

    private void OnReportFailed(HttpRequest request, long responseCode, string responseText)
    {
        // A server that refuses the report will refuse it again; one that did not answer may never have had it.
        if (responseCode >= 0)
            ForgetPreviousLevel();
    }

    /// <summary>The file may be another level's by now.</summary>
    private void ForgetPreviousLevel()
    {
        if (LocalSaveManager.TryLoad<LevelFinishStats>(kSavePath)?.InstanceId == m_PreviousLevel?.InstanceId)
            LocalSaveManager.TryDelete(kSavePath);
    }
}
