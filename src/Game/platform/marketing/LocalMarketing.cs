using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the marketing module. No data leaves this machine: events are written to the log, and only
/// while the player allows personalised offers. There are no messages or promotions.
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

    /// <summary>Statistics and campaigns. The game passes the module as first argument to each method.</summary>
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
