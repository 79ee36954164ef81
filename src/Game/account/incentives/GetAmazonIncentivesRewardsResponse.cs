/*
 * Reads the player's gift cards from the answer, after the base class has read its part.
 */
namespace Marrowick.Game;

public sealed class GetAmazonIncentivesRewardsResponse : CollectRewardsResponse
{
    /// <summary>
    /// Hides the base class's member of the same name, so the declared type of a variable decides
    /// which one is read.
    /// </summary>
    public new AmazonIncentivesReward[] Rewards { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Rewards = parser.GetParsedObjects("incentivesRewards", AmazonIncentivesReward.Parse);
    }
}
