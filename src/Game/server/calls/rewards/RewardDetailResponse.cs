/*
 * Parses the reward details that answer a RewardDetailRequest; Rewards is empty when there are
 * none.
 */
namespace Marrowick.Game;

public sealed class RewardDetailResponse : BaseSuccessResponse
{
    public RewardForClient[] Rewards { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Rewards = parser.GetParsedObjects("rewards", RewardForClient.Parse);
    }
}
