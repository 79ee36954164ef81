namespace Marrowick.Server;

/// <summary>Goal as sent to the game.</summary>
/// <param name="SuggestedLevel">See <see cref="GoalOffers.SuggestLevel"/>.</param>
internal sealed record GoalAnswer(
    string Type, string VenueType, int RefId, int Number, int Progress, int Target, RewardAnswer? Reward, bool Claimed,
    LevelPath? SuggestedLevel)
{
    public static GoalAnswer Read(Turn turn, string sort, GoalState.Goal goal) => new(
        goal.Wish.Type, sort, goal.Wish.RefId, goal.Number, goal.Progress, goal.Wish.Target,
        Rewards.Describe(turn, goal.RewardId), goal.IsClaimed,
        sort == DailyGoals.Standard ? GoalOffers.SuggestLevel(turn, goal.Wish) : null);
}
