/*
 * Adds the price to the progress, so that MiniGamesManager can deduct it from what the player owns
 * locally.
 */
namespace Marrowick.Game;

public sealed class PurchaseMinigameplayResponse : AMinigameResponse
{
    /// <summary>Price that was paid.</summary>
    public ItemQuantity[] costs = [];

    public int mgInstanceId => instanceId;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
