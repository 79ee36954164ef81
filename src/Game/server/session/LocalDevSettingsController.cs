using System.Text;
using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>URLs of game data, and local settings of developers.</summary>
public sealed class LocalDevSettingsController : ASingleton<LocalDevSettingsController>
{
    public const string kBundleVersionFile = "DLC_VERSION";
    public const string kPPLocalUseEditorAssets = "kPPLocalUseEditorAssets";
    public const string kPPLocalUseOverrideAssetServer = "kPPLocalUseOverrideAssetServer";
    public const string kPPLocalUseOverrideApiServer = "kPPLocalUseOverrideApiServer";
    public const string kPPLocalUseLocalConfigFile = "kPPLocalUseLocalConfigFile";
    public const string kPPLocalOverrideAssetServerUrl = "kPPLocalOverrideAssetServerUrl";
    public const string kPPLocalOverrideApiServerUrl = "kPPLocalOverrideApiServerUrl";
    public const string kPPLocalOverrideBundleVersion = "kPPLocalOverrideBundleVersion";
    public const string kPPLocalUseProxy = "kPPLocalUseProxy";
    public const string kProxyUrl = "kProxyUrl";
    public const string kPPLocalAllowLogColors = "kAllowLogColors";
    public const string kPPLocalAudioLoggingLevel = "kAudioLoggingLevel";
    public const string kPPOverrideDeviceID = "kPPOverrideDeviceID";
    public const string kProdApiUrl = ServerAddress.Api;
    public const string kDefaultApiServer = kProdApiUrl;
    public const string kDefaultProxyUrl = "http://127.0.0.1:8888";

    /// <summary>Empty, as only the server provides the URL of the bundles.</summary>
    public const string kBundleUrlTemplate = "";

    public const string kBundleVersion = "latest";

    /// <summary>
    /// Always false: settings that redirect the game to another server can be stored but have no effect.
    /// </summary>
    public bool IsEnabled => false;

    private static Preferences Preferences => Runtime.Preferences;

    public static string GetCurrentAppVersion() => Runtime.Facts.AppVersion;

    public static bool GetUseEditorAssets() => false;

    /// <summary>Whether a developer setting is stored that may have no effect.</summary>
    public static bool IsStored(string key) => Preferences.GetInteger(key) != 0;

    /// <summary>Returns the developer's setting, or else the version from the server.</summary>
    public static string GetAssetBundleVersion() =>
        GetDevelopersText(kPPLocalOverrideBundleVersion).Trim() is { Length: > 0 } own
            ? own
            : GetDefaultBundleVersion();

    public static string GetDefaultBundleVersion()
    {
        var session = SessionManager.Instance;
        if (session.AssetLocationInfoReady && !string.IsNullOrWhiteSpace(session.AssetVersion))
            return session.AssetVersion;
        var builtIn = Runtime.Bundles.BuiltIn;
        return builtIn.Contains(kBundleVersionFile)
            ? builtIn.Load<TextAsset>(kBundleVersionFile)!.Text.Trim()
            : kBundleVersion;
    }

    /// <param name="getShortVersion">Returns only the part after the last slash.</param>
    public static string GetCurrentAssetBundleVersion(bool getShortVersion = false)
    {
        var version = GetAssetBundleVersion();
        return getShortVersion ? version[(version.LastIndexOf('/') + 1)..] : version;
    }

    public string GetApiServerUrl() => GetDefaultApiServerUrl();

    public string GetDefaultApiServerUrl() => kDefaultApiServer;

    /// <summary>Empty before the server has provided it.</summary>
    public string GetAssetServerUrl()
    {
        var session = SessionManager.Instance;
        return session.AssetLocationInfoReady && session.AssetBaseUrl.Trim() is not ("" or "/")
            ? session.AssetBaseUrl
            : GetDefaultAssetServerUrl();
    }

    public string GetDefaultAssetServerUrl() =>
        DLCController.FormatAssetUrl(kBundleUrlTemplate, GetAssetBundleVersion());

    /// <summary>Applies the URL and version of the bundles.</summary>
    public void Apply() => DLCController.Instance.SetAssetUrl(GetAssetServerUrl(), GetAssetBundleVersion());

    public bool GetUseOverrideApiServer() => false;

    public bool GetUseOverrideAssetServer() => false;

    /// <summary>
    /// Whether requests are answered from files: see <see cref="HttpControllerUtils.DoMockApiCall"/>.
    /// </summary>
    public bool GetUseLocalConfigFile() => false;

    public string GetOverrideAssetServerUrl() => Preferences.GetText(kPPLocalOverrideAssetServerUrl);

    public string GetOverrideApiServerUrl() => Preferences.GetText(kPPLocalOverrideApiServerUrl);

    public string GetBundleVersionOverride() => GetDevelopersText(kPPLocalOverrideBundleVersion);

    /// <summary>Replacement for the device id, or empty.</summary>
    public string GetOverrideDeviceId() => GetDevelopersText(kPPOverrideDeviceID);

    /// <summary>Whether log lines may contain colours.</summary>
    public bool GetAllowLogColors() => Preferences.GetInteger(kPPLocalAllowLogColors) != 0;

    /// <summary>0 logs nothing about sounds, 1 a little, 2 also each start and stop, 3 everything.</summary>
    public int GetAudioLoggingLevel() => Preferences.GetInteger(kPPLocalAudioLoggingLevel, 1);

    public bool GetUseProxy() => Preferences.GetInteger(kPPLocalUseProxy) != 0;

    public string GetProxyUrl() => Preferences.GetText(kProxyUrl, kDefaultProxyUrl);

    /// <summary>Returns false when no proxy is in use.</summary>
    public bool TryAppendProxyUrl(StringBuilder builder, string prefix)
    {
        if (!GetUseProxy() || GetProxyUrl().Length == 0)
            return false;
        builder.Append(prefix).Append(GetProxyUrl());
        return true;
    }

    public void SetUseEditorAssets(bool value) => Set(kPPLocalUseEditorAssets, value);

    public void SetUseOverrideAssetServer(bool value) => Set(kPPLocalUseOverrideAssetServer, value);

    public void SetUseOverrideApiServer(bool value) => Set(kPPLocalUseOverrideApiServer, value);

    public void SetUseLocalConfigFile(bool value) => Set(kPPLocalUseLocalConfigFile, value);

    public void SetUseProxy(bool value) => Set(kPPLocalUseProxy, value);

    public void SetAllowLogColors(bool value) => Set(kPPLocalAllowLogColors, value);

    public void SetAudioLoggingLevel(int value) => Preferences.SetInteger(kPPLocalAudioLoggingLevel, value);

    public void SetOverrideAssetServerUrl(string value) =>
        Preferences.SetText(kPPLocalOverrideAssetServerUrl, value.Trim());

    public void SetOverrideApiServerUrl(string value) =>
        Preferences.SetText(kPPLocalOverrideApiServerUrl, value.Trim());

    public void SetBundleVersionOverride(string value) =>
        Preferences.SetText(kPPLocalOverrideBundleVersion, value.Trim());

    public void SetProxyUrl(string value) => Preferences.SetText(kProxyUrl, value.Trim());

    public void SetOverrideDeviceId(string value) => Preferences.SetText(kPPOverrideDeviceID, value);

    /// <summary>Always empty in a player's game.</summary>
    private static string GetDevelopersText(string key) =>
        CheatsController.Instance.BuildEnabled ? Preferences.GetText(key) : "";

    private static void Set(string key, bool value) => Preferences.SetInteger(key, value ? 1 : 0);
}
