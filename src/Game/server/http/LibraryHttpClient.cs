/*
 * Sends queued requests one at a time through the engine's web client and reports each outcome to
 * the base class. ExecuteNextRequest takes a request, Send turns it into a WebCall and transmits
 * it, and OnAnswered picks the way to read the answer by status and payload format. The WebCall
 * object identifies the attempt: OnAnswered and Read drop an answer whose call is no longer the
 * current one. Success, failure, cancellation and snapshots all go through ResetRequest before
 * anything is reported, so handlers find the in-flight fields already cleared.
 */
using System.Globalization;
using System.Net;
using System.Runtime.ExceptionServices;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sends requests through the engine's web client and parses the responses.</summary>
public class LibraryHttpClient(string baseUrl) : BaseHttpClient(baseUrl)
{
    private const float TimeoutWithoutNetwork = 0.25f;

    private HttpRequest? m_VeskaRequestInFlight;
    private WebExchange? m_LibraryRequestInFlight;
    /// <summary>
    /// Reset when the next request is sent, not when one ends, so the last values stay readable in
    /// between.
    /// </summary>
    private DownloadProgress m_RequestInFlightProgress;

    /// <summary>New instance for each attempt, so that late responses to earlier ones are ignored.</summary>
    private WebCall? m_CallInFlight;

    public override HttpRequest? RequestInFlight => m_VeskaRequestInFlight;

    public override DownloadProgress GetRequestInFlightProgress() => m_RequestInFlightProgress;

    public override void ExecuteNextRequest()
    {
        // Does nothing while a request is in flight or when the queue yields none.
        if (!IsRequestInFlight && GetNextRequest() is { } request)
            Send(request);
    }

    private void Send(HttpRequest request)
    {
        // Set before the call is built, so that ResetRequest can stop the performance trace if a
        // later step throws.
        m_VeskaRequestInFlight = request;
        m_RequestInFlightProgress = default;
        request.DebugTimeLaunched = Runtime.Clock.RealTime;
        try
        {
            var call = request.Method switch
            {
                HttpMethod.kPost => ToPost(request),
                HttpMethod.kGet => ToGet(request),
                _ => throw new NotImplementedException("Only GET and POST currently implemented"),
            };
            // Must be set before Transmit, because OnAnswered ignores an answer whose call is not
            // stored here.
            m_CallInFlight = call;
            m_LibraryRequestInFlight = Transmit(call, answer => OnAnswered(request, call, answer));
        }
        catch (Exception fault)
        {
            // Some URLs come from the server and may be invalid.
            DebugUtils.LogError(
                $"LibraryHttpClient: The call to \"{request.Path}\" cannot be sent!", forwardedException: fault);
            // A request that cannot be sent ends like one without an answer, with the NoResponse
            // status, so the same failure handling applies.
            Fail(request, NoResponse, fault.Message);
        }
    }

