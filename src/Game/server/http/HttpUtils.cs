namespace Marrowick.Game;

/// <summary>The calls under way, and what the player can do about one that has failed.</summary>
public static partial class HttpUtils
{
    /// <summary>A request that failed so often is not offered once more.</summary>
    private const int MostAttempts = 3;

    /// <summary>The player is about to be told that the connection is lost.</summary>
    public static event Action? BeforeErrorDisplayed
    {
        add => Current.BeforeError += value;
        remove => Current.BeforeError -= value;
    }

    /// <summary>The same with the path of the request, its status and what was said about it.</summary>
    public static event Action<string, long, string>? BeforeErrorDisplayedWithResponseData
    {
        add => Current.BeforeErrorWithData += value;
        remove => Current.BeforeErrorWithData -= value;
    }

    /// <summary>The player tries again.</summary>
    public static event Action? OnCloseErrorAndRetry
    {
        add => Current.Retry += value;
        remove => Current.Retry -= value;
    }

    public static bool IsErrorDisplayed => Current.IsErrorDisplayed;

    /// <summary>Whether it makes sense to send the failed request again.</summary>
    public static bool CanRetry =>
        !SessionManager.Instance.IsSessionInvalid
        && GetMarrowickApiHttpClient().GetLastFailedRequest() is { NumAttempts: <= MostAttempts };

    private static State Current => GameState.Of<State>();

    /// <param name="reset">Ends all calls and the session first.</param>
    public static BaseHttpClient GetMarrowickApiHttpClient(bool reset = false)
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi);
        if (reset)
            client.Reset();
        client.SessionSecurityProcessor ??=
            new MarrowickSessionSecurityProcessor(LocalSaveManager.Instance.GetPlayerId());
        client.OnFailureBase = OnRequestFailure;
        return client;
    }

    /// <summary>For developers: the client of another server. Nobody is told when its calls fail.</summary>
    /// <param name="forceNewPlayer">Its session is nobody's yet.</param>
    /// <param name="forceNewClient">One that nobody else gets.</param>
    public static BaseHttpClient GetMarrowickApiHttpClient(string url, bool forceNewPlayer, bool forceNewClient)
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi, url, forceNewClient);
        client.SessionSecurityProcessor ??=
            new MarrowickSessionSecurityProcessor(forceNewPlayer ? "" : LocalSaveManager.Instance.GetPlayerId());
        return client;
    }

    /// <summary>Whether the player has to wait for none of them.</summary>
    public static bool CanAllRequestFailSilently() => GetMarrowickApiHttpClient().CanAllRequestFailSilently();

    public static bool AreRequestsActiveOrPending() =>
        GetMarrowickApiHttpClient() is { IsRequestInFlight: true } or { HasPendingRequests: true };

    /// <summary>
    /// A success handler for answers that did what was asked. All others go the way of a failed call, with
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

    /// <summary>Tells of a lost connection, also of one that is being shown, and of the player's new attempt.</summary>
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

    /// <summary>The player's choice: sends the failed request again, and then those that wait.</summary>
    public static void Retry() => SessionManager.Instance.RetryLastFailedRequest();

    /// <summary>The player's choice: does without the answer, and goes on with those that wait.</summary>
    public static void Ignore() => SessionManager.Instance.ResetFromLastFailedRequest();

    /// <summary>The player's choice: begins anew from the first screen.</summary>
    public static void RestartGame() => SessionManager.Instance.ForceRestartGame();

    public static void CloseErrorAndRetry()
    {
        Reset();
        InvokeUtils.ProtectedInvoke(Current.Retry);
    }

    /// <summary>The player has nothing to decide any more.</summary>
    public static void Reset()
    {
        Current.IsErrorDisplayed = false;
        ConnectionErrorDialog.CloseIfOpen();
    }

    private sealed class State
    {
        public bool IsErrorDisplayed;
        public Action? BeforeError;
        public Action<string, long, string>? BeforeErrorWithData;
        public Action? Retry;
    }
}
