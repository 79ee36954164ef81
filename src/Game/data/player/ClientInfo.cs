using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How this client describes itself when it logs in.</summary>
public sealed class ClientInfo
{
    public readonly string adId;
    public readonly string revId;
    public readonly string syncId;
    public readonly string platform = "android";
    public readonly string device = Runtime.Facts.Model;
    public readonly string gameVersion = LocalDevSettingsController.Instance.GetCurrentAppVersion();
    public readonly string assetBundleVersion = LocalDevSettingsController.Instance.GetCurrentAssetBundleVersion(false);
    public readonly int staticDataVersion = SessionManager.Instance.StaticDataVersion;
    public readonly string osVersion = Runtime.Facts.System;
    public readonly string networkType = Runtime.Web.Reachability switch
    {
        Reachability.None => "offline",
        Reachability.Carrier => "cellular",
        _ => "wifi",
    };

    public readonly string language = LocalSaveManager.Instance.SelectedLanguage;
    public readonly string timeZone = SwrveManager.GetTimeZone();
    public readonly string pushToken = "";
    public readonly string countryCode = VeskaAnalyticsManager.Instance.GetGeoLocation() ?? "";

    public ClientInfo(string syncId = "")
    {
        this.syncId = syncId;
        var deviceId = LocalDevSettingsController.Instance.GetOverrideDeviceId();
        adId = deviceId.Length > 0 ? deviceId : VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId() ?? "";
        revId = deviceId.Length > 0 ? deviceId : VeskaAnalyticsManager.Instance.GetRevId() ?? "";
    }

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
