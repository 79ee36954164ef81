using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The base of every server call.</summary>
public class HttpRequest
{
    /// <summary>Seconds for the whole exchange.</summary>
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

    /// <param name="headers">Beside those that every call has.</param>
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

    /// <summary>Below the endpoint's address, or a whole address of its own.</summary>
    public string Path { get; }

    public SuccessHandler? OnSuccess { get; }

    /// <summary>
    /// Told of each refusal; when the player tries again, <see cref="OnSuccess"/> may still follow. Of a lost answer it
    /// is told once, and if the player has to wait for the call, only when he gives it up.
    /// </summary>
    public FailureHandler? OnFailure { get; }

    public Type ResponseType { get; }

    public PayloadFormat PayloadFormat { get; }

    public Dictionary<string, object> RequestHeaders { get; }

    /// <summary>The members of the body, or what follows the address, in this order.</summary>
    public Dictionary<string, object?> RequestParams { get; protected init; } = [];

    /// <summary>What tells this call from others to its path: see <see cref="HttpResponseSnapshotter"/>.</summary>
    public Dictionary<string, object?> SnapshotParams { get; protected init; } = [];

    /// <summary>The whole body of a call that has no other format.</summary>
    public byte[]? RequestData { get; }

    /// <summary>The body of a call whose format gives none. When it is empty too, the parameters go as a form.</summary>
    public string RequestBody { get; protected init; } = "";

    /// <summary>Whether the call is signed.</summary>
    public bool AddOrbanitSecurityHeaders { get; }

    public float Timeout { get; } = DefaultTimeout;

    /// <summary>A failure shows no dialog and holds nothing up.</summary>
    public bool CanFailSilently { get; set; }

    /// <summary>It goes out however long the player was away.</summary>
    public bool CanCompleteAfterInactivity { get; }

    /// <summary>Set by whoever has dealt with the failure; nobody after him needs to.</summary>
    public bool WasFailureHandled { get; set; }

    /// <summary>Of the last failure.</summary>
    public int ResponseCode { get; set; }

    /// <summary>How often it was sent.</summary>
    public int NumAttempts { get; set; }

    /// <summary>In seconds of real time, like <see cref="DebugTimeLaunched"/>.</summary>
    public double CreationTime { get; } = Runtime.Clock.RealTime;

    /// <summary>When it was sent last.</summary>
    public double DebugTimeLaunched { get; set; }

    /// <summary>Null for none.</summary>
    public string? GetContentType() => PayloadFormat switch
    {
        PayloadFormat.kJson => "application/json",
        PayloadFormat.kProto => "application/x-protobuf",
        PayloadFormat.kFlat => "application/octet-stream",
        PayloadFormat.kText => "text",
        _ => null,
    };

    /// <summary>The answer comes in the format of the request.</summary>
    public string? GetAcceptsHeader() => GetContentType();

    /// <summary>The running measurement of the exchange; null for none.</summary>
    public int? HttpTraceId { get; private set; }

    public void StartPerformanceTrace(string targetUrl) =>
        HttpTraceId = FirebasePerformanceAnalyticsManager.Instance.StartHttpTrace(targetUrl, Method);

    public void StopPerformanceTrace() => HttpTraceId = null;

    public void AddHeader(string name, object value) => RequestHeaders.Add(name, value);

    /// <summary>
    /// The same bytes each time, whatever becomes of the parameters: by them a repeat is known. Null when the format
    /// gives none.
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

    /// <summary>The parameters for a report.</summary>
    public virtual string Audit(int maxAuditLength) =>
        StringUtils.TrimToLength(JsonPrettyPrinter.WordWrap(Json.WriteForLog(RequestParams)), maxAuditLength, "");

    public override string ToString() =>
        $"HttpRequest: path={Path}, method={Method}, CanFailSilently={CanFailSilently}, timeout={Timeout}, "
        + $"payloadFormat={PayloadFormat}, "
        + $"headers={(RequestHeaders.Count == 0 ? "<None>" : Json.Write(RequestHeaders))}, "
        + $"params={(PayloadFormat == PayloadFormat.kUnspecified ? "<None/binary>" : Json.WriteForLog(RequestParams))}";
}
