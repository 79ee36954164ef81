namespace Marrowick.Game;

/// <summary>The base of every server answer.</summary>
public class HttpResponse
{
    private const int LongestTextInLog = 200;

    protected Dictionary<string, object?> m_ResponseParams = [];
    protected string? m_ResponseString;

    /// <summary>The table of an answer in FlatBuffers.</summary>
    protected object? flatbufferObject;

    public HttpRequest? Request { get; protected set; }

    /// <summary>The class of the table of an answer in FlatBuffers.</summary>
    public Type? FlatbufferTableType => flatbufferObject?.GetType();

    /// <summary>Each class of answers reads its keys here, after those of its base.</summary>
    public virtual void ParseResponse(DictParser parser) { }

    public void Init(HttpRequest request, Dictionary<string, object?> parameters)
    {
        Request = request;
        m_ResponseParams = parameters;
        ParseResponse(new DictParser(parameters, GetType()));
    }

    /// <summary>For answers that are plain text.</summary>
    public virtual void Init(HttpRequest request, string text)
    {
        Request = request;
        m_ResponseString = text;
    }

    public virtual void InitFlat(HttpRequest request, byte[] bytes) => throw new NotImplementedException(
        "InitFlat(byte[]) must be implemented uniquely for each Response type");

    public virtual void InitProto(HttpRequest request, byte[] bytes) => throw new NotImplementedException(
        "InitProto(byte[]) must be implemented uniquely for each Response type");

    /// <summary>All of it, as it could have come.</summary>
    public string GetText() => m_ResponseString ?? Json.Write(m_ResponseParams);

    /// <summary>For the log.</summary>
    public override string ToString() => m_ResponseString is null
        ? Json.WriteForLog(m_ResponseParams)
        : StringUtils.TrimToLength(m_ResponseString, LongestTextInLog, " …");
}
