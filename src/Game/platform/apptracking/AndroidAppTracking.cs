/*
 * Passes app-tracking calls over the bridge to a module object, and raises an event for deep links
 * that the device sends back. Init must run before the other calls, as it creates the two objects
 * they go through: CallObject calls the module itself, and CallUtil calls the utility with the
 * module as first argument. The device replies by message to the scene object whose name Init
 * handed over. Destroyed releases both objects.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's app-tracking module.</summary>
public sealed class AndroidAppTracking : Component, IVeskaAppTracking
{
    /// <summary>
    /// DeviceBridge looks up the class by this exact string.
    /// </summary>
    public const string FactoryClass = "kordo.veskaapptracking.ostrel.OstrelVeskaAppTrackingFactory";
    public const string UtilityClass = "kordo.veskaapptracking.ostrel.OstrelMarshallingUtil";

    private DeviceObject? m_JavaObject;
    private DeviceObject? m_JavaUtil;

    public event Action<DeepLinkEvent>? DeepLinkEventReceived;

    /// <summary>Call once, right after adding the component.</summary>
    public void Init(string? jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        // The factory is needed only to create the module, so it is released at the end of the
        // block, while the module is kept until Destroyed.
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            m_JavaObject = JniUtil.CallInLocalFrame(() => (DeviceObject?)factory.Call(
                "createAppTracking", SceneObject.Name, jsonConfig ?? "", MarshallingUtil.JsonArg(runtimeConfig) ?? ""));
        }
        m_JavaUtil = DeviceBridge.Instance.Create(UtilityClass);
    }

    public void LogEvent(string? eventName) => CallObject("logEvent", eventName ?? "");

    public void LogEvent(string? eventName, IReadOnlyDictionary<string, object?>? extra) =>
        CallUtil("logEvent", eventName ?? "", MarshallingUtil.JsonArg(extra));

    public void SetPushToken(string? pushNotificationsToken) =>
        CallObject("setPushToken", pushNotificationsToken ?? "");

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties) =>
        CallUtil("setCustomProperties", MarshallingUtil.JsonArg(properties));

    public void Dispose()
    {
        // Drops the subscribers first, so a deep link message that is still on its way reaches
        // nobody.
        DeepLinkEventReceived = null;
        Destroy();
    }

    public void TrackRevenue(string? currency, decimal price) =>
        TrackRevenue(currency, price, new Dictionary<string, object?>());

    /// <summary>
    /// The price crosses the bridge as a double, which holds fewer digits than a decimal.
    /// </summary>
    public void TrackRevenue(string? currency, decimal price, IReadOnlyDictionary<string, object?>? extra) =>
        CallUtil("trackRevenue", currency, (double)price, MarshallingUtil.JsonArg(extra));

    public void TrackRevenueInUsd(decimal price) => CallObject("trackRevenueInUsd", null, (double)price, null);

    public void TrackRevenue(string? productId, string? receipt, IReadOnlyDictionary<string, object?>? extra) =>
        CallUtil("trackRevenue", productId, receipt, MarshallingUtil.JsonArg(extra));

    public void SetGlobalProperty(string? key, string? value) => SetGlobalProperty(key, value, true);

    public void SetGlobalProperty(string? key, string? value, bool overrideExisting) =>
        CallUtil("setGlobalProperty", key, value, overrideExisting);

    public void SetUserID(string? userID) => CallObject("setUserID", userID ?? "");

    /// <summary>Message handler, called by the device.</summary>
    public void AndroidAppTrackingOnDeepLinkEvent(string json)
    {
        var message = AJson.ParseString(json);
        // Nothing stores the link, so it is lost if nobody has subscribed yet.
        DeepLinkEventReceived?.Invoke(new DeepLinkEvent
        {
            DeepLink = message["deepLink"].AsString(),
            PassThrough = message["passThrough"].AsString(),
            IsDeferred = message["isDeferred"].AsBoolean(),
        });
    }

    protected override void Destroyed()
    {
        // Clearing the field first makes a second call do nothing. The module's "destroy" must
        // come before Dispose, which empties the object's method table.
        var tracking = m_JavaObject;
        m_JavaObject = null;
        tracking?.Call("destroy");
        tracking?.Dispose();
        var util = m_JavaUtil;
        m_JavaUtil = null;
        util?.Dispose();
    }

    /// <summary>
    /// Needs the module from Init, so it must not be called before Init or after Destroyed.
    /// </summary>
    private void CallObject(string method, params object?[] arguments) =>
        JniUtil.CallInLocalFrame(() => m_JavaObject!.Call(method, arguments));

    /// <summary>
    /// Puts the module in front of the arguments: "trackRevenue" with "USD", 4.99 and JSON is
    /// called with module, "USD", 4.99, JSON.
    /// </summary>
    private void CallUtil(string method, params object?[] arguments) =>
        JniUtil.CallInLocalFrame(() => m_JavaUtil!.Call(method, [m_JavaObject, .. arguments]));
}
