/*
 * Extends a SaveResponse with the items listed under "items", which are parsed after the base
 * fields.
 */
namespace Marrowick.Game;

public sealed class CheatsAwardPlayerItemResponse : SaveResponse
{
    public ItemQuantity[] Items { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Items = parser.GetParsedObjects("items", ItemQuantity.Parse);
    }
}
