/*
 * Builds the objects that AndroidAdvertising talks to, as tables from method name to function. The
 * factory makes a module, the utility passes calls on to it, and the library numbers placement
 * events. Loading and showing are done by a LocalAdsModule, which gets the name of the scene
 * object to report to.
 */
namespace Marrowick.Game;

/// <summary>Local implementation of the device's ads module.</summary>
internal static class LocalAds
{
    /// <summary>
    /// A name listed here also needs an entry in MakeModule. There, destroy has one too, but it is
    /// called on the module directly and not through the utility.
    /// </summary>
    private static readonly string[] s_Methods =
    [
        "isLoaded", "load", "show", "onAdvertisementImpression", "onAdvertisementClick", "setUserIdentifier", "discard",
        "setCustomProperties", "getReward",
    ];

    /// <summary>
    /// Only the first argument, the scene object's name, is used; both configurations are ignored.
    /// </summary>
    public static DeviceObject MakeFactory() => new()
    {
        ["createAdvertising"] = static arguments => MakeModule((string)arguments[0]!),
    };

    /// <summary>Forwards each method to the module passed as first argument.</summary>
    public static DeviceObject MakeUtility()
    {
        var utility = new DeviceObject();
        // Each function keeps its own method name and cuts off the first argument, so the module's
        // arguments start at index 0.
        foreach (var method in s_Methods)
            utility[method] = arguments => ((DeviceObject)arguments[0]!).Call(method, arguments[1..]);
        return utility;
    }

    /// <summary>Assigns ids to events, and stores the last start of an ad for each placement.</summary>
    public static DeviceObject MakeLibrary()
    {
        var count = 0;
        // The texts in the key are compared by value, so equal type and placement find the entry
        // again. A newer start replaces the older one.
        var lastShown = new Dictionary<(object? Type, object? Placement), string>();
        return new DeviceObject
        {
            ["VeskaAdsPlacementIdReset"] = _ =>
            {
                // The count runs on after a reset, so this library doesn't give out an id twice.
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

    /// <param name="front">Name of the scene object that receives the messages.</param>
    private static DeviceObject MakeModule(string front)
    {
        var module = new LocalAdsModule(front);
        return new DeviceObject
        {
            ["isLoaded"] = _ => module.IsLoaded,
            ["load"] = arguments =>
            {
                // The casts rely on AndroidAdvertising sending empty strings for null. The third
                // argument, the extra data, is not used for loading.
                module.Load((string)arguments[0]!, (string)arguments[1]!);
                return null;
            },
            ["show"] = arguments =>
            {
                module.Show((string)arguments[0]!, (string)arguments[1]!, (string)arguments[2]!);
                return null;
            },
            ["onAdvertisementImpression"] = static _ => null,
            ["onAdvertisementClick"] = static _ => null,
            ["setUserIdentifier"] = static _ => null,
            ["discard"] = static _ => null,
            ["setCustomProperties"] = static arguments =>
            {
                PrivacySwitches.Take((string?)arguments[0]);
                return null;
            },
            ["getReward"] = static _ => null,
            ["destroy"] = static _ => null,
        };
    }
}
