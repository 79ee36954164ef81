/*
 * Extends the parsed rewards with the list of spawn objects, so a collection also refreshes what
 * is in town.
 */
namespace Marrowick.Game;

public sealed class MapSpawnObjectCollectResponse : CollectRewardsResponse
{
    /// <summary>All that are there or to come.</summary>
    public MapSpawnObject[] MapSpawnObjects { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        MapSpawnObjects = parser.GetParsedObjects("mapSpawnObjects", MapSpawnObject.Parse);
    }
}
