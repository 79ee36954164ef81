/*
 * Reports a generator's new state with the rewards and costs of the action. Activating and
 * collecting share this type, and applying the amounts is left to whoever handles the response.
 */
namespace Marrowick.Game;

/// <summary>State of a town design that produces event points.</summary>
public sealed class NIPMapPPGeneratorResponse : BaseSuccessResponse
{
    public NIPMapPPGeneratorState? GeneratorState { get; private set; }

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        GeneratorState = parser.GetParsedObject("generatorUpdate", NIPMapPPGeneratorState.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
