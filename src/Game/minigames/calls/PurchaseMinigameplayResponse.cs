namespace Marrowick.Game;

public sealed class PurchaseMinigameplayResponse : AMinigameResponse
{
    /// <summary>What the play has cost.</summary>
    public ItemQuantity[] costs = [];

    public int mgInstanceId => instanceId;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
