using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What developers set on their own machine.</summary>
public sealed class LocalDevSettingsController : ASingleton<LocalDevSettingsController>
{
    /// <summary>Whether log lines may carry colours.</summary>
    public bool GetAllowLogColors() => Runtime.Preferences.GetInteger("kAllowLogColors") != 0;

    public static string GetCurrentAppVersion() => Runtime.Facts.AppVersion;

    public static string GetCurrentAssetBundleVersion() => SessionManager.Instance.AssetVersion;

    /// <summary>In place of this device's own id; empty for none.</summary>
    public string GetOverrideDeviceId() => Runtime.Preferences.GetText("kPPOverrideDeviceID");
}
