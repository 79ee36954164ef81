namespace Marrowick.Server;

/// <summary>Goal as sent to the game.</summary>
/// <param name="Progress">
/// 0 until the earlier goals are reached, even if the player has already done something for this one.
/// </param>
/// <param name="SuggestedLevel">See <see cref="GoalOffers.SuggestLevel"/>.</param>
internal sealed record GoalAnswer(
    string Type, string VenueType, int RefId, int Number, int Progress, int Target, RewardAnswer? Reward, bool Claimed,
    LevelPath? SuggestedLevel)
{
    public static GoalAnswer Read(Turn turn, GoalState.GoalSet set, GoalState.Goal goal) => new(
        goal.Wish.Type, set.Sort, goal.Wish.RefId, goal.Number,
        set.Goals.IndexOf(goal) < set.CurrentIndex || set.Shown.Contains(goal) ? goal.Progress : 0, goal.Wish.Target,
        Rewards.Describe(turn, goal.RewardId), goal.IsClaimed,
        set.Sort == DailyGoals.Standard ? GoalOffers.SuggestLevel(turn, goal.Wish) : null);
}
