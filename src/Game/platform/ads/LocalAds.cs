namespace Marrowick.Game;

/// <summary>The device's side of ads.</summary>
internal static class LocalAds
{
    private static readonly string[] s_Methods =
    [
        "isLoaded", "load", "show", "onAdvertisementImpression", "onAdvertisementClick", "setUserIdentifier", "discard",
        "setCustomProperties", "getReward",
    ];

    public static DeviceObject MakeFactory() => new()
    {
        ["createAdvertising"] = static arguments => MakeModule((string)arguments[0]!),
    };

    /// <summary>Its methods are those of the module, which is their first argument.</summary>
    public static DeviceObject MakeUtility()
    {
        var utility = new DeviceObject();
        foreach (var method in s_Methods)
            utility[method] = arguments => ((DeviceObject)arguments[0]!).Call(method, arguments[1..]);
        return utility;
    }

    /// <summary>Numbers all events, and knows which of them was the last start of an ad at each placement.</summary>
    public static DeviceObject MakeLibrary()
    {
        var count = 0;
        var lastShown = new Dictionary<(object? Type, object? Placement), string>();
        return new DeviceObject
        {
            ["VeskaAdsPlacementIdReset"] = _ =>
            {
                lastShown.Clear();
                return null;
            },
            ["VeskaAdsPlacementIdTrackIDFor"] = arguments =>
            {
                var id = $"{++count}";
                if (arguments[2] is "showStarted")
                    lastShown[(arguments[0], arguments[1])] = id;
                return id;
            },
            ["VeskaAdsPlacementIdGetLastShownIDFor"] = arguments =>
                lastShown.GetValueOrDefault((arguments[0], arguments[1])),
        };
    }

    /// <param name="front">The scene object that gets the messages.</param>
    private static DeviceObject MakeModule(string front)
    {
        // After the first load there is an ad for every placement.
        var isLoaded = false;
        return new DeviceObject
        {
            ["isLoaded"] = _ => isLoaded,
            ["load"] = arguments =>
            {
                isLoaded = true;
                return Send(front, arguments, "loadFinished", error: null);
            },
            ["show"] = arguments => Show(front, arguments),
            ["onAdvertisementImpression"] = static _ => null,
            ["onAdvertisementClick"] = static _ => null,
            ["setUserIdentifier"] = static _ => null,
            ["discard"] = static _ => null,
            ["setCustomProperties"] = static _ => null,
            ["getReward"] = static _ => null,
            ["destroy"] = static _ => null,
        };
    }

    [Unbuilt("modules")]
    private static object? Show(string front, object?[] arguments) =>
        Send(front, arguments, "showStarted", "There is no clip just now.");

    private static object? Send(string front, object?[] arguments, string status, string? error)
    {
        var message = new Dictionary<string, object?>
        {
            ["advertisementType"] = arguments[0],
            ["placement"] = arguments[1],
            ["status"] = status,
        };
        if (error is not null)
            message["error"] = new Dictionary<string, object?> { ["m"] = error };
        DeviceBridge.Instance.SendMessage(
            front, nameof(AndroidAdvertising.AndroidAdvertisingOnPlacementEvent), JsonUtil.ToJson(message));
        return null;
    }
}
