using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Request queue of one endpoint, which sends one request at a time. When a request that cannot fail silently fails, it
/// is held and the queue pauses until the player retries or gives up.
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

    /// <summary>Whether the player has been told about a long wait.</summary>
    public bool HasLongRequest { get; set; }

    /// <summary>Null for requests without session and signature.</summary>
    public MarrowickSessionSecurityProcessor? SessionSecurityProcessor { get; set; }

    /// <summary>Called for failures that the request's own handler has not dealt with.</summary>
    public FailureHandler? OnFailureBase { get; set; }

    /// <summary>
    /// Called when a request has got no response and will not be sent again, so that nobody knows whether the server has
    /// processed it.
    /// </summary>
    public Action? OnResponseLost { get; set; }

    private IEnumerable<HttpRequest> All =>
        RequestInFlight is { } inFlight ? m_PendingRequests.Prepend(inFlight) : m_PendingRequests;

    /// <summary>Seconds since the last response or failure.</summary>
    public double GetInactiveTime() => Runtime.Clock.RealTime - m_LastCallComplete;

    /// <summary>Creation time of the first request in the queue, or the current time when the queue is empty.</summary>
    public double GetRequestCreationTime() =>
        HasPendingRequests ? m_PendingRequests[0].CreationTime : Runtime.Clock.RealTime;

    /// <summary>Returns null when there is nothing to retry.</summary>
    public HttpRequest? GetLastFailedRequest() => m_LastFailedRequestForRetry;

    public abstract DownloadProgress GetRequestInFlightProgress();

    /// <summary>Sends the next request, unless the queue is empty or blocked.</summary>
    public abstract void ExecuteNextRequest();

    /// <summary>Adds the request to the end of the queue.</summary>
    public void Execute(HttpRequest request) => Enqueue(request, m_PendingRequests.Count, nameof(Execute));

    /// <summary>Adds the request to the front of the queue.</summary>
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

    /// <summary>Returns false if any request forbids the progress indicator.</summary>
    public bool CanAllRequestsShowProgress() =>
        All.All(static request => request is not IHttpNetworkProgress progress || progress.GetCanShow());

    /// <summary>Pauses the queue until the player retries or the game restarts.</summary>
    public void PauseRequestQueue() => m_IsPaused = true;

    public void UnpauseRequestQueue() => m_IsPaused = false;

    /// <summary>Sends the held request again, before all others. Returns false when there is none.</summary>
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

    /// <summary>Drops the held request. If it never got a response, its failure handler is called now.</summary>
    public void ClearLastFailedRequest()
    {
        var failed = m_LastFailedRequestForRetry;
        m_LastFailedRequestForRetry = null;
        if (failed is null || m_LastFailedRequestStatus != NoResponse)
            return;
        Tell(failed, NoResponse, NoResponseText);
        InvokeUtils.ProtectedInvoke(OnResponseLost);
    }

    /// <summary>Ends the session and aborts all requests, calling their failure handlers.</summary>
    public void Reset()
    {
        // Copied first, because requests from failure handlers belong to the next session.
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

    /// <summary>Returns null while the queue is empty or paused.</summary>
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

    /// <summary>Called when a request has ended, successfully or not.</summary>
    protected void ResetInactivity()
    {
        m_LastCallComplete = Runtime.Clock.RealTime;
        HasLongRequest = false;
    }

    /// <exception cref="InvalidOperationException">The request's response type is not a response class.</exception>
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

    /// <summary>Treats an unreadable response as a failure, but still applies its session values.</summary>
    /// <param name="init">Parses the response.</param>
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

    /// <param name="canRetry">Hold the request for a retry and pause the queue, unless it can fail silently.</param>
    protected void OnFailure(HttpRequest request, int responseCode, string responseText, bool canRetry = true)
    {
        if (canRetry && !request.CanFailSilently)
        {
            m_LastFailedRequestForRetry = request;
            m_LastFailedRequestStatus = responseCode;
            m_IsPaused = true;
        }
        ReportFailure(request, responseCode, responseText);
        if (responseCode == NoResponse && request != m_LastFailedRequestForRetry)
            InvokeUtils.ProtectedInvoke(OnResponseLost);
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
