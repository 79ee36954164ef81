/*
 * Turns level events into start and end performance samples for the analytics module, and limits
 * how often each placement is sent. The constructor subscribes to the level events and Destroy
 * unsubscribes. Both Log methods take the same path: MaySend checks the switch and the limit, the
 * module is looked up, the sample is sent, and Count records it. Starts and ends are counted in
 * separate dictionaries that last as long as the instance.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Measures the performance of named periods, and of each level automatically.</summary>
public sealed class VeskaPerformanceAnalyticsManager : ASingleton<VeskaPerformanceAnalyticsManager>
{
    private readonly Dictionary<string, int> m_StartPlacementsSent = [];
    private readonly Dictionary<string, int> m_EndPlacementsSent = [];

    public VeskaPerformanceAnalyticsManager()
    {
        // The events are static and would keep this instance reachable, so Destroy must remove the
        // same handlers.
        LevelConfigController.OnLevelStartResponse += OnLevelStart;
        LevelConfigController.OnLevelEndSuccess += OnLevelEnd;
    }

    /// <summary>Disables all measurements.</summary>
    public bool InhibitLogging { get; set; }

    /// <summary>Null until the modules have started.</summary>
    private static IVeskaAnalytics? Module
    {
        get
        {
            // Looked up on each access, so modules that start after this manager was created are
            // found.
            var modules = Survivor.GetOrNull<VudUDI>();
            return modules == null ? null : modules.VeskaAnalytics;
        }
    }

    public override void Destroy()
    {
        LevelConfigController.OnLevelStartResponse -= OnLevelStart;
        LevelConfigController.OnLevelEndSuccess -= OnLevelEnd;
        base.Destroy();
    }

    /// <param name="maxCallsPerSession">Values below 1 mean no limit.</param>
    public void LogPerfSampleStart(
        string placement,
        int maxCallsPerSession,
        PerfType perfType,
        IReadOnlyDictionary<string, object?>? extraData = null)
    {
        if (!MaySend(m_StartPlacementsSent, placement, maxCallsPerSession))
            return;
        var module = Module;
        if (!Live.Exists(module))
            return;
        module.PerfSampleStart(placement, perfType, extraData ?? new Dictionary<string, object?>());
        // Counted only after sending, so calls dropped for lack of a module do not use up the
        // limit.
        Count(m_StartPlacementsSent, placement);
    }

    /// <param name="maxCallsPerSession">Values below 1 mean no limit.</param>
    public void LogPerfSampleEnd(string placement, int maxCallsPerSession)
    {
        if (!MaySend(m_EndPlacementsSent, placement, maxCallsPerSession))
            return;
        var module = Module;
        if (!Live.Exists(module))
            return;
        module.PerfSampleEnd(placement, null);
        Count(m_EndPlacementsSent, placement);
    }

    private static void Count(Dictionary<string, int> sent, string placement) =>
        sent[placement] = sent.GetValueOrDefault(placement) + 1;

    /// <summary>
    /// With a limit of 2, counts 0 and 1 pass and 2 is refused; with -1 the count does not matter.
    /// </summary>
    private bool MaySend(Dictionary<string, int> sent, string placement, int limit) =>
        !InhibitLogging && (limit < 1 || sent.GetValueOrDefault(placement) < limit);

    private void OnLevelStart(LevelStartResponse response)
    {
        // Responses to other kinds of request carry no level path and are not measured.
        if (response.Request is not LevelStartRequest { LevelPath: var level })
            return;
        var ids = new Dictionary<string, object?>
        {
            ["VenueId"] = level.venueId,
            ["ChapterId"] = level.chapterId,
            ["LevelId"] = level.levelId,
        };
        LogPerfSampleStart(PerformanceTraceConstants.kVenueGameplayPlacement, -1, PerfType.ALL, ids);
    }

    private void OnLevelEnd() => LogPerfSampleEnd(PerformanceTraceConstants.kVenueGameplayPlacement, -1);
}
