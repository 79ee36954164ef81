/*
 * Translates support calls into calls by name on device objects, and the device's JSON messages
 * back into events. Initialize creates two objects: the support module and a utility. Requests go
 * through the private Call, which hands the module to the utility as first argument, with
 * structured values as JSON. Answers arrive later in the public methods whose names start with
 * AndroidCustomerSupportOn, which parse them and raise the matching event. Initialize must come
 * before any request, and after Destroyed no more requests are possible.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's support module.</summary>
public sealed class AndroidCustomerSupport : Component, ICustomerSupport
{
    public const string FactoryClass = "kordo.veskacustomersupport.ostrel.OstrelCustomerSupportFactory";
    public const string UtilityClass = "kordo.veskacustomersupport.ostrel.OstrelMarshallingUtil";

    /// <summary>
    /// First argument of each utility call. Only "destroy" is called on it directly.
    /// </summary>
    private DeviceObject? m_JavaCustomerSupport;
    private DeviceObject? m_JavaUtil;

    public event Action<QueryNotificationCountEvent>? QueryNotificationCountEventReceived;

    public event Action<SessionStartedEvent>? SessionStartedEventReceived;

    public event Action<SessionEndedEvent>? SessionEndedEventReceived;

    /// <summary>Call once, right after adding the component.</summary>
    public void Initialize(string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig)
    {
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            // The scene object's name tells the device where to send its messages, so the object
            // should keep it. A missing runtime configuration is sent as an empty string, not as
            // null.
            m_JavaCustomerSupport = (DeviceObject?)factory.Call(
                "createCustomerSupport", SceneObject.Name, jsonConfig, JsonArg(runtimeConfig) ?? "");
        }
        m_JavaUtil = DeviceBridge.Instance.Create(UtilityClass);
    }

    public void Login(UserInfo? userInfo) => Call("login", JsonArg(userInfo));

    public void Logout() => Call("logout");

    public void QueryNotificationCount() => Call("queryNotificationCount");

    public void ShowDefault(IReadOnlyDictionary<string, object?>? options) => Call("showDefault", JsonArg(options));

    public void ShowFAQs(IReadOnlyDictionary<string, object?>? options) => Call("showFAQs", JsonArg(options));

    public void ShowSingleFAQ(string? faqId, IReadOnlyDictionary<string, object?>? options) =>
        Call("showSingleFAQ", faqId ?? "", JsonArg(options));

    public void ShowFAQSection(string? sectionId, IReadOnlyDictionary<string, object?>? options) =>
        Call("showFAQSection", sectionId ?? "", JsonArg(options));

    public void ShowConversation(IReadOnlyDictionary<string, object?>? options) =>
        Call("showConversation", JsonArg(options));

    public void Close() => Call("close");

    /// <exception cref="ArgumentException">
    /// A field has the wrong format, or the metadata contain the engine version. Nothing is sent.
    /// </exception>
    public void SetMetadata(
        IReadOnlyDictionary<string, object?> metadata,
        IReadOnlyList<object>? tags,
        IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>>? fields)
    {
        // Copies the metadata so that the caller's dictionary stays unchanged. The initializer
        // uses Add, which throws if "ostrel_version" is already there, instead of replacing the
        // caller's value.
        var sent = new Dictionary<string, object?>(metadata) { { "ostrel_version", DeviceFacts.EngineVersion } };
        var customFields = new Dictionary<string, string>();
        foreach (var (name, field) in fields ?? new Dictionary<string, IReadOnlyDictionary<string, string>>())
        {
            // The count rules out additional keys, and the two lookups rule out wrong ones. As all
            // fields are checked before the call below, one bad field stops the whole update.
            if (field.Count != 2
                || !field.TryGetValue("type", out var type)
                || !field.TryGetValue("value", out var value))
                throw new ArgumentException("SetMetadata fields error in encoding, must have type and value keys.");
            // For example, type "a" and value "12" become "a:12".
            customFields[name] = $"{type}:{value}";
        }
        // Missing tags stay null, whereas missing fields are sent as an empty dictionary.
        Call("setMetadata", JsonArg(sent), JsonArg(tags), JsonArg(customFields));
    }

    public void SetLanguageCode(string? languageCode) => Call("setLanguageCode", languageCode);

    public void LogUserAction(string? action) => Call("logUserAction", action ?? "");

    public void ClearUserActions() => Call("clearUserActions");

    public void Dispose() => Destroy();

    /// <summary>
    /// Called by name with SendMessage, so renaming it also affects the sender. LocalSupport
    /// follows through nameof.
    /// </summary>
    public void AndroidCustomerSupportOnQueryNotificationCount(string json)
    {
        var answer = AJson.ParseString(json);
        var told = new QueryNotificationCountEvent(answer["count"].AsInt64(), ReadError(answer));
        QueryNotificationCountEventReceived?.Invoke(told);
    }

    public void AndroidCustomerSupportOnHelpshiftSessionStarted(string json)
    {
        var told = new SessionStartedEvent(ReadError(AJson.ParseString(json)));
        SessionStartedEventReceived?.Invoke(told);
    }

    public void AndroidCustomerSupportOnHelpshiftSessionEnded(string json)
    {
        var told = new SessionEndedEvent(ReadError(AJson.ParseString(json)));
        SessionEndedEventReceived?.Invoke(told);
    }

    /// <summary>
    /// Drops the subscribers first, so that no event reaches them during the teardown. The fields
    /// are cleared before the device objects are released, and the using block disposes the module
    /// even if "destroy" throws. Without a previous Initialize, both are null and nothing is
    /// called.
    /// </summary>
    protected override void Destroyed()
    {
        QueryNotificationCountEventReceived = null;
        SessionStartedEventReceived = null;
        SessionEndedEventReceived = null;
        var (support, util) = (m_JavaCustomerSupport, m_JavaUtil);
        (m_JavaCustomerSupport, m_JavaUtil) = (null, null);
        util?.Dispose();
        using (support)
            support?.Call("destroy");
    }

    /// <summary>
    /// Keeps null as null instead of turning it into JSON text, so the device receives a real null.
    /// </summary>
    private static string? JsonArg(object? value) => value is null ? null : JsonUtil.ToJson(value);

    /// <summary>
    /// Creates the exception without throwing it, so that the event can carry it. An error of
    /// {"t":"Net","m":"down"} gives the message "Net: down"; a missing error, or one that is not an
    /// object, gives null.
    /// </summary>
    private static InvalidOperationException? ReadError(JsonResult answer) =>
        answer["error"] is { IsObject: true } error
            ? new InvalidOperationException($"{error["t"].AsString()}: {error["m"].AsString()}")
            : null;

    /// <summary>
    /// Throws if m_JavaUtil is null, thus before Initialize and after Destroyed. For Login, the
    /// utility receives the module and then the user's JSON.
    /// </summary>
    private void Call(string method, params object?[] arguments) =>
        m_JavaUtil!.Call(method, [m_JavaCustomerSupport, .. arguments]);
}
