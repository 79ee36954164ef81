namespace Marrowick.Game;

/// <summary>The base of every server answer.</summary>
public class HttpResponse
{
    protected Dictionary<string, object?> m_ResponseParams = [];
    protected string? m_ResponseString;

    public HttpRequest? Request { get; protected set; }

    /// <summary>Each class of answers reads its keys here, after those of its base.</summary>
    public virtual void ParseResponse(DictParser parser) { }
}
