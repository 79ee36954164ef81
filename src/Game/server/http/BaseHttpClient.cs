using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The calls to one endpoint, of which one is on its way at a time. When one fails that the player has to wait for, it
/// is held, and all others wait until he tries it again or gives it up.
/// </summary>
public abstract partial class BaseHttpClient(string baseUrl)
{
    protected const int NoResponse = (int)OrbanitStatusCode.NoResponse;
    protected const string NoResponseText = "no response received";

    private readonly List<HttpRequest> m_PendingRequests = [];
    private HttpRequest? m_LastFailedRequestForRetry;
    private int m_LastFailedRequestStatus;
    private double m_LastCallComplete = Runtime.Clock.RealTime;
    private bool m_IsPaused;

    public string BaseUrl { get; } = baseUrl;

    public Endpoint Endpoint { get; init; } = Endpoint.kMarrowickApi;

    public abstract HttpRequest? RequestInFlight { get; }

    public bool IsRequestInFlight => RequestInFlight is not null;

    public bool HasPendingRequests => m_PendingRequests.Count > 0;

    /// <summary>The player was told that he has to wait.</summary>
    public bool HasLongRequest { get; set; }

    /// <summary>Without one, calls carry no session and no signature.</summary>
    public MarrowickSessionSecurityProcessor? SessionSecurityProcessor { get; set; }

    /// <summary>Hears of failures that the handler of the call itself has left to others.</summary>
    public FailureHandler? OnFailureBase { get; set; }

    private IEnumerable<HttpRequest> All =>
        RequestInFlight is { } inFlight ? m_PendingRequests.Prepend(inFlight) : m_PendingRequests;

    /// <summary>Seconds since the last exchange has ended.</summary>
    public double GetInactiveTime() => Runtime.Clock.RealTime - m_LastCallComplete;

    /// <summary>Of the first one that waits; the present time when none does.</summary>
    public double GetRequestCreationTime() =>
        HasPendingRequests ? m_PendingRequests[0].CreationTime : Runtime.Clock.RealTime;

    /// <summary>Null when there is nothing to try again.</summary>
    public HttpRequest? GetLastFailedRequest() => m_LastFailedRequestForRetry;

    public abstract DownloadProgress GetRequestInFlightProgress();

    /// <summary>Sends the next request, if there is one and nothing is in its way.</summary>
    public abstract void ExecuteNextRequest();

    /// <summary>Sends the request after those that wait already.</summary>
    public void Execute(HttpRequest request) => Enqueue(request, m_PendingRequests.Count, nameof(Execute));

    /// <summary>Sends the request before those that wait.</summary>
    public void ExecuteFirst(HttpRequest request) => Enqueue(request, 0, nameof(ExecuteFirst));

    public string GetTargetUrl(string path) =>
        path.Length == 0 ? BaseUrl
        : path.StartsWith("http", StringComparison.Ordinal) ? path
        : $"{BaseUrl}/{path}";

