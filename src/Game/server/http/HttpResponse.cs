namespace Marrowick.Game;

/// <summary>The base of every server answer.</summary>
public class HttpResponse
{
    private const int LongestTextInLog = 200;

    protected Dictionary<string, object?> m_ResponseParams = [];
    protected string? m_ResponseString;

    public HttpRequest? Request { get; protected set; }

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

    /// <summary>For the log.</summary>
    public override string ToString() => m_ResponseString is null
        ? Json.WriteForLog(m_ResponseParams)
        : StringUtils.TrimToLength(m_ResponseString, LongestTextInLog, " …");
}
