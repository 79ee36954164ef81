using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Takes the place of an analytics module that could not be started.</summary>
public sealed class DummyVeskaAnalytics : Component, IVeskaAnalytics
{
    public void LogEvent(
        string name,
        string st1,
        string st2,
        string st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data)
    {
    }

    public string? GetAnalyticsDeviceIdentifier() => null;

    public string? GetRevenueIdentifier() => null;
}