    public static string GetTargetUrlWithParams(string path, Dictionary<string, object?> parameters) =>
        parameters.Count == 0
            ? path
            : path + "?" + string.Join('&', parameters.Select(static pair =>
                $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString($"{pair.Value}")}"));

    public bool CanAllRequestFailSilently() => GetFirstRequestWhichCantFailSilently() is null;

    public HttpRequest? GetFirstRequestWhichCantFailSilently() =>
        All.FirstOrDefault(static request => !request.CanFailSilently);

    /// <summary>Whether none of them forbids to show that the player has to wait.</summary>
    public bool CanAllRequestsShowProgress() =>
        All.All(static request => request is not IHttpNetworkProgress progress || progress.GetCanShow());

    /// <summary>Nothing more goes out until the player tries again, or the game restarts.</summary>
    public void PauseRequestQueue() => m_IsPaused = true;

    public void UnpauseRequestQueue() => m_IsPaused = false;

    /// <summary>Sends the held request once more, before all others. False when there is none.</summary>
    public bool RetryLastFailedRequest()
    {
        var failed = m_LastFailedRequestForRetry;
        m_LastFailedRequestForRetry = null;
        m_IsPaused = false;
        if (failed is null)
            return false;
        ExecuteFirst(failed);
        return true;
    }

    /// <summary>Gives the held request up. Whoever still waits for its answer hears that none will come.</summary>
    public void ClearLastFailedRequest()
    {
        var failed = m_LastFailedRequestForRetry;
        m_LastFailedRequestForRetry = null;
        if (failed is not null && m_LastFailedRequestStatus == NoResponse)
            Tell(failed, NoResponse, NoResponseText);
    }

    /// <summary>Ends all calls and the session. Each of them hears of it.</summary>
    public void Reset()
    {
        // What their handlers ask for already belongs to the time after.
        var waiting = m_PendingRequests.ToArray();
        m_PendingRequests.Clear();
        SessionSecurityProcessor = null;
        ResetInactivity();
        m_IsPaused = false;
        ClearLastFailedRequest();
        CancelRequestInFlight();
        foreach (var request in waiting)
            Abort(request);
    }

    public override string ToString() => $"{GetType().Name}( {BaseUrl} )";

    protected abstract void CancelRequestInFlight();

    /// <summary>Null while nothing may go out.</summary>
    protected HttpRequest? GetNextRequest()
    {
        if (m_IsPaused || !HasPendingRequests)
            return null;
        var request = m_PendingRequests[0];
        m_PendingRequests.RemoveAt(0);
        request.NumAttempts++;
        HasLongRequest = false;
        return request;
    }

    /// <summary>An exchange has ended, however.</summary>
    protected void ResetInactivity()
    {
        m_LastCallComplete = Runtime.Clock.RealTime;
        HasLongRequest = false;
    }

    /// <exception cref="InvalidOperationException">The request names a class that is no answer.</exception>
    protected static HttpResponse MakeResponse(HttpRequest request)
    {
        object? made = null;
        Exception? cause = null;
        try
        {
            made = Activator.CreateInstance(request.ResponseType);
        }
        catch (Exception fault) when (fault is MemberAccessException or TargetInvocationException or ArgumentException)
        {
            cause = fault;
        }
        return made as HttpResponse ?? throw new InvalidOperationException(
            $"BAD HTTP RESPONSE TYPE! Failed to create a HTTP response of type '{request.ResponseType}' for request of "
            + $"type '{request.GetType()}'! Is the response class valid and can it be default constructed?",
            cause);
    }

    /// <summary>An answer that cannot be read counts as none, but what it says about the session holds.</summary>
    /// <param name="init">Reads what has come.</param>
    protected void TakeAnswer(HttpRequest request, int status, Action<HttpResponse> init, bool canRetry = true)
    {
        HttpResponse? response = null;
        try
        {
            response = MakeResponse(request);
            init(response);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"{GetType().Name}: The answer to \"{request.Path}\" cannot be read!", forwardedException: fault);
            SessionSecurityProcessor?.ValidateResponse(response);
            OnFailure(request, NoResponse, fault.Message, canRetry);
            return;
        }
        SessionSecurityProcessor?.ValidateResponse(response);
        OnSuccess(request, response, status);
    }

    protected static Dictionary<string, object?> ParseBody(byte[] body) =>
        body.AsSpan().Trim(" \t\r\n"u8).IsEmpty ? []
        : Json.Parse(body) as Dictionary<string, object?> ?? throw new InvalidDataException("This is no object.");

    protected void OnSuccess(HttpRequest request, HttpResponse response, int responseCode)
    {
        Log.Debug($"{request} ----------------> {response}");
        DebugUtils.LogCrashBreadcrumb($"Http.Success.{GetTargetUrl(request.Path)}");
        InvokeUtils.ProtectedInvoke(() => request.OnSuccess?.Invoke(request, response));
        HttpRequestCompleted.Post(true, request, responseCode);
    }

    /// <param name="canRetry">When the player has to wait for it, the call is held, and all others with it.</param>
    protected void OnFailure(HttpRequest request, int responseCode, string responseText, bool canRetry = true)
    {
        if (canRetry && !request.CanFailSilently)
        {
            m_LastFailedRequestForRetry = request;
            m_LastFailedRequestStatus = responseCode;
            m_IsPaused = true;
        }
        ReportFailure(request, responseCode, responseText);
        HttpRequestCompleted.Post(false, request, responseCode);
    }

    protected static void Abort(HttpRequest request)
    {
        try
        {
            request.OnFailure?.Invoke(request, NoResponse, "Request aborted");
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "An exception occurred while notifying of a request cancellation!", forwardedException: fault);
        }
        HttpRequestCompleted.Post(false, request, NoResponse);
    }

    private static void Tell(HttpRequest request, int responseCode, string responseText) =>
        InvokeUtils.ProtectedInvoke(() => request.OnFailure?.Invoke(request, responseCode, responseText));

    private void Enqueue(HttpRequest request, int place, string way)
    {
        DebugUtils.LogCrashBreadcrumb($"Http.{way}.{GetTargetUrl(request.Path)}");
        m_PendingRequests.Insert(place, request);
        HttpRequestStarted.Post();
    }
}
