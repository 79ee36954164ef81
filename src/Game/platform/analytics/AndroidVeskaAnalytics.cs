/*
 * Wraps two device objects: a client, made by a factory from the configuration, and a utility
 * whose methods take that client as their first argument. Identifiers and location are asked of
 * the client directly, while events, samples and custom properties go through the utility, mostly
 * by way of Report. Initialize creates both objects and must come before any other call. Destroyed
 * releases them, after which the reporting methods can't be used.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's analytics module.</summary>
public sealed partial class AndroidVeskaAnalytics : Component, IVeskaAnalytics
{
    /// <summary>
    /// Both class names are looked up at run time by DeviceBridge, so a changed letter isn't
    /// noticed by the compiler.
    /// </summary>
    public const string FactoryClass = "com.veska.plugins.veskaanalytics.ostrel.OstrelAnalyticsFactory";
    public const string UtilityClass = "com.veska.plugins.veskaanalytics.ostrel.OstrelAnalyticsUtil";

    private DeviceObject? m_Client;
    private DeviceObject? m_Util;

    /// <summary>Call once, right after adding the component.</summary>
    public void Initialize(string? jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        // The factory is needed only to create the client and is disposed at the end of this
        // block.
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            // Adds to the caller's own dictionary. TryAdd keeps a value that is already there,
            // where Add would throw. It has to run before Text turns the dictionary into the
            // argument below.
            runtimeConfig?.TryAdd("preInitTime", (float)Runtime.Clock.RealTime);
            m_Client = JniUtil.CallInLocalFrame(() =>
                (DeviceObject?)factory.Call("createAnalytics", jsonConfig ?? "", Text(runtimeConfig)));
        }
        m_Util = DeviceBridge.Instance.Create(UtilityClass);
    }

    /// <summary>
    /// Unlike the milestone methods, val and level are sent as text: 5 becomes "5" and null becomes
    /// an empty string, not long.MinValue.
    /// </summary>
    public void LogEvent(
        string? name,
        string? st1,
        string? st2,
        string? st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data) =>
        Report("logEvent", name ?? "", st1 ?? "", st2 ?? "", st3 ?? "", $"{val}", $"{level}", Text(data));

    public void SetUserIdentifier(string? userId) => m_Client!.Call("setUserIdentifier", userId);

    public string? GetAnalyticsDeviceIdentifier() => (string?)m_Client!.Call("getAnalyticsDeviceIdentifier");

    public string? GetAnalyticsApplicationName() => (string?)m_Client!.Call("getAnalyticsApplicationName");

    public string? GetAnalyticsEnvironment() => (string?)m_Client!.Call("getAnalyticsEnvironment");

    public string? GetRevenueIdentifier() => (string?)m_Client!.Call("getRevenueIdentifier");

    public string? GetSessionIdentifier() => (string?)m_Client!.Call("getSessionIdentifier");

    /// <summary>
    /// A result that isn't a dictionary, such as null, gives null. A dictionary must contain both
    /// keys, since the indexer throws on a missing one, though their values may be null.
    /// </summary>
    public GeoLocation? GetGeoLocation() =>
        m_Client!.Call("getGeoLocation") is IReadOnlyDictionary<string, object?> fields
            ? new GeoLocation((string?)fields["ipAddress"], (string?)fields["countryCode"])
            : null;

    /// <summary>
    /// The flags travel as one integer: TIME | FPS is sent as 1 + 4 = 5.
    /// </summary>
    public void PerfSampleStart(string? placement, PerfType type, IReadOnlyDictionary<string, object?>? extraData) =>
        Report("perfSampleStart", placement, (int)type, Text(extraData));

    public void PerfSampleEnd(string? placement, IReadOnlyDictionary<string, object?>? extraData) =>
        Report("perfSampleEnd", placement, Text(extraData));

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties) =>
        Report("setCustomProperties", Text(properties));

    /// <summary>
    /// Copies just the two privacy switches into a new dictionary, so changing the result doesn't
    /// change the module. Both must be present as booleans, or the indexer or the cast throws.
    /// </summary>
    public Dictionary<string, object?>? GetCustomProperties() =>
        m_Util!.Call("getCustomProperties", m_Client) is IReadOnlyDictionary<string, object?> fields
            ? new()
            {
                [PrivacySwitches.UsageSharingKey] = (bool)fields[PrivacySwitches.UsageSharingKey]!,
                [PrivacySwitches.InternalTargetedAdsKey] = (bool)fields[PrivacySwitches.InternalTargetedAdsKey]!,
            }
            : null;

    public PerfMeasure PerfGetValues()
    {
        // A new struct holds zeros, which would read as measured values. Reset sets -1, and that
        // remains when the utility returns no measure.
        var measure = new PerfMeasure();
        measure.Reset();
        if (m_Util!.Call("perfGetValue", m_Client) is PerfMeasure known)
            measure = known;
        return measure;
    }

    public bool PerfSampleAction(string? placement, PerfAction action) =>
        (bool)m_Util!.Call("perfSampleAction", m_Client, placement, (int)action)!;

    /// <summary>
    /// Leads to the cleanup in Destroyed, so disposing and destroying the component share one path.
    /// </summary>
    public void Dispose() => Destroy();

    protected override void Destroyed()
    {
        // The fields are cleared before the calls, so a repeated run finds null and does nothing.
        // The client is told to destroy itself while its object is still usable, and only then
        // disposed.
        var client = m_Client;
        m_Client = null;
        client?.Call("destroy");
        client?.Dispose();
        var util = m_Util;
        m_Util = null;
        util?.Dispose();
    }

    /// <summary>Returns an empty string for null.</summary>
    private static string Text(object? value) => MarshallingUtil.JsonArg(value) ?? "";

    /// <summary>Replaces null by the smallest number, as the device has no nullable numbers.</summary>
    private static long Number(long? value) => value ?? long.MinValue;

    /// <summary>
    /// Puts the client in front of the arguments, so the receiver finds the first reported value at
    /// index 1. The return value is dropped.
    /// </summary>
    private void Report(string method, params object?[] arguments) =>
        JniUtil.CallInLocalFrame(() => m_Util!.Call(method, [m_Client, .. arguments]));
}
