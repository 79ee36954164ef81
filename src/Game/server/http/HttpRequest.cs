using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Base class of all server requests.</summary>
public class HttpRequest
{
    /// <summary>Seconds until the whole exchange times out.</summary>
    public const float DefaultTimeout = 20;

    private byte[]? m_Serialized;

    public HttpRequest(
        HttpMethod method,
        string path,
        bool canFailSilently,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure,
        Type? responseType = null,
        PayloadFormat payloadFormat = PayloadFormat.kUnspecified,
        float timeout = DefaultTimeout)
        : this(method, path, null, null, canFailSilently, false, onSuccess, onFailure, responseType, payloadFormat) =>
        Timeout = timeout;

    /// <param name="headers">Additional headers.</param>
    /// <param name="data">See <see cref="RequestData"/>.</param>
    public HttpRequest(
        HttpMethod method,
        string path,
        Dictionary<string, object>? headers,
        byte[]? data,
        bool canFailSilently,
        bool canCompleteAfterInactivity,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure,
        Type? responseType = null,
        PayloadFormat payloadFormat = PayloadFormat.kUnspecified,
        bool addOrbanitSecurityHeaders = true)
    {
        Method = method;
        Path = path;
        RequestHeaders = headers ?? [];
        RequestData = data;
        CanFailSilently = canFailSilently;
        CanCompleteAfterInactivity = canCompleteAfterInactivity;
        OnSuccess = onSuccess;
        OnFailure = onFailure;
        ResponseType = responseType ?? typeof(HttpResponse);
        PayloadFormat = payloadFormat == PayloadFormat.kUnspecified && data is null
            ? HttpController.Instance.DefaultPayloadFormat
            : payloadFormat;
        AddOrbanitSecurityHeaders = addOrbanitSecurityHeaders;
    }

    public HttpMethod Method { get; }

    /// <summary>Relative to the endpoint's base URL, or an absolute URL.</summary>
    public string Path { get; }

    public SuccessHandler? OnSuccess { get; }

    /// <summary>
    /// Called on each rejection; <see cref="OnSuccess"/> may still follow after a retry. For a lost response it is
    /// called once, and if the request is held for a retry, only when the player gives up.
    /// </summary>
    public FailureHandler? OnFailure { get; }

    public Type ResponseType { get; }

    public PayloadFormat PayloadFormat { get; }

    public Dictionary<string, object> RequestHeaders { get; }

    /// <summary>Parameters of the body or URL, in this order.</summary>
    public Dictionary<string, object?> RequestParams { get; protected init; } = [];

    /// <summary>
    /// Values that distinguish requests with the same path: see <see cref="HttpResponseSnapshotter"/>.
    /// </summary>
    public Dictionary<string, object?> SnapshotParams { get; protected init; } = [];

    /// <summary>Raw body, for requests without another format.</summary>
    public byte[]? RequestData { get; }

    /// <summary>
    /// Text body, for formats that define none. When it is empty too, the parameters are sent as a form.
    /// </summary>
    public string RequestBody { get; protected init; } = "";

    /// <summary>Whether to sign the request.</summary>
    public bool AddOrbanitSecurityHeaders { get; }

    public float Timeout { get; } = DefaultTimeout;

    /// <summary>If true, a failure shows no dialog and does not block other requests.</summary>
    public bool CanFailSilently { get; set; }

    /// <summary>Whether the inactivity timeout does not apply.</summary>
    public bool CanCompleteAfterInactivity { get; }

    /// <summary>Set by the first handler that deals with the failure, so that later ones can ignore it.</summary>
    public bool WasFailureHandled { get; set; }

    /// <summary>Status of the last failure.</summary>
    public int ResponseCode { get; set; }

    /// <summary>Number of times that it was sent.</summary>
    public int NumAttempts { get; set; }

    /// <summary>Real time in seconds, like <see cref="DebugTimeLaunched"/>.</summary>
    public double CreationTime { get; } = Runtime.Clock.RealTime;

    /// <summary>Time of the last attempt.</summary>
    public double DebugTimeLaunched { get; set; }

    /// <summary>Returns null for a request without content type.</summary>
    public string? GetContentType() => PayloadFormat switch
    {
        PayloadFormat.kJson => "application/json",
        PayloadFormat.kProto => "application/x-protobuf",
        PayloadFormat.kFlat => "application/octet-stream",
        PayloadFormat.kText => "text",
        _ => null,
    };

    /// <summary>Responses use the format of the request.</summary>
    public string? GetAcceptsHeader() => GetContentType();

    /// <summary>Id of the running performance trace, or null.</summary>
    public int? HttpTraceId { get; private set; }

    public void StartPerformanceTrace(string targetUrl) =>
        HttpTraceId = FirebasePerformanceAnalyticsManager.Instance.StartHttpTrace(targetUrl, Method);

    public void StopPerformanceTrace() => HttpTraceId = null;

    public void AddHeader(string name, object value) => RequestHeaders.Add(name, value);

    /// <summary>
    /// Cached, so that retries send identical bytes, by which the server recognises them. Null when the format defines
    /// no body.
    /// </summary>
    public byte[]? Serialize() => m_Serialized ??= PayloadFormat switch
    {
        PayloadFormat.kJson => SerializeJson(),
        PayloadFormat.kProto => SerializeProtobuf(),
        PayloadFormat.kFlat => SerializeFlatbuffer(),
        PayloadFormat.kText => null,
        _ => RequestData,
    };

    public virtual byte[] SerializeFlatbuffer() =>
        throw new NotImplementedException("SerializeFlatbuffer not implemented for this HttpRequest");

    public virtual byte[] SerializeProtobuf() =>
        throw new NotImplementedException("SerializeProtobuf not implemented for this HttpRequest");

    public virtual byte[] SerializeJson() => Encoding.UTF8.GetBytes(Json.Write(RequestParams));

    /// <summary>Formats the parameters for error reports.</summary>
    public virtual string Audit(int maxAuditLength) =>
        StringUtils.TrimToLength(JsonPrettyPrinter.WordWrap(Json.WriteForLog(RequestParams)), maxAuditLength, "");

    public override string ToString() =>
        $"HttpRequest: path={Path}, method={Method}, CanFailSilently={CanFailSilently}, timeout={Timeout}, "
        + $"payloadFormat={PayloadFormat}, "
        + $"headers={(RequestHeaders.Count == 0 ? "<None>" : Json.Write(RequestHeaders))}, "
        + $"params={(PayloadFormat == PayloadFormat.kUnspecified ? "<None/binary>" : Json.WriteForLog(RequestParams))}";
}
