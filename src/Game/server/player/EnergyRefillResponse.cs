/*
 * Reads the price paid and the new energy balance, without checking first whether the refill was
 * successful.
 */
namespace Marrowick.Game;

public sealed class EnergyRefillResponse : BaseSuccessResponse
{
    public ItemQuantity[] Costs { get; private set; } = [];

    public EnergyBalance? EnergyBalance { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        // The qualified name refers to the type, not to the property.
        EnergyBalance = parser.GetParsedObject("energyBalance", Marrowick.Game.EnergyBalance.Parse);
    }
}
