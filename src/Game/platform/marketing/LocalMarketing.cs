using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The device's side of marketing. Nothing leaves this machine: events are lines of the log, and only while the player
/// allows offers that are made for him. There are no messages, cards or other games.
/// </summary>
internal static class LocalMarketing
{
    private static readonly string[] s_Ignored =
    [
        "setAlias", "setEmail", "setSubscriptionStatus", "setUserAttribute", "setUserAttributeArray", "setUserID",
        "setUserSocialData", "showContentCards", "requestContentCardsRefresh", "logImpression", "handleClick",
    ];

    public static DeviceObject MakeFactory() => new()
    {
        ["createMarketing"] = static _ => new DeviceObject
        {
            ["getContentCardUnviewedCount"] = static _ => 0L,
            ["crossPromoLogic"] = static _ => null,
            ["onDestroy"] = static _ => null,
        },
    };

    /// <summary>The first argument of each method is the module.</summary>
    public static DeviceObject MakeUtility()
    {
        var utility = new DeviceObject
        {
            ["logEvent"] = static arguments => Note("Marketing event", arguments),
            ["logInAppPurchaseInUsd"] = static arguments => Note("Marketing purchase", arguments),
        };
        foreach (var method in s_Ignored)
            utility[method] = static _ => null;
        return utility;
    }

    private static object? Note(string title, object?[] arguments)
    {
        if (LocalCentralServices.AllowsTargeting)
            Log.Debug($"{title} {string.Join(' ', arguments.Skip(1))}".TrimEnd());
        return null;
    }
}
