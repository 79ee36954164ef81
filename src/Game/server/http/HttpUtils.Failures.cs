using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Error messages for the player, and the effect of failures on the session.</summary>
public static partial class HttpUtils
{
    private const int RequestTimeout = 408;
    private const int ServiceUnavailable = 503;
    private const string AppStoreLink = "marrowick://appstore";
    private const string DialogSound = "event:/sfx/general_ui/tap_generic_negative_1";

    /// <summary>Status codes after which the session is no longer valid.</summary>
    private static readonly HashSet<int> s_EndsOfSession = [401, 412, 415, 426, 500];

    /// <summary>Status codes that need neither another message nor a log entry.</summary>
    private static readonly HashSet<int> s_Handled =
        [415, 426, ServiceUnavailable, 504, (int)OrbanitStatusCode.NoResponse];

    /// <summary>Messages by status code, shown even for requests that can fail silently. Contains text ids.</summary>
    private static readonly Dictionary<int, SystemMessage> s_Messages = new()
    {
        [409] = new("ConnectionLost:Title", "ConnectionLost:Body", "ConnectionLost:Button", RestartGame),
        [412] = new("ConfigUpdate:Title", "ConfigUpdate:Body", "ConfigUpdate:Button", RestartGame),
        [415] = new("UnsupportedDevice:Title", "UnsupportedDevice:Body", null, null, CannotBeClosed: true),
        [426] = new(
            "UpgradeAvailable:Title", "UpgradeAvailable:Body", "UpgradeAvailable:Button:GooglePlay",
            () => DeepLinkManager.HandleUrl(AppStoreLink, ignoreRestrictions: true, requireLogin: false), CannotBeClosed: true),
        [ServiceUnavailable] = new(
            "ServiceUnavailable:Title", "ServiceUnavailable:Body", "ServiceUnavailable:ButtonTitle", RestartGame),
    };

    /// <summary>
    /// Rejects the request and ends the session when the player was inactive for too long, as after a week of sleep
    /// mode. Nothing is broken then, so the game restarts without a message.
    /// </summary>
    public static bool CheckInactivityTimeout(BaseHttpClient client, HttpRequest request, double inactivityTimeoutSec)
    {
        if (client.GetInactiveTime() <= inactivityTimeoutSec || request.CanCompleteAfterInactivity)
            return false;
        SessionManager.Instance.MarkSessionInvalid();
        request.WasFailureHandled = true;
        var message = "Client timed out session for inactivity, "
            + $"inactive={client.GetInactiveTime():F1} limit={inactivityTimeoutSec}";
        InvokeUtils.ProtectedInvoke(() => request.OnFailure?.Invoke(request, RequestTimeout, message));
        Runtime.Workers.PostToMain(RestartExpiredSession);
        return true;
    }

    public static void OnRequestFailure(HttpRequest request, long responseCode, string responseText)
    {
        var code = (int)responseCode;
        request.ResponseCode = code;
        if (s_EndsOfSession.Contains(code))
            SessionManager.Instance.MarkSessionInvalid();
        if (s_Handled.Contains(code))
            request.WasFailureHandled = true;
        if (s_Messages.TryGetValue(code, out var message))
            message.Show(code == ServiceUnavailable ? Json.ParseObject(responseText) : null);
        else if (!request.CanFailSilently)
            DisplayErrorDialog(request, responseCode, responseText);
    }

    public static void DisplayErrorDialog(HttpRequest request, long responseCode, string debugMessage)
    {
        Current.IsErrorDisplayed = true;
        InvokeUtils.ProtectedInvoke(BeforeErrorDisplayedListeners);
        InvokeUtils.ProtectedInvoke(
            BeforeErrorDisplayedWithResponseDataListeners, request.Path, responseCode, debugMessage);
        ConnectionErrorDialog.TryToShowConnectionLostModal(maintenanceModal: false, "");
        AudioManager.InstanceOrNull?.PlaySound(DialogSound);
    }

    /// <summary>Waits for a screen that is opening, because it still needs the player's data.</summary>
    private static void RestartExpiredSession()
    {
        if (!SessionManager.Instance.IsSessionInvalid)
            return;
        if (SceneManager.Instance.IsTransitioning)
            Runtime.Workers.PostToMain(RestartExpiredSession);
        else
            RestartGame();
    }

    private sealed record SystemMessage(
        string TitleId, string BodyId, string? ButtonId, Action? OnClosed, bool CannotBeClosed = false)
    {
        /// <param name="own">Text from the server, which replaces the default.</param>
        public void Show(Dictionary<string, object?>? own)
        {
            var strings = StringManager.Instance;
            SceneUtils.DisplaySystemGenericMessagePopup(
                Text("playerMessageTitle", TitleId),
                Text("playerMessageBody", BodyId),
                ButtonId is null ? null : strings.GetStringOrEmpty(ButtonId),
                () => OnClosed?.Invoke(),
                CannotBeClosed);

            string Text(string key, string id) =>
                own is not null && own.TryGetValue(key, out var text) ? text as string ?? "" : strings.GetString(id);
        }
    }
}
