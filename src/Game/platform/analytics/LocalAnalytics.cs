using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The device's side of analytics. Nothing leaves this machine: all events are lines of the log.</summary>
internal static class LocalAnalytics
{
    private const string DeviceIdKey = "analyticsDeviceId";

    public static DeviceObject MakeFactory() => new() { ["createAnalytics"] = static _ => MakeClient() };

    public static DeviceObject MakeUtility() => new()
    {
        ["logEvent"] = static arguments =>
        {
            // The first one is the client.
            Log.Debug($"Event {string.Join(' ', arguments.Skip(1))}");
            return null;
        },
    };

    private static DeviceObject MakeClient() => new()
    {
        ["getAnalyticsDeviceIdentifier"] = static _ => GetDeviceId(),
        ["getRevenueIdentifier"] = static _ => GetDeviceId(),
        ["destroy"] = static _ => null,
    };

    /// <summary>Made by chance at the first start, and kept.</summary>
    internal static string GetDeviceId()
    {
        var id = Runtime.Preferences.GetText(DeviceIdKey);
        if (id.Length == 0)
        {
            id = string.Concat(Enumerable.Range(0, 8).Select(static _ => $"{Runtime.Random.Range(0, 0x10000):x4}"));
            Runtime.Preferences.SetText(DeviceIdKey, id);
        }
        return id;
    }
}
