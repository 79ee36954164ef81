using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the app-tracking module. No data leaves this machine: events are written to the log, and
/// only while the player allows personalised offers.
/// </summary>
internal static class LocalAppTracking
{
    public static DeviceObject MakeFactory() => new()
    {
        ["createAppTracking"] = static _ => new DeviceObject
        {
            ["logEvent"] = static arguments => Note("App event", arguments),
            // There is no push service.
            ["setPushToken"] = static _ => null,
            ["setUserID"] = static _ => null,
            ["trackRevenueInUsd"] = static arguments => Note("App revenue in USD", arguments),
            ["destroy"] = static _ => null,
        },
    };

    /// <summary>Methods take the module as first argument.</summary>
    public static DeviceObject MakeUtility() => new()
    {
        ["logEvent"] = static arguments => Note("App event", arguments.Skip(1)),
        ["trackRevenue"] = static arguments => Note("App revenue", arguments.Skip(1)),
        ["setGlobalProperty"] = static _ => null,
        ["setCustomProperties"] = static arguments =>
        {
            PrivacySwitches.Take((string?)arguments[1]);
            return null;
        },
    };

    private static object? Note(string title, IEnumerable<object?> values)
    {
        if (LocalCentralServices.AllowsTargeting)
            Log.Debug($"{title} {string.Join(' ', values)}");
        return null;
    }
}
