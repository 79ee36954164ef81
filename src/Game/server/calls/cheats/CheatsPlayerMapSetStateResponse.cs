namespace Marrowick.Game;

/// <summary>Player record together with the state of the town.</summary>
public sealed class CheatsPlayerMapSetStateResponse : SaveResponse
{
    /// <summary>Keyed by group id.</summary>
    public Dictionary<int, MapItemGroupState> Map { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Map = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
