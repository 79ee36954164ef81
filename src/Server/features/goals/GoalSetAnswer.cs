namespace Marrowick.Server;

/// <summary>Daily goals as sent to the game.</summary>
/// <param name="Expires">Unix milliseconds.</param>
internal sealed record GoalSetAnswer(
    string VenueType,
    string PlayerId,
    GoalAnswer[] Goals,
    int CurrentGoalIndex,
    long Expires,
    RewardAnswer? Reward,
    bool Claimed,
    List<int> GoalNumbersSwappedToday,
    bool CanSwapGoal)
{
    public static GoalSetAnswer Read(Turn turn, GoalState.GoalSet set)
    {
        // This answer contains the whole set, so no news is left.
        turn.State<GoalState>().News.ExceptWith(set.Goals);
        return new GoalSetAnswer(
            set.Sort,
            turn.PlayerId,
            [.. set.Goals.Select(goal => GoalAnswer.Read(turn, set, goal))],
            set.CurrentIndex,
            set.Run.End,
            Rewards.Describe(turn, set.RewardId),
            set.IsClaimed,
            set.Swapped,
            DailyGoals.CanSwap(turn, set));
    }
}
