/*
 * Holds the price and the skin id returned for the purchase of a helper skin.
 */
namespace Marrowick.Game;

public sealed class SuperHelperChefSkinPurchaseResponse : BaseSuccessResponse
{
    public ItemQuantity[] Costs = [];
    public int superHelperChefSkinId;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        // 0 when the reply names no skin.
        superHelperChefSkinId = parser.GetOptInt("superHelperChefSkinId", 0);
    }
}
