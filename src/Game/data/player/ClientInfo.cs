/*
 * Collects device, version and session facts for the login request and hands them out as a
 * dictionary. The field initialisers run before the constructor body, and both read manager
 * singletons, so those must be ready before an instance is created. Values are fixed at
 * construction: a later change of language or network shows up only in a new ClientInfo.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Client information sent at login.</summary>
public sealed class ClientInfo
{
    public readonly string adId;
    public readonly string revId;
    public readonly string syncId;
    public readonly string platform = "android";
    public readonly string device = Runtime.Facts.Model;
    public readonly string gameVersion = LocalDevSettingsController.GetCurrentAppVersion();
    public readonly string assetBundleVersion = LocalDevSettingsController.GetCurrentAssetBundleVersion();
    public readonly int staticDataVersion = SessionManager.Instance.StaticDataVersion;
    public readonly string osVersion = Runtime.Facts.SystemName;
    /// <summary>
    /// Reachability values other than None and Carrier are reported as wifi.
    /// </summary>
    public readonly string networkType = Runtime.Facts.Reachability switch
    {
        Reachability.None => "offline",
        Reachability.Carrier => "cellular",
        _ => "wifi",
    };

    public readonly string language = LocalSaveManager.Instance.SelectedLanguage;
    public readonly string timeZone = SwrveManager.GetTimeZone();

    /// <summary>Empty, as desktops have no push service.</summary>
    public readonly string pushToken = "";

    /// <summary>Empty, as the location of the device is unknown.</summary>
    public readonly string countryCode = "";

    public ClientInfo(string syncId = "")
    {
        this.syncId = syncId;
        var overrideId = LocalDevSettingsController.Instance.GetOverrideDeviceId();
        var analytics = VeskaAnalyticsManager.Instance;
        // A non-empty override id replaces both adId and revId: with "test1" set, both become
        // "test1". Otherwise each has its own analytics value.
        adId = overrideId.Length > 0 ? overrideId : analytics.GetAnalyticsDeviceId() ?? "";
        revId = overrideId.Length > 0 ? overrideId : analytics.GetRevId() ?? "";
    }

    /// <summary>
    /// Builds a new dictionary on each call. A field added to the class appears in it only if it is
    /// also listed here.
    /// </summary>
    public Dictionary<string, object?> GetClientInfoParams() => new()
    {
        ["adId"] = adId,
        ["syncId"] = syncId,
        ["platform"] = platform,
        ["device"] = device,
        ["gameVersion"] = gameVersion,
        ["assetBundleVersion"] = assetBundleVersion,
        ["staticDataVersion"] = staticDataVersion,
        ["osVersion"] = osVersion,
        ["networkType"] = networkType,
        ["language"] = language,
        ["pushToken"] = pushToken,
        ["timeZone"] = timeZone,
        ["countryCode"] = countryCode,
        ["revId"] = revId,
    };
}
