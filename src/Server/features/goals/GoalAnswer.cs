namespace Marrowick.Server;

/// <summary>Goal as sent to the game.</summary>
internal sealed record GoalAnswer(
    string Type, string VenueType, int RefId, int Number, int Progress, int Target, RewardAnswer? Reward, bool Claimed)
{
    public static GoalAnswer Read(Turn turn, string sort, GoalState.Goal goal) => new(
        goal.Wish.Type, sort, goal.Wish.RefId, goal.Number, goal.Progress, goal.Wish.Target,
        Rewards.Describe(turn, goal.RewardId), goal.IsClaimed);
}
