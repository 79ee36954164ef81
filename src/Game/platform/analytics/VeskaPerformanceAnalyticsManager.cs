namespace Marrowick.Game;

/// <summary>Measures stretches of play by name. Nothing takes the samples here.</summary>
[Unbuilt("modules")]
public sealed class VeskaPerformanceAnalyticsManager : ASingleton<VeskaPerformanceAnalyticsManager>
{
    /// <param name="maxCallsPerSession">Below 1 there is no limit.</param>
    public void LogPerfSampleStart(
        string placement,
        int maxCallsPerSession,
        PerfType perfType,
        IReadOnlyDictionary<string, object?>? extraData = null)
    {
    }

    /// <param name="maxCallsPerSession">Below 1 there is no limit.</param>
    public void LogPerfSampleEnd(string placement, int maxCallsPerSession) { }
}