    /// <summary>Answers the request from a saved response of <see cref="HttpResponseSnapshotter"/>.</summary>
    public void HandleSnapshotHttpResponse(HttpRequest request, string snapshot)
    {
        ResetRequest();
        try
        {
            var response = MakeResponse(request);
            var status = (int)HttpStatusCode.OK;
            if (request.PayloadFormat == PayloadFormat.kText)
            {
                response.Init(request, snapshot);
            }
            else
            {
                var members = ParseBody(Encoding.UTF8.GetBytes(snapshot));
                response.Init(request, members);
                // The status comes from the saved JSON, not from HTTP: a code of "422" gives 422,
                // and a missing or non-numeric code gives NoResponse. Text snapshots keep 200.
                var code = new DictParser(members, "HttpSnapshot").GetOptString("code", "");
                status = int.TryParse(code, CultureInfo.InvariantCulture, out var number) ? number : NoResponse;
            }
            OnSuccess(request, response, status);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "HandleSnapshotHttpResponse: an uncaught exception occurred while handling the HTTP response!",
                forwardedException: fault);
            // Rethrown after logging, so the caller has to deal with it; the in-flight fields are
            // already cleared by then.
            throw;
        }
    }

    /// <summary>Adds the common headers, then those of the request.</summary>
    public static void SetCommonHeaders(HttpRequest request, WebCall call)
    {
        if (request.GetContentType() is { } type)
            call.Headers["Content-Type"] = type;
        if (request.GetAcceptsHeader() is { } accepted)
            call.Headers["Accepts"] = accepted;
        // Set last, so a request can replace the common headers by using the same name. A null
        // value becomes empty text.
        foreach (var (name, value) in request.RequestHeaders)
            call.Headers[name] = $"{value}";
    }

    public override string ToString()
    {
        var text = new StringBuilder(nameof(LibraryHttpClient)).Append('(');
        LocalDevSettingsController.Instance.TryAppendProxyUrl(text, "Proxy URL: ");
        return text.Append(')').ToString();
    }

    /// <returns>Exchange that can be cancelled, or null.</returns>
    protected virtual WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
    {
        var settings = LocalDevSettingsController.Instance;
        // Assigned before each call, so a changed setting applies from the next request on. Null
        // when the proxy is off or has no address.
        Runtime.Web.Proxy = settings.GetUseProxy() && settings.GetProxyUrl() is { Length: > 0 } proxy
            ? new Uri(proxy)
            : null;
        return Runtime.Web.Send(call, answered);
    }

    protected override void CancelRequestInFlight()
    {
        if (m_VeskaRequestInFlight is not { } request)
            return;
        m_LibraryRequestInFlight?.Abort();
        // Clears m_CallInFlight before the request is reported as aborted, so an answer that still
        // arrives is ignored. The local variable keeps the request, because the field becomes null
        // here.
        ResetRequest();
        Abort(request);
    }

    private WebCall ToPost(HttpRequest request)
    {
        // Runs before Serialize, so that anything it changes in the request can still reach the
        // body.
        SessionSecurityProcessor?.ProcessRequestPreSerialization(request);
        var body = request.Serialize();
        // The body is the first of these that exists: the serialized bytes, the RequestBody text,
        // or RequestParams written as a form.
        var isForm = body is null && request.RequestBody.Length == 0;
        body ??= isForm ? [] : Encoding.ASCII.GetBytes(request.RequestBody);
        var call = ToCall(request, GetTargetUrl(request.Path), isForm ? WriteForm(request.RequestParams) : body);
        // Set after ToCall, so it replaces a content type that came from the common headers.
        if (isForm)
            call.Headers["Content-Type"] = "application/x-www-form-urlencoded";
        // For a form, body is still the empty array here, so the processor can get at the fields
        // only through the request.
        if (request.AddOrbanitSecurityHeaders && SessionSecurityProcessor is { } security)
            call.Headers["hash"] = security.ProcessRequestSerialized(request, body);
        return call;
    }

    /// <summary>
    /// Strings are written as they are and other values as JSON, then escaped: a name of "a b" and
    /// a refId of 2 give name=a%20b&amp;refId=2. Escaping leaves only ASCII characters, so the
    /// encoding loses nothing.
    /// </summary>
    private static byte[] WriteForm(Dictionary<string, object?> fields) => Encoding.ASCII.GetBytes(string.Join(
        '&',
        fields.Select(static field => Uri.EscapeDataString(field.Key) + "="
            + Uri.EscapeDataString(field.Value as string ?? Json.Write(field.Value)))));

    private WebCall ToGet(HttpRequest request) =>
        ToCall(request, GetTargetUrlWithParams(GetTargetUrl(request.Path), request.RequestParams), null);

    private WebCall ToCall(HttpRequest request, string url, byte[]? body)
    {
        // Started here for both methods and stopped by ResetRequest.
        request.StartPerformanceTrace(url);
        var hasNetwork = Runtime.Facts.Reachability != Reachability.None;
        // Without a network the short timeout applies even if the request sets its own, so the
        // attempt fails quickly. Otherwise a positive timeout of the request is used, and zero or
        // less means the default.
        var call = new WebCall(new Uri(url))
        {
            Body = body,
            TimeOut = !hasNetwork ? TimeoutWithoutNetwork
                : request.Timeout > 0 ? request.Timeout
                : HttpRequest.DefaultTimeout,
            Progress = OnDownloadProgressChangedFunc,
        };
        SetCommonHeaders(request, call);
        return call;
    }

    /// <summary>
    /// 50 of 200 bytes gives 0.25. When the length is not known to be positive, the fraction stays
    /// 0, which avoids a division by zero.
    /// </summary>
    private void OnDownloadProgressChangedFunc(long received, long length) =>
        m_RequestInFlightProgress = new DownloadProgress(
            (int)received, (int)length, length > 0 ? (float)received / length : 0);

    private void OnAnswered(HttpRequest request, WebCall call, WebAnswer? answer)
    {
        if (call != m_CallInFlight)
            return;
        // Text, proto and flat answers are read right here, while any other format is parsed as
        // JSON on a worker, during which the request stays in flight. A parsing fault is rethrown
        // inside the init callback, so it surfaces in TakeAnswer just like an error from the other
        // formats.
        if (answer is null)
            Fail(request, NoResponse, NoResponseText);
        else if (!answer.IsSuccess)
            Fail(request, answer.Status, WithoutSession(answer.Text));
        else if (request.PayloadFormat == PayloadFormat.kText)
            Read(request, call, answer.Status, response => response.Init(request, answer.Text));
        else if (request.PayloadFormat == PayloadFormat.kProto)
            Read(request, call, answer.Status, response => response.InitProto(request, answer.Body));
        else if (request.PayloadFormat == PayloadFormat.kFlat)
            Read(request, call, answer.Status, response => response.InitFlat(request, answer.Body));
        else
            Runtime.Workers.Run(
                () => ParseBody(answer.Body),
                members => Read(request, call, answer.Status, response => response.Init(request, members)),
                fault => Read(request, call, answer.Status, _ => ExceptionDispatchInfo.Throw(fault)));
    }

    /// <summary>Removes session values from an error text, because handlers may log it.</summary>
    private static string WithoutSession(string text) =>
        Json.ParseObject(text) is { } members && members.Remove("security") ? Json.Write(members) : text;

    private void Read(HttpRequest request, WebCall call, int status, Action<HttpResponse> init)
    {
        // Checked again because the request may have been cancelled or replaced while a worker
        // parsed the body.
        if (call != m_CallInFlight)
            return;
        ResetRequest();
        TakeAnswer(request, status, init);
    }

    private void Fail(HttpRequest request, int status, string text)
    {
        ResetRequest();
        OnFailure(request, status, text);
    }

    private void ResetRequest()
    {
        // Nothing may be in flight when a snapshot is handled, hence the null check.
        m_VeskaRequestInFlight?.StopPerformanceTrace();
        m_VeskaRequestInFlight = null;
        m_LibraryRequestInFlight = null;
        m_CallInFlight = null;
        // Runs after failures and cancellations too, not just after successes.
        ResetInactivity();
    }
}
