using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hands each call on to the analytics module of the device.</summary>
public sealed class AndroidVeskaAnalytics : Component, IVeskaAnalytics
{
    public const string FactoryClass = "com.veska.plugins.veskaanalytics.ostrel.OstrelAnalyticsFactory";
    public const string UtilityClass = "com.veska.plugins.veskaanalytics.ostrel.OstrelAnalyticsUtil";

    private DeviceObject? m_Client;
    private DeviceObject? m_Util;

    /// <summary>Once, right after the component was added.</summary>
    public void Initialize(string jsonConfig, Dictionary<string, object?> runtimeConfig)
    {
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            runtimeConfig.TryAdd("preInitTime", (float)Runtime.Clock.RealTime);
            m_Client = JniUtil.CallInLocalFrame(() =>
                (DeviceObject?)factory.Call("createAnalytics", jsonConfig, JsonUtil.ToJson(runtimeConfig)));
        }
        m_Util = DeviceBridge.Instance.Create(UtilityClass);
    }

    public void LogEvent(
        string name,
        string st1,
        string st2,
        string st3,
        long? val,
        long? level,
        IReadOnlyDictionary<string, object?>? data) =>
        m_Util!.Call(
            "logEvent",
            m_Client, name, st1, st2, st3, $"{val}", $"{level}", data is null ? "" : JsonUtil.ToJson(data));

    public string? GetAnalyticsDeviceIdentifier() => (string?)m_Client!.Call("getAnalyticsDeviceIdentifier");

    public string? GetRevenueIdentifier() => (string?)m_Client!.Call("getRevenueIdentifier");

    protected override void Destroyed() => m_Client?.Call("destroy");
}
