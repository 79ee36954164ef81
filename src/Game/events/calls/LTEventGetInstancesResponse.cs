namespace Marrowick.Game;

public sealed class LTEventGetInstancesResponse : BaseSuccessResponse
{
    public LTEventInstanceAndState[] eventInstancesAndStates { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        eventInstancesAndStates = parser.GetParsedObjects("events", LTEventInstanceAndState.Parse);
        ParseTutorialsAdded(parser);
    }
}
