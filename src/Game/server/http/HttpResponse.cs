namespace Marrowick.Game;

/// <summary>Base class of all server responses.</summary>
public class HttpResponse
{
    private const int LongestTextInLog = 200;

    protected Dictionary<string, object?> m_ResponseParams = [];
    protected string? m_ResponseString;

    /// <summary>Root table of a FlatBuffers response.</summary>
    protected object? flatbufferObject;

    public HttpRequest? Request { get; protected set; }

    /// <summary>Type of the root table of a FlatBuffers response.</summary>
    public Type? FlatbufferTableType => flatbufferObject?.GetType();

    /// <summary>Overrides parse their members after calling the base.</summary>
    public virtual void ParseResponse(DictParser parser) { }

    public void Init(HttpRequest request, Dictionary<string, object?> parameters)
    {
        Request = request;
        m_ResponseParams = parameters;
        ParseResponse(new DictParser(parameters, GetType()));
    }

    /// <summary>Reads a plain text response.</summary>
    public virtual void Init(HttpRequest request, string text)
    {
        Request = request;
        m_ResponseString = text;
    }

    public virtual void InitFlat(HttpRequest request, byte[] bytes) => throw new NotImplementedException(
        "InitFlat(byte[]) must be implemented uniquely for each Response type");

    public virtual void InitProto(HttpRequest request, byte[] bytes) => throw new NotImplementedException(
        "InitProto(byte[]) must be implemented uniquely for each Response type");

    /// <summary>Returns the response as text, converted to JSON if necessary.</summary>
    public string GetText() => m_ResponseString ?? Json.Write(m_ResponseParams);

    /// <summary>Shortened for the log.</summary>
    public override string ToString() => m_ResponseString is null
        ? Json.WriteForLog(m_ResponseParams)
        : StringUtils.TrimToLength(m_ResponseString, LongestTextInLog, " …");
}
