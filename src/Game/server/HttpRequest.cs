namespace Marrowick.Game;

/// <summary>The base of every server call.</summary>
public class HttpRequest(
    HttpMethod method,
    string path,
    bool canFailSilently,
    SuccessHandler? onSuccess,
    FailureHandler? onFailure,
    Type? responseType = null,
    PayloadFormat payloadFormat = PayloadFormat.kUnspecified,
    float timeout = HttpRequest.DefaultTimeout)
{
    /// <summary>Seconds for the whole exchange.</summary>
    public const float DefaultTimeout = 20;

    public HttpMethod Method { get; } = method;

    /// <summary>Below the endpoint's address, or a whole address of its own.</summary>
    public string Path { get; } = path;

    public SuccessHandler? OnSuccess { get; } = onSuccess;

    public FailureHandler? OnFailure { get; } = onFailure;

    public Type ResponseType { get; } = responseType ?? typeof(HttpResponse);

    public PayloadFormat PayloadFormat { get; } =
        payloadFormat == PayloadFormat.kUnspecified ? PayloadFormat.kJson : payloadFormat;

    public Dictionary<string, object?> RequestParams { get; } = [];

    public float Timeout { get; } = timeout;

    /// <summary>A failure shows no dialog and holds nothing up.</summary>
    public bool CanFailSilently { get; set; } = canFailSilently;
}
