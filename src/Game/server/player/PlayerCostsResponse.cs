/*
 * Reads the paid items from "costs" after the base class has parsed its part; until then the array
 * is empty.
 */
namespace Marrowick.Game;

/// <summary>Items that the player has paid.</summary>
public sealed class PlayerCostsResponse : BaseSuccessResponse
{
    public ItemQuantity[] costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
