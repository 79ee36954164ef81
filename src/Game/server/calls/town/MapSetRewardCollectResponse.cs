/*
 * Reads the rewards of a claim and the full list of collected sets, which MapHttpController passes
 * to its listeners before it informs the caller.
 */
namespace Marrowick.Game;

public sealed class MapSetRewardCollectResponse : BaseSuccessResponse
{
    /// <summary>Ids of all sets whose reward was collected.</summary>
    public int[] SetsCollected { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        SetsCollected = parser.GetIntArray("setsCollected");
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
    }
}
