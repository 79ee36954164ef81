/*
 * Contract between VeskaAnalyticsManager and the module behind it, either the device's or the one
 * that does nothing. Nullable results mean that the value is unknown, so callers must expect null
 * even from a started module.
 */
namespace Marrowick.Game;

public interface IVeskaAnalytics : IDisposable
{
    void LogEvent(
        string? name,
        string? st1,
        string? st2,
        string? st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data);

    void SetUserIdentifier(string? userId);

    string? GetAnalyticsDeviceIdentifier();

    string? GetAnalyticsApplicationName();

    string? GetAnalyticsEnvironment();

    string? GetRevenueIdentifier();

    GeoLocation? GetGeoLocation();

    void PerfSampleStart(string? placement, PerfType type, IReadOnlyDictionary<string, object?>? extraData);

    void PerfSampleEnd(string? placement, IReadOnlyDictionary<string, object?>? extraData);

    void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties);

    /// <summary>
    /// Null means that no switches are known, which the manager treats as not allowed.
    /// </summary>
    Dictionary<string, object?>? GetCustomProperties();
}
