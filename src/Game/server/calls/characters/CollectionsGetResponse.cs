/*
 * Reads the status of the collections from the "collections" field, after the base class has
 * parsed its part.
 */
namespace Marrowick.Game;

public sealed class CollectionsGetResponse : BaseSuccessResponse
{
    public CollectionStatus[] collections { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        collections = parser.GetParsedObjects("collections", CollectionStatus.Parse);
    }
}
