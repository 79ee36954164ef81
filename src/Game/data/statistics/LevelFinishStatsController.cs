using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps reports of levels until the server has confirmed them. They are also saved to disk, so that a level
/// interrupted by the end of the program is reported at the next start.
/// </summary>
public sealed class LevelFinishStatsController
{
    public const string kSavePath = "/levelfinishstats";

    /// <summary>Reports of finished levels, oldest first.</summary>
    private readonly List<LevelFinishStats> m_UnansweredReports = [];

    public LevelFinishStatsController() => AddListeners();

    public LevelFinishStats Stats { get; private set; } = new();

    /// <summary>Skips saving the current level. Resets when it ends.</summary>
    public bool NextLevelSaveDisabled { get; set; }

    /// <summary>Whether the game was closed during a level, and the player does not know yet what that means.</summary>
    internal bool HasInterruptedLevel { get; private set; }

    private bool IsLevelRunning => Stats.InstanceId.Length > 0 && !IsUnanswered(Stats);

    public void AddListeners()
    {
        RemoveListeners();
        StaticConfigController.Instance.OnLoaded += TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse += OnLevelStart;
        LevelPackageConsumer<Boost>.OnItemConsumed += AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish += AddPurchasePackage;
        GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnLevelRevived);
    }

    public void RemoveListeners()
    {
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= TryQuitPreviousLevel;
        LevelConfigController.OnLevelStartResponse -= OnLevelStart;
        LevelPackageConsumer<Boost>.OnItemConsumed -= AddConsumeBoosts;
        LevelPackageConsumer<Boost>.OnPurchasePackageAtLevelFinish -= AddPurchasePackage;
        GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnLevelRevived);
        StopSaving();
    }

    public void AddConsumeBoosts(Boost boost) => Stats.AddConsumeBoostsEntry(boost.id, 1);

    public void AddPurchasePackage(StorePackage package) => Stats.AddPurchasePackageEntry(package.id);

    /// <summary>Saves the report, in case the game is closed during the level.</summary>
    public void SaveQuitState()
    {
        if (NextLevelSaveDisabled || !IsLevelRunning)
            return;
        Stats.TrySerializeLinkedLevelStats(isQuittingLevel: true);
        Stats.WasInterrupted = !Stats.Finished;
        Save([.. m_UnansweredReports, Stats]);
        // The level may go on.
        Stats.WasInterrupted = false;
    }

    /// <summary>Mentions once that a shift was lost because the game was closed.</summary>
    public void TellOfInterruptedLevel()
    {
        if (HasInterruptedLevel)
            NotificationManager.Instance.ShowMessageInToaster(
                StringManager.Instance.GetString("InterruptedLevel:Message"), deeplink: "");
        HasInterruptedLevel = false;
    }

    /// <summary>Freezes the report at the end of a level.</summary>
    public void CloseReport()
    {
        if (!IsLevelRunning)
            return;
        StopSaving();
        NextLevelSaveDisabled = false;
        Stats.TrySerializeLinkedLevelStats(isQuittingLevel: true);
        m_UnansweredReports.Add(Stats);
        Save([.. m_UnansweredReports]);
    }

    /// <summary>Keeps a report from its request until the response.</summary>
    public void KeepUntilAnswered(LevelFinishStats report)
    {
        if (report == Stats)
        {
            CloseReport();
        }
        else if (report.InstanceId.Length > 0 && !IsUnanswered(report))
        {
            m_UnansweredReports.Add(report);
            Save([.. m_UnansweredReports]);
        }
    }

    /// <summary>Whether the report was sent, but not confirmed yet.</summary>
    public bool IsUnanswered(LevelFinishStats report) => m_UnansweredReports.Contains(report);

    /// <summary>Removes a report that the server has accepted or finally rejected.</summary>
    public void Clear(LevelFinishStats report)
    {
        m_UnansweredReports.Remove(report);
        if (Stats == report)
            Stats = new LevelFinishStats();
        Save([.. m_UnansweredReports]);
    }

    /// <summary>Removes all reports.</summary>
    public void ClearAll()
    {
        m_UnansweredReports.Clear();
        Clear(Stats);
    }

    /// <summary>
    /// Sends reports again that were lost or rejected. Fails silently and does not block other requests; reports that
    /// still fail are kept for the next time.
    /// </summary>
    public void ReportPreviousLevels()
    {
        foreach (var report in m_UnansweredReports.ToArray())
            LevelConfigController.Instance.CallLevelFinish(report, null, OnReportFailed);
    }

    /// <summary>Sends reports left over from the last run or from before a restart.</summary>
    public void TryQuitPreviousLevel()
    {
        if (IsLevelRunning)
            return;
        if (m_UnansweredReports.Count == 0)
        {
            m_UnansweredReports.AddRange(
                (LocalSaveManager.TryLoad<LevelFinishStats[]>(kSavePath) ?? []).Where(IsInstanceIdDefined));
            HasInterruptedLevel |= m_UnansweredReports.Exists(static report => report.WasInterrupted);
            m_UnansweredReports.ForEach(static report => report.WasInterrupted = false);
        }
        ReportPreviousLevels();
    }

    public override string ToString() =>
        $"LevelFinishStatsController(\n    m_Stats={Stats}\n    "
        + $"m_UnansweredReports={string.Join(", ", m_UnansweredReports)})";

    private static void OnReportFailed(HttpRequest request, long responseCode, string responseText)
    {
        request.WasFailureHandled = true;
        Log.Warning($"The report of an earlier level was not taken: {responseCode} {responseText}");
    }

    private static void Save(LevelFinishStats[] reports)
    {
        if (reports.Length > 0)
            LocalSaveManager.Save(kSavePath, reports);
        else
            LocalSaveManager.TryDelete(kSavePath);
    }

    private static bool IsInstanceIdDefined(LevelFinishStats stats)
    {
        if (stats.InstanceId.Length > 0)
            return true;
        DebugUtils.LogError($"Expected instance ID was not null. Server needs a valid instance ID. stats={stats}");
        return false;
    }

    private void OnLevelStart(LevelStartResponse response)
    {
        // Developers' levels are not played.
        if (response.Request is LevelStartRequest { IsRorodedivStartRequest: true })
            return;
        if (response.LevelInstanceId.Length == 0)
            DebugUtils.LogError("Expected response level instance ID was defined.");
        else if (response.LevelInstanceId != Stats.InstanceId)
            Stats = new LevelFinishStats { InstanceId = response.LevelInstanceId };
        StopSaving();
        NextLevelSaveDisabled = false;
        MarrowickApplicationController.OnApplicationQuitting += SaveQuitState;
        GameEventManager.AddObserver<OnApplicationPauseEvent>(SaveOnPause);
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

    /// <summary>Makes the level unfinished again after the player has paid to continue.</summary>
    private void OnLevelRevived(GameEvent gameEvent) => Stats.Finished = false;
}
