/*
 * Connects the game with the device's marketing object in both directions. Initialize obtains that
 * object from a factory and then creates a utility object; most outgoing methods pass through the
 * private Call, which hands the marketing object to the utility, while card counts and placements
 * are asked of the marketing object itself. Incoming messages arrive as JSON in the two handlers,
 * which parse them and raise the events. Destroyed drops the subscribers and releases both
 * objects, after which outgoing calls no longer work.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's marketing module.</summary>
public sealed class AndroidMarketing : Component, IMarketing
{
    public const string FactoryClass = "kordo.veskamarketing.ostrel.OstrelVeskaMarketingFactory";
    public const string UtilityClass = "kordo.veskamarketing.ostrel.OstrelMarshallingUtil";

    /// <summary>
    /// Null until Initialize has run and again after Destroyed.
    /// </summary>
    private DeviceObject? m_JavaMarketing;
    private DeviceObject? m_JavaUtil;

    public event Action<DynamicLinkEvent>? DynamicLinkEventReceived;
    public event Action<InAppMessage>? InAppMessageShow;

    /// <summary>Call once, right after adding the component.</summary>
    public void Initialize(string jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        // The factory serves for this one call and is disposed after it; the object it returns is
        // kept.
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            m_JavaMarketing =
                (DeviceObject?)factory.Call("createMarketing", SceneObject.Name, jsonConfig, Text(runtimeConfig));
        }
        m_JavaUtil = DeviceBridge.Instance.Create(UtilityClass);
    }

    /// <summary>
    /// Missing extras are sent as an empty string, not as null or {}. A dictionary given here must
    /// also implement IDictionary, as Dictionary does, or JsonUtil refuses it.
    /// </summary>
    public void LogEvent(string? name, IReadOnlyDictionary<string, object?>? extra = null) =>
        Call("logEvent", name ?? "", Text(extra));

    public void SetUserID(string? userID) => Call("setUserID", userID ?? "");

    public void Dispose() => Destroy();

    public void LogInAppPurchaseInUsd(
        string? productId, decimal price, IReadOnlyDictionary<string, object?>? extra) =>
        Call("logInAppPurchaseInUsd", productId ?? "", (double)price, Text(extra));

    public void SetAlias(string? name, string? value) => Call("setAlias", name ?? "", value ?? "");

    public void SetEmail(string? email) => Call("setEmail", email ?? "");

    public void SetSubscriptionStatus(string? channel, string? status) =>
        Call("setSubscriptionStatus", channel ?? "", status ?? "");

    public void SetUserAttribute(string? key, bool value) => Call("setUserAttribute", key ?? "", value);

    public void SetUserAttribute(string? key, double value) => Call("setUserAttribute", key ?? "", value);

    public void SetUserAttribute(string? key, long value) => Call("setUserAttribute", key ?? "", value);

    public void SetUserAttribute(string? key, string? value) => Call("setUserAttribute", key ?? "", value ?? "");

    /// <summary>
    /// Lists go to a separate device method as one JSON text, such as ["a","b"].
    /// </summary>
    public void SetUserAttribute(string? key, IReadOnlyList<string>? value) =>
        Call("setUserAttributeArray", key ?? "", Text(value));

    public void SetUserSocialData(IReadOnlyDictionary<string, object?>? data, string? networkName) =>
        Call("setUserSocialData", Text(data), networkName ?? "");

    public void ShowContentCards(string? title) => Call("showContentCards", title ?? "");

    public void RequestContentCardsRefresh() => Call("requestContentCardsRefresh");

    /// <summary>
    /// The cast unboxes, so the device must return exactly a long; a boxed int would throw.
    /// </summary>
    public long GetContentCardUnviewedCount() => (long)m_JavaMarketing!.Call("getContentCardUnviewedCount")!;

    /// <summary>
    /// Makes the same device call as CrossPromoLogic, but adds no component.
    /// </summary>
    public bool IsCrossPromoLogicAvailable(string? placementName) =>
        m_JavaMarketing!.Call("crossPromoLogic", placementName) is not null;

    /// <returns>Null for an unknown placement.</returns>
    public ICrossPromoLogic? CrossPromoLogic(string? placementName)
    {
        // Nothing is cached: each call for a known placement adds another component, which this
        // class does not keep track of.
        if (m_JavaMarketing!.Call("crossPromoLogic", placementName) is not DeviceObject place)
            return null;
        var logic = SceneObject.AddComponent<AndroidCrossPromoLogic>();
        logic.Initialize(place);
        return logic;
    }

    /// <summary>Message handler, called by the device.</summary>
    public void AndroidMarketingOnDynamicLinkEvent(string json)
    {
        var message = AJson.ParseString(json);
        var error = message["error"];
        // Both links are set even when missing from the message, as Url.Parse returns an object
        // without parts. The error is rebuilt from "t" and "m", the names JsonUtil writes for
        // exceptions: A and b give the message "A: b".
        var received = new DynamicLinkEvent
        {
            LaunchLink = Url.Parse(message["launchLink"]),
            DeepLink = Url.Parse(message["deepLink"]),
            Error = error.IsObject
                ? new InvalidOperationException($"{error["t"].AsString()}: {error["m"].AsString()}")
                : null,
        };
        DynamicLinkEventReceived?.Invoke(received);
    }

    /// <summary>Message handler, called by the device.</summary>
    public void AndroidMarketingOnInAppMessageShow(string json)
    {
        var message = AJson.ParseString(json);
        var shown = new InAppMessage
        {
            Message = message["message"].AsString(),
            Extra = Url.ParseTexts(message["extra"]),
        };
        InAppMessageShow?.Invoke(shown);
    }

    protected override void Destroyed()
    {
        // The fields and subscribers are cleared before the device is called, so a message
        // arriving during onDestroy reaches no subscriber. The marketing object must get onDestroy
        // before it is disposed. The null checks cover a component that was never initialized.
        var (marketing, util) = (m_JavaMarketing, m_JavaUtil);
        m_JavaMarketing = null;
        m_JavaUtil = null;
        DynamicLinkEventReceived = null;
        InAppMessageShow = null;
        util?.Dispose();
        marketing?.Call("onDestroy");
        marketing?.Dispose();
    }

    /// <summary>Returns an empty string for null.</summary>
    private static string Text(object? value) => MarshallingUtil.JsonArg(value) ?? "";

    /// <summary>
    /// Puts the marketing object before the arguments, so SetUserID("a") calls setUserID with that
    /// object and "a". The utility's methods rely on this position.
    /// </summary>
    private void Call(string method, params object?[] arguments) =>
        m_JavaUtil!.Call(method, [m_JavaMarketing, .. arguments]);
}
