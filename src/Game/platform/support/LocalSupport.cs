/*
 * Imitates the two device objects that AndroidCustomerSupport works with, as tables from method
 * names to functions. The factory's module remembers the scene object's name, and the utility's
 * functions get that module as first argument, so they know where to send the unread count. A
 * stored preference decides the count. Session events are not sent.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the support module. There is no help desk, so no information is sent. One message counts as
/// unread until the player opens the help for the first time.
/// </summary>
internal static class LocalSupport
{
    private const string OpenedKey = "helpOpened";
    private const string ObjectName = "objectName";

    public static DeviceObject MakeFactory() => new()
    {
        ["createCustomerSupport"] = static arguments =>
        {
            var objectName = arguments[0];
            return new DeviceObject { [ObjectName] = _ => objectName, ["destroy"] = Ignore };
        },
    };

    /// <summary>
    /// Needs an entry for each method name that AndroidCustomerSupport passes to its private Call.
    /// </summary>
    public static DeviceObject MakeUtility() => new()
    {
        ["login"] = Ignore,
        ["logout"] = Ignore,
        ["queryNotificationCount"] = CountUnread,
        ["showDefault"] = OpenHelp,
        ["showFAQs"] = OpenHelp,
        ["showSingleFAQ"] = OpenHelp,
        ["showFAQSection"] = OpenHelp,
        ["showConversation"] = TellOfNobody,
        ["close"] = Ignore,
        ["setMetadata"] = Ignore,
        ["setLanguageCode"] = Ignore,
        ["logUserAction"] = Ignore,
        ["clearUserActions"] = Ignore,
    };

    private static object? Ignore(object?[] arguments) => null;

    /// <param name="arguments">The first one is the module.</param>
    private static object? CountUnread(object?[] arguments)
    {
        // Gives 1 − 0 = 1 before the help was opened and 1 − 1 = 0 afterwards. This relies on an
        // unset preference being read as 0.
        var count = 1 - Runtime.Preferences.GetInteger(OpenedKey);
        DeviceBridge.Instance.SendMessage(
            (string)((DeviceObject)arguments[0]!).Call(ObjectName)!,
            nameof(AndroidCustomerSupport.AndroidCustomerSupportOnQueryNotificationCount),
            JsonUtil.ToJson(new Dictionary<string, int> { ["count"] = count }));
        return null;
    }

    private static object? OpenHelp(object?[] arguments)
    {
        SceneManager.Instance.TryPushScene(ScenePaths.kHelp);
        Runtime.Preferences.SetInteger(OpenedKey, 1);
        // Sends the new count unasked. The preference must be set before, or the count would still
        // be 1.
        return CountUnread(arguments);
    }

    private static object? TellOfNobody(object?[] arguments)
    {
        SceneUtils.DisplayGenericLocalizedMessagePopup("Help:Conversation:Title", "Help:Conversation:Text");
        return null;
    }
}
