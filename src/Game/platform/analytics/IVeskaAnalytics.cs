namespace Marrowick.Game;

/// <summary>The analytics module.</summary>
public interface IVeskaAnalytics
{
    void LogEvent(
        string name,
        string st1,
        string st2,
        string st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data);

    string? GetAnalyticsDeviceIdentifier();

    string? GetRevenueIdentifier();
}
