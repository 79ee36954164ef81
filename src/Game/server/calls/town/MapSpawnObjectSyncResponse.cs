/*
 * Delivers the list of spawn objects without rewards, from the same field that
 * MapSpawnObjectCollectResponse reads.
 */
namespace Marrowick.Game;

public sealed class MapSpawnObjectSyncResponse : BaseSuccessResponse
{
    /// <summary>All objects that have appeared or will appear.</summary>
    public MapSpawnObject[] MapSpawnObjects { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        MapSpawnObjects = parser.GetParsedObjects("mapSpawnObjects", MapSpawnObject.Parse);
    }
}
