namespace Marrowick.Game;

/// <summary>The player's record together with his places in town.</summary>
public sealed class CheatsPlayerMapSetStateResponse : SaveResponse
{
    /// <summary>By group.</summary>
    public Dictionary<int, MapItemGroupState> Map { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Map = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
