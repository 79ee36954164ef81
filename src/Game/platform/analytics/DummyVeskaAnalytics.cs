/*
 * Accepts the full set of analytics calls and discards them, so callers need no special case when
 * there is no module. Queries answer with null, false or an unknown measure, which are also the
 * answers a working module gives when it has no data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces an analytics module that could not be started.</summary>
public sealed class DummyVeskaAnalytics : Component, IVeskaAnalytics
{
    public void LogEvent(
        string? name,
        string? st1,
        string? st2,
        string? st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data)
    {
    }

    public void SetUserIdentifier(string? userId) { }

    public string? GetAnalyticsDeviceIdentifier() => null;

    public string? GetAnalyticsApplicationName() => null;

    public string? GetAnalyticsEnvironment() => null;

    public string? GetRevenueIdentifier() => null;

    /// <summary>
    /// VeskaAnalyticsManager passes this null on as a missing country code.
    /// </summary>
    public GeoLocation? GetGeoLocation() => null;

    public void PerfSampleStart(string? placement, PerfType type, IReadOnlyDictionary<string, object?>? extraData) { }

    public void PerfSampleEnd(string? placement, IReadOnlyDictionary<string, object?>? extraData) { }

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties) { }

    /// <summary>
    /// With null here, VeskaAnalyticsManager reads each switch as false and therefore sends no
    /// passthrough events.
    /// </summary>
    public Dictionary<string, object?>? GetCustomProperties() => null;

    public void Dispose() { }

    public string? GetSessionIdentifier() => null;

    public PerfMeasure PerfGetValues()
    {
        // Gives -1 in all eight values, as AndroidVeskaAnalytics does before a first sample.
        var measure = new PerfMeasure();
        measure.Reset();
        return measure;
    }

    /// <summary>
    /// False means that no such sample exists.
    /// </summary>
    public bool PerfSampleAction(string? placement, PerfAction action) => false;
}
