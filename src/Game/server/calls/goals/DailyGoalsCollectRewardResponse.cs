/*
 * Extends the collected rewards with the refreshed goal set and the reward to display.
 * ParseResponse must run before HandleClientModelUpdates, which passes Goals on.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCollectRewardResponse : CollectRewardsResponse
{
    public DailyGoalSet Goals { get; private set; } = null!;

    /// <summary>Reward to display.</summary>
    public RewardForClient? RewardDefinition { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Goals = DailyGoalSet.ParseFrom(parser, "goals", "nextSwapCost");
        RewardDefinition = parser.GetParsedObject("rewardDefinition", RewardForClient.Parse);
    }

    public override void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        // The updates of the base class come first, then the goals are refreshed.
        base.HandleClientModelUpdates(markQuestProgressAsViewed);
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(Goals);
    }
}
