namespace Marrowick.Game;

public sealed class VIPGetSessionResponse : BaseSuccessResponse
{
    /// <summary>Null while the table is closed to the player.</summary>
    public VIPSession? vipSession { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        vipSession = parser.GetOptParsedObject("session", VIPSession.Parse);
        ParseTutorialsAdded(parser);
    }
}
