/*
 * Carries ad calls between the game and the device's module. Initialize creates the module and its
 * utility object and has to run before other calls, which go through Call with the module as first
 * argument. The module answers with JSON text sent to the AndroidAdvertisingOn methods, which
 * parse it and raise the matching event. A separate library object numbers placement events, so
 * that a reward can be tied to the ad that earned it. Destroyed drops the listeners and releases
 * the module.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the device's ads module, and its messages to the game.</summary>
public sealed class AndroidAdvertising : Component, IAdvertising
{
    public const string FactoryClass = "kordo.veskaads.OstrelVeskaAdsFactory";
    public const string UtilityClass = "kordo.veskaads.OstrelMarshallingUtil";
    public const string Library = "veskaads_shared";

    private DeviceObject? m_Advertising;
    private DeviceObject? m_Util;
    /// <summary>
    /// Created at the first library call and then kept, since the event ids live in it.
    /// </summary>
    private DeviceObject? m_Library;

    public event Action<VeskaAds.CustomAction>? CustomActionReceived;

    public event Action<PlacementEvent>? PlacementEventReceived;

    public event Action<VeskaAds.Reward>? RewardReceived;

    /// <summary>Call once, right after adding the component.</summary>
    public void Initialize(string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig)
    {
        // The factory serves only to make the module and is released as soon as that exists.
        using (var factory = DeviceBridge.Instance.Create(FactoryClass))
        {
            // The module gets the scene object's name, not the object, and uses it as the address
            // of its messages.
            m_Advertising = (DeviceObject?)factory.Call(
                "createAdvertising", SceneObject.Name, jsonConfig, ToText(runtimeConfig));
        }
        m_Util = DeviceBridge.Instance.Create(UtilityClass);
        // Forgets the ads shown so far, so that a reward can't get the id of one shown before this
        // start.
        CallLibrary("VeskaAdsPlacementIdReset");
    }

    /// <summary>
    /// The cast throws if the module returns null, so its isLoaded has to return a boolean.
    /// </summary>
    public bool IsLoaded(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra) =>
        (bool)Call("isLoaded", advertisementType, placement, ToText(extra))!;

    public void Load(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra) =>
        Call("load", advertisementType, placement, ToText(extra));

    public void Show(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra) =>
        Call("show", advertisementType, placement, ToText(extra));

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties) =>
        Call("setCustomProperties", ToText(properties));

    public void Dispose() => Destroy();

    public void OnAdvertisementImpression(
        string? advertisementType, string? identifier, IReadOnlyDictionary<string, object?>? extra) =>
        Call("onAdvertisementImpression", advertisementType, identifier, ToText(extra));

    public void OnAdvertisementClick(
        string? advertisementType, string? identifier, IReadOnlyDictionary<string, object?>? extra) =>
        Call("onAdvertisementClick", advertisementType, identifier, ToText(extra));

    public void SetUserIdentifier(string? userIdentifier, IReadOnlyDictionary<string, object?>? extra) =>
        Call("setUserIdentifier", userIdentifier, ToText(extra));

    public void Discard(
        string? advertisementType, string? identifier, IReadOnlyDictionary<string, object?>? extra) =>
        Call("discard", advertisementType, identifier, ToText(extra));

    /// <summary>Returns null when there is none.</summary>
    public VeskaAds.Reward? GetReward(string? advertisementType, string? placement) =>
        Call("getReward", advertisementType, placement) is string { Length: > 0 } json
            ? ParseReward(AJson.ParseString(json), static (_, _) => "")
            : null;

    /// <summary>Message handler, called by the module.</summary>
    public void AndroidAdvertisingOnPlacementEvent(string json)
    {
        var message = AJson.ParseString(json);
        var error = message["error"];
        // Built first without an id: the constructor rejects null texts, so the library call below
        // gets none.
        var received = new PlacementEvent(
            message["advertisementType"],
            message["placement"],
            message["status"],
            error.IsObject ? new InvalidOperationException(error["m"]) : null,
            extra: null,
            placementEventId: "");
        // The library numbers the event, and remembers the number of a showStarted for the reward
        // that may follow.
        var id = CallLibrary(
            "VeskaAdsPlacementIdTrackIDFor", received.AdvertisementType, received.Placement, received.Status);
        PlacementEventReceived?.Invoke(new PlacementEvent(
            received.AdvertisementType, received.Placement, received.Status, received.Error, received.Extra, id));
    }

    /// <summary>Message handler, called by the module.</summary>
    public void AndroidAdvertisingOnRewardReceived(string json)
    {
        // With the local library, if loadFinished, showStarted and showFinished got ids 1, 2 and
        // 3, a reward for the same type and placement gets 2, the id of the start.
        var reward = ParseReward(
            AJson.ParseString(json),
            (type, placement) => CallLibrary("VeskaAdsPlacementIdGetLastShownIDFor", type, placement));
        RewardReceived?.Invoke(reward);
    }

    /// <summary>Message handler, called by the module.</summary>
    public void AndroidAdvertisingOnCustomActionReceived(string json) =>
        CustomActionReceived?.Invoke(new VeskaAds.CustomAction(AJson.ParseString(json)["action"], extra: null));

    protected override void Destroyed()
    {
        // The fields are emptied first, so that a message sent by the module during its
        // destruction finds no listeners. The destroy call goes to the module itself, as the
        // utility is already released.
        var (advertising, util) = (m_Advertising, m_Util);
        (m_Advertising, m_Util) = (null, null);
        (CustomActionReceived, PlacementEventReceived, RewardReceived) = (null, null, null);
        util?.Dispose();
        advertising?.Call("destroy");
        advertising?.Dispose();
    }

    private static string ToText(IReadOnlyDictionary<string, object?>? members) =>
        members is null ? "" : JsonUtil.ToJson(members);

    /// <summary>
    /// Makes the reward twice because its properties can't be set later: the first one checks the
    /// texts, and only then do they serve to look up the event id. GetReward passes a lookup that
    /// gives an empty id.
    /// </summary>
    private static VeskaAds.Reward ParseReward(JsonResult message, Func<string, string, string?> findEventId)
    {
        var reward = new VeskaAds.Reward(
            message["identifier"],
            message["placement"],
            message["advertisementType"],
            message["item"],
            message["amount"],
            placementEventId: "");
        return new VeskaAds.Reward(
            reward.Identifier,
            reward.Placement,
            reward.AdvertisementType,
            reward.Item,
            reward.Amount,
            findEventId(reward.AdvertisementType, reward.Placement));
    }

    /// <summary>Replaces null by an empty string, as the module requires.</summary>
    private object? Call(string method, params string?[] arguments) =>
        m_Util!.Call(method, [m_Advertising, .. arguments.Select(static argument => argument ?? "")]);

    /// <summary>
    /// Library functions get just their own arguments, without the module that Call puts first.
    /// </summary>
    private string? CallLibrary(string function, params string[] arguments)
    {
        m_Library ??= DeviceBridge.Instance.Create(Library);
        return (string?)m_Library.Call(function, [.. arguments]);
    }
}
