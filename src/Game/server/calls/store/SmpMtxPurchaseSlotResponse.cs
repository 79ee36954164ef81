/*
 * Adds the price of the bought meter slot to the common player status reply.
 */
namespace Marrowick.Game;

public sealed class SmpMtxPurchaseSlotResponse : PlayerStatusResponse
{
    public ItemQuantity[] costs = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
