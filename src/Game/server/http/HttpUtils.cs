namespace Marrowick.Game;

/// <summary>Running requests, and the player's options after a failure.</summary>
public static partial class HttpUtils
{
    /// <summary>Number of attempts after which no retry is offered.</summary>
    private const int MostAttempts = 3;

    private const float SecondsUntilRetry = 0.1f;

    /// <summary>Raised before the "connection lost" message is shown.</summary>
    [PerGame]
    public static partial event Action? BeforeErrorDisplayed;

    /// <summary>
    /// Like <see cref="BeforeErrorDisplayed"/>, with the path of the request, its status and the error message.
    /// </summary>
    [PerGame]
    public static partial event Action<string, long, string>? BeforeErrorDisplayedWithResponseData;

    /// <summary>Raised when the player chooses to retry.</summary>
    [PerGame]
    public static partial event Action? OnCloseErrorAndRetry;

    public static bool IsErrorDisplayed => Current.IsErrorDisplayed;

    /// <summary>Whether a retry of the failed request is useful.</summary>
    public static bool CanRetry =>
        !SessionManager.Instance.IsSessionInvalid
        && GetMarrowickApiHttpClient().GetLastFailedRequest() is { NumAttempts: <= MostAttempts };

    private static State Current => GameState.Of<State>();

    /// <param name="reset">First aborts all requests and ends the session.</param>
    public static BaseHttpClient GetMarrowickApiHttpClient(bool reset = false)
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi);
        if (reset)
            client.Reset();
        client.SessionSecurityProcessor ??=
            new MarrowickSessionSecurityProcessor(LocalSaveManager.Instance.GetPlayerId());
        client.OnFailureBase = OnRequestFailure;
        client.OnResponseLost = static () => PlayerHttpController.Instance.ReloadPlayer();
        return client;
    }

    /// <summary>Developer tool: returns a client for another server, whose failures show no message.</summary>
    /// <param name="forceNewPlayer">Starts without a player id.</param>
    /// <param name="forceNewClient">Creates a client that is not shared.</param>
    public static BaseHttpClient GetMarrowickApiHttpClient(string url, bool forceNewPlayer, bool forceNewClient)
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi, url, forceNewClient);
        client.SessionSecurityProcessor ??=
            new MarrowickSessionSecurityProcessor(forceNewPlayer ? "" : LocalSaveManager.Instance.GetPlayerId());
        return client;
    }

    public static bool CanAllRequestFailSilently() => GetMarrowickApiHttpClient().CanAllRequestFailSilently();

    public static bool AreRequestsActiveOrPending() =>
        GetMarrowickApiHttpClient() is { IsRequestInFlight: true } or { HasPendingRequests: true };

    /// <summary>
    /// Returns whether a click has to wait for the server, which may only be storing what the player has seen. It is called
    /// again a moment later.
    /// </summary>
    public static bool Delays(Action click)
    {
        if (!AreRequestsActiveOrPending())
            return false;
        DelayedCallbackExecutor.Instance.Add(click, SecondsUntilRetry);
        return true;
    }

    /// <summary>
    /// Wraps a success handler so that it only receives successful responses. Others are reported as a failure with
    /// <see cref="OrbanitStatusCode.UnprocessableEntity"/>.
    /// </summary>
    public static SuccessHandler IfSuccessful<T>(Action<HttpRequest, T> onSuccess) where T : BaseSuccessResponse =>
        (request, response) =>
        {
            var answer = (T)response;
            if (answer.WasSuccessful)
                onSuccess(request, answer);
            else
                GetMarrowickApiHttpClient().ReportFailure(
                    request, (int)OrbanitStatusCode.UnprocessableEntity, answer.DebugMessage);
        };

    /// <summary>
    /// Subscribes to a lost connection and to the player's retry. If the connection is already lost, the first callback
    /// runs at once.
    /// </summary>
    public static void AddListenerToConnectionLost(Action? beforeErrorDisplayed, Action? onCloseErrorAndRetry)
    {
        RemoveListenerFromConnectionLost(beforeErrorDisplayed, onCloseErrorAndRetry);
        BeforeErrorDisplayed += beforeErrorDisplayed;
        OnCloseErrorAndRetry += onCloseErrorAndRetry;
        if (IsErrorDisplayed)
            InvokeUtils.ProtectedInvoke(beforeErrorDisplayed);
    }

    public static void RemoveListenerFromConnectionLost(Action? beforeErrorDisplayed, Action? onCloseErrorAndRetry)
    {
        BeforeErrorDisplayed -= beforeErrorDisplayed;
        OnCloseErrorAndRetry -= onCloseErrorAndRetry;
    }

    /// <summary>Player's choice: sends the failed request again, then resumes the queue.</summary>
    public static void Retry() => SessionManager.Instance.RetryLastFailedRequest();

    /// <summary>Player's choice: drops the failed request and resumes the queue.</summary>
    public static void Ignore() => SessionManager.Instance.ResetFromLastFailedRequest();

    /// <summary>Player's choice: restarts from the first screen.</summary>
    public static void RestartGame() => SessionManager.Instance.ForceRestartGame();

    public static void CloseErrorAndRetry()
    {
        Reset();
        InvokeUtils.ProtectedInvoke(OnCloseErrorAndRetryListeners);
    }

    /// <summary>Closes the error dialog.</summary>
    public static void Reset()
    {
        Current.IsErrorDisplayed = false;
        ConnectionErrorDialog.CloseIfOpen();
    }

    private sealed class State
    {
        public bool IsErrorDisplayed;
    }
}
