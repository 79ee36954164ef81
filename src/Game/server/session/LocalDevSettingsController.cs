using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the game finds its data, and what developers have set on their own machine.</summary>
public sealed class LocalDevSettingsController : ASingleton<LocalDevSettingsController>
{
    private const string DefaultBundleVersion = "latest";
    private const string DefaultProxyUrl = "http://127.0.0.1:8888";

    /// <summary>Whether log lines may carry colours.</summary>
    public bool GetAllowLogColors() => Runtime.Preferences.GetInteger("kAllowLogColors") != 0;

    /// <summary>0 logs nothing about sounds, 1 a little, 2 also each start and stop, 3 all there is.</summary>
    public int GetAudioLoggingLevel() => Runtime.Preferences.GetInteger("kAudioLoggingLevel", 1);

    public static string GetCurrentAppVersion() => Runtime.Facts.AppVersion;

    /// <summary>The developer's choice, else what the server has told.</summary>
    public static string GetAssetBundleVersion()
    {
        var own = Runtime.Preferences.GetText("kPPLocalOverrideBundleVersion").Trim();
        var session = SessionManager.Instance;
        return own.Length > 0 ? own
            : session.AssetLocationInfoReady && !string.IsNullOrWhiteSpace(session.AssetVersion) ? session.AssetVersion
            : DefaultBundleVersion;
    }

    /// <param name="getShortVersion">Only what follows the last slash.</param>
    public static string GetCurrentAssetBundleVersion(bool getShortVersion = false)
    {
        var version = GetAssetBundleVersion();
        return getShortVersion ? version[(version.LastIndexOf('/') + 1)..] : version;
    }

    /// <summary>Empty before the server has told it.</summary>
    public string GetAssetServerUrl()
    {
        var session = SessionManager.Instance;
        return session.AssetLocationInfoReady && session.AssetBaseUrl.Trim() is not ("" or "/")
            ? session.AssetBaseUrl
            : "";
    }

    /// <summary>In place of this device's own id; empty for none.</summary>
    public string GetOverrideDeviceId() => Runtime.Preferences.GetText("kPPOverrideDeviceID");

    public bool GetUseProxy() => Runtime.Preferences.GetInteger("kPPLocalUseProxy") != 0;

    public string GetProxyUrl() => Runtime.Preferences.GetText("kProxyUrl", DefaultProxyUrl);

    /// <summary>False while there is no proxy in use.</summary>
    public bool TryAppendProxyUrl(StringBuilder builder, string prefix)
    {
        if (!GetUseProxy() || GetProxyUrl().Length == 0)
            return false;
        builder.Append(prefix).Append(GetProxyUrl());
        return true;
    }
}
