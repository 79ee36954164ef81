namespace Marrowick.Game;

/// <summary>Response of the game server.</summary>
public class BaseMarrowickResponse : HttpResponse
{
    public MarrowickSessionSecurity? SessionSecurity { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        SessionSecurity = parser.GetOptParsedObject("security", MarrowickSessionSecurity.Parse);
    }
}
