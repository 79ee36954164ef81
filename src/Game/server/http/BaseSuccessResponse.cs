namespace Marrowick.Game;

/// <summary>An answer that tells whether the call did what was asked.</summary>
public class BaseSuccessResponse : BaseMarrowickResponse
{
    public bool WasSuccessful { get; private set; }

    public string DebugMessage { get; private set; } = "";

    public string Code { get; private set; } = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DebugMessage = parser.GetOptString("debugMessage", "")!;
        WasSuccessful = parser.GetBool("success");
        Code = parser.GetOptString("code", "NOT_SENT")!;
    }
}
