/*
 * Reads the wheel, the costs and the player data of a bought spin. The player data comes from the
 * same parser as the other fields, not from a nested object.
 */
namespace Marrowick.Game;

public sealed class GGWPurchaseSpinResponse : BaseSuccessResponse
{
    public int wheelId { get; private set; }

    public ItemQuantity[] costs { get; private set; } = [];

    public GGWPlayerData? GgwPlayerData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        wheelId = parser.GetInt("gachaWheelId");
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        GgwPlayerData = new GGWPlayerData(parser);
    }
}
