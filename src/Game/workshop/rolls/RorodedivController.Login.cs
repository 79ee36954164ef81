/*
 * Gets the tool ready through three requests, each sent from the success callback of the one
 * before: init, static config and login. The init answer fills the session with addresses, the
 * asset version and the server time. The login answer brings config overrides and the player data,
 * after which the controls are shown. Each callback first compares this with null, because the
 * scene may be closed while a request is running.
 */
namespace Marrowick.Game;

/// <remarks>Preparation: folders, configuration and login.</remarks>
public sealed partial class RorodedivController
{
    private void RequestInit()
    {
        ProgressText.Text = "Requesting server initialization...";
        PlayerHttpController.Instance.SkipWaitForAnalyticsManagerInit = true;
        SessionManager.Instance.ApiRequest(
            new InitRequest(
                LocalDevSettingsController.GetCurrentAppVersion(),
                LocalSaveManager.Instance.SelectedLanguage,
                InitHttpController.ClientKind,
                PlatformUtils.GetPlatformIdForServer(),
                OnInitCallComplete,
                null,
                isSync: false),
            ignoreTimeout: true);
    }

    private void OnInitCallComplete(HttpRequest request, HttpResponse response)
    {
        // Anything but a successful InitResponse ends the chain, so a failed answer never changes
        // the session.
        if (this == null || response is not InitResponse { WasSuccessful: true, InitInfo: var info })
            return;
        var session = SessionManager.Instance;
        session.IsInitDone = true;
        // The session gets its addresses before RequestConfig is called below.
        session.StaticConfigUrl = info.staticDataUrl;
        session.LocDataUrl = info.localeFile;
        session.AssetBaseUrl = info.baseAssetUrl;
        session.AssetVersion = info.assetVersion;
        // Raised only after the base URL and version it announces are set.
        session.AssetLocationInfoReady = true;
        session.InactivityTimeoutMinutes = info.inactivityTimeoutMinutes;
        ServerTimeController.Instance.SetServerTime(info.serverTime);
        ProgressText.Text = "Requesting static config from server...";
        StaticConfigHttpController.Instance.RequestConfig(OnConfigCallComplete);
    }

    private void OnConfigCallComplete(bool success)
    {
        if (this == null)
            return;
        if (!success)
        {
            const string failure = "Requesting static config FAILED!";
            ProgressText.Text = failure;
            DebugUtils.LogError(failure);
            return;
        }
        ProgressText.Text = "Logging into server...";
        var playerId = LocalSaveManager.Instance.GetPlayerId();
        // The session learns the player id before the login request for the same id goes out.
        SessionManager.Instance.SetPlayerId(playerId);
        SessionManager.Instance.ApiRequest(new LoginRequest(playerId, OnLoginCallComplete, null));
    }

    private void OnLoginCallComplete(HttpRequest request, HttpResponse response)
    {
        if (this == null || response is not LoginResponse { WasSuccessful: true } login)
            return;
        // Overrides need a loaded config, which is certain here because login is only requested
        // after the config call succeeded. They are applied before the player data is initialized.
        StaticConfigController.Instance.SetOverrides(login.ConfigOverrides);
        PlayerDataController.Instance.Init(login.Player);
        GetReady();
        ShowObjectsActivatedAfterInit(true);
    }
}
